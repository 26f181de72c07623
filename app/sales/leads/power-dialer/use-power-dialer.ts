import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { FullLead, LeadContact } from '#app/business/leads/leads.ts';
import { readFullLead } from '#app/business/leads/read-leads.ts';
import { request } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { LeadCalls } from '#app/sales/leads/calling/use-lead-calls.ts';

/** For the agent to see who it is. */
const CALL_DELAY_MS = 400;

const NOBODY_LEFT =
  'No more of your leads to dial here (only New, Contacted and Interested leads assigned to you are dialed).';

type DialerState = {
  isRunning: boolean;
  /** Who is to be called, or was called last. */
  lead: FullLead | null;
  /** That call is logged, so another one must be made before there is anything to log. */
  isLogged: boolean;
  /** The next lead is on its way, or couldn't be read. */
  next: 'known' | 'loading' | 'failed';
};

const STOPPED: DialerState = { isRunning: false, lead: null, isLogged: false, next: 'known' };

/** Calls the agent's leads one after another: whenever a call is logged, the service names the next lead. */
export function usePowerDialer(calls: LeadCalls) {
  const [state, setState] = useState(STOPPED);
  const [toCall, setToCall] = useState<FullLead | null>(null);
  /** The search for the next lead. There is one as long as the dialer runs; who gives it up hears no late answer. */
  const search = useRef<AbortController>(null);
  const lastId = useRef<string>(undefined);

  const endSearch = useCallback(() => {
    search.current?.abort();
    search.current = null;
    setToCall(null);
  }, []);

  const findNext = async () => {
    endSearch();
    const own = new AbortController();
    search.current = own;
    setState((before) => ({ ...before, isRunning: true, next: 'loading' }));
    const query = lastId.current ? `?${new URLSearchParams({ currentLeadId: lastId.current })}` : '';
    const answer = await request<FullLead | null>(`/crm/leads/dialer/next${query}`, {
      signal: own.signal,
      on401: 'refuse',
    });
    if (own.signal.aborted) return;
    if (!answer.ok) return setState((before) => ({ ...before, next: 'failed' }));
    const lead = answer.body && readFullLead(answer.body);
    setState({ ...STOPPED, isRunning: lead !== null, lead });
    setToCall(lead);
    if (lead) return;
    endSearch();
    showMessage(NOBODY_LEFT);
  };

  const callByItself = useEffectEvent((lead: FullLead) => {
    setToCall(null);
    // Whoever is on the phone, or writes down another call, is left alone.
    if (!calls.pending && !calls.toLog) calls.actions.call(lead);
  });
  useEffect(() => {
    if (!toCall) return;
    const timer = setTimeout(() => callByItself(toCall), CALL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [toCall]);
  useEffect(() => () => search.current?.abort(), []);

  return {
    ...state,
    /** Also begins anew. */
    start: () => {
      lastId.current = undefined;
      setState(STOPPED);
      findNext();
    },
    findNext,
    stop: () => {
      endSearch();
      setState(STOPPED);
    },
    call: (lead: FullLead) => {
      setToCall(null);
      setState((before) => ({ ...before, isLogged: false }));
      calls.actions.call(lead);
    },
    /** After a logged call, whosever it was. Gives whether the dialer runs, and so goes on with the next lead. */
    goOn: ({ id }: LeadContact): boolean => {
      if (!search.current) return false;
      lastId.current = id;
      setState((before) => ({ ...before, isLogged: before.isLogged || before.lead?.id === id }));
      findNext();
      return true;
    },
  };
}

export type PowerDialerState = ReturnType<typeof usePowerDialer>;
