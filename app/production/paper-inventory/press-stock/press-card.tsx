/*
 * Draws what one press bought, used and has left, as a list item that belongs inside a list. The
 * header takes its totals from the press itself, and below it stand the papers that livePapers
 * lets through, as a table or, on a phone, as stacked lines. Both layouts share the row key, the
 * red tone for a negative balance and the stock badge, so a change to these shows in both.
 */
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { QualityBadge } from '#app/production/paper-inventory/quality-badge.tsx';
import type { PressStatement, PressStockRow } from '#app/production/paper-inventory/records.ts';
import { StockBadge } from './stock-badge.tsx';
import { livePapers } from './stock-level.ts';

/** The paper account of a press. */
export function PressCard({ press }: { press: PressStatement }) {
  // Only one of the two layouts is rendered, so a figure added to PaperTable has to be added to
  // PaperLines as well if phones are to show it.
  const isPhone = usePhoneLayout();
  // Rows with nothing bought, nothing used and no balance fall away here. A press with only such
  // rows therefore gets the sentence about no paper, as a press without rows does.
  const papers = livePapers(press.items);
  return (
    <li className="overflow-clip rounded-xl border border-slate-200 bg-white">
      <header className="flex flex-wrap items-end justify-between gap-x-4 gap-y-1 px-4 py-3 phone:px-3">
        <div className="min-w-0">
          <h2 className="break-words font-semibold text-base text-slate-900">{press.pressName}</h2>
          {press.pressPhone && <p className="text-slate-600">{press.pressPhone}</p>}
        </div>
        <div className="text-right">
          <p className={classNames('font-semibold text-xl tabular-nums', minusTone(press.totalSheets))}>
            {formatNumber(press.totalSheets)}
          </p>
          <p className="text-slate-500 text-xs">total sheets in stock</p>
        </div>
        <p className="flex basis-full gap-4 text-slate-600 tabular-nums">
          <span>Bought {formatNumber(press.totalBoughtSheets)}</span>
          <span>Used {formatNumber(press.totalUsedSheets)}</span>
        </p>
      </header>
      {papers.length === 0 ? (
        <p className="border-slate-100 border-t px-4 py-6 text-center text-slate-600">
          No paper bought or used at this press yet.
        </p>
      ) : isPhone ? (
        <PaperLines papers={papers} />
      ) : (
        <PaperTable press={press} papers={papers} />
      )}
    </li>
  );
}

/**
 * The press is needed for the totals in the foot, the papers for the rows. Papers are the filtered
 * ones and not press.items.
 */
type PaperTableProps = { press: PressStatement; papers: readonly PressStockRow[] };

/**
 * The foot shows the totals that came with the press and does not add up the rows. Leaving out the
 * empty papers costs nothing there, since each of them has zero in all three sheet columns. The
 * foot has to fill the seven columns of the head: two under Total, three sums, and two blank cells
 * for reams and status.
 */
function PaperTable({ press, papers }: PaperTableProps) {
  return (
    <TableBox label="Papers" className="rounded-none border-0 border-t">
      <table className="data-table">
        <thead>
          <tr>
            <th>GSM</th>
            <th>Paper Type</th>
            <th className="amount">Bought (Sheets)</th>
            <th className="amount">Used (Sheets)</th>
            <th className="amount">In Stock (Sheets)</th>
            <th className="amount">In Stock (Reams)</th>
            <th>Status</th>
          </tr>
        </thead>
        <tbody>
          {papers.map((paper) => (
            <tr key={keyOf(paper)}>
              <td className="font-medium">{paper.gsm} GSM</td>
              <td>
                <QualityBadge quality={paper.quality} />
              </td>
              <td className="amount">{formatNumber(paper.boughtSheets)}</td>
              <td className="amount">{formatNumber(paper.usedSheets)}</td>
              <td className={classNames('amount font-medium', minusTone(paper.balanceSheets))}>
                {formatNumber(paper.balanceSheets)}
              </td>
              <td className="amount">{paper.balanceReams}</td>
              <td>
                <StockBadge balanceSheets={paper.balanceSheets} />
              </td>
            </tr>
          ))}
        </tbody>
        <tfoot className="bg-slate-50 font-semibold">
          <tr>
            <td colSpan={2}>Total</td>
            <td className="amount">{formatNumber(press.totalBoughtSheets)}</td>
            <td className="amount">{formatNumber(press.totalUsedSheets)}</td>
            <td className={classNames('amount', minusTone(press.totalSheets))}>{formatNumber(press.totalSheets)}</td>
            <td />
            <td />
          </tr>
        </tfoot>
      </table>
    </TableBox>
  );
}

/**
 * Needs no press, because it has no row of totals; on a phone the card's header is where they
 * stand. Sheets and reams in stock share the right edge, and bought and used go on a line below.
 */
function PaperLines({ papers }: { papers: readonly PressStockRow[] }) {
  return (
    <ul>
      {papers.map((paper) => (
        <li key={keyOf(paper)} className="flex flex-col gap-1 border-slate-100 border-t px-3 py-2.5">
          <div className="flex items-start justify-between gap-3">
            <p className="flex flex-wrap items-center gap-1.5 font-medium text-slate-900">
              {paper.gsm} GSM <QualityBadge quality={paper.quality} />{' '}
              <StockBadge balanceSheets={paper.balanceSheets} />
            </p>
            <p className="shrink-0 text-right tabular-nums">
              <span className={classNames('block font-medium', minusTone(paper.balanceSheets))}>
                {formatNumber(paper.balanceSheets)} in stock
              </span>
              <span className="text-slate-500 text-xs">{paper.balanceReams} reams</span>
            </p>
          </div>
          <p className="text-slate-600 text-xs tabular-nums">
            Bought {formatNumber(paper.boughtSheets)} · Used {formatNumber(paper.usedSheets)}
          </p>
        </li>
      ))}
    </ul>
  );
}

/**
 * A weight alone would not do, as a press may hold it in several qualities: 70 and BOND give "70
 * BOND". The pair has to be unique within a press, or React would mix up the rows.
 */
function keyOf({ gsm, quality }: PressStockRow): string {
  return `${gsm} ${quality}`;
}

/** More was printed than there was. */
function minusTone(sheets: number): string {
  // Zero keeps the dark tone, though StockBadge calls it out of stock; -20 turns red.
  return sheets < 0 ? 'text-red-700' : 'text-slate-900';
}
