/*
 * Draws the dialer's card: the lead whose turn it is, with a call button and the form for the
 * outcome, or a message when there is none. Which lead that is and how the search for the next one
 * stands both come from `dialer`. A call starts through `dialer.call` and is reported through
 * `calls`, after which the page tells the dialer to go on.
 */
import { Flame, Phone, Zap } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { type FullLead, isHotLead, leadBusinessLine, leadDisplayName } from '#app/business/leads/leads.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { CallReport } from '#app/sales/leads/calling/call-report.tsx';
import type { LeadCalls } from '#app/sales/leads/calling/use-lead-calls.ts';
import { useLeadReport } from '#app/sales/leads/calling/use-lead-report.ts';
import { Mark } from '#app/sales/leads/mark.tsx';
import type { PowerDialerState } from './use-power-dialer.ts';

/**
 * `onStop` does more than stop the dialer: the page also goes back to the list.
 */
type PowerDialerProps = { dialer: PowerDialerState; calls: LeadCalls; onStop: () => void };

/** The lead whose turn it is, with how its call went. */
export function PowerDialer({ dialer, calls, onStop }: PowerDialerProps) {
  // The two change apart from each other: a lead can still be shown while the next is loading or
  // has failed. The loading and empty messages therefore ask for `!lead` too, but a failure is
  // shown either way.
  const { lead, next } = dialer;
  const card = useRef<HTMLElement>(null);
  // The effect hangs on the id, as a new object for the same lead would otherwise scroll the card
  // again.
  const leadId = lead?.id;
  // With `nearest` the page moves no further than it has to, and not at all if the card is in full
  // view.
  useEffect(() => {
    // What is pressed after the call stands at its end.
    if (leadId) card.current?.scrollIntoView({ block: 'nearest' });
  }, [leadId]);
  // The key on `LeadToCall` mounts it anew for another lead, so component state below it doesn't
  // pass from one lead to the next.
  return (
    <section
      ref={card}
      aria-labelledby="power-dialer"
      className="mx-auto flex w-full scroll-mb-[calc(var(--page-bottom)+0.75rem)] scroll-mt-(--page-top) max-w-md flex-col gap-4 rounded-xl border border-slate-200 bg-white p-5"
    >
      <header className="text-center">
        <h2 id="power-dialer" className="flex items-center justify-center gap-1.5 font-semibold text-lg">
          <Mark emoji="⚡" Icon={Zap} /> Power Dialer
        </h2>
        <p className="text-slate-600 text-xs">Auto-advances to next lead after you log each call</p>
      </header>
      {next === 'failed' && (
        <RetryNotice onRetry={dialer.findNext}>
          Couldn't load the next lead. Check your internet connection.
        </RetryNotice>
      )}
      {lead && <LeadToCall key={lead.id} lead={lead} dialer={dialer} calls={calls} />}
      {!lead && next === 'loading' && (
        <p role="status" className="py-6 text-center text-slate-600">
          Finding the next lead…
        </p>
      )}
      {!lead && next === 'known' && (
        <div className="py-4 text-center">
          <p className="font-semibold text-slate-800">No leads to dial here</p>
          <p className="text-slate-600">This dialer only calls New, Contacted and Interested leads assigned to you.</p>
        </div>
      )}
      {dialer.isRunning && (
        <Button tone="quiet" onClick={onStop}>
          Stop dialer
        </Button>
      )}
    </section>
  );
}

type LeadToCallProps = Pick<PowerDialerProps, 'dialer' | 'calls'> & { lead: FullLead };

function LeadToCall({ lead, dialer, calls }: LeadToCallProps) {
  // `estimatedQty` is compared with null, so a quantity of 0 still shows as pieces. It stands
  // inside the block for `productInterest` and is not shown without one.
  const { phone, city, productInterest, estimatedQty, notes } = lead;
  // Keeps the call button busy while the next lead is being looked for.
  const isLoading = dialer.next === 'loading';
  // `useLeadReport` is a hook called within the JSX. `CallReport` must therefore not be put behind
  // a condition or an early return, or the order of hooks would change between renders.
  return (
    <>
      <div className="flex flex-col items-center gap-1 break-words text-center">
        {isHotLead(lead) && (
          <Badge tone="orange">
            <Flame className="size-3.5" aria-hidden /> Hot Lead
          </Badge>
        )}
        <p className="max-w-full font-bold text-2xl">{leadDisplayName(lead)}</p>
        <p className="text-slate-600">{leadBusinessLine(lead)}</p>
        <p className="font-bold text-2xl text-blue-700 tabular-nums">{phone}</p>
        {city && <p className="text-slate-600">{city}</p>}
      </div>
      {productInterest && (
        <div className="break-words rounded-lg bg-slate-50 px-3 py-2">
          <p className="text-slate-500 text-xs">Interested in</p>
          <p className="font-medium">{productInterest}</p>
          {estimatedQty !== null && <p className="text-slate-600">~{formatNumber(estimatedQty)} pcs</p>}
        </div>
      )}
      {notes && <p className="break-words text-slate-600 italic">"{notes}"</p>}
      <Button tone="primary" busy={isLoading} onClick={() => dialer.call(lead)}>
        <Phone className="size-4" aria-hidden /> Call Now
      </Button>
      <CallReport
        {...useLeadReport(lead, calls)}
        name={leadDisplayName(lead)}
        box={{ 'aria-label': 'Call note', placeholder: 'Add call note (optional)…', rows: 2 }}
        legend="Call outcome — tap after the call"
        hasMarks
        isResting={dialer.isLogged}
      />
    </>
  );
}
