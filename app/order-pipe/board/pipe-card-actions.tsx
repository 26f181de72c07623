import { ArrowRight, ShieldCheck } from 'lucide-react';
import { useEffect, useState } from 'react';
import { Link } from 'react-router';
import { CustomField } from '#app/business/orders/custom-field.tsx';
import { Button, buttonLook } from '#app/foundation/ui/button.tsx';
import { TextField } from '#app/foundation/ui/text-field.tsx';
import { useRest } from '#app/foundation/ui/use-rest.ts';
import type { PipeBoard, PipeCard, PipeColumn } from '#app/order-pipe/records/board.ts';
import type { PhaseField } from '#app/order-pipe/records/pipe.ts';
import { approverLabel } from '#app/order-pipe/records/vocabulary.ts';
import { type CardRights, cardRights, columnLabel, missingOf } from './card-rights.ts';
import { type Cards, keyOf } from './use-cards.ts';

const LONGEST_ANSWER = 1000;
const LONGEST_NOTE = 300;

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
        <Answers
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
        <Approval rights={rights} role={approvalRole} board={board} busy={busy} onMove={move} />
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

type AnswersProps = {
  fields: readonly PhaseField[];
  answers: Record<string, string>;
  saved: Record<string, string>;
  /** A move was refused for want of answers: they are marked instead of listed. */
  tried: boolean;
  readOnly: boolean;
  onChange: (fieldId: string, text: string) => void;
};

function Answers({ fields, answers, saved, tried, readOnly, onChange }: AnswersProps) {
  const wanted = missingOf(fields, saved);
  const missing = missingOf(fields, answers);
  return (
    <>
      {fields.map((field) => (
        <CustomField
          key={field.id}
          field={field}
          value={answers[field.id] ?? ''}
          onChange={(text) => onChange(field.id, text)}
          noChoice="— choose —"
          maxLength={LONGEST_ANSWER}
          disabled={readOnly}
          isMissing={tried && missing.includes(field)}
        />
      ))}
      {!tried && wanted.length > 0 && (
        <p className="text-amber-800 text-xs">
          Needed before this order can move on: {wanted.map(({ label }) => label).join(', ')}
        </p>
      )}
    </>
  );
}

type ApprovalProps = {
  rights: CardRights;
  role: string;
  board: PipeBoard;
  busy: boolean;
  onMove: (target: string, note: string) => Promise<void>;
};

/** The gate of a column that orders leave only by an approval, or back with a reason. */
function Approval({ rights, role, board, busy, onMove }: ApprovalProps) {
  const { mayApprove, approveTargets, sendBackTargets } = rights;
  const [note, setNote] = useState('');
  const [sendBackTo, setSendBackTo] = useState<string | null>(null);
  const choose = (target: string | null) => {
    setSendBackTo(target);
    setNote('');
  };
  const noteBox = { maxLength: LONGEST_NOTE, value: note, onChange: setNote };
  const back = sendBackTo !== null && columnLabel(board, sendBackTo);
  return (
    <div className="flex flex-col gap-2">
      <p className="flex items-center gap-1.5 font-medium text-slate-800">
        <ShieldCheck className="size-4 shrink-0 text-indigo-700" aria-hidden />
        Needs approval by {approverLabel(role)}
      </p>
      {!mayApprove && (
        <p className="text-slate-600 text-xs">
          Only {approverLabel(role)}
          {role !== 'ADMIN' && ' and Admins'} can approve or send it back.
        </p>
      )}
      {mayApprove && back === false && (
        <>
          {approveTargets.length > 0 && <TextField label="Note for the approval (optional)" {...noteBox} />}
          {approveTargets.map((target) => (
            <Button key={target} small tone="primary" busy={busy} onClick={() => onMove(target, note)}>
              {approveTargets.length === 1 ? 'Approve' : `Approve and move to ${columnLabel(board, target)}`}
            </Button>
          ))}
          {sendBackTargets.map((target) => (
            <Button key={target} small onClick={() => choose(target)}>
              Send back to {columnLabel(board, target)}
            </Button>
          ))}
        </>
      )}
      {sendBackTo !== null && mayApprove && (
        <>
          <TextField label={`Why is it going back to ${back}?`} {...noteBox} autoFocus />
          <div className="flex flex-wrap gap-2">
            <Button small tone="primary" disabled={!note.trim()} busy={busy} onClick={() => onMove(sendBackTo, note)}>
              Send back to {back}
            </Button>
            <Button small onClick={() => choose(null)}>
              Cancel
            </Button>
          </div>
        </>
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
