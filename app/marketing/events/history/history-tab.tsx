/*
 * Shows two logs of sent messages, one of wishes to people and one of cards for client businesses.
 * Each has its own load and its own columns, and both are drawn by the same Log component. The
 * columns are data: a title and a function that makes the cell from an entry. The table uses all
 * of them, while the phone list takes the first as its headline and builds the rest from the entry
 * itself.
 */
import { Check } from 'lucide-react';
import type { ReactNode } from 'react';
import { readPlain } from '#app/foundation/service/read-fields.ts';
import { asList, type ServiceLoad, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { LoadProblem } from '#app/marketing/events/load-problem.tsx';
import { type ClientWishLog, OCCASION_TYPES, type WishLog } from '#app/marketing/events/records.ts';
import { REFUSAL } from '#app/marketing/events/service.ts';

/**
 * Person and festival are records inside the wish, so each is given a reader of its own. The
 * columns below still allow for either to be missing.
 */
const readWishes = (wishes: WishLog[]) =>
  asList(wishes).map((wish) => readPlain(wish, { person: readPlain, festival: readPlain }));
const readCards = (cards: ClientWishLog[]) =>
  asList(cards).map((card) => readPlain(card, { clientBusiness: readPlain, festival: readPlain }));

/** What went out, and what didn't. */
export function HistoryTab({ isOpen }: { isOpen: boolean }) {
  const options = { ...REFUSAL, enabled: isOpen };
  const wishes = useServiceData<WishLog[]>('/events/logs', { ...options, accept: readWishes });
  const cards = useServiceData<ClientWishLog[]>('/events/client-wish-logs', { ...options, accept: readCards });
  // Waits for both loads, so neither log appears before the other. A failed load doesn't block the
  // tab: each log reports its own problem, and the other one is still shown.
  if (wishes.isLoading || cards.isLoading) return <Loading />;
  return (
    <div className="flex flex-col gap-4">
      <Log
        title="Birthday / Anniversary / Festival wishes"
        load={wishes}
        refused="Could not load history"
        empty="No wishes sent yet."
        columns={WISH_COLUMNS}
        about={occasionOf}
      />
      <Log
        title={`Client Wish Cards (${DEFAULT_BRAND_NAME}'s client businesses)`}
        load={cards}
        refused="Could not load client wish card history"
        empty="No client wish cards sent yet."
        columns={CARD_COLUMNS}
        about={({ festival }) => festival?.name || '—'}
      />
    </div>
  );
}

/**
 * What the two sorts of entry have in common is enough for the time, the outcome and the phone
 * number. What differs comes in through the columns and about.
 */
type Sent = WishLog | ClientWishLog;

/** Between the time and the outcome of each. The first one names who was greeted. */
type Columns<Entry> = readonly [Column<Entry>, ...Column<Entry>[]];
/**
 * isName gives the cell the class "name" in the table. It has no effect on phones.
 */
type Column<Entry> = { title: string; show: (entry: Entry) => ReactNode; isName?: boolean };

/** "Festival — Diwali" */
function occasionOf({ occasionType, festival }: WishLog): string {
  // A type that isn't in the list gives an empty label rather than "undefined". A birthday wish
  // has no festival and shows its label alone.
  const label = OCCASION_TYPES.find(({ value }) => value === occasionType)?.label ?? '';
  return festival?.name ? `${label} — ${festival.name}` : label;
}

/**
 * The order here is the order in the table, and the first column is also the headline on phones.
 * "Owner copy" appears there as a short note after the number instead.
 */
const WISH_COLUMNS: Columns<WishLog> = [
  { title: 'Person', show: ({ person }) => person?.name || '—', isName: true },
  { title: 'Occasion', show: occasionOf, isName: true },
  { title: 'Sent to', show: ({ recipientPhone }) => recipientPhone },
  { title: 'Owner copy', show: ({ sentToOwner }) => (sentToOwner ? 'Yes' : 'No') },
];

/**
 * Has no occasion and no owner copy.
 */
const CARD_COLUMNS: Columns<ClientWishLog> = [
  { title: 'Client business', show: ({ clientBusiness }) => clientBusiness?.businessName || '—', isName: true },
  { title: 'Festival', show: ({ festival }) => festival?.name || '—', isName: true },
  { title: 'Sent to', show: ({ recipientPhone }) => recipientPhone },
];

/**
 * The type parameter ties the load, the columns and about to one sort of entry, so columns for
 * wishes can't be passed with a load of cards.
 */
type LogProps<Entry> = {
  title: string;
  load: ServiceLoad<Entry[]>;
  refused: string;
  empty: string;
  columns: Columns<Entry>;
  /** What it was about, under the name on phones. */
  about: (entry: Entry) => string;
};

/**
 * The phone list can use columns[0] without a check because the Columns type demands at least one.
 * As Entry may be either sort, the test for 'sentToOwner' must come before that field is read.
 */
function Log<Entry extends Sent>({ title, load, refused, empty, columns, about }: LogProps<Entry>) {
  const isPhone = usePhoneLayout();
  const { shown, end } = useGrowingList(load.data ?? [], title);
  return (
    <FormSection title={title}>
      <LoadProblem loads={[[load, refused]]} />
      {load.data?.length === 0 && <p className="text-slate-500">{empty}</p>}
      {shown.length > 0 &&
        (isPhone ? (
          <div>
            <ul className="flex flex-col divide-y divide-slate-100">
              {shown.map((entry) => (
                <li key={entry.id} className="py-2">
                  <div className="flex items-start justify-between gap-2">
                    <div className="min-w-0 break-words">
                      <p className="font-medium">{columns[0].show(entry)}</p>
                      <p className="text-slate-600">{about(entry)}</p>
                    </div>
                    <Outcome entry={entry} />
                  </div>
                  <p className="text-slate-500 text-xs">
                    {timeOf(entry)} · to {entry.recipientPhone}
                    {'sentToOwner' in entry && entry.sentToOwner && ' · owner copy'}
                  </p>
                  {isFailed(entry) && entry.errorMessage && (
                    <p className="break-words text-red-700 text-xs">{entry.errorMessage}</p>
                  )}
                </li>
              ))}
            </ul>
            <div ref={end} />
          </div>
        ) : (
          <TableBox label={title}>
            <table className="data-table">
              <thead>
                <tr>
                  <th>When</th>
                  {columns.map((column) => (
                    <th key={column.title}>{column.title}</th>
                  ))}
                  <th>Status</th>
                </tr>
              </thead>
              <tbody>
                {shown.map((entry) => (
                  <tr key={entry.id}>
                    <td className="whitespace-nowrap">{timeOf(entry)}</td>
                    {columns.map((column) => (
                      <td key={column.title} className={column.isName ? 'name' : undefined}>
                        {column.show(entry)}
                      </td>
                    ))}
                    <td>
                      <Outcome entry={entry} />
                    </td>
                  </tr>
                ))}
              </tbody>
            </table>
            <div ref={end} />
          </TableBox>
        ))}
    </FormSection>
  );
}

/**
 * Used by both layouts, so a time reads the same on a phone as in the table.
 */
function timeOf({ createdAt }: Sent): string {
  return formatDate(createdAt, 'date time seconds', 'device');
}

/**
 * Anything but exactly 'SUCCESS' counts as failed, so a status that isn't known here is shown as
 * "Failed" and not as "Sent".
 */
function isFailed({ status }: Sent): boolean {
  return status !== 'SUCCESS';
}

/**
 * The reason of a failure is in the title, and the help cursor hints at it if there is one. As a
 * title needs a pointer resting on it, the phone list also prints the reason under the entry.
 */
function Outcome({ entry }: { entry: Sent }) {
  if (isFailed(entry)) {
    return (
      <b
        className={classNames('shrink-0 text-red-700', entry.errorMessage && 'cursor-help')}
        title={entry.errorMessage ?? ''}
      >
        Failed
      </b>
    );
  }
  // Reached just for 'SUCCESS'. The tick is hidden from screen readers, since the word beside it
  // says the same.
  return (
    <span className="flex shrink-0 items-center gap-1 text-green-800">
      <Check className="size-4" aria-hidden /> Sent
    </span>
  );
}
