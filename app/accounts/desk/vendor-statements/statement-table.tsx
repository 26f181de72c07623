/*
 * Draws vendor work that the caller has already filtered and grouped as one table, with sheets and
 * job works in a single growing list. Two row components turn their own kind of record into the
 * same set of props for one shared row, so both kinds line up under the same headings. Payment
 * runs the other way: the button in a row calls back through its component into markPaid, which
 * also tells whether that row is busy. The footer uses the totals and the full lists, so it
 * doesn't depend on how many rows are drawn so far.
 */
import type { ReactNode } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { VENDOR_STATEMENT_TYPES, type VendorStatementEntry } from './records.ts';
import type { rowsOf, SheetStatementGroup, StatementTotals } from './sheet-groups.ts';
import type { MarkPaid } from './use-mark-paid.ts';

type StatementTableProps = {
  rows: ReturnType<typeof rowsOf>;
  /**
   * Summed by the caller from the same found entries as the rows, so a filter changes both
   * together.
   */
  totals: StatementTotals;
  /** Another one starts at the top again. */
  view: string;
  markPaid: MarkPaid;
};

/**
 * Has to match the number of header cells, since the note that stands in for a row spans them all.
 * The footer's spans add up to the same: 5 + 1 + 2 = 8.
 */
const COLUMNS = 8;

/** The sheets, and under them the job works. */
export function StatementTable({ rows: { groups, jobWorks }, totals, view, markPaid }: StatementTableProps) {
  // One list for both kinds, so that job works begin only after the last sheet. The `end` ref goes
  // on the empty div behind the table.
  const { shown, end } = useGrowingList([...groups, ...jobWorks], view, 50);
  // Empty without job works: three sheets alone read "Total (3 sheets)", and with two job works
  // "Total (3 sheets · 2 job work)".
  const jobWorkCount = jobWorks.length > 0 ? ` · ${formatNumber(jobWorks.length)} job work` : '';
  return (
    <div>
      <TableBox label="Vendor statements">
        <table className="data-table mobile-stack desk:[&_:is(td,th)]:px-2">
          <thead>
            <tr>
              <th>Date</th>
              <th>Type</th>
              <th>Vendor</th>
              <th>Details</th>
              <th>Invoice No</th>
              <th className="amount">Amount</th>
              <th>Status</th>
              <th>Action</th>
            </tr>
          </thead>
          <tbody>
            {shown.map((row) => {
              // Only a sheet group has `entries`, and this test is all that tells the two kinds
              // apart. A field of that name on a job work would have it drawn as a sheet.
              const isSheet = 'entries' in row;
              // The word "sheet" in the key keeps a sheet number from clashing with the id of a
              // job work. The note comes wrapped in a row and a cell because a tbody may hold
              // nothing but rows.
              return (
                <Boundary
                  key={isSheet ? `sheet ${row.sheetNo}` : row.id}
                  what={isSheet ? row.sheetNo : row.orderNo}
                  around={(note) => (
                    <tr>
                      <td colSpan={COLUMNS}>{note}</td>
                    </tr>
                  )}
                >
                  {isSheet ? (
                    <SheetRow sheet={row} markPaid={markPaid} />
                  ) : (
                    <JobWorkRow jobWork={row} markPaid={markPaid} />
                  )}
                </Boundary>
              );
            })}
          </tbody>
          <tfoot>
            <tr className="bg-slate-50 font-semibold">
              <td colSpan={5}>{`Total (${formatNumber(groups.length)} sheets${jobWorkCount})`}</td>
              <td className="amount">{formatMoney(totals.all.amount)}</td>
              <td
                colSpan={2}
              >{`Paid: ${formatMoney(totals.paid.amount)} · Unpaid: ${formatMoney(totals.unpaid.amount)}`}</td>
            </tr>
          </tfoot>
        </table>
        <div ref={end} />
      </TableBox>
    </div>
  );
}

/**
 * Stands for several entries, so it passes neither invoice number nor payment date: the one shows
 * as a dash, the other not at all. The button stays until every entry is paid. The amount is the
 * whole sheet's, while the question before marking names only the unpaid part: with 1000.1 paid
 * and 2000.2 open, the row has 3000.3 and the question 2000.2.
 */
