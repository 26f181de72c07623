import type { ReceiptEditing } from '#app/accounts/desk/receipt-editor/use-receipt-editing.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { useSuperAdmin } from '#app/accounts/desk/use-super-admin.ts';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { CancellationRequests } from './cancellation-requests.tsx';
import { UpsellRequests } from './upsell-requests.tsx';
import { WaitingOrders } from './waiting-orders.tsx';

/** All that is asked of accounts about orders: to cancel, to raise and to approve them. */
export function OrderApprovalTab({ desk, editing }: { desk: Desk; editing: ReceiptEditing }) {
  const isSuperAdmin = useSuperAdmin();
  const areRequestsComing = [desk.cancellations, desk.upsells].some(({ data, error }) => !data && !error);
  return (
    <div className="isolate flex flex-col gap-5">
      <CancellationRequests desk={desk} />
      <UpsellRequests desk={desk} isSuperAdmin={isSuperAdmin} />
      {/* The orders wait for them out of sight. The sign of it stands behind, or they would move once it goes. */}
      {areRequestsComing && (
        <div className="-z-1 relative -mb-5 h-0 *:visible">
          <Loading />
        </div>
      )}
      <WaitingOrders desk={desk} editing={editing} isSuperAdmin={isSuperAdmin} />
    </div>
  );
}
