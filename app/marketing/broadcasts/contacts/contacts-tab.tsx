/*
 * Shows the import panel beside the list of contacts, held back until the contacts have been
 * answered once. The records and the search both come from the marketing object that the page
 * hands down, so typing here changes state that lives above this tab. The import panel gets
 * nothing passed in, because it reads its own lasting state.
 */
import { readText } from '#app/foundation/service/read-fields.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { FirstLoad } from '#app/marketing/broadcasts/first-load.tsx';
import type { MarketingContact } from '#app/marketing/broadcasts/records.ts';
import type { Marketing } from '#app/marketing/broadcasts/use-marketing.ts';
import { ImportPanel } from './import-panel.tsx';

export function ContactsTab({ marketing }: { marketing: Marketing }) {
  return (
    <FirstLoad of={[marketing.contacts]}>
      <div className="grid grid-cols-2 items-start gap-4 phone:grid-cols-1 phone:gap-3">
        <ImportPanel />
        <ContactList marketing={marketing} />
      </div>
    </FirstLoad>
  );
}

function ContactList({ marketing: { contacts, search } }: { marketing: Marketing }) {
  // The settled search goes in here while the box shows the typed one, so the two can differ for a
  // moment. The returned end is the ref of the empty div after the last line, which has to stay
  // inside the scrolling box and behind the list.
  const { shown, end } = useGrowingList(contacts.data ?? [], search.settled, 50);
  return (
    <section
      aria-label="Contacts"
      className="flex min-w-0 flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
    >
      <SearchBox
        label="Search contact or mobile"
        placeholder="Search contact or mobile"
        value={search.typed}
        onChange={search.type}
        onEnter={search.now}
      />
      <FailedLoad loads={{ 'the contacts': contacts }} />
      {shown.length > 0 && (
        <TableBox
          label="Contacts"
          height="max-h-96"
          className={contacts.isOutdated ? 'opacity-50 transition-opacity delay-200' : undefined}
        >
          <ul className="divide-y divide-slate-100">
            {shown.map((contact) => (
              <ContactLine key={contact.id} contact={contact} />
            ))}
          </ul>
          <div ref={end} />
        </TableBox>
      )}
    </section>
  );
}

function ContactLine({ contact }: { contact: MarketingContact }) {
  const { mobile, shopName, ownerName, city, state, leadTemperature, engagementScore } = contact;
  // The headline is the first of shop and owner name that isn't blank, else the mobile number: a
  // shop name of two spaces and the owner "Meera" give "Meera". Place names that are empty or null
  // are dropped before joining, so "Surat" without a state stands without a comma.
  return (
    <li className="flex flex-wrap items-center gap-x-3 px-3 py-2">
      <div className="min-w-1/2 flex-1 break-words">
        <p className="font-medium">{[shopName, ownerName].find((name) => readText(name).trim()) ?? mobile}</p>
        <p className="text-slate-500 text-xs">
          {mobile} · {[city, state].filter(Boolean).join(', ') || 'No location'}
        </p>
      </div>
      {leadTemperature && <Badge>{leadTemperature}</Badge>}
      <strong className="tabular-nums">{engagementScore}</strong>
    </li>
  );
}