function SheetRow({ sheet, markPaid }: { sheet: SheetStatementGroup; markPaid: MarkPaid }) {
  const { sheetNo, sheetGsm, sheetSize, entries, products } = sheet;
  // Missing parts drop out together with their separator: 300 and 18x23 give "300 GSM · 18x23"",
  // no size gives "300 GSM", and neither gives an empty text.
  const paper = [sheetGsm && `${sheetGsm} GSM`, sheetSize && `${sheetSize}"`].filter(Boolean).join(' · ');
  return (
    <StatementRow
      date={sheet.firstDate}
      type="SHEET_STAGE"
      vendorName={sheet.vendorName}
      amount={sheet.totalCost}
      isPaid={sheet.allPaid}
      isBusy={markPaid.isSheetBusy(sheet)}
      onMarkPaid={() => markPaid.markSheet(sheet)}
    >
      <p>
        <span className="font-medium">{`Job #${sheetNo}`}</span>
        {` ${paper} (${formatNumber(entries.length)} stages)`}
      </p>
      {products.map(({ productName, orderNo, customerName }) => (
        <p key={`${orderNo} ${productName}`} className="text-slate-500 text-xs">
          {[productName, orderNo, customerName].filter(Boolean).join(' · ')}
        </p>
      ))}
    </StatementRow>
  );
}

/**
 * One entry makes one row, so the invoice number, payment date and busy state are its own. The
 * order line falls back to a dash only when both order number and customer are empty.
 */
function JobWorkRow({ jobWork, markPaid }: { jobWork: VendorStatementEntry; markPaid: MarkPaid }) {
  const { productName, productSku, orderNo, customerName, description } = jobWork;
  return (
    <StatementRow
      date={jobWork.createdAt}
      type="JOBWORK"
      vendorName={jobWork.vendorName}
      invoiceNo={jobWork.vendorInvoiceNo}
      amount={jobWork.cost}
      isPaid={jobWork.isPaid}
      paidAt={jobWork.paidAt}
      isBusy={markPaid.isEntryBusy(jobWork)}
      onMarkPaid={() => markPaid.markEntry(jobWork)}
    >
      <p>
        <span className="font-medium">{productName}</span>
        {productSku && ` (${productSku})`}
      </p>
      <p className="text-slate-500 text-xs">{`Order: ${[orderNo, customerName].filter(Boolean).join(' · ') || '—'}`}</p>
      {description && <p className="text-slate-500 text-xs italic">{description}</p>}
    </StatementRow>
  );
}

type StatementRowProps = {
  date: string;
  type: VendorStatementEntry['type'];
  vendorName: string;
  invoiceNo?: string;
  amount: number;
  isPaid: boolean;
  /**
   * May be missing on a paid row: sheets never pass it, and marking an entry sets only isPaid in
   * the loaded list.
   */
  paidAt?: string;
  isBusy: boolean;
  onMarkPaid: () => void;
  /** The details. */
  children: ReactNode;
};

function StatementRow(props: StatementRowProps) {
  const { date, type, vendorName, invoiceNo, amount, isPaid, paidAt, isBusy, onMarkPaid, children } = props;
  // The type chooses label and colour, but a paid row drops the colour for grey, so that open work
  // stands out.
  const { label, tone } = VENDOR_STATEMENT_TYPES[type];
  const paidOn = formatDate(paidAt);
  return (
    <tr className={isPaid ? 'bg-slate-50! text-slate-500' : undefined}>
      <td className="whitespace-nowrap">{formatDate(date) || '—'}</td>
      <td>
        <Badge tone={isPaid ? 'grey' : tone}>{label}</Badge>
      </td>
      <td className="min-w-28">{vendorName}</td>
      <td className="mobile-wide w-full min-w-36 break-words">{children}</td>
      <td className="min-w-20 break-words">{invoiceNo || '—'}</td>
      <td className="amount font-medium">{formatMoney(amount)}</td>
      <td className="whitespace-nowrap">
        {isPaid ? '✅ Paid' : '⏳ Unpaid'}
        {paidOn && <div className="text-xs">{paidOn}</div>}
      </td>
      <td>
        {!isPaid && (
          <Button small busy={isBusy} onClick={onMarkPaid} className="w-28 phone:w-auto">
            Mark Paid
          </Button>
        )}
      </td>
    </tr>
  );
}
