import { Plus } from 'lucide-react';
import { useNavigate } from 'react-router';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { askQuestion } from '#app/foundation/ui/message-box.ts';
import { showFailure } from '#app/foundation/ui/show-failure.ts';

const TEST_QUESTION =
  'Create a dummy TEST order for feature testing? It behaves like a real order (approval → production → dispatch) but is fully excluded from billing, invoicing, commissions, payroll and every report.';

/** Makes an order to try things out with, and opens it to be filled in. After a lost answer the list may show it. */
export function TestOrderButton({ onMaybeCreated }: { onMaybeCreated: () => void }) {
  const { run, isBusy } = useBusy();
  const navigate = useNavigate();
  const create = async () => {
    if (!(await askQuestion(TEST_QUESTION, { yes: 'Create' }))) return;
    const answer = await request<{ id: string }>('/orders/test', { method: 'POST', on401: 'refuse' });
    if (answer.ok) await navigate(`/orders/edit?id=${encodeURIComponent(answer.body.id)}`);
    else {
      showFailure(answer, 'Failed to create test order');
      if (answer.isLost) onMaybeCreated();
    }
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
