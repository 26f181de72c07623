/*
 * Shows the contacts created in one month, with a search and a CSV export. They are loaded for the
 * month as a whole and then filtered on the device. The filtered list feeds the count in the
 * subtitle, the export and the table alike, so the file holds what the search has found.
 */
import { Download } from 'lucide-react';
import { useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { downloadText } from '#app/foundation/ui/files/download.ts';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { readRoiContacts } from '#app/marketing/broadcasts/read-records.ts';
import type { RoiContact, RoiMonth } from '#app/marketing/broadcasts/records.ts';
import { contactDay, contactsFile, searchContacts } from './month-contacts.ts';

/**
 * Of the month only two things are used: its key for the request and the file name, its label for
 * the title.
 */
type MonthContactsDialogProps = { month: RoiMonth; onClose: () => void };

/** Whom a month's count of contacts stands for. */
export function MonthContactsDialog({ month: { monthKey, label }, onClose }: MonthContactsDialogProps) {
  // The key becomes one part of the path, so it is encoded: a slash in it would otherwise lead to
  // another address.
  const load = useServiceData(`/marketing/roi/months/${encodeURIComponent(monthKey)}/contacts`, {
    accept: readRoiContacts,
    on401: 'refuse',
  });
  // Kept exactly as typed, blanks included, and it takes part in the filter that way.
  const [search, setSearch] = useState('');
  // Empty until the contacts have arrived, which disables the export. The texts for an empty list
  // therefore also ask for `load.data`, to tell "not loaded" from "nothing found". With 3 matches
  // among 40 contacts the subtitle says "3 of 40 shown".
  const found = searchContacts(load.data ?? [], search);
  // The no-break space keeps the subtitle's line in place until the count is known. Nothing can be
  // lost by closing, since the search is all that is typed here.
  return (
    <Dialog
      title={`Contacts created — ${label}`}
      subtitle={load.data ? `${found.length} of ${load.data.length} shown` : '\u00a0'}
      titleAction={
        <Button
          small
          disabled={found.length === 0}
          onClick={() => downloadText(`contacts-${monthKey}.csv`, contactsFile(found), 'text/csv;charset=utf-8')}
        >
          <Download className="size-4" aria-hidden /> Export CSV
        </Button>
      }
      onClose={onClose}
      unsaved={false}
      width="large"
    >
      <SearchBox
        label="Search contacts"
        placeholder="Search name, phone, tag, agent…"
        value={search}
        onChange={setSearch}
      />
      {load.isLoading && <LoadingLine />}
      <FailedLoad loads={{ 'the contacts': load }} />
      {load.data && found.length === 0 && (
        <p className="py-6 text-center text-slate-500">
          {load.data.length === 0 ? 'No contacts created this month.' : 'No matches for this search.'}
        </p>
      )}
      {found.length > 0 && <ContactTable contacts={found} view={search} />}
    </Dialog>
  );
}

/**
 * `view` is the search text, by which the growing list can tell one filtered list from another.
 */
function ContactTable({ contacts, view }: { contacts: readonly RoiContact[]; view: string }) {
  // Rows are put up in portions of 50, and the empty element below the table marks the end of
  // those shown. The export does not depend on this: it gets the whole filtered list.
  const { shown, end } = useGrowingList(contacts, view, 50);
  // A name that is missing or only blanks gives way to the phone number. Other missing values get
  // a dash here, but stay blank in the export.
  return (
    <TableBox label="Contacts" className="shrink-0">
      <table className="data-table mobile-stack">
        <thead>
          <tr>
            <th>Name</th>
            <th>Phone</th>
            <th>Tag</th>
            <th>Agent</th>
            <th>Created On</th>
            <th>Last Active</th>
            <th>Converted</th>
          </tr>
        </thead>
        <tbody>
          {shown.map((contact) => (
            <tr key={contact.id}>
              <td className="name">{String(contact.name ?? '').trim() || `📞 ${contact.phone}`}</td>
              <td>
                <span className="font-mono">{contact.phone}</span>
              </td>
              <td>{contact.tagRaw || '—'}</td>
              <td>{contact.agentName || '—'}</td>
              <td>{contactDay(contact.createdOnAt) || '—'}</td>
              <td>{contactDay(contact.lastActiveAt) || '—'}</td>
              <td>
                {/* The blank keeps the heading on its card: a lone "Yes" says nothing. */}
                {contact.converted ? <Badge tone="green">Yes</Badge> : <Badge>No</Badge>}{' '}
              </td>
            </tr>
          ))}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}
