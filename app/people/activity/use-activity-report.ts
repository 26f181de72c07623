import { useEffect, useState } from 'react';
import { readPlain, readPlainList } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { ActivityReport, ActivityUser } from './records.ts';

/** Whether a row is of the employee whose sessions are written out. Told by her name, in every brand. */
export function isDesignated({ fullName }: ActivityUser): boolean {
  return String(fullName).toUpperCase().includes('SORELI');
}

/** The report of a range of days, read on request, and which of its rows are open. */
export function useActivityReport() {
  const [report, setReport] = useState<ActivityReport | null>(null);
  const [error, setError] = useState<string | null>(null);
  const [range, setRange] = useState({ from: '', to: '' });
  const [openIds, setOpenIds] = useState<ReadonlySet<string>>(new Set());
  const { run, isBusy } = useBusy();

  const load = () =>
    run('load', async () => {
      setError(null);
      const query = new URLSearchParams(Object.entries(range).filter(([, day]) => day)).toString();
      const path = `/activity/report${query && `?${query}`}`;
      const answer = await request<ActivityReport>(path, { on401: 'refuse' });
      if (!answer.ok) return setError(answer.status === null ? 'Network error' : 'Could not load report');
      if (!Array.isArray(answer.body?.users)) return setError('Could not load report');
      const users = asList(answer.body.users).map((user) => readPlain(user, { sessions: readPlainList }));
      setReport({ ...answer.body, users });
      const designated = users.find(isDesignated);
      if (designated) setOpenIds((ids) => new Set([...ids, designated.userId]));
    });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the page opens once; later the person asks.
  useEffect(() => {
    load();
  }, []);

  return {
    report,
    error,
    range,
    setRange,
    load,
    isLoading: isBusy(),
    openIds,
    toggle: (id: string) =>
      setOpenIds((ids) => (ids.has(id) ? new Set([...ids].filter((other) => other !== id)) : new Set([...ids, id]))),
  };
}
