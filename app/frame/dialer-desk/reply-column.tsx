/*
 * Draws the reply side of the call panel: the saved reply when the call carries one and it isn't
 * being changed, otherwise the form, with the WhatsApp block below for an interested customer.
 * What is typed and how far saving has come live in the desk state; they come in through props,
 * and presses go back through live-desk.ts. The footer follows from whether a saved reply is shown
 * and whether the phone still reports the call: save buttons, copy and discard, or nothing.
 */
import {
  DESK_THEN_CHOICES,
  type DeskThen,
  type DialerLiveCall,
  notInterestedReasonLabel,
  outcomeLabel,
} from '#app/business/calls/dialer.ts';
import { describeReplyProducts } from '#app/business/calls/replies.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { CopyButton } from '#app/foundation/ui/copy-button.tsx';
import { COMES_UNASKED } from '#app/foundation/ui/presses/comes-unasked.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { callKey, type DeskState, isInProgress, type SavedReply } from './desk-state.ts';
import { copyFromDesk, discardReply, editReply, saveReply } from './live-desk.ts';
import { ReplyForm } from './reply-form.tsx';
import { textOfReply } from './reply-text.ts';
import { useDeskData } from './use-desk-data.ts';
import { WhatsAppBlock } from './whatsapp-block.tsx';

/**
 * The part of the desk state that this column needs. The call is required here, though the desk
 * state may have none, so whoever draws the column must have a call first.
 */
type ReplyColumnProps = Pick<DeskState, 'isGone' | 'form' | 'isEditing' | 'saving' | 'rateListId' | 'copiedListId'> & {
  call: DialerLiveCall;
};

/** What the customer said: saved, or still to be. */
export function ReplyColumn(props: ReplyColumnProps) {
  const { call, isGone, form, isEditing, saving, rateListId, copiedListId } = props;
  const { products, rateLists } = useDeskData(call);
  // The ref has two uses: the hook rests the column while a save is on its way, and `save` looks
  // inside it for the products form.
  const area = useRestWhileSending<HTMLDivElement>(saving !== null);
  // While an answer is being changed this is null, although the call still carries the old one. So
  // the form, the save buttons and the WhatsApp block all work from what is typed.
  const saved = isEditing ? null : call.deskResponse;
  const isInterested = (saved ?? form).outcome === 'INTERESTED';
  // Falls back to 'Product' while the catalogue is loading, and for an id that it doesn't have.
  // saveReply puts this name only into the desk's own copy of the reply; the request carries the
  // product id without it.
  const nameOf = (productId: string) => products?.find(({ id }) => id === productId)?.name || 'Product';
  const save = (then: DeskThen) => {
    // Only ReplyProducts draws a form, so without product rows there is nothing to ask and the
    // save goes on. Otherwise reportValidity points at the box with the refused number, and
    // saveReply isn't called.
    const areNumbersValid = area.current?.querySelector('form')?.reportValidity() ?? true;
    if (areNumbersValid) saveReply(then, nameOf);
  };
  return (
    <div ref={area} data-takes-focus className="flex min-h-0 flex-col phone:shrink-0">
      <div className="flex flex-1 flex-col gap-4 overflow-y-auto overscroll-contain p-5 phone:overflow-visible phone:p-3">
        {saved ? (
          <SavedReplyBox call={call} reply={saved} />
        ) : (
          // Of its own for each call: what is still being typed as the next one comes belongs to no other customer.
          <ReplyForm key={callKey(call)} form={form} products={products} />
        )}
        {isInterested && (
          <WhatsAppBlock
            {...{ call, form, saved, nameOf, rateLists, rateListId }}
            isCopied={rateListId !== '' && copiedListId === rateListId}
          />
        )}
      </div>
      {!saved && isGone && (
        <footer className={FOOTER} style={COMES_UNASKED}>
          <p role="status">
            Your phone no longer reports this call, and only it can save the reply. Copy what you still need.
          </p>
          <CopyButton text={() => textOfReply(call, form, nameOf)} copy={copyFromDesk}>
            Copy reply
          </CopyButton>
          <Button onClick={discardReply}>Discard</Button>
        </footer>
      )}
      {!saved && !isGone && (
        <footer className={FOOTER}>
          {(Object.keys(SAVE_LABELS) as DeskThen[]).map((then) => (
            <Button
              key={then}
              tone={then === 'NEXT' ? 'primary' : 'plain'}
              busy={saving === then}
              busyText="Saving…"
              disabled={!form.outcome || (saving !== null && saving !== then)}
              onClick={() => save(then)}
            >
              {isInProgress(call) ? `Save, end call & ${SAVE_LABELS[then]}` : `Save & ${SAVE_LABELS[then]}`}
            </Button>
          ))}
        </footer>
      )}
    </div>
  );
}

/**
 * The first child takes the full width and the other two share the row below: the status text
 * above copy and discard, or 'call next' above 'pause' and 'stop'.
 */
const FOOTER =
  'grid grid-cols-2 gap-2 border-slate-200 border-t p-3 phone:sticky phone:bottom-0 phone:bg-white [&>:first-child]:col-span-2';

/**
 * The order of the keys is the order of the buttons, and FOOTER gives the first one the wide
 * place. NEXT reads 'Save & call next', or 'Save, end call & call next' during the call.
 */
const SAVE_LABELS: Record<DeskThen, string> = { NEXT: 'call next', PAUSE: 'pause', STOP: 'stop' };

/**
 * Shows the reply that the call carries, not the form. 'Change answer' copies it into the form
 * through editReply; then `saved` in ReplyColumn becomes null and the form takes the place of this
 * box.
 */
function SavedReplyBox({ call, reply }: { call: DialerLiveCall; reply: SavedReply }) {
  const { outcome, notInterestedReason, then, products, callbackAt, note } = reply;
  // An empty label drops out together with its dot, so an outcome without a reason stands alone.
  const what = [outcomeLabel(outcome), notInterestedReasonLabel(notInterestedReason)].filter(Boolean).join(' · ');
  const quoted = describeReplyProducts(products);
  return (
    <section className="flex flex-col items-start gap-2 break-words rounded-xl border border-green-300 bg-green-50 p-4">
      <p className="font-semibold">
        Saved: {what} — {DESK_THEN_CHOICES[then ?? 'NEXT']}
      </p>
      {quoted && <p>{quoted}</p>}
      {callbackAt && <p>Callback: {formatDate(callbackAt, 'short day month year time')}</p>}
      {note && <p className="whitespace-pre-line">{note}</p>}
      <p className="text-slate-700">
        {isInProgress(call)
          ? 'Ending the call on your phone — it then saves this (no need to choose the reply there). If the call doesn’t end, hang up on the phone.'
          : 'Your phone is saving this now.'}
      </p>
      <Button onClick={editReply}>Change answer</Button>
    </section>
  );
}
