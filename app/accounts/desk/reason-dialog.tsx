import { late } from '#app/foundation/ui/loading/late.tsx';
import type { ReasonDialogProps } from './reason-dialog-window.tsx';

/** Asks why something is refused, or let through all the same. */
export const ReasonDialog = late<ReasonDialogProps>(
  async () => (await import('./reason-dialog-window.tsx')).ReasonDialogWindow,
);

/** What an order, or a request about one, is called in a dialog. */
export function subjectOf({ orderNo, customerName }: { orderNo: string; customerName: string }): string {
  return `${orderNo} · ${customerName}`;
}
