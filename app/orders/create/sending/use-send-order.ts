import { useRef, useState } from 'react';
import { findEntry } from '#app/foundation/ui/forms/use-next-box.ts';
import { useNextPage } from '#app/foundation/ui/forms/use-next-page.ts';
import { lateCode } from '#app/foundation/ui/loading/late.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { FinishedOrder, OrderTries } from './hand-in.ts';
import type { OrderProblem } from './order-problems.ts';

const loadHandIn = lateCode(() => import('./hand-in.ts'));

type SendOptions = FinishedOrder & { problems: readonly OrderProblem[] };

/** Checks the order and hands it in. Whatever is refused leaves all that was typed where it is. */
export function useSendOrder({ problems, ...order }: SendOptions) {
  const [wasChecked, setWasChecked] = useState(false);
  const tries = useRef<OrderTries>({ others: new Set() });
  const leadOn = useNextPage();

  const send = async () => {
    setWasChecked(true);
    const [problem] = problems;
    if (problem) {
      // The message gives the focus back to the box that mends it.
      findEntry(problem.entry)?.focus();
      showMessage(problem.message);
      return;
    }
    const code = await loadHandIn();
    if (code && (await code.handIn(order, tries.current))) await leadOn('/orders');
  };

  return { send, wasChecked, tries };
}
