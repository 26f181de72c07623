/*
 * Keeps which card is open and the latest problem, and sends answers and moves to the service.
 * Both `save` and `move` first clear the old problem, then send, and on failure go through `fail`,
 * which tells the person and reloads the board after a refusal. After a success `save` changes the
 * one card in place, while `move` closes it and may load the board again. Neither guards against a
 * second press: callers wrap them in `run` with the card's key.
 */
import { useCallback } from 'react';
import type { FailedAnswer } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import type { PipeCard, PipeColumn } from '#app/order-pipe/records/board.ts';
import { isRefusal, pipeFailureText, sendToPipe } from '#app/order-pipe/send-to-pipe.ts';
import type { Board } from '#app/order-pipe/use-board.ts';
import { cardRights, columnOfOrder, missingOf } from './card-rights.ts';

/** An order in its column: the same order elsewhere is another card. */
export type Placed = { card: PipeCard; column: PipeColumn };
export type CardKey = string;

type Problem = { key: CardKey; orderNumber: string; text: string };

/**
 * Order 7 in column `check` gives "check 7". Once it moves, its key changes, so an open state or a
 * problem doesn't follow it into the next column.
 */
export function keyOf({ card, column }: Placed): CardKey {
  return `${column.key} ${card.id}`;
}

/** The open card of the board, and what is on its way for each. */
export function useCards({ board, reload, changeCard }: Board) {
  const [{ open, problem }, setState] = useListView<{ open: CardKey | null; problem: Problem | null }>('card', NOTHING);
  const { run, isBusy } = useBusy();
  const isGone = useIsGone();

  const isThere = board.columns.some((column) => column.cards.some((card) => keyOf({ card, column }) === open));
  // After a reload the open order may have left its column. The problem is kept, and with no card
  // open it shows up as `loose`. Setting `open` to null makes the condition false, so this doesn't
  // repeat.
  if (open !== null && !isThere) setState({ open: null, problem });

  const tell = useCallback(
    ({ card, column }: Placed, text: string) => {
      const key = keyOf({ card, column });
      const { orderNumber } = card;
      // If the page has been left, the text goes to a message box, as no board is there to show
      // it. An empty text only clears the problem.
      if (text && isGone()) showMessage(text, { title: `Order pipe: #${orderNumber}` });
      else setState((latest) => ({ ...latest, problem: text ? { key, orderNumber, text } : null }));
    },
    [isGone],
  );

  /** What the service says of a card that is closed, or has gone, is told above the board. */
  const toggle = useCallback((key: CardKey) => {
    setState(({ open: latest, problem: told }) => ({
      open: latest === key ? null : key,
      problem: told?.key === latest ? null : told,
    }));
  }, []);

  const fail = useCallback(
    async (placed: Placed, answer: FailedAnswer) => {
      tell(placed, pipeFailureText(answer));
      // The problem is told before the reload, so the person doesn't wait for the board to learn
      // why it failed.
      if (isRefusal(answer)) await reload();
    },
    [reload, tell],
  );

  /** `send` saves the answers that were typed. Tells whether they are stored. */
  const save = useCallback(
    async (placed: Placed, send: () => Promise<SavedAnswers>): Promise<boolean> => {
      tell(placed, '');
      const saved = await send();
      if (!saved.ok) {
        await fail(placed, saved);
        return false;
      }
      const { whole, body } = saved;
      // An answer that doesn't confirm with `ok` counts as not stored, and the card keeps its old
      // values.
      if (body && body.ok !== true) return false;
      const { card, column } = placed;
      const fieldValues = body?.values ?? whole;
      // The service's own list is used if it sent a body. Without one, the answers that were sent
      // are taken as stored and the missing ones are worked out here.
      const missingFields = body ? (body.missingFields ?? []) : missingOf(cardRights(board, column).fields, whole);
      changeCard(column.key, card.id, { fieldValues, missingFields });
      return true;
    },
    [board, changeCard, fail, tell],
  );

  const move = useCallback(
    async (placed: Placed, target: string, note?: string): Promise<void> => {
      tell(placed, '');
      const { card, column } = placed;
      const answer = await sendToPipe<{ ok?: boolean }>('/order-pipe/move', {
        json: { orderId: card.id, fromPhaseId: column.key, toPhaseId: target, note },
        // Finds out from a fresh board whether the move took place: it did if the order now stands
        // in the target column. A failed reload counts as no.
        wasDone: async () => {
          const { data, isSuccess } = await reload();
          return isSuccess && data !== undefined && columnOfOrder(data, card) === target;
        },
      });
      if (!answer.ok) return fail(placed, answer);
      if (answer.body && answer.body.ok !== true) return;
      // Another card may have been opened while this one was on its way; that one stays open, and
      // its problem with it.
      setState((latest) => (latest.open === keyOf(placed) ? NOTHING : latest));
      if (answer.body) await reload();
    },
    [fail, reload, tell],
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
  };
}

export type Cards = ReturnType<typeof useCards>;

export type Answers = Record<string, string>;
/**
 * `values` and `missingFields` replace what the card shows. Of the missing fields only the number
 * reaches the badge, so their shape doesn't matter here.
 */
export type FieldsAnswer = { ok?: boolean; values?: Answers; missingFields?: unknown[] };
type SavedAnswers = FailedAnswer | { ok: true; whole: Answers; body: FieldsAnswer | null };

/**
 * The state with no card open and no problem. Functions above use it only when called, by which
 * time the module has been evaluated.
 */
const NOTHING = { open: null, problem: null };
