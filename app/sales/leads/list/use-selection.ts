import { useCallback, useMemo, useState } from 'react';
import type { Lead } from '#app/business/leads/leads.ts';

/** The ticks on leads. One that is no longer listed keeps its tick, and counts for nothing until it is listed again. */
export function useSelection(leads: readonly Lead[]) {
  const [ticked, setTicked] = useState<ReadonlySet<string>>(new Set());
  const chosen = useMemo(() => (ticked.size === 0 ? [] : idsOf(leads).filter((id) => ticked.has(id))), [leads, ticked]);
  const isAllChosen = chosen.length > 0 && chosen.length === leads.length;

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
    toggleAll: () =>
      isAllChosen ? untick(idsOf(leads)) : setTicked((before) => new Set([...before, ...idsOf(leads)])),
    untick,
  };
}

const idsOf = (leads: readonly Lead[]): string[] => leads.map(({ id }) => id);

function without(ticked: ReadonlySet<string>, ids: ReadonlySet<string>): ReadonlySet<string> {
  return new Set([...ticked].filter((id) => !ids.has(id)));
}

export type Selection = ReturnType<typeof useSelection>;
