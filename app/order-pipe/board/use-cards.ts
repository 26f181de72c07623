import { useCallback, useState } from 'react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { PipeBoard, PipeCard, PipeColumn } from '#app/order-pipe/records/board.ts';
import { sendToPipe } from '#app/order-pipe/send-to-pipe.ts';
import { columnOfOrder, hasAnswers } from './card-rights.ts';

/** An order in its column: the same order elsewhere is another card. */
export type Placed = { card: PipeCard; column: PipeColumn };
export type CardKey = string;

/** What the service has stored of a card's answers since the board was loaded. */
export type StoredAnswers = { values: Record<string, string>; missing: number };

type Problem = { key: CardKey; orderNumber: string; text: string };

export function keyOf({ card, column }: Placed): CardKey {
  return `${column.key} ${card.id}`;
}

type Board = { board: PipeBoard; loads: number; reload: () => Promise<PipeBoard | null> };

/** The open card of the board, and what is on its way for each. */
export function useCards({ board, loads, reload }: Board) {
  const [{ open, problem }, setState] = useState<{ open: CardKey | null; problem: Problem | null }>(NOTHING);
  const [stored, setStored] = useState<{ loads: number; byCard: Record<CardKey, StoredAnswers> }>(NONE_STORED);
  const { run, isBusy } = useBusy();

  const isThere = board.columns.some((column) => column.cards.some((card) => keyOf({ card, column }) === open));
  if (open !== null && !isThere) setState({ open: null, problem });

  const tell = useCallback(({ card, column }: Placed, text: string) => {
    const key = keyOf({ card, column });
    setState((latest) => ({ ...latest, problem: text ? { key, orderNumber: card.orderNumber, text } : null }));
  }, []);

  /** What the service says of a card that is closed, or has gone, is told above the board. */
  const toggle = useCallback((key: CardKey) => {
    setState(({ open: latest, problem: told }) => ({
      open: latest === key ? null : key,
      problem: told?.key === latest ? null : told,
    }));
  }, []);

  const save = useCallback(
    async (placed: Placed, values: Record<string, string>): Promise<boolean> => {
      tell(placed, '');
      const { card, column } = placed;
      const answer = await sendToPipe<FieldsAnswer>('/order-pipe/fields', 'POST', {
        orderId: card.id,
        phaseId: column.key,
        values,
      });
      if (answer.ok && answer.body.ok === true) {
        const saved = { values: answer.body.values ?? {}, missing: answer.body.missingFields?.length ?? 0 };
        setStored((latest) => ({
          loads,
          byCard: { ...(latest.loads === loads ? latest.byCard : {}), [keyOf(placed)]: saved },
        }));
        return true;
      }
      if (answer.ok) return false;
      if (!answer.isLost) tell(placed, answer.text);
      const latest = answer.isLost || answer.isRefused ? await reload() : null;
      if (!answer.isLost) return false;
      // Its answer got lost, but the board has what was sent.
      const isSaved = latest !== null && hasAnswers(latest, placed, values);
      if (!isSaved) tell(placed, answer.text);
      return isSaved;
    },
    [loads, reload, tell],
  );

  const move = useCallback(
    async (placed: Placed, target: string, note?: string): Promise<void> => {
      tell(placed, '');
      const { card, column } = placed;
      const answer = await sendToPipe<{ ok?: boolean }>('/order-pipe/move', 'POST', {
        orderId: card.id,
        fromPhaseId: column.key,
        toPhaseId: target,
        note,
      });
      const close = () => setState((latest) => (latest.open === keyOf(placed) ? NOTHING : latest));
      if (answer.ok) {
        if (answer.body.ok !== true) return;
        close();
        await reload();
        return;
      }
      if (!answer.isLost) tell(placed, answer.text);
      const latest = answer.isLost || answer.isRefused ? await reload() : null;
      if (!answer.isLost) return;
      // Its answer got lost, but the order is where it was to go.
      if (latest && columnOfOrder(latest, card) === target) close();
      else tell(placed, answer.text);
    },
    [reload, tell],
  );

  return {
    open,
    toggle,
    /** Lets one thing run for a card at a time: `run(key, () => move(…))`. */
    run,
    isBusy,
    save,
    move,
    tell,
    problemOf: (key: CardKey) => (problem?.key === key ? problem.text : null),
    /** What there is no open card for. */
    loose: problem && problem.key !== open ? problem : null,
    forget: () => setState((latest) => ({ ...latest, problem: null })),
    storedOf: (key: CardKey) => (stored.loads === loads ? stored.byCard[key] : undefined),
  };
}

export type Cards = ReturnType<typeof useCards>;

type FieldsAnswer = { ok?: boolean; values?: Record<string, string>; missingFields?: unknown[] };

const NOTHING = { open: null, problem: null };
const NONE_STORED = { loads: -1, byCard: {} };
