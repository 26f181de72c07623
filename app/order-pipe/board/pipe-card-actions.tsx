import { ArrowRight } from 'lucide-react';
import { useEffect, useState } from 'react';
import { Link } from 'react-router';
import { Button, buttonLook } from '#app/foundation/ui/button.tsx';
import { useRest } from '#app/foundation/ui/use-rest.ts';
import type { PipeBoard, PipeCard, PipeColumn } from '#app/order-pipe/records/board.ts';
import { CardAnswers } from './card-answers.tsx';
import { CardApproval } from './card-approval.tsx';
import { type CardRights, cardRights, columnLabel, missingOf } from './card-rights.ts';
import { type Cards, keyOf } from './use-cards.ts';

type PipeCardActionsProps = { card: PipeCard; col: PipeColumn; board: PipeBoard; cards: Cards };

/** What can be done with an order from the board. What is typed here goes when the card closes. */
export function PipeCardActions({ card, col, board, cards }: PipeCardActionsProps) {
  const placed = { card, column: col };
  const key = keyOf(placed);
  const rights = cardRights(board, col);
  const { fields, mayMove, approvalRole, moveTargets, nextSteps } = rights;
  const busy = cards.isBusy(key);
  const problem = cards.problemOf(key);
  const area = useRest<HTMLDivElement>(busy);

  const saved = cards.storedOf(key)?.values ?? card.fieldValues ?? {};
  /** Only what differs from the saved answers, which can be read anew at any time. */
  const [typed, setTyped] = useState<Record<string, string>>({});
  const [tried, setTried] = useState(false);
  const answers = { ...saved, ...typed };
  const dirty = fields.some(({ id }) => (answers[id] ?? '') !== (saved[id] ?? ''));

  const save = async () => {
    const isSaved = await cards.save(placed, answers);
    if (isSaved) setTyped({});
    return isSaved;
  };
  const move = (target: string, note?: string) =>
    cards.run(key, async () => {
      if (dirty && mayMove && !(await save())) return;
      const missing = missingOf(fields, dirty ? answers : saved);
      if (missing.length === 0) return cards.move(placed, target, note);
      setTried(true);
      const names = missing.map(({ label }) => label).join(', ');
      cards.tell(placed, `Fill ${missing.length === 1 ? 'this' : 'these'} first: ${names}`);
    });

  // It opened under its card, perhaps out of sight.
  useEffect(() => {
    area.current?.closest('article')?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }, [area]);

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
          onChange={(id, text) => setTyped((latest) => ({ ...latest, [id]: text }))}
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
          {!busy && <ArrowRight className="size-4 shrink-0" aria-hidden />}
          Move to {columnLabel(board, target)}
        </Button>
      ))}
      {nextSteps.length > 0 && <NextSteps steps={nextSteps} board={board} />}
      {isIdle && <p className="text-slate-600 text-xs">Nothing to do here from the board.</p>}
      {problem && (
        <p role="alert" className="break-words text-red-700 text-xs">
          {problem}
        </p>
      )}
    </div>
  );
}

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

function isOwnScreen(href: string): boolean {
  return /^\/(?!\/)/.test(href);
}
