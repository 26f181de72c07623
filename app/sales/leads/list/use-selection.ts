import { useCallback, useState } from 'react';
import type { Lead } from '#app/business/leads/leads.ts';

/** The ticks on leads. One that is no longer listed keeps its tick, and counts for nothing until it is listed again. */
export function useSelection(leads: readonly Lead[]) {
  const [ticked, setTicked] = useState<ReadonlySet<string>>(new Set());
  const listed = leads.map(({ id }) => id);
  const chosen = listed.filter((id) => ticked.has(id));
  const isAllChosen = chosen.length > 0 && chosen.length === listed.length;

  const untick = useCallback((ids: readonly string[]) => setTicked((before) => without(before, new Set(ids))), []);
  return {
    ticked,
    /** Those among the listed leads. */
    chosen,
    isAllChosen,
    toggle: useCallback(
      (id: string) =>
        setTicked((before) => {
          const after = new Set(before);
          if (!after.delete(id)) after.add(id);
          return after;
        }),
      [],
    ),
    toggleAll: () => (isAllChosen ? untick(listed) : setTicked((before) => new Set([...before, ...listed]))),
    untick,
  };
}

function without(ticked: ReadonlySet<string>, ids: ReadonlySet<string>): ReadonlySet<string> {
  return new Set([...ticked].filter((id) => !ids.has(id)));
}

export type Selection = ReturnType<typeof useSelection>;
