/*
 * Lists the lines that still need an explanation, filtered by direction if wanted, and hands a
 * chosen one up to be mapped. The filter goes into the request, so the service does the choosing
 * and the total fits the filter. `PagedLines` draws the surroundings of the list, and each row
 * just reports its press; the mapping itself happens in the dialog of the page.
 */
import { movementText } from '#app/billing/bank-statement/line-texts.ts';
import { PagedLines } from '#app/billing/bank-statement/paged-lines.tsx';
import type { StatementLine } from '#app/billing/bank-statement/records.ts';
import { useLinePages } from '#app/billing/bank-statement/use-line-pages.ts';
import type { Statement } from '#app/billing/bank-statement/use-statement.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';

/**
 * The values are sent as `crDr`, so they have to stay the service's own codes. `chosen` holds the
 * classes of the pressed button.
 */
const DIRECTIONS = [
  { value: '', label: 'All', chosen: 'bg-slate-800 text-white' },
  { value: 'CR', label: 'Credits', chosen: 'bg-green-700 text-white' },
  { value: 'DR', label: 'Debits', chosen: 'bg-red-700 text-white' },
];

type ReviewTabProps = { statement: Statement; isOpen: boolean; onMap: (line: StatementLine) => void };

/** The lines that nobody and no rule has explained yet, of any day. */
export function ReviewTab({ statement, isOpen, onMap }: ReviewTabProps) {
  // The default is the value of "All", so one button is pressed from the start.
  const [direction, setDirection] = useListView('direction', '');
  // Both filters are query values, hence the text 'true' instead of a boolean.
  const pages = useLinePages(statement, { needsReview: 'true', crDr: direction }, isOpen);
  // While `data` is missing, `isEmpty` is false, because undefined is not 0. The message that
  // everything is reconciled therefore can't appear before an answer has come.
  return (
    <section className="flex flex-col gap-3">
      <div className="flex flex-wrap items-center gap-3 phone:gap-2">
        <h2 className="font-semibold text-base">Transactions Needing Review</h2>
        <fieldset className="flex gap-1 rounded-lg bg-slate-100 p-1">
          <legend className="sr-only">Direction</legend>
          {DIRECTIONS.map(({ value, label, chosen }) => (
            <Button
              key={value}
              small
              tone="own"
              aria-pressed={value === direction}
              className={value === direction ? chosen : 'text-slate-600 hover:text-slate-900'}
              onClick={() => setDirection(value)}
            >
              {label}
            </Button>
          ))}
        </fieldset>
        {pages.data && <span className="text-slate-500 tabular-nums">{`${formatNumber(pages.total)} entries`}</span>}
      </div>
      <PagedLines
        pages={pages}
        what="the transactions to review"
        isEmpty={pages.data?.length === 0}
        empty="All transactions are reconciled 🎉"
      >
        <ul className="divide-y divide-slate-100 rounded-xl border border-slate-200 bg-white">
          {pages.data?.map((line) => (
            <ReviewRow key={line.id} line={line} onMap={() => onMap(line)} />
          ))}
        </ul>
      </PagedLines>
    </section>
  );
}

/**
 * Knows two states: whatever isn't MANUAL_REVIEW is labelled Unmatched. That suits a list asked
 * for with `needsReview`; in a list with matched lines it would mislabel them, and `STATE_LOOKS`
 * would be the source to use.
 */
function ReviewRow({ line, onMap }: { line: StatementLine; onMap: () => void }) {
  const { description, txnDate, isDebit, state } = line;
  // The description is cut to one row, with its full text in the title. A debit of 1500 ends the
  // row as −₹1,500.00 in red.
  return (
    <li className="flex flex-wrap items-center gap-x-3 gap-y-2 px-4 py-2.5 phone:px-3">
      <div className="flex min-w-0 flex-1 basis-72 items-center gap-3 phone:basis-full">
        <Badge tone={isDebit ? 'red' : 'green'}>{isDebit ? 'DR' : 'CR'}</Badge>
        <div className="min-w-0">
          <p className="truncate text-slate-900" title={description}>
            {description}
          </p>
          <p className="text-slate-500 text-xs">{formatDate(txnDate, 'day month year')}</p>
        </div>
      </div>
      <Badge tone={state === 'MANUAL_REVIEW' ? 'yellow' : 'grey'}>
        {state === 'MANUAL_REVIEW' ? 'Needs Review' : 'Unmatched'}
      </Badge>
      <span
        className={classNames(
          'w-32 text-right font-semibold tabular-nums phone:w-auto phone:flex-1',
          isDebit ? 'text-red-700' : 'text-green-700',
        )}
      >
        {movementText(line)}
      </span>
      <Button small onClick={onMap}>
        Map Now
      </Button>
    </li>
  );
}
