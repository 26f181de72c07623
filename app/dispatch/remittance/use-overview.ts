/*
 * Loads the list of imports and the counts by status side by side, and offers one reload for both,
 * which decisions call when they end.
 */
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { readSessions } from './read-records.ts';
import type { RemittanceSession, RemittanceSummary } from './records.ts';
import { OPENS_LOGIN } from './remittance-request.ts';

/** All imports, and how far the rows of the chosen one have come; without a choice, those of all. */
export function useOverview(sessionId: string) {
  const sessions = useServiceData<RemittanceSession[], RemittanceSession[]>('/remittance/sessions', {
    ...OPENS_LOGIN,
    accept: readSessions,
  });
  // An empty id stays an empty text, so the path then has no query.
  const query = sessionId && `?${new URLSearchParams({ sessionId })}`;
  const summary = useServiceData(`/remittance/summary${query}`, {
    ...OPENS_LOGIN,
    accept: readSummary,
    keepPrevious: true,
  });
  return {
    sessions,
    summary,
    reload: () => Promise.all([sessions.reload(), summary.reload()]),
  };
}

export type Overview = ReturnType<typeof useOverview>;

/**
 * Passes on byStatus alone, after asPlainList has checked it.
 */
function readSummary({ byStatus }: RemittanceSummary): RemittanceSummary {
  return { byStatus: asPlainList(byStatus) };
}
