import { useCallback, useEffect, useRef, useState } from 'react';
import type { DueFollowUp, Lead, LeadStatus } from '#app/business/leads/leads.ts';
import { readDueFollowUps, readLeads } from '#app/business/leads/read-leads.ts';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

/** What the leads come to. */
export type LeadStats = {
  total: number;
  hotLeads: number;
  todayFollowUps: number;
  /** A status that no lead has can be missing. */
  byStatus: Partial<Record<LeadStatus, number>>;
};

/**
 * The leads at a path of the service, with the figures and the day's follow-ups, which are asked for together.
 * `reloadContacts` reads those who may be leads by now.
 */
export function useLeadLists(path: string, reloadContacts: () => Promise<unknown>) {
  const leads = useServiceData<Lead[]>(path, {
    accept: readLeads,
    keepPrevious: true,
    // Also for whoever empties the search.
    remember: 'until-write',
    on401: 'refuse',
  });
  const stats = useServiceData<LeadStats>('/crm/leads/stats', { accept: readStats, on401: 'refuse' });
  const followUps = useServiceData<DueFollowUp[]>('/crm/leads/today-followups', {
    accept: readDueFollowUps,
    remember: 'until-write',
    on401: 'refuse',
  });

  // The rows of another filter stand in for those on their way, but never for those that couldn't be loaded.
  const [shownPath, setShownPath] = useState(path);
  const isShown = leads.data !== undefined && !leads.isOutdated && !leads.error;
  if (isShown && shownPath !== path) setShownPath(path);

  const reloadOthers = useCallback(
    () => Promise.all([stats.reload(), followUps.reload()]),
    [stats.reload, followUps.reload],
  );
  const reloadLeads = useCallback(() => Promise.all([leads.reload(), reloadOthers()]), [leads.reload, reloadOthers]);
  const lastPath = useRef(path);
  useEffect(() => {
    if (lastPath.current !== path) reloadOthers();
    lastPath.current = path;
  }, [path, reloadOthers]);

  return {
    leads,
    /** The leads to be shown; undefined while there are none to be shown for this path. */
    listed: leads.error && shownPath !== path ? undefined : leads.data,
    /** What they were found by. */
    shownPath,
    stats,
    followUps,
    isReloading: leads.isReloading || stats.isReloading || followUps.isReloading,
    /** For whoever has read the contacts anew already. */
    reloadLeads,
    reload: useCallback(async () => {
      await Promise.all([reloadLeads(), reloadContacts()]);
    }, [reloadLeads, reloadContacts]),
  };
}

export type LeadLists = ReturnType<typeof useLeadLists>;

function readStats(stats: LeadStats): LeadStats {
  const counts = Object.entries(stats.byStatus ?? {}).map(([status, count]) => [status, readAmount(count) ?? 0]);
  return {
    total: readAmount(stats.total) ?? 0,
    hotLeads: readAmount(stats.hotLeads) ?? 0,
    todayFollowUps: readAmount(stats.todayFollowUps) ?? 0,
    byStatus: Object.fromEntries(counts),
  };
}
