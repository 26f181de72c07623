import type { ReceiptEditing } from '#app/accounts/desk/receipt-editor/use-receipt-editing.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { useSuperAdmin } from '#app/accounts/desk/use-super-admin.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { CancellationRequests } from './cancellation-requests.tsx';
import { UpsellRequests } from './upsell-requests.tsx';
import { WaitingOrders } from './waiting-orders.tsx';

/** All that is asked of accounts about orders: to cancel, to raise and to approve them. */
export function OrderApprovalTab({ desk, editing }: { desk: Desk; editing: ReceiptEditing }) {
  const isSuperAdmin = useSuperAdmin();
  const isHeldBack = Boolean(desk.orders.data) && (desk.cancellations.isLoading || desk.upsells.isLoading);
  return (
    <div className="flex flex-col gap-5">
      <CancellationRequests desk={desk} />
      <UpsellRequests desk={desk} isSuperAdmin={isSuperAdmin} />
      {/* They wait a moment for what stands above them, or "Approve" would move away under a press. */}
      <div className={classNames('flex flex-col gap-5', isHeldBack && 'animate-[held-back_1s]')}>
        <WaitingOrders desk={desk} editing={editing} isSuperAdmin={isSuperAdmin} />
      </div>
    </div>
  );
}
