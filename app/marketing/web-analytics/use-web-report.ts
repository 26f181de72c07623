import { useState } from 'react';
import { readPlain, readPlainList } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLastGood } from '#app/foundation/service/use-last-good.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';

/** How many days back. */
export type Period = '7' | '28' | '90';

/** The website's visitors, and how they find it, over a period. */
export type WebReport = {
  /** When each source was last asked; null when it never was. */
  analyticsSyncedAt: string | null;
  searchConsoleSyncedAt: string | null;
  users: number;
  sessions: number;
  pageViews: number;
  searchClicks: number;
  searchImpressions: number;
  pages: { path: string; views: number }[];
  sources: { name: string; users: number }[];
  searches: { query: string; clicks: number; impressions: number }[];
};

const readReport = (report: WebReport): WebReport =>
  readPlain(report, { pages: readPlainList, sources: readPlainList, searches: readPlainList });

export function useWebReport() {
  const [period, choose] = useState<Period>('28');
  const load = useServiceData(`/web-analytics/report?days=${period}`, { accept: readReport, on401: 'refuse' });
  // The times hold for every period.
  const synced = useLastGood(load.data, true);
  const { run, isBusy } = useLongRuns('web analytics');
  return {
    period,
    choose,
    load,
    synced,
    isBusy: load.isReloading || isBusy(),
    /** Lets the service ask both sources, and shows what they said. */
    refresh: () =>
      run('refresh', async () => {
        const answer = await request('/web-analytics/refresh', { method: 'POST', on401: 'refuse' });
        if (answer.ok || answer.isLost) await load.reload();
        if (!answer.ok && !answer.isLost)
          showMessage(failureText(answer, 'Could not refresh the figures.'), { title: 'Web analytics' });
      }),
  };
}
