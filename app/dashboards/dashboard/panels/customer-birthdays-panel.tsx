/*
 * Loads customer birthdays once for three spans of time and lets the user switch between them. The
 * whole answer is held, so a switch only picks another list from it and sends no request. The
 * buttons carry the count of each list, and below them stands a notice, the table or a sentence
 * for an empty list.
 */
import { Cake } from 'lucide-react';
import { useState } from 'react';
import { Card } from '#app/dashboards/dashboard/card.tsx';
import { formatDay } from '#app/dashboards/dashboard/figures.ts';
import { readPlainList } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { PanelLists } from './panel-lists.tsx';

export type Birthday = {
  customerId: string;
  name: string;
  businessName: string;
  customerCode: string;
  phone: string | null;
  /** A bare day. */
  birthdayThisYear: string;
  /**
   * Decides the row's highlight and replaces the date with the word Today. It comes from the
   * service, so this code doesn't compare dates with the browser's clock.
   */
  isToday: boolean;
  turningAge: number | null;
};

export type CustomerBirthdays = {
  todayList: Birthday[];
  thisWeek: Birthday[];
  thisMonth: Birthday[];
  weekStart: string;
  weekEnd: string;
};

/**
 * Each id is also the name of a field in CustomerBirthdays. `as const` keeps the ids as literal
 * types, which lets ListId index the data and makes the compiler object to an id without a field.
 */
const LISTS = [
  { id: 'todayList', label: 'Today' },
  { id: 'thisWeek', label: 'This Week' },
  { id: 'thisMonth', label: 'This Month' },
] as const;

type ListId = (typeof LISTS)[number]['id'];

/** Whose birthday it is. */
export function CustomerBirthdaysPanel() {
  const { data, error, isLoading, isReloading, reload } = useServiceData<CustomerBirthdays | null, CustomerBirthdays>(
    '/dashboard/customer-birthdays',
    { on401: 'refuse', accept: readBirthdays },
  );
  const [chosen, setChosen] = useState<ListId>('todayList');
  const people = data?.[chosen] ?? [];
  // The buttons are there before the data is: a label reads "Today (—)" at first, then for example
  // "Today (3)". An empty list gives 0, not the dash.
  const lists = LISTS.map(({ id, label }) => ({ id, content: `${label} (${data?.[id].length ?? '—'})` }));
  return (
    <Card
      title="Customer Birthdays"
      glyph={<Cake className="size-4 text-pink-700" aria-hidden />}
      aside={<PanelLists label="Birthdays" lists={lists} chosen={chosen} onChoose={setChosen} />}
    >
      <div className="min-h-9">
        {error ? (
          <RetryNotice busy={isReloading} onRetry={reload}>
            Couldn't load birthdays.
          </RetryNotice>
        ) : isLoading ? (
          <p className="text-slate-500">Loading birthdays…</p>
        ) : people.length > 0 ? (
          <BirthdayTable people={people} />
        ) : (
          <p className="text-slate-600">No customer birthdays {data && emptyDays(chosen, data)}.</p>
        )}
      </div>
      <p className="mt-2 text-slate-500 text-xs">
        WhatsApp birthday wishes go out automatically at 8 AM via AiSensy (Events → Birthday flyer).
      </p>
    </Card>
  );
}

function BirthdayTable({ people }: { people: readonly Birthday[] }) {
  return (
    <TableBox label="Birthdays" height="max-h-56">
      <table className="data-table phone:text-xs phone:[&_tr>*]:px-1!">
        <thead>
          <tr>
            <th>Date</th>
            <th>Contact person</th>
            <th>Business</th>
            <th>Phone</th>
            <th className="amount">Turns</th>
          </tr>
        </thead>
        <tbody>
          {people.map((person) => (
            <tr key={person.customerId} className={person.isToday ? 'bg-pink-50' : undefined}>
              <td className="whitespace-nowrap">{person.isToday ? '🎂 Today' : formatDay(person.birthdayThisYear)}</td>
              <td>{person.name}</td>
              <td>
                {person.businessName} ({person.customerCode})
              </td>
              <td className="whitespace-nowrap">{person.phone || '—'}</td>
              <td className="amount">{person.turningAge ?? '—'}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/**
 * The week is the one span that names its limits, both taken from the service, so the reader sees
 * which days were searched.
 */
function emptyDays(list: ListId, { weekStart, weekEnd }: CustomerBirthdays): string {
  if (list === 'todayList') return 'today';
  return list === 'thisMonth' ? 'this month' : `this week (${formatDay(weekStart)} – ${formatDay(weekEnd)})`;
}

/**
 * Throws on an empty body, so the accepted type has no null. The three lists go through
 * readPlainList because the panel reads their length and maps them without further checks; the
 * other fields pass unchanged.
 */
function readBirthdays(body: CustomerBirthdays | null): CustomerBirthdays {
  if (!body) throw new TypeError('These are no birthdays.');
  const { todayList, thisWeek, thisMonth } = body;
  return {
    ...body,
    todayList: readPlainList(todayList),
    thisWeek: readPlainList(thisWeek),
    thisMonth: readPlainList(thisMonth),
  };
}
