/*
 * Draws one list of the books under its title, as a table or, in the compact layout, as a list of
 * entries. The caller says what a row looks like in either form, and this code settles the rest:
 * which part of the rows is drawn so far, what stands there when they are missing or empty, and
 * that each row is wrapped in a boundary of its own. Missing and empty rows are told apart, as the
 * first is a failure and the second an answer.
 */
import type { ReactNode } from 'react';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { FailedLoad, type Load } from '#app/foundation/ui/loading/failed-load.tsx';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';

/**
 * `cells` must give one `td` for each of `columns`, in the same order. The headings also serve as
 * React keys, so no two of them may be the same.
 */
type BookSectionProps<Row> = {
  /**
   * Used as heading and label, and in lower case to name a failed load: "Sales Invoices" becomes
   * "the sales invoices".
   */
  title: string;
  /** Undefined while the service refuses them. */
  rows: readonly Row[] | undefined;
  /** What was to bring them. */
  load: Load;
  /** The headings of the table; those of figures are marked. */
  columns: readonly (string | { figure: string })[];
  /** The cells of a row in the table. */
  cells: (row: Row) => ReactNode;
  /** The same row on phones. */
  entry: (row: Row) => ReactNode;
};

/** One list of the books, which scrolls in a box of its own. */
export function BookSection<Row extends { id: string }>(props: BookSectionProps<Row>) {
  // The default lets the hook and the length check work without rows. Whether they are missing has
  // to be asked of `props.rows`, since `rows` is never undefined here.
  const { title, rows = [], columns, cells, entry } = props;
  const isCompact = useCompactLayout();
  const { shown, end } = useGrowingList(rows, '', 50);
  // The boundaries take functions, so `cells` and `entry` run when a boundary calls them and not
  // while the list is put together. `around` wraps the note in an `li` or a full-width `tr`,
  // because nothing else may stand directly in a `ul` or `tbody`. The empty `div` at the end lies
  // inside the scrolling box, after the last row drawn.
  return (
    <section aria-label={title} className="overflow-hidden rounded-xl border border-slate-200 bg-white">
      <h2 className="px-3 py-2.5 font-semibold">{title}</h2>
      {!props.rows && <FailedLoad className="m-3 mt-0" loads={{ [`the ${title.toLowerCase()}`]: props.load }} />}
      {props.rows?.length === 0 && <p className="px-3 pb-3 text-slate-500">None yet</p>}
      {rows.length > 0 && (
        <TableBox label={title} height="max-h-96" className="rounded-none border-0 border-t">
          {isCompact ? (
            <ul className="divide-y divide-slate-100">
              {shown.map((row) => (
                <Boundary key={row.id} around={(note) => <li>{note}</li>}>
                  {() => <li className="flex flex-col gap-0.5 px-3 py-2.5">{entry(row)}</li>}
                </Boundary>
              ))}
            </ul>
          ) : (
            <table className="data-table">
              <thead>
                <tr>
                  {columns.map((column) =>
                    typeof column === 'string' ? (
                      <th key={column}>{column}</th>
                    ) : (
                      <th key={column.figure} className="amount">
                        {column.figure}
                      </th>
                    ),
                  )}
                </tr>
              </thead>
              <tbody>
                {shown.map((row) => (
                  <Boundary
                    key={row.id}
                    around={(note) => (
                      <tr>
                        <td colSpan={columns.length}>{note}</td>
                      </tr>
                    )}
                  >
                    {() => <tr>{cells(row)}</tr>}
                  </Boundary>
                ))}
              </tbody>
            </table>
          )}
          <div ref={end} />
        </TableBox>
      )}
    </section>
  );
}

/** The first line of an entry: what it is, whose, and how much. */
export function EntryHead({ name, party, amount }: { name: string; party?: string; amount?: string }) {
  // An empty party or amount is left out altogether, just like one that isn't given.
  return (
    <div className="flex justify-between gap-3">
      <p className="min-w-0 break-words">
        <span className="font-medium">{name}</span>
        {party && <span className="block text-slate-600">{party}</span>}
      </p>
      {amount && <span className="shrink-0 font-semibold tabular-nums">{amount}</span>}
    </div>
  );
}
