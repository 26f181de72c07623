/*
 * Opens the order form inside the dashboard, blank or filled from the estimate that the address
 * names.
 */
import { useSearchParams } from 'react-router';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { blankOrder } from './order-entry.ts';
import { OrderForm } from './order-form.tsx';
import { useEntryLoads } from './use-entry-loads.ts';

const FromEstimate = late(async () => (await import('./estimate/from-estimate.tsx')).FromEstimate);

export default function CreateOrderPage() {
  return (
    <DashboardShell>
      <CreateOrder />
    </DashboardShell>
  );
}

function CreateOrder() {
  const loads = useEntryLoads();
  const [address] = useSearchParams();
  // The first view knows no address.
  const estimateId = useIsAlive() ? address.get('estimateId') : null;
  const blank = blankOrder();
  // An empty estimateId counts as none. When an id turns up after the first view, React replaces
  // this form by FromEstimate and drops its state.
  if (!estimateId) return <OrderForm loads={loads} start={blank} />;
  // The merged start comes after the spread, so it replaces the estimate's partial one; without an
  // estimate the blank order remains.
  return (
    <FromEstimate id={estimateId}>
      {(estimate) => <OrderForm loads={loads} {...estimate} start={{ ...blank, ...estimate?.start }} />}
    </FromEstimate>
  );
}
