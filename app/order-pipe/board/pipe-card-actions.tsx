/*
 * Shows what can be done with the open card: fill in answers, approve or send back, move on, or go
 * to another screen. `cardRights` decides which of these parts appear. Typed answers live in
 * `useEdit` until they are saved, and a move saves them first, then checks for required ones, and
 * only then sends the order on. Sending, the busy state and problems belong to the shared `cards`,
 * so they outlive this component when the card closes.
 */
import { ArrowRight } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { Link } from 'react-router';
import { Button, buttonLook } from '#app/foundation/ui/button.tsx';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import type { PipeBoard, PipeCard, PipeColumn } from '#app/order-pipe/records/board.ts';
import { readBoard } from '#app/order-pipe/records/read-board.ts';
import { sendToPipe } from '#app/order-pipe/send-to-pipe.ts';
import { BOARD_PATH } from '#app/order-pipe/use-board.ts';
import { CardAnswers } from './card-answers.tsx';
import { CardApproval } from './card-approval.tsx';
import { type CardRights, cardRights, columnLabel, findCard, missingOf } from './card-rights.ts';
import { type Answers, type Cards, type FieldsAnswer, keyOf } from './use-cards.ts';

/**
 * One object for all cards without answers, so that `saved` keeps its identity from one render to
 * the next.
 */
const NO_ANSWERS: Answers = {};

type PipeCardActionsProps = { card: PipeCard; col: PipeColumn; board: PipeBoard; cards: Cards };

/** What can be done with an order from the board. What is typed here goes when the card closes. */
export function PipeCardActions({ card, col, board, cards }: PipeCardActionsProps) {
  const placed = { card, column: col };
  const key = keyOf(placed);
  const rights = cardRights(board, col);
  const { fields, mayMove, approvalRole, moveTargets, nextSteps } = rights;
  const busy = cards.isBusy(key);
  const problem = cards.problemOf(key);
  const area = useRestWhileSending<HTMLDivElement>(busy);

  const saved = card.fieldValues ?? NO_ANSWERS;
  const edit = useEdit<PipeBoard, Answers, FieldsAnswer | null>(saved, {
    path: BOARD_PATH,
    // Looks the order up in this column of a newer board. If the order has left the column, the
    // result is undefined.
    find: (latest) => findCard(readBoard(latest), col.key, card.id)?.fieldValues,
    write: (values) => sendToPipe('/order-pipe/fields', { json: { orderId: card.id, phaseId: col.key, values } }),
    unsaved: `What you filled in for ${card.orderNumber} hasn't been saved yet.`,
  });
  const answers = edit.form;
  const [tried, setTried] = useState(false);
  // A missing answer equals an empty one, so typing "x" into an unanswered field and deleting it
  // leaves nothing to save. Only the fields of this step are compared.
  const dirty = fields.some(({ id }) => (answers[id] ?? '') !== (saved[id] ?? ''));
  const answer = (id: string, text: string) =>
    edit.change((latest) => {
      // An emptied box stays in the form as "" if an answer was saved for it, because clearing
      // that answer is a change. With nothing saved, the key is removed again.
      const changed = { ...latest, [id]: text };
      // An emptied box is no answer, as before it was touched.
      if (!text && saved[id] === undefined) delete changed[id];
      return changed;
    });

  // Tells whether the answers are stored, which `move` relies on. The edit is dropped only after
  // success, so a failed save leaves the typed text in the boxes.
  const save = async () => {
    const isSaved = await cards.save(placed, edit.save);
    if (isSaved) edit.drop();
    return isSaved;
  };
  // Saves, checks and moves as one task under the card's key. It calls `save` directly, since it
  // already holds that key, and stops if saving fails, so an order isn't moved without the answers
  // that were typed for it.
  const move = (target: string, note?: string) =>
    cards.run(key, async () => {
      if (dirty && mayMove && !(await save())) return;
      // `saved` belongs to the render in which the button was pressed and doesn't know what was
      // stored a moment ago. After a save the typed answers are therefore the ones to check.
      const missing = missingOf(fields, dirty ? answers : saved);
      if (missing.length === 0) return cards.move(placed, target, note);
      // From now until the card closes, empty required fields are marked at their boxes and the
      // summary line below them is gone.
      setTried(true);
      const names = missing.map(({ label }) => label).join(', ');
      cards.tell(placed, `Fill ${missing.length === 1 ? 'this' : 'these'} first: ${names}`);
    });

  // It opened under its card, perhaps out of sight.
  useEffect(() => {
    // The `article` is the card drawn by `PipeOrderCard` around these actions. With "nearest" the
    // page moves only as far as it must, and not at all if the card is in full view.
    area.current?.closest('article')?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }, [area]);

  /** It stands below all that can be done, which may be more than its column shows. */
  const told = useRef<HTMLParagraphElement>(null);
  useEffect(() => {
    // Clearing the problem also runs this effect, but then there is no text to bring into view.
    if (problem) told.current?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }, [problem]);

  // An approval role counts as something to show even if this person can't approve, because
  // `CardApproval` then says who can.
  const isIdle = approvalRole === undefined && moveTargets.length === 0 && nextSteps.length === 0;
  return (
    <div ref={area} className="flex flex-col gap-3 border-slate-200 border-t px-3 py-3">
      {fields.length > 0 && (
        <CardAnswers
          fields={fields}
          answers={answers}
          saved={saved}
          tried={tried}
          readOnly={!mayMove}
          onChange={answer}
        />
      )}
      {fields.length > 0 && mayMove && (
        <Button small disabled={!dirty} busy={busy} onClick={() => cards.run(key, save)} className="self-start">
          Save answers
        </Button>
      )}
      {approvalRole !== undefined && (
        <CardApproval rights={rights} role={approvalRole} board={board} busy={busy} onMove={move} />
      )}
      {moveTargets.map((target) => (
        <Button key={target} small busy={busy} onClick={() => move(target)} className="justify-start text-left">
          <ArrowRight className="size-4 shrink-0" aria-hidden />
          Move to {columnLabel(board, target)}
        </Button>
      ))}
      {nextSteps.length > 0 && <NextSteps steps={nextSteps} board={board} />}
      {isIdle && <p className="text-slate-600 text-xs">Nothing to do here from the board.</p>}
      {problem && (
        <p ref={told} role="alert" className="break-words text-red-700 text-xs">
          {problem}
        </p>
      )}
    </div>
  );
}

/**
 * Names the steps that are done on other screens. Everyone reads the label; the link appears only
 * for an admin or a role that the screen lists.
 */
function NextSteps({ steps, board: { isAdmin, role } }: { steps: CardRights['nextSteps']; board: PipeBoard }) {
  return (
    <div className="flex flex-col gap-1.5">
      <h3 className="font-semibold text-slate-600 text-xs">Next step (on its own screen)</h3>
      {steps.map(({ to, label, screen }) => (
        <p key={`${to} ${label}`} className="flex flex-wrap items-center justify-between gap-x-2 gap-y-1">
          {label}
          {screen && isOwnScreen(screen.href) && (isAdmin || screen.roles.includes(role)) && (
            <Link to={screen.href} className={buttonLook('plain', true)}>
              Open {screen.label}
              <ArrowRight className="size-4" aria-hidden />
            </Link>
          )}
        </p>
      ))}
    </div>
  );
}

/**
 * Accepts a path with exactly one leading slash: "/orders" passes, while "//host/orders" and an
 * address with a scheme don't.
 */
function isOwnScreen(href: string): boolean {
  return /^\/(?!\/)/.test(href);
}
