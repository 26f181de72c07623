/*
 * Shows verified commission sheets as cards that fold open to their lines. The parent owns both
 * the loaded sheets and the set of open keys, and nothing here keeps state. A press on a card goes
 * up through onToggle with that card's key, and the card changes once the parent passes a new
 * openKeys set. The table of lines is built only while its card is open.
 */
import { BadgeCheck, ChevronDown, ChevronUp } from 'lucide-react';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { LoadNotice } from '#app/people/employees/load-notice.tsx';
import type { VerifiedCommissionSheet } from './records.ts';

type VerifiedSheetsProps = {
  sheets: ServiceLoad<VerifiedCommissionSheet[]>;
  /**
   * Holds keys in the form that VerifiedSheets builds, year and month joined by a hyphen with no
   * zero before the month. A set filled in another form would leave the cards closed.
   */
  openKeys: ReadonlySet<string>;
  onToggle: (key: string) => void;
};

export function VerifiedSheets({ sheets, openKeys, onToggle }: VerifiedSheetsProps) {
  // Until data has come, neither the empty text nor a card shows, because the length of missing
  // data is undefined and not 0.
  return (
    <section className="flex flex-col gap-3">
      <h2 className="font-semibold text-base">Verified Commission Sheets</h2>
      <LoadNotice load={sheets} />
      {sheets.isLoading && <Loading />}
      {sheets.data?.length === 0 && (
        <p className="rounded-xl border border-slate-300 border-dashed px-4 py-8 text-center text-slate-600">
          No verified commission sheets yet. Once admin verifies a month's commission, it will appear here.
        </p>
      )}
      {sheets.data?.map((sheet) => {
        // June 2027 gives 2027-6. The same string serves as React key, as member of openKeys and
        // as argument of onToggle, so these three must change together.
        const key = `${sheet.year}-${sheet.month}`;
        return <SheetCard key={key} sheet={sheet} isOpen={openKeys.has(key)} onToggle={() => onToggle(key)} />;
      })}
    </section>
  );
}

type SheetCardProps = { sheet: VerifiedCommissionSheet; isOpen: boolean; onToggle: () => void };

/**
 * The whole head, sums included, is one button, while the details stand outside it, so a press on
 * the table doesn't fold the card.
 */
function SheetCard({ sheet, isOpen, onToggle }: SheetCardProps) {
  const { year, month, verification } = sheet;
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  // The amounts are taken from the sheet as they stand and not added up here. A baseSalary of 0
  // leaves four sums, one of 20000 puts Salary before Total as a fifth.
  const sums = [
    ['Sales', sheet.saleTotal],
    ['Commission', sheet.commissionTotal],
    ['Incentive', sheet.bonus],
    ...(sheet.baseSalary > 0 ? [['Salary', sheet.baseSalary] as const] : []),
    ['Total', sheet.grandTotal],
  ] as const;
  // The title needs a full date, so month 6 of 2027 becomes 2027-06-01, of which month and year
  // are shown. A missing or empty verifier or date shows as a dash.
  return (
    <article className="rounded-xl border border-slate-200 bg-white">
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={onToggle}
        className="flex w-full flex-wrap items-center gap-x-5 gap-y-2 px-4 py-3 text-left phone:px-3"
      >
        <span className="font-semibold">
          {formatDate(`${year}-${String(month).padStart(2, '0')}-01`, 'month year')}
        </span>
        <Badge tone="green">
          <BadgeCheck className="size-3" aria-hidden /> Verified
        </Badge>
        <Chevron className="ml-auto size-4 text-slate-400 desk:order-last" aria-hidden />
        <span className="flex flex-wrap gap-x-5 gap-y-1 phone:w-full">
          {sums.map(([label, amount]) => (
            <span key={label} className="text-slate-600">
              {label} <b className="text-slate-900 tabular-nums">{formatMoney(amount, 'none')}</b>
            </span>
          ))}
        </span>
      </button>
      {isOpen && (
        <div className="flex flex-col gap-3 border-slate-100 border-t px-4 py-3 phone:px-3">
          <p className="text-slate-600">
            Verified by {verification?.verifiedBy || '—'} on{' '}
            {formatDate(verification?.verifiedAt, 'day month year') || '—'}
          </p>
          <Lines sheet={sheet} />
        </div>
      )}
    </article>
  );
}

/**
 * A sheet without rows gives a table with its headings and an empty body.
 */
function Lines({ sheet }: { sheet: VerifiedCommissionSheet }) {
  return (
    <TableBox label="Commission">
      <table className="data-table mobile-stack">
        <thead>
          <tr>
            <th>Date</th>
            <th>Invoice</th>
            <th>Party</th>
            <th>Item</th>
            <th className="amount">Amount</th>
            <th className="amount">Commission %</th>
            <th className="amount">Commission</th>
          </tr>
        </thead>
        <tbody>
          {(sheet.rows ?? []).map((line, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the lines of a verified sheet never move, and have no id.
            <tr key={index}>
              <td className="whitespace-nowrap">{formatDate(line.date, 'day month') || '—'}</td>
              <td>{line.invoiceNo}</td>
              <td className="break-words">{line.partyName}</td>
              <td className="break-words">{line.itemName}</td>
              <td className="amount">{formatMoney(line.amount, 'none')}</td>
              <td className="amount">{line.commissionPct}%</td>
              <td className="amount">{formatMoney(line.commissionAmt, 'none')}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}
