/*
 * Decides what a viewer sees for the two steps of a debit, checking and verifying: who did it, a
 * button to do it, or a placeholder. In both marks the state of the debit comes first and the
 * viewer's rights second, so a finished step shows its name to everyone. The buttons hand the
 * debit to `decisions` and read from there whether they are busy.
 */
import { Check, ShieldCheck } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import type { Rights } from './decisions.ts';
import type { Debit } from './records.ts';
import type { Decisions } from './use-decisions.ts';

type DebitMarkProps = { debit: Debit; rights: Rights; decisions: Decisions };

/**
 * Tells on hover why a button is disabled. Both steps need a payee, so both use it.
 */
const NEEDS_PAYEE = 'Add a Vendor/Expense first';

/** Who has checked it, or the button for that. */
export function CheckedMark({ debit, rights, decisions }: DebitMarkProps) {
  if (debit.isChecked) {
    // Undo takes the right to check and a debit that isn't verified yet; once verified, the name
    // stays without a button. It is busy during a check as well as an uncheck, so it can't be
    // pressed while the check that brought it up is still being sent.
    return (
      <span className="inline-flex flex-wrap items-center gap-x-2 gap-y-1 desk:in-[td]:gap-y-0.5">
        <span className="inline-flex items-center gap-1 text-green-700 desk:in-[td]:whitespace-nowrap desk:in-[td]:text-xs">
          <Check className="size-4 shrink-0" aria-hidden />
          {debit.checkedBy || 'Checked'}
        </span>
        {rights.canCheck && !debit.isVerified && (
          <Button
            boxes="unused"
            small
            className="desk:in-[td]:not-touch:min-h-6"
            title="Undo Checked — reopens the row for editing"
            busy={decisions.isBusy(debit, 'check') || decisions.isBusy(debit, 'uncheck')}
            onClick={() => decisions.undo(debit)}
          >
            Undo
          </Button>
        )}
      </span>
    );
  }
  // Asked before `canCheck`, so someone who can verify gets no separate check button even with
  // both rights. Their button in the other mark covers an unchecked debit too.
  if (rights.canVerify) return <NoMark />;
  // Without either right there is nothing to press, just the state as text.
  if (!rights.canCheck) return 'Pending';
  return (
    <Button
      small
      title={debit.payee ? undefined : NEEDS_PAYEE}
      disabled={!debit.payee}
      busy={decisions.isBusy(debit, 'check')}
      busyText="..."
      onClick={() => decisions.check(debit)}
    >
      Checked
    </Button>
  );
}

/** Who has verified it, or the owner's button for that. */
export function VerifiedMark({ debit, rights, decisions }: DebitMarkProps) {
  if (debit.isVerified) {
    // The name may be empty on a verified debit, in which case a fixed one is shown.
    return (
      <span className="inline-flex items-center gap-1 text-green-700">
        <ShieldCheck className="size-4 shrink-0" aria-hidden />
        {`Verified by ${debit.verifiedBy || 'Ivander'}`}
      </span>
    );
  }
  if (!rights.canVerify) return <NoMark />;
  // Verifying is tracked as 'recheck', so the busy state has to be asked for under that word. The
  // label depends on the state: "Verify" after a check, "Check & Verify" when that step is still
  // open.
  return (
    <Button
      small
      tone="primary"
      className="whitespace-nowrap"
      title={debit.payee ? undefined : NEEDS_PAYEE}
      disabled={!debit.payee}
      busy={decisions.isBusy(debit, 'recheck')}
      busyText="..."
      onClick={() => decisions.verify(debit)}
    >
      {debit.isChecked ? 'Verify' : 'Check & Verify'}
    </Button>
  );
}

function NoMark() {
  return <span className="text-slate-400">—</span>;
}
