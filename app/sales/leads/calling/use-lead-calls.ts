import { useCallback, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { type LeadContact, leadDisplayName } from '#app/business/leads/leads.ts';
import type { CallStateEvent } from '#app/foundation/native/call-manager-plugin.ts';
import { loadCallManager } from '#app/foundation/native/load-call-manager.ts';
import { dialNumber, mayCall } from '#app/foundation/native/place-call.ts';
import { tellLoggedCalls } from '#app/foundation/native/use-call-count-refresh.ts';
import { useTries } from '#app/foundation/service/use-tries.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import type { LeadCallActions } from '#app/sales/leads/lead-row.ts';
import { isCallJustMade, isTyped, noteCall } from './back-from-call.ts';

type LeadCallsOptions = {
  /** What comes after a logged call. */
  onLogged: (lead: LeadContact) => void;
  /** Reads the lead anew: somebody else may have changed it, or the call is logged all the same. */
  onFailed: (lead: LeadContact) => void;
};

type PendingCall = { lead: LeadContact; placedAt: number };

/** Who is back sooner hasn't called: the phone's dialer was only just opening. */
const SHORTEST_CALL_MS = 1500;
/** For the phone's own screen to go. */
const SHEET_DELAY_MS = 300;

/**
 * Every call to a lead: it is placed, the page waits, and whoever is back from it is asked how it went. The phone tells
 * when a call is over; where it doesn't, the page notices that somebody looks at it again.
 */
export function useLeadCalls({ onLogged, onFailed }: LeadCallsOptions) {
  const [pending, setPending] = useState<PendingCall | null>(null);
  /** Whose calls are to be logged. The first has the sheet, and the others follow. */
  const [toLog, setToLog] = useState<readonly LeadContact[]>([]);
  /** What is typed about each call stays with its lead until it is logged. */
  const [notes, setNotes] = useState<Readonly<Record<string, string>>>({});
  /** Which leads' calls may be logged already. */
  const tries = useTries();
  useLeaveGuard(Object.values(notes).some(isTyped), "What you noted about a call hasn't been logged yet.");

  // Whoever first notices that a call is over takes it from here.
  const waiting = useRef<PendingCall | null>(null);
  const wait = useCallback((call: PendingCall | null) => {
    if (!call && waiting.current) loadCallManager().then((phone) => phone?.hideCallOverlay());
    waiting.current = call;
    setPending(call);
  }, []);
  const log = useCallback((lead: LeadContact) => {
    setToLog((before) => (before.some(({ id }) => id === lead.id) ? before : [...before, lead]));
  }, []);
  const actions = useMemo<LeadCallActions>(
    () => ({
      log,
      call: (lead) => {
        if (!mayCall(lead.phone)) return;
        wait({ lead, placedAt: Date.now() });
        loadCallManager().then((phone) => phone?.showCallOverlay(leadDisplayName(lead), lead.phone));
        dialNumber(lead.phone);
      },
    }),
    [log, wait],
  );

  const noteLength = ({ id }: LeadContact, seconds = 0, isJustMade = false) =>
    setNotes((before) => ({ ...before, [id]: noteCall(before[id] ?? '', seconds, isJustMade) }));
  const endCall = useEffectEvent(async ({ duration }: CallStateEvent) => {
    if (!waiting.current) return;
    const { lead } = waiting.current;
    wait(null);
    const last = await (await loadCallManager())?.getLastCallForNumber(lead.phone);
    const isJustMade = isCallJustMade(last ?? null, Date.now());
    noteLength(lead, duration, isJustMade);
    if (isJustMade) setTimeout(() => log(lead), SHEET_DELAY_MS);
    else log(lead);
  });
  const comeBack = useEffectEvent(() => {
    const call = waiting.current;
    if (document.visibilityState !== 'visible' || !call || Date.now() - call.placedAt <= SHORTEST_CALL_MS) return;
    wait(null);
    noteLength(call.lead);
    log(call.lead);
  });
  useEffect(() => {
    const onCallEnd = (event: CallStateEvent) => endCall(event);
    const onReturn = () => comeBack();
    loadCallManager().then((phone) => phone?.startCallMonitoring(onCallEnd));
    document.addEventListener('visibilitychange', onReturn);
    // Out of the browser's page cache.
    window.addEventListener('pageshow', onReturn);
    return () => {
      wait(null);
      loadCallManager().then((phone) => phone?.stopCallMonitoring(onCallEnd));
      document.removeEventListener('visibilitychange', onReturn);
      window.removeEventListener('pageshow', onReturn);
    };
  }, [wait]);

  const closeSheet = () => setToLog((before) => before.slice(1));
  const setNote = (id: string, note: string) => setNotes((before) => ({ ...before, [id]: note }));
  const finish = (lead: LeadContact) => {
    setNote(lead.id, '');
    setToLog((before) => before.filter(({ id }) => id !== lead.id));
    if (waiting.current?.lead.id === lead.id) wait(null);
    tellLoggedCalls();
    onLogged(lead);
  };
  return {
    actions,
    /** Who is being called. */
    pending: pending?.lead ?? null,
    /** Gives the call up, or has it logged at once. */
    dismiss: () => wait(null),
    logNow: () => {
      if (pending) log(pending.lead);
      wait(null);
    },
    /** Whose call the sheet is about. */
    toLog: toLog[0] ?? null,
    closeSheet,
    noteOf: ({ id }: LeadContact) => notes[id] ?? '',
    setNote,
    tries,
    /** After a logged call. */
    finish,
    /** After one that isn't, or perhaps isn't. */
    readAnew: onFailed,
  };
}

export type LeadCalls = ReturnType<typeof useLeadCalls>;
