import { useMemo, useState } from 'react';
import { withoutDash } from '#app/dispatch/desk/card/order-texts.ts';
import type { Queue } from '#app/dispatch/desk/queue/use-queue.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';

/** A customer's saved address, as it is sent. */
export type CustomerAddress = { shippingAddress: string; city: string; state: string; pincode: string };

/** What was typed of the address; the rest is the order's, as it was loaded last. */
export type AddressEdit = { orderId: string; typed: Partial<CustomerAddress>; isSaving: boolean };

export type AddressActions = ReturnType<typeof useAddressEdit>['actions'];

/** The one address that is being corrected on the desk. */
export function useAddressEdit(reload: Queue['reload']) {
  const [edit, setEdit] = useState<Omit<AddressEdit, 'isSaving'> | null>(null);
  const { run, isBusy } = useBusy();

  const actions = useMemo(() => {
    const close = (orderId: string) => setEdit((open) => (open?.orderId === orderId ? null : open));
    return {
      /** Closes it on the card that has it open. */
      toggle: (order: DispatchQueueOrder) =>
        setEdit((open) => (open?.orderId === order.id ? null : { orderId: order.id, typed: {} })),
      close,
      change: (part: Partial<CustomerAddress>) =>
        setEdit((open) => open && { ...open, typed: { ...open.typed, ...part } }),
      save: ({ id, customerId }: DispatchQueueOrder, address: CustomerAddress) =>
        run(id, async () => {
          if (address.pincode && !/^\d{6}$/.test(address.pincode.trim())) {
            showMessage('Pincode must be 6 digits');
            return;
          }
          const path = `/customer-directory/${encodeURIComponent(customerId)}/address`;
          const answer = await request(path, { method: 'PATCH', json: address, on401: 'refuse' });
          if (!answer.ok) {
            showMessage(`Failed: ${failureText(answer, 'Failed to update address')}`);
            if (answer.isLost) reload({ keepsChoice: true });
            return;
          }
          close(id);
          reload();
        }),
    };
  }, [run, reload]);

  return { open: edit && { ...edit, isSaving: isBusy(edit.orderId) }, actions };
}

export function addressOf(order: DispatchQueueOrder): CustomerAddress {
  return {
    shippingAddress: withoutDash(order.customerShippingAddress) || withoutDash(order.shipTo),
    city: withoutDash(order.customerCity),
    state: withoutDash(order.customerState),
    pincode: withoutDash(order.customerPincode),
  };
}
