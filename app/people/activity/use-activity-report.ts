import { useState } from 'react';
import { readPlain, readPlainList } from '#app/foundation/service/read-fields.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { ActivityReport, ActivityUser } from './records.ts';

/** Whether a row is of the employee whose sessions are written out. Told by her name, in every brand. */
export function isDesignated({ fullName }: ActivityUser): boolean {
  return String(fullName).toUpperCase().includes('SORELI');
}

/** The report of a range of days, read on request, and which of its rows are open. */
export function useActivityReport() {
  const [range, setRange] = useState({ from: '', to: '' });
  const [path, setPath] = useState(pathOf(range));
  const load = useServiceData(path, { on401: 'refuse', accept: readReport, keepPrevious: true });
  const { data: report, error, isReloading: isLoading, reload } = load;

  // Her row is open at first, and after each load that was asked for.
  const designatedId = report?.users.find(isDesignated)?.userId;
  const [turnedIds, setTurnedIds] = useState<ReadonlySet<string>>(new Set());
  const isOpen = (id: string) => turnedIds.has(id) !== (id === designatedId);

  return {
    report,
    error: error && (error.status === null ? 'Network error' : 'Could not load report'),
    range,
    setRange,
    load: () => {
      setTurnedIds((ids) => new Set([...ids].filter((id) => id !== designatedId)));
      if (path === pathOf(range)) reload();
      else setPath(pathOf(range));
    },
    isLoading,
    isOpen,
    toggle: (id: string) =>
      setTurnedIds((ids) => (ids.has(id) ? new Set([...ids].filter((other) => other !== id)) : new Set([...ids, id]))),
  };
}

function pathOf(range: { from: string; to: string }): string {
  const query = new URLSearchParams(Object.entries(range).filter(([, day]) => day)).toString();
  return `/activity/report${query && `?${query}`}`;
}

function readReport(answer: ActivityReport): ActivityReport {
  const users = asList(answer.users).map((user) => readPlain(user, { sessions: readPlainList }));
  return { ...answer, users };
}
