/*
 * Draws one titled panel of rows that the caller has already filtered, as a list on phones and as
 * a table elsewhere. The header counts all `rows`, while the body draws just the `shown` ones from
 * `useGrowingList` and puts its `end` mark after them. A row's content comes from the caller's
 * `entry` or `cells`, called inside a `Boundary` of its own. The note of that boundary is wrapped
 * in an `li` or a full-width table row, so that the markup around it stays valid.
 */
import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';

/**
 * `Row` can be of any shape, because the panel reads none of its fields and just hands it to
 * `idOf`, `cells` and `entry`. What `cells` returns must match `columns` in number and order,
 * since the headings are drawn apart from it.
 */
type CreditorPanelProps<Row> = {
  title: string;
  Glyph: LucideIcon;
  /** Where its figures come from. */
  caption: string;
  /** Those that pass the search. */
  rows: readonly Row[];
  /**
   * It filters nothing here, but goes to `useGrowingList` together with the rows.
   */
  search: string;
  /**
   * It serves as the React key, so it must differ between the rows of one panel and stay the same
   * from one drawing to the next.
   */
  idOf: (row: Row) => string | undefined;
  /** Said when none passes. */
  empty: string;
  /** The headings of the table; those of figures are marked. */
  columns: readonly { label: string; isFigure?: boolean }[];
  /** The cells of a row in the table. */
  cells: (row: Row) => ReactNode;
  /** The same row on phones. */
  entry: (row: Row) => ReactNode;
};

/** One kind of creditors. */
export function CreditorPanel<Row>(props: CreditorPanelProps<Row>) {
  const { title, Glyph, caption, rows, search, idOf, empty, columns, cells, entry } = props;
  const isPhone = usePhoneLayout();
  // The two layouts exclude each other, so `end` hangs on one element at most, and on none when
  // there are no rows.
  const { shown, end } = useGrowingList(rows, search, 50);
  return (
    <section
      aria-label={title}
      className="min-w-0 overflow-clip rounded-xl border border-slate-200 bg-white tabular-nums"
    >
      <header className="flex items-center gap-2.5 border-slate-200 border-b px-3 py-2.5">
        <Glyph className="size-5 shrink-0 text-slate-500" aria-hidden />
        <div className="min-w-0 flex-1">
          <h2 className="font-semibold">{title}</h2>
          <p className="text-slate-500 text-xs">{caption}</p>
        </div>
        <Badge>{formatNumber(rows.length)}</Badge>
      </header>
      {rows.length === 0 && <p className="px-3 py-8 text-center text-slate-500">{empty}</p>}
      {rows.length > 0 && isPhone && (
        <ul className="divide-y divide-slate-100">
          {shown.map((row) => (
            <Boundary key={idOf(row)} around={(note) => <li>{note}</li>}>
              {() => <li className="flex flex-col gap-1 px-3 py-2.5">{entry(row)}</li>}
            </Boundary>
          ))}
          <li ref={end} aria-hidden />
        </ul>
      )}
      {rows.length > 0 && !isPhone && (
        <TableBox label={title} className="border-0">
          <table className="data-table">
            <thead>
              <tr>
                {columns.map(({ label, isFigure }) => (
                  <th key={label} className={isFigure ? 'amount' : undefined}>
                    {label}
                  </th>
                ))}
              </tr>
            </thead>
            <tbody>
              {shown.map((row) => (
                <Boundary
                  key={idOf(row)}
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
          <div ref={end} />
        </TableBox>
      )}
    </section>
  );
}
