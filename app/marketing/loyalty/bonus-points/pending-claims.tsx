/*
 * Shows the claims that wait for a decision and lets an administrator approve or reject each with
 * an optional note. Notes are kept here by claim id, and a row only passes typing and presses up.
 * A press runs under its claim's id, sends the decision through the shared row helper and learns
 * whether the claim has left the list. That decides where the message goes: at the top for a claim
 * that is gone, at its own buttons for one that still waits.
 */
import { Paperclip, ThumbsDown, ThumbsUp } from 'lucide-react';
import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { isWebAddress } from '#app/foundation/text/web-address.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { decideRow } from '#app/foundation/ui/forms/decide-row.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { keepFocus } from '#app/foundation/ui/windows/keep-focus.ts';
import { useOutcome } from '#app/marketing/outcome.tsx';
import { activityText, type BonusClaim } from './records.ts';
import type { BonusPoints } from './use-bonus-points.ts';

/**
 * The keys do double duty: they are the last part of the request's path and they make up the type
 * below. Renaming one changes the address that is called.
 */
const DECISIONS = {
  approve: { done: 'Claim approved.', failure: 'Could not approve claim' },
  reject: { done: 'Claim rejected.', failure: 'Could not reject claim' },
};

type Decision = keyof typeof DECISIONS;

export function PendingClaims({ bonus: { pending, reloadPoints } }: { bonus: BonusPoints }) {
  // Keyed by claim id, so that text stays with its claim when the list is reloaded or changes
  // order. A claim without an entry reads as an empty note.
  const [notes, setNotes] = useState<Record<string, string>>({});
  /** By the claims whose decisions failed; it stands at their buttons. */
  const failure = useFailure();
  const outcome = useOutcome();
  const { run, isBusy } = useLongRuns('bonus claims');
  // It goes through the claims still waiting, not through the notes. Text left behind for a claim
  // that has been decided therefore doesn't hold anyone back, though it stays in the state.
  useLeaveGuard(Boolean(pending.data?.some(({ id }) => notes[id])), "Your note for a claimant hasn't been sent yet.");

  const decide = (claim: BonusClaim, decision: Decision) =>
    run(claim.id, async () => {
      // Both places are emptied first, so an earlier message can't be taken for the result of this
      // press. Failures at other claims stay.
      outcome.clear();
      failure.clear(claim.id);
      const title = `Bonus claim for ${activityOf(claim)}`;
      const { answer, hasLeft } = await decideRow(claim, pending, {
        title,
        // Names the parts of the claim that the decision depends on: the points to be given and
        // what is said to have been done.
        restsOn: ({ points, details }) => ({ points, details }),
        send: () =>
          request(`/rewards/bonus/claims/${encodeURIComponent(claim.id)}/${decision}`, {
            method: 'PATCH',
            json: { note: notes[claim.id] ?? '' },
            on401: 'refuse',
          }),
        // It stands at the buttons.
        refused: () => '',
      });
      // Renamed because the failure messages by claim already go by that name in this component.
      const { done, failure: otherwise } = DECISIONS[decision];
      // The order matters. An accepted answer names the decision; a lost one for a claim that has
      // left can't tell which decision was taken, so its text stays neutral. A failure is told at
      // the buttons only while the claim is there to show it. Without an answer, or with a plain
      // refusal for a claim that has left, nothing is added here.
      if (answer?.ok) outcome.succeed(done);
      // By this press whose answer got lost, or by someone else just then.
      else if (answer?.isLost && hasLeft) outcome.succeed('This claim has been decided.');
      else if (answer && !hasLeft) failure.tell(title, failureText(answer, otherwise), claim.id);
      // This depends on the claim being gone, not on the answer, so points given by a press whose
      // answer got lost are picked up as well.
      if (hasLeft) reloadPoints();
    });

  // Undefined until the claims are there, which differs from 0: the heading then has no number,
  // and the line about nothing waiting stays away.
  const count = pending.data?.length;
  return (
    <section aria-label="Pending claims" className="flex flex-col gap-3">
      <h3 className="font-semibold">Pending claims{count !== undefined && ` (${count})`}</h3>
      {outcome.notice}
      {pending.isLoading && <LoadingLine />}
      <FailedLoad loads={{ 'the waiting claims': pending }} />
      {count === 0 && <p className="text-slate-500">Nothing waiting for review.</p>}
      <ul ref={keepFocus} className="flex flex-col gap-2">
        {pending.data?.map((claim) => (
          <li key={claim.id} className="flex flex-col gap-2 rounded-lg border border-slate-200 p-3">
            <ClaimText claim={claim} />
            {failure.textOf(claim.id) && (
              <ClosableNotice tone="error" onClose={() => failure.clear(claim.id)}>
                {failure.textOf(claim.id)}
              </ClosableNotice>
            )}
            <DecisionRow
              claim={claim}
              note={notes[claim.id] ?? ''}
              onNote={(note) => setNotes((all) => ({ ...all, [claim.id]: note }))}
              isBusy={isBusy(claim.id)}
              onDecide={(decision) => decide(claim, decision)}
            />
          </li>
        ))}
      </ul>
    </section>
  );
}

/**
 * An empty name falls back too, not just a missing activity.
 */
const activityOf = ({ activity }: BonusClaim) => activity?.name || 'Activity';

type DecisionRowProps = {
  claim: BonusClaim;
  note: string;
  onNote: (note: string) => void;
  isBusy: boolean;
  onDecide: (decision: Decision) => void;
};

function DecisionRow({ claim, note, onNote, isBusy, onDecide }: DecisionRowProps) {
  // The ref spans the note as well as both buttons, so the whole row is covered while its decision
  // is on the way.
  const row = useRestWhileSending<HTMLDivElement>(isBusy);
  return (
    <div ref={row} className="flex flex-wrap items-center gap-2">
      <input
        className="field-box min-w-0 flex-1 basis-60"
        aria-label={`Note for the claimant of ${activityOf(claim)}`}
        placeholder="Optional note for the claimant…"
        autoComplete="off"
        value={note}
        onChange={({ target }) => onNote(target.value)}
      />
      <Button busy={isBusy} onClick={() => onDecide('approve')} className="text-green-800!">
        <ThumbsUp className="size-4" aria-hidden /> Approve
      </Button>
      <Button busy={isBusy} onClick={() => onDecide('reject')} className="text-red-700!">
        <ThumbsDown className="size-4" aria-hidden /> Reject
      </Button>
    </div>
  );
}

function ClaimText({ claim }: { claim: BonusClaim }) {
  // The link needs an address that passes the web address check; otherwise the claim is shown
  // without it. A missing file name still gives the link a text.
  const { points, details, createdAt, attachmentUrl, attachmentName } = claim;
  return (
    <div className="min-w-0 break-words">
      <p className="font-medium">{activityText({ name: activityOf(claim), points })}</p>
      <p className="text-slate-600">{details}</p>
      <p className="text-slate-500 text-xs">Submitted {formatDate(createdAt, 'day month year time', 'device')}</p>
      {attachmentUrl && isWebAddress(attachmentUrl) && (
        <a
          href={attachmentUrl}
          target="_blank"
          rel="noreferrer"
          className="inline-flex items-center gap-1 text-blue-700 underline underline-offset-4 phone:min-h-11"
        >
          <Paperclip className="size-3.5" aria-hidden /> {attachmentName || 'attachment'}
        </a>
      )}
    </div>
  );
}
