import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type FullLead, leadPath } from '#app/business/leads/leads.ts';
import { readFullLead } from '#app/business/leads/read-leads.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useTries } from '#app/foundation/service/use-tries.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { whenGoneOn } from '#app/foundation/ui/page/gone-on.ts';

/**
 * The lead that is looked at in full. It stays until another one is read: a failed read changes nothing. `onGone` follows
 * one that somebody else has deleted.
 */
export function useOpenLead(onGone: () => void) {
  const [askedId, setAskedId] = useState<string | null>(null);
  const [lead, setLead] = useState<FullLead | null>(null);
  /** What is typed about each lead stays with it until it is saved, or the lead is deleted. */
  const [notes, setNotes] = useState<Readonly<Record<string, string>>>({});
  const noteTries = useTries();
  const asked = useServiceData<FullLead>(askedId && leadPath(askedId), { accept: readFullLead, on401: 'refuse' });
  if (askedId !== null && asked.data && asked.data !== lead) setLead(asked.data);

  const shownId = lead?.id ?? null;
  const failure = asked.data ? null : asked.error;
  const stay = useEffectEvent(() => {
    setAskedId(shownId);
    // Of a service out of order the problem bar tells.
    if (failure?.status !== 404) return;
    showMessage(failure.message || 'This lead no longer exists.');
    onGone();
  });
  useEffect(() => {
    if (failure) stay();
  }, [failure]);

  // Nothing opens over what somebody does by then.
  const isOpening = askedId !== null && lead === null;
  useEffect(() => (isOpening ? whenGoneOn(() => setAskedId(null)) : undefined), [isOpening]);

  const latestId = useRef(askedId);
  useEffect(() => {
    latestId.current = askedId;
  });
  const { reload, change } = asked;
  const close = useCallback(() => {
    setAskedId(null);
    setLead(null);
  }, []);
  return {
    lead,
    /** Whose record is on its way. */
    openingId: askedId === shownId ? null : askedId,
    open: setAskedId,
    close,
    notes,
    noteTries,
    setNote: (id: string, note: string) => setNotes((before) => ({ ...before, [id]: note })),
    /** After leads were deleted. */
    closeAny: useCallback(
      (ids: readonly string[]) => {
        setNotes((before) => Object.fromEntries(Object.entries(before).filter(([id]) => !ids.includes(id))));
        if (latestId.current && ids.includes(latestId.current)) close();
      },
      [close],
    ),
    /** After something was done about a lead: shows it, if it is this one. */
    follow: useCallback(
      (id: string, changes: Partial<FullLead> = {}) => {
        if (id !== latestId.current) return;
        change((body) => ({ ...body, ...changes }));
        reload();
      },
      [change, reload],
    ),
  };
}
