/*
 * Shows the sheets sent to print, as cards on a phone and as a table elsewhere, with a line for
 * paging below. Loading, typing and paging are all handled by `useSheetHistory`; this side only
 * draws its state. The data of the last answer stays visible but dimmed while a new one is on its
 * way. Table and card show the same facts and share `paperText` for the paper.
 */
import { LoaderCircle } from 'lucide-react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { PagingLine } from '#app/foundation/ui/lists/paging-line.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { BoardTable } from '#app/production/board/board-table.tsx';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import { inchText } from '#app/production/board/sheets/sheet-texts.ts';
import type { SheetHistoryEntry, useSheetHistory } from './use-sheet-history.ts';

/** The sheets that were sent to print, the latest first. */
export function SheetHistory({ history }: { history: ReturnType<typeof useSheetHistory> }) {
  // `isSearching` is also true between typing and the moment the search text settles, so the note
  // appears before a request starts. Without data it takes its own space; with data it floats over
  // the list, so that the rows don't jump. The data is undefined until the first answer, which
  // keeps the line about no history from showing too early.
  const { data, paging, isSearching } = history;
  // Chosen in code and not with CSS, so that only one of the two layouts is rendered.
  const isPhone = usePhoneLayout();
  return (
    <div className="relative flex flex-col gap-3">
      <FailedLoad loads={{ 'the sheet history': history }} />
      {isSearching && (
        <p className={classNames('flex justify-center', data ? 'absolute inset-x-0 top-10' : 'py-10')}>
          <span role="status" className="layer-page flex items-center gap-2 rounded-full bg-white px-4 py-2 shadow">
            <LoaderCircle className="size-4 animate-spin text-slate-500" aria-hidden /> Loading history…
          </span>
        </p>
      )}
      {data && (
        <div aria-busy={isSearching} className={classNames('flex flex-col gap-3', isSearching && 'opacity-50')}>
          {data.length === 0 ? (
            <EmptyList>No sheet history found.</EmptyList>
          ) : isPhone ? (
            <ul className="flex flex-col gap-3">
              {data.map((entry) => (
                <HistoryCard key={entry.id} entry={entry} />
              ))}
            </ul>
          ) : (
            <HistoryTable entries={data} />
          )}
          <PagingLine {...paging} busy={isSearching}>
            {formatNumber(paging.total)} total entries · Page {formatNumber(paging.page)}
          </PagingLine>
        </div>
      )}
    </div>
  );
}

/**
 * An entry without a sheet number shows a dash, and one without a sender shows "System", as an
 * empty `changedBy` stands for the service itself.
 */
function HistoryTable({ entries }: { entries: readonly SheetHistoryEntry[] }) {
  return (
    <BoardTable
      label="Sheet history"
      headings={
        <>
          <th>Sheet No</th>
          <th>GSM · Size · Qty</th>
          <th className="amount">Items</th>
          <th>Sent To Printing By</th>
          <th>Date &amp; Time</th>
        </>
      }
    >
      {entries.map((entry) => (
        <tr key={entry.id}>
          <td className="break-words font-bold text-slate-900">{entry.sheetNo || '–'}</td>
          <td>{paperText(entry)}</td>
          <td className="amount">{formatNumber(entry.itemCount)}</td>
          <td className="break-words">{entry.changedBy || 'System'}</td>
          <td className="whitespace-nowrap">{formatDate(entry.createdAt, 'day month year time')}</td>
        </tr>
      ))}
    </BoardTable>
  );
}

/**
 * Has the same fallbacks as the table row; a change to one of them belongs in both, or phone and
 * desktop will tell different things about an entry.
 */
function HistoryCard({ entry }: { entry: SheetHistoryEntry }) {
  return (
    <li className="flex flex-col gap-1 rounded-xl border border-slate-200 bg-white p-3">
      <p className="flex flex-wrap justify-between gap-x-3">
        <strong className="break-words font-bold text-slate-900">{entry.sheetNo || '–'}</strong>
        <span className="text-slate-500 text-xs">{formatDate(entry.createdAt, 'day month year time')}</span>
      </p>
      <p className="text-slate-700">{paperText(entry)}</p>
      <p className="flex flex-wrap gap-x-3 text-slate-600 text-xs">
        <span>Items {formatNumber(entry.itemCount)}</span>
        <span>By {entry.changedBy || 'System'}</span>
      </p>
    </li>
  );
}

/**
 * Joins GSM, size and quantity with dots. The GSM always keeps its place, with a dash when it is
 * empty, while an empty size or quantity drops out together with its dot.
 */
function paperText({ gsm, size, quantity }: SheetHistoryEntry): string {
  // The fields are texts, so an empty one is falsy and removed by the filter. GSM 130 without a
  // size and with quantity 500 gives "130 GSM · Qty 500"; with all three empty only "–" is left.
  return [gsm ? `${gsm} GSM` : '–', size && inchText(size), quantity && `Qty ${formatNumber(quantity)}`]
    .filter(Boolean)
    .join(' · ');
}
