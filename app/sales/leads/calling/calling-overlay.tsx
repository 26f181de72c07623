/*
 * Covers the whole viewport with the called lead's name and number while a call is pending, and
 * lets the user log the call at once or dismiss it. The pending lead and both callbacks come in
 * from the lead calls, so no state is kept here. The layer is mounted when a call becomes pending
 * and unmounted when that ends, and the handling of focus hangs on exactly these two moments.
 */
import { Check, Phone } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { leadDisplayName } from '#app/business/leads/leads.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { goOnInList } from '#app/foundation/ui/windows/keep-focus.ts';
import { Mark } from '#app/sales/leads/mark.tsx';
import type { LeadCalls } from './use-lead-calls.ts';

/** Lies over the page while a lead is called, under whatever dialog is open. */
export function CallingOverlay({ calls: { pending, logNow, dismiss } }: { calls: LeadCalls }) {
  // With no pending lead this gives null, which unmounts the layer and so runs its cleanup.
  return pending && <Layer lead={pending} onLog={logNow} onDismiss={dismiss} />;
}

type LayerProps = { lead: NonNullable<LeadCalls['pending']>; onLog: () => void; onDismiss: () => void };

function Layer({ lead, onLog, onDismiss }: LayerProps) {
  const layer = useRef<HTMLElement>(null);
  // The empty dependency list ties this to mounting: a new render during the call doesn't pull the
  // focus back. Focus inside an open dialog stays where it is.
  useEffect(() => {
    // Not on a button, which a held Enter would press.
    if (!document.activeElement?.closest('[role=dialog]')) layer.current?.focus({ preventScroll: true });
    // Returned, not called: React runs it when the layer goes.
    return goOnInList;
  }, []);
  return (
    <section
      ref={layer}
      tabIndex={-1}
      aria-label="Call"
      // In the part that the lead's own sheet leaves free.
      className="layer-dialog fixed inset-0 flex flex-col items-center justify-center gap-3 bg-slate-900/98 p-6 text-center text-white outline-none not-sheet:[body:has(.erp-sheet-side)_&]:pr-121"
    >
      <span className="animate-pulse text-6xl motion-reduce:animate-none [&_svg]:size-16">
        <Mark emoji="📞" Icon={Phone} />
      </span>
      <p className="max-w-full break-words font-semibold text-xl">{leadDisplayName(lead)}</p>
      <p className="font-bold text-3xl text-green-400 tabular-nums">{lead.phone}</p>
      <p className="text-slate-300">Calling… return here when done to log the call.</p>
      <Button tone="own" className="mt-3 bg-white text-slate-900" onClick={onLog}>
        <Check className="size-4" aria-hidden /> Log this call now
      </Button>
      <Button tone="own" data-way-back className="text-slate-300 hover:text-white" onClick={onDismiss}>
        Dismiss
      </Button>
    </section>
  );
}
