import { Plus } from 'lucide-react';
import { useNavigate } from 'react-router';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { type PagedResult, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { readRows, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { askQuestion } from '#app/foundation/ui/message-box.ts';
import { showFailure } from '#app/foundation/ui/show-failure.ts';

const TEST_QUESTION =
  'Create a dummy TEST order for feature testing? It behaves like a real order (approval → production → dispatch) but is fully excluded from billing, invoicing, commissions, payroll and every report.';

const TEST_ORDERS = {
  reload: () =>
    readRows('/orders?page=1&limit=25&status=ALL&isTest=true', ({ data }: PagedResult<OrderListRow>) => asList(data)),
};

/** Makes an order to try things out with, and opens it to be filled in. After a lost answer the list may show it. */
export function TestOrderButton({ onMaybeCreated }: { onMaybeCreated: () => void }) {
  const { run, isBusy } = useBusy();
  const navigate = useNavigate();
  const sendNew = useSendNew<OrderListRow, null>({
    list: TEST_ORDERS,
    // They are all alike.
    isSent: ({ orderNo }) => `Test order ${orderNo} has just come in. Is it yours?`,
    isBegun: false,
  });
  const create = async () => {
    if (!(await askQuestion(TEST_QUESTION, { yes: 'Create' }))) return;
    const answer = await sendNew(null, () =>
      request<{ id: string } | null>('/orders/test', { method: 'POST', on401: 'refuse' }),
    );
    const id = answer.ok && (answer.body?.id ?? answer.row?.id);
    if (id) return navigate(`/orders/edit?id=${encodeURIComponent(id)}`);
    if (!answer.ok) showFailure(answer, 'Failed to create test order');
    if (answer.ok || answer.isLost) onMaybeCreated();
  };
  return (
    <Button
      tone="own"
      busy={isBusy('create')}
      onClick={() => run('create', create)}
      className="border border-amber-300 bg-amber-50 text-amber-900 hover:bg-amber-100"
    >
      <Plus className="size-4" aria-hidden /> Test Order
    </Button>
  );
}
