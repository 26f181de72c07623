import { useCallback, useMemo, useState } from 'react';
import type { AssignedMonth } from '#app/business/calls/assigned-month.ts';
import type { LeadStatus } from '#app/business/leads/leads.ts';
import { asList, asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useTries } from '#app/foundation/service/use-tries.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { type ContactFilters, filterContacts, isSameFilter, NO_FILTERS } from './filters.ts';
import { type NotContactedContact, readContacts } from './records.ts';

const PATH = '/call-compliance/not-contacted';

/**
 * The contacts whom nobody has called, with what they are filtered by. All of it lives as long as the page, whichever view
 * of it is open, and is read anew each time this one is.
 */
export function useNotContacted(isShown: boolean) {
  const [edited, setEdited] = useListView('typed contacts', NO_FILTERS);
  const [applied, setApplied] = useListView('contacts', NO_FILTERS);
  const [page, setPage] = useListView('page', 1);
  const path = applied.month ? `${PATH}?${new URLSearchParams({ month: applied.month })}` : PATH;
  const load = useServiceData<NotContactedContact[]>(path, {
    accept: readContacts,
    keepPrevious: true,
    remember: 'until-write',
    enabled: isShown,
    on401: 'refuse',
  });

  // As with the leads: the rows of another month stand in for those on their way, not for those that couldn't be loaded.
  const [shownPath, setShownPath] = useState(path);
  if (load.data && !load.isOutdated && !load.error && shownPath !== path) setShownPath(path);
  const loaded = load.error && shownPath !== path ? undefined : load.data;
  const found = useMemo(() => filterContacts(loaded ?? [], applied), [loaded, applied]);

  const [hasMonths, setHasMonths] = useState(false);
  const months = useServiceData<AssignedMonth[]>('/call-compliance/months', {
    accept: asPlainList,
    enabled: isShown && !hasMonths,
    on401: 'refuse',
  });
  if (!hasMonths && months.data && months.data.length > 0) setHasMonths(true);

  const apply = (filters: ContactFilters) => {
    setEdited(filters);
    setApplied(filters);
    setPage(1);
  };
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown !== wasShown) {
    setWasShown(isShown);
    setPage(1);
  }

  const tries = useTries();
  const { change, reload, reloadIfOld } = load;
  return {
    load,
    /** Undefined while there are none to be shown for this month. */
    loaded,
    found,
    months: months.data ?? NONE,
    edited,
    edit: (changes: Partial<ContactFilters>) => setEdited({ ...edited, ...changes }),
    /** What they are found by, as one text. */
    view: JSON.stringify(applied),
    isEdited: !isSameFilter(edited, applied),
    isFiltered: !isSameFilter(applied, NO_FILTERS),
    apply: () => apply(edited),
    clear: () => apply(NO_FILTERS),
    page,
    setPage,
    reload,
    reloadIfOld,
    /** Whose calls may be logged already. A list that can't be read still offers them. */
    tries,
    /** Takes somebody off whose call was logged. */
    remove: useCallback(
      (id: string) => change((contacts) => asList(contacts).filter((row) => row.id !== id)),
      [change],
    ),
    /** The lead that somebody has made of a contact since the list was read. */
    findNewLead: useCallback(
      async (id: string) => (await reloadIfOld()).data?.find((row) => row.id === id)?.leadId ?? null,
      [reloadIfOld],
    ),
    /** After something was done about a lead, which a contact here may stand for. */
    follow: useCallback(async () => {
      if (isShown) await reload();
    }, [isShown, reload]),
    /** Shows the stage that was saved for those of whom `isMeant` says so. */
    showStatus: useCallback(
      (status: LeadStatus, isMeant: (contact: NotContactedContact) => boolean) =>
        change((contacts) => asList(contacts).map((contact) => (isMeant(contact) ? { ...contact, status } : contact))),
      [change],
    ),
  };
}

export type NotContacted = ReturnType<typeof useNotContacted>;

const NONE: readonly never[] = [];
