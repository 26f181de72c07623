import { useEffect, useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';
import {
  readAnalytics,
  readCampaigns,
  readContacts,
  readDiagnostics,
  readOverview,
  readSettings,
  readTemplates,
} from './read-records.ts';

/** Loads the open page anew. */
let reloadOpenPage: (() => Promise<void>) | null = null;

/** For what may end when its page has been left, and another one is open or none. */
export async function reloadMarketing(): Promise<void> {
  await reloadOpenPage?.();
}

/** All that the page loads when it opens, and anew after whatever is done on it. */
export function useMarketing() {
  const [typedSearch, setTypedSearch] = useState('');
  const [search, searchNow] = useSettled(typedSearch, 300);
  // Nothing here asks by itself what others have done, so a search of the contacts brings the rest up to date as well.
  const options = { key: [search], keepPrevious: true, on401: 'refuse' } as const;
  const campaigns = useServiceData('/marketing/campaigns', { ...options, accept: readCampaigns });
  const templates = useServiceData('/marketing/templates', { ...options, accept: readTemplates });
  // By far the longest answer: it comes once the first tab can stand.
  const isFirstTabWaiting = campaigns.isLoading || templates.isLoading;
  const contacts = useServiceData(`/marketing/contacts${search && `?search=${encodeURIComponent(search)}`}`, {
    ...options,
    accept: readContacts,
    enabled: !isFirstTabWaiting,
  });
  const loads = {
    overview: useServiceData('/marketing/overview', { ...options, accept: readOverview }),
    campaigns,
    templates,
    contacts: { ...contacts, isLoading: contacts.isLoading || isFirstTabWaiting },
    analytics: useServiceData('/marketing/analytics', { ...options, accept: readAnalytics }),
    diagnostics: useServiceData('/marketing/broadcasts/diagnostics', { ...options, accept: readDiagnostics }),
    settings: useServiceData('/marketing/settings', { ...options, accept: readSettings }),
  };
  const reload = async () => {
    await Promise.all(Object.values(loads).map((load) => load.reload()));
  };
  useEffect(() => {
    reloadOpenPage = reload;
    return () => {
      reloadOpenPage = null;
    };
  });
  return {
    ...loads,
    search: { typed: typedSearch, type: setTypedSearch, now: searchNow, settled: search },
    reload,
  };
}

export type Marketing = ReturnType<typeof useMarketing>;
