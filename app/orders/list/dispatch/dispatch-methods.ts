import type { DispatchType } from '#app/business/orders/vocabularies.ts';

/** How goods leave, as the sales desk and its receipts call it. */
export const DISPATCH_METHODS: readonly { value: DispatchType; label: string }[] = [
  { value: 'COURIER', label: '🚚 Courier' },
  { value: 'TRANSPORT', label: '🚛 Transport' },
  { value: 'BY_HAND', label: '🚶 By Hand' },
  { value: 'SELF_COLLECTED', label: '🏪 Self Collect' },
];
