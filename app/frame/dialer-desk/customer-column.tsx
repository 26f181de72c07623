/*
 * Shows the customer's details and, below them, the list of earlier calls, all taken from the live
 * call it is given; it keeps no state. On phones the outer box dissolves (`contents`), so its two
 * halves become items of the parent's flex column, and `order-last` moves the history behind the
 * reply form beside it.
 */
import { CustomerTags } from '#app/business/calls/customer-tags.tsx';
import {
  type DialerLiveCall,
  type DialerPastCall,
  notInterestedReasonLabel,
  outcomeLabel,
} from '#app/business/calls/dialer.ts';
import { describeReplyProducts } from '#app/business/calls/replies.ts';
import { formatDate } from '#app/foundation/text/dates.ts';

/** What is known of the customer, and the earlier calls. On a phone those stand under the reply, however many they are. */
export function CustomerColumn({ call }: { call: DialerLiveCall }) {
  // The default covers only a history that is undefined; null would fail at `length`.
  const { status, productInterest, lastNote, tags, callHistory = [] } = call;
  return (
    <div className="flex flex-col gap-3 overflow-y-auto overscroll-contain break-words border-slate-200 border-r bg-slate-50 p-5 phone:contents">
      <div className="flex flex-col gap-3 phone:p-3">
        <dl className="grid grid-cols-2 gap-3">
          <div>
            <dt className="text-slate-600 text-xs">Status</dt>
            <dd className="font-medium">{status}</dd>
          </div>
          <div>
            <dt className="text-slate-600 text-xs">Interested in</dt>
            <dd className="font-medium">{productInterest || '—'}</dd>
          </div>
        </dl>
        {lastNote && <p>Last note: {lastNote}</p>}
        <CustomerTags tags={tags} />
      </div>
      <div className="flex flex-col gap-3 phone:order-last phone:p-3">
        <h3 className="font-semibold">Call history ({callHistory.length})</h3>
        {callHistory.length === 0 && <p className="text-slate-600">First call to this customer.</p>}
        <ul className="flex flex-col gap-2">
          {callHistory.map((past, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: they have no id, and are only shown.
            <PastCall key={index} call={past} />
          ))}
        </ul>
      </div>
    </div>
  );
}

/**
 * One earlier call. Headline and details are joined from lists with the empty parts filtered out,
 * so a missing agent name or duration leaves no stray dot.
 */
function PastCall({ call }: { call: DialerPastCall }) {
  const { at, via, agentName, outcome, answered, notInterestedReason, durationSec, products, note } = call;
  // A recorded outcome goes first; `answered` counts only without one.
  const headline = outcome ? outcomeLabel(outcome) : answered ? 'Answered' : 'Not answered';
  const quoted = describeReplyProducts(products);
  return (
    <li className="rounded-lg border border-slate-200 bg-white px-3 py-2">
      <p className="flex flex-wrap justify-between gap-x-3">
        <strong className="font-semibold">
          {[headline, notInterestedReasonLabel(notInterestedReason)].filter(Boolean).join(' · ')}
        </strong>
        <span className="text-slate-600 text-xs">{formatDate(at, 'short day month year time')}</span>
      </p>
      <p className="text-slate-600 text-xs">
        {[via === 'CRM' ? 'Logged in CRM' : 'Auto dialer', agentName, talkText(durationSec)]
          .filter(Boolean)
          .join(' · ')}
      </p>
      {quoted && <p>{quoted}</p>}
      {note && <p>{note}</p>}
    </li>
  );
}

/** "2m 5s", "45s" */
function talkText(seconds: number): string {
  // Written this way round, the test also catches NaN and undefined, which `seconds <= 0` would
  // let through. The caller drops the empty text.
  if (!(seconds > 0)) return '';
  // 125 seconds give 2 minutes and a rest of 5: "2m 5s". Hours aren't split off, so 3725 becomes
  // "62m 5s".
  const minutes = Math.floor(seconds / 60);
  return `${minutes > 0 ? `${minutes}m ` : ''}${Math.floor(seconds % 60)}s`;
}
