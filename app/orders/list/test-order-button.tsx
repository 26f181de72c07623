import { Plus } from 'lucide-react';
import { useRef } from 'react';
import { useNavigate } from 'react-router';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { lateCode } from '#app/foundation/ui/loading/late.tsx';
import type { TestOrderTries } from './create-test-order.ts';

const loadCode = lateCode(() => import('./create-test-order.ts'));

/** Makes an order to try things out with, and opens it to be filled in. After a lost answer the list may show it. */
export function TestOrderButton({ onMaybeCreated }: { onMaybeCreated: () => void }) {
  const { run, isBusy } = useBusy();
  const navigate = useNavigate();
  const tries = useRef<TestOrderTries>({});
  const create = async () => {
    const { pathname } = window.location;
    const code = await loadCode();
    const id = code && (await code.createTestOrder(tries.current));
    // Whoever has gone on isn't called back.
    if (window.location.pathname !== pathname) return;
    if (id) return navigate(`/orders/edit?id=${encodeURIComponent(id)}`);
    if (id === '') onMaybeCreated();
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
