/*
 * Collects the outcome, note and callback time of a finished call and sends them to the service.
 * Saving runs in a fixed order: check the entries, create a lead if the number is new, then post
 * the result under that lead. The id of a created lead outlives a failed post, so that another try
 * sends only the result. The sheet ends through onDone, with true for a saved reply and false for
 * a skipped one; if another reply already stands, it locks and can only be closed.
 */
import { useState } from 'react';
import { CallbackField } from '#app/business/calls/callback-field.tsx';
import { type DialerResult, REPLY_NOTE_LENGTH } from '#app/business/calls/dialer.ts';
import { OutcomeChoice } from '#app/business/calls/outcome-choice.tsx';
import { standingReply } from '#app/business/calls/saved-reply.ts';
import { request } from '#app/foundation/service/request.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { cleanText } from '#app/foundation/text/clean-text.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { formatCallTime, formatDuration } from '#app/sales/phone/calls/call-texts.ts';
import { makeLead } from '#app/sales/phone/leads/make-lead.ts';
import { saveFailure } from '#app/sales/save-failure.ts';
import { buildResult, checkReply, type TypedReply } from './reply.ts';
import type { ReplyCall } from './watch-placed-call.ts';

type KeypadReplySheetProps = {
  user: StoredUser | null | undefined;
  call: ReplyCall;
  /** Saved, or else skipped. */
  onDone: (saved: boolean) => void;
};

/** Asks how a call went that is just over. A new number becomes a lead with its reply. */
export function KeypadReplySheet({ user, call, onDone }: KeypadReplySheetProps) {
  const [reply, setReply] = useState<TypedReply>({ name: call.name ?? '', outcome: '', callbackAt: '', note: '' });
  // Set once a try has created the lead. From then on the name box is read-only and a further try
  // creates no second lead.
  const [newLeadId, setNewLeadId] = useState<string | null>(null);
  const failure = useFailure();
  /** An earlier try has saved another reply, and the call takes no second one. */
  const [isOver, setOver] = useState(false);
  const { phone, startedAt, durationSec } = call;
  // Stays true after the lead is created, as it looks only at the call. Code that needs to know
  // whether a lead is still to be made must check newLeadId too.
  const isNew = !call.leadId && !call.importedContactId;
  const talk = durationSec > 0 ? `talked ${formatDuration(durationSec)}` : 'not answered';
  const change = (entry: Partial<TypedReply>) => {
    // The call has a reply already, so later entries would never be sent.
    if (isOver) return;
    setReply((before) => ({ ...before, ...entry }));
    // Typing a note leaves the failure on screen, while a changed name, outcome or callback time
    // clears it, since those may be what it complained about.
    if (!('note' in entry)) failure.clear();
  };

  const save = async () => {
    const { outcome } = reply;
    // The button is disabled without an outcome; this also stops a submit by other means and
    // narrows the type for buildResult.
    if (!outcome) return;
    const fail = (text: string) => failure.tell(`Reply of ${reply.name.trim() || phone}`, text);
    failure.clear();
    // A name is needed only while the lead has yet to be made.
    const missing = checkReply(reply, isNew && !newLeadId);
    if (missing) return fail(missing);

    let leadId = newLeadId;
    if (isNew && !leadId) {
      const lead = await makeLead({ name: cleanText(reply.name).trim(), phone }, user);
      // Without a lead id nothing is posted, so a new number's reply is never sent without its
      // lead.
      if (!lead || !('leadId' in lead)) return fail(saveFailure(lead, COULD_NOT_SAVE));
      leadId = lead.leadId;
      // The state serves the next try. This one goes on with the local leadId, because newLeadId
      // keeps its old value until the next render.
      setNewLeadId(leadId);
    }
    // For a known number leadId is null here, and the ids in the call itself say whom the reply is
    // for.
    const result = buildResult(call, reply, outcome, leadId);
    const answer = await request<DialerResult | null>('/dialer/result', { json: result, on401: 'refuse' });
    // An empty answer doesn't tell that it is saved. The service knows the call, so it can be sent again.
    if (answer.ok && answer.body !== null) {
      // Compares what was sent with what the service answered; a text means that an earlier reply
      // stands, and nothing means that this one was taken.
      const standing = standingReply(result, answer.body);
      if (!standing) return onDone(true);
      // Removes Save and Skip and leaves Close. Closing then reports true, as the call does have a
      // reply.
      setOver(true);
      return fail(standing);
    }
    // An answer that is fine but empty is passed on as null, so it ends as a failure too and the
    // user can save again.
    const refusal = saveFailure(answer.ok ? null : answer, COULD_NOT_SAVE);
    // The lead remains even though its reply failed, and the user is told so. This holds for later
    // tries as well: with the lead made in the first and the post refused in the second, the
    // sentence is still added.
    fail(leadId && isNew ? `${refusal} The number was added to your Leads.` : refusal);
  };

  return (
    <Dialog
      title={`How did the call with ${call.name?.trim() || phone} go?`}
      subtitle={`${phone} · ${formatCallTime(startedAt)} · ${talk}`}
      onClose={() => onDone(isOver)}
      unsaved={isOver ? false : undefined}
      unasked={!isOver && 'The call counts as skipped then, and no WhatsApp is sent.'}
      onSubmit={isOver ? undefined : save}
      actions={
        isOver ? (
          <Button onClick={() => onDone(true)}>Close</Button>
        ) : (
          <>
            <Button onClick={() => onDone(false)}>Skip</Button>
            <Button type="submit" formNoValidate tone="primary" busyText="Saving…" disabled={!reply.outcome}>
              Save reply
            </Button>
          </>
        )
      }
    >
      {isNew && (
        <Field label="Not in your CRM yet. Saving adds it to your Leads. Name *">
          {(box) => (
            <input
              {...box}
              value={reply.name}
              onChange={({ target }) => change({ name: target.value })}
              readOnly={newLeadId !== null}
              maxLength={200}
              placeholder="Customer's name"
              autoComplete="off"
              className="field-box read-only:bg-slate-100"
            />
          )}
        </Field>
      )}
      {failure.text && (
        <div key={failure.text} ref={(line) => line?.scrollIntoView({ block: 'nearest' })}>
          <Notice tone="error">{failure.text}</Notice>
        </div>
      )}
      <OutcomeChoice value={reply.outcome} onChange={(outcome) => change({ outcome })} />
      {reply.outcome === 'CALLBACK' && (
        <CallbackField
          label="Callback date and time"
          value={reply.callbackAt}
          onChange={(callbackAt) => change({ callbackAt })}
        />
      )}
      <Field label="Note (optional)">
        {(box) => (
          <textarea
            {...box}
            data-note-field
            rows={2}
            maxLength={REPLY_NOTE_LENGTH}
            placeholder="What did they say?"
            value={reply.note}
            onChange={({ target }) => change({ note: target.value })}
            className="field-box"
          />
        )}
      </Field>
      <p className="text-slate-600 text-xs">
        {isNew && !newLeadId
          ? "Skip if this isn't a customer: nothing is added and no WhatsApp is sent."
          : 'Skipped calls are still counted. No WhatsApp is sent for them.'}
      </p>
    </Dialog>
  );
}

const COULD_NOT_SAVE = 'Could not save the reply. Check your connection and tap Save again.';
