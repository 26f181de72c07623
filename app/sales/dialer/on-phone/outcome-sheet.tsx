/*
 * Lays a full-screen sheet over the page after a call and collects the reply: outcome, callback
 * time and note. It keeps no reply of its own: typing sends 'typed', the buttons send 'save', and
 * the session that comes back decides what is shown. Which buttons there are follows from intent,
 * and what they say from isReplyOver.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import { CallbackField } from '#app/business/calls/callback-field.tsx';
import { type DialerQueueItem, REPLY_NOTE_LENGTH } from '#app/business/calls/dialer.ts';
import { OutcomeChoice } from '#app/business/calls/outcome-choice.tsx';
import type { CallEndedEvent } from '#app/foundation/native/call-manager-plugin.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import type { SaveAction, Session } from '../session/machine.ts';
import type { SendToDialer } from '../session/use-dialer-session.ts';
import { clockText } from './clock-text.ts';

type OutcomeSheetProps = {
  session: Session;
  /**
   * Its phone number serves as the title when the name is empty.
   */
  item: DialerQueueItem;
  ended: CallEndedEvent;
  send: SendToDialer;
  /** What went wrong. */
  children: ReactNode;
};

/** Covers the screen after each call until its reply is saved, here or at the desk. */
export function OutcomeSheet({ session, item, ended, send, children }: OutcomeSheetProps) {
  const { state, intent, reply, isFromDesk, isReplyOver } = session;
  const isSaving = state === 'saving';
  // With a pause or stop already wished for, the sheet offers a single button. That button still
  // sends 'next', which does no harm, as the machine lets an intent other than 'continue' win over
  // the action: 'next' under 'stop' ends stopped.
  const goesOn = intent === 'continue';
  // Once another reply has been saved for this call, the machine answers 'save' by moving on
  // without a save task, so the labels must not promise one.
  const labels = isReplyOver ? GO_ON_LABELS : SAVE_LABELS;
  const area = useRestWhileSending<HTMLDivElement>(isSaving);
  const sheet = useRef<HTMLDivElement>(null);
  // Runs once after mounting. Focusing again on later renders would take the cursor out of the
  // note while somebody types. The div can take focus from script because of its tabIndex of -1.
  useEffect(() => sheet.current?.focus(), []);
  // Without an outcome the machine ignores 'save', hence the disabled button. All buttons turn
  // busy together, but the one with a tone alone gets the text "Saving…", as busyText is undefined
  // for the others.
  const save = (action: SaveAction, label: string, tone?: 'primary') => (
    <Button
      key={action}
      tone={tone}
      disabled={!reply.outcome}
      busy={isSaving}
      busyText={tone && 'Saving…'}
      onClick={() => send({ type: 'save', action })}
    >
      {label}
    </Button>
  );
  // Rendered into the body, the fixed layer can't be clipped or shifted by an ancestor's styles on
  // the page. React events still travel through the component's own parents.
  return createPortal(
    <div
      ref={sheet}
      role="dialog"
      aria-modal
      aria-labelledby="dialer-outcome-title"
      tabIndex={-1}
      className="layer-dialog fixed inset-0 overflow-y-auto overscroll-contain bg-white outline-none"
    >
      <div
        ref={area}
        className="mx-auto flex min-h-full max-w-md flex-col gap-4 px-4 pt-[calc(env(safe-area-inset-top)+24px)] pb-[calc(env(safe-area-inset-bottom)+24px)]"
      >
        <header className="break-words">
          <p className="text-slate-600">
            Call ended · {ended.answered ? `talked ${clockText(ended.durationSec)}` : 'not answered'}
          </p>
          <h2 id="dialer-outcome-title" className="font-semibold text-xl">
            {item.name || item.phone}
          </h2>
          {item.businessName && <p>{item.businessName}</p>}
        </header>
        {children}
        {isFromDesk && <Notice tone="news">Reply received from your PC — saving and calling the next number…</Notice>}
        <OutcomeChoice value={reply.outcome} onChange={(outcome) => send({ type: 'typed', part: { outcome } })} />
        {reply.outcome === 'CALLBACK' && (
          <CallbackField
            label="Callback date & time"
            value={reply.callbackAt}
            onChange={(callbackAt) => send({ type: 'typed', part: { callbackAt } })}
          />
        )}
        <Field label="Note (optional)">
          {(box) => (
            <textarea
              {...box}
              rows={3}
              maxLength={REPLY_NOTE_LENGTH}
              placeholder="What did they say?"
              readOnly={isReplyOver}
              value={reply.note}
              onChange={({ target }) => send({ type: 'typed', part: { note: target.value } })}
              className="field-box"
            />
          )}
        </Field>
        {!goesOn && !isReplyOver && <p className="text-slate-600">The dialer will {intent} after you save.</p>}
        <div className="grid grid-cols-2 gap-2 [&>:first-child]:col-span-2">
          {save('next', goesOn ? labels.next : labels.only, 'primary')}
          {goesOn && [save('pause', labels.pause), save('stop', labels.stop)]}
        </div>
      </div>
    </div>,
    document.body,
  );
}

/**
 * "only" is the label of the single button that stands there when the intent is to pause or stop;
 * the other three belong together.
 */
const SAVE_LABELS = { next: 'Save & call next', only: 'Save', pause: 'Save & pause', stop: 'Save & stop' };
const GO_ON_LABELS = { next: 'Call next', only: 'Go on', pause: 'Pause', stop: 'Stop' };
