import { withQuery } from '#app/foundation/text/web-address.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';

/** Stands for every status. */
export const ALL = 'ALL';

/** Where the leads are asked for. */
export const LEADS_PATH = '/crm/leads';

/** Which leads are looked at. The service finds them. */
export function useLeadFilters() {
  const [typed, setTyped] = useListView('search', '');
  const [search] = useSettled(typed, 300);
  const [status, setStatus] = useListView<string>('status', ALL);
  const [isMine, setIsMine] = useListView('mine', false);

  const query = new URLSearchParams();
  if (status !== ALL) query.set('status', status);
  if (isMine) query.set('myOnly', 'true');
  if (search) query.set('search', search);
  return {
    typed,
    setTyped,
    status,
    setStatus,
    isMine,
    setIsMine,
    /** Where they are asked for. */
    path: withQuery(LEADS_PATH, query),
  };
}

export type LeadFilters = ReturnType<typeof useLeadFilters>;
