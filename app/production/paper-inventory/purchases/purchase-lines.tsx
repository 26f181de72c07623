/*
 * Lists the lines of a stored purchase, as a table on wide screens and as a stack of small cards
 * on a phone. Both layouts take the same items and share the helpers at the bottom for the
 * quantity, the amount and the dash, so a change to one of those shows in both. Sheets come from
 * the stored `totalSheets`, while the amount of a line is worked out here.
 */
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { QualityBadge } from '#app/production/paper-inventory/quality-badge.tsx';
import { PAPER_UNITS, type PaperPurchaseItem } from '#app/production/paper-inventory/records.ts';

/** The lines of a purchase. */
export function PurchaseLines({ items }: { items: readonly PaperPurchaseItem[] }) {
  // The hook runs on each render, before the choice, and the component itself keeps nothing
  // between renders.
  return usePhoneLayout() ? <LineCards items={items} /> : <LinesTable items={items} />;
}

/**
 * A missing rate leaves a dash in both the rate and the amount column, so the columns stay
 * aligned.
 */
function LinesTable({ items }: { items: readonly PaperPurchaseItem[] }) {
  return (
    <TableBox label="Paper items">
      <table className="data-table">
        <thead>
          <tr>
            <th>Paper</th>
            <th>GSM</th>
            <th>Quality</th>
            <th>Purchased</th>
            <th className="amount">Sheets</th>
            <th className="amount">Rate ₹</th>
            <th className="amount">Amount ₹</th>
            <th>Press</th>
          </tr>
        </thead>
        <tbody>
          {items.map((item) => (
            <tr key={item.id}>
              <td className="break-words font-medium">{item.paperName}</td>
              <td>{item.gsm}</td>
              <td>
                <QualityBadge quality={item.quality} />
              </td>
              <td>{purchasedText(item)}</td>
              <td className="amount">{formatNumber(item.totalSheets)} sheets</td>
              <td className="amount">{money(item.ratePerUnit)}</td>
              <td className="amount">{money(amountOf(item))}</td>
              <td>{item.press.name}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/**
 * Here the rate is left out altogether when it isn't positive, since there is no column to fill.
 * The amount at the top still shows a dash.
 */
function LineCards({ items }: { items: readonly PaperPurchaseItem[] }) {
  return (
    <ul className="flex flex-col gap-2">
      {items.map((item) => (
        <li key={item.id} className="flex flex-col gap-1.5 rounded-lg border border-slate-200 bg-slate-50 p-3">
          <p className="flex justify-between gap-3 font-medium text-slate-900">
            <span className="min-w-0 break-words">{item.paperName}</span>
            <span className="tabular-nums">{money(amountOf(item))}</span>
          </p>
          <p className="flex flex-wrap items-center gap-2 text-slate-700">
            {item.gsm} GSM <QualityBadge quality={item.quality} /> {purchasedText(item)}
          </p>
          <p className="text-slate-600">
            {formatNumber(item.totalSheets)} sheets
            {isPositive(item.ratePerUnit) && ` · ${money(item.ratePerUnit)}/${PAPER_UNITS[item.unit].short}`}
          </p>
          <p className="break-words text-slate-600">{item.press.name}</p>
        </li>
      ))}
    </ul>
  );
}

/**
 * Only a packet tells its sheets, because packets differ in size: 4 packets of 125 end in "(125
 * sh/pkt)". A ream shows just its quantity and label.
 */
function purchasedText({ unit, unitQuantity, sheetsPerUnit }: PaperPurchaseItem): string {
  const text = `${formatNumber(unitQuantity)} ${PAPER_UNITS[unit].label}`;
  return unit === 'PACKET' ? `${text} (${sheetsPerUnit} sh/pkt)` : text;
}

/**
 * A null rate counts as 0, which `money` then turns into a dash. 2 units at a rate of 500 give
 * 1000.
 */
function amountOf({ unitQuantity, ratePerUnit }: PaperPurchaseItem): number {
  return unitQuantity * (ratePerUnit ?? 0);
}

/**
 * Null, zero and negative amounts all become a dash, so an unknown price doesn't read as a price
 * of nothing.
 */
function money(amount: number | null): string {
  return isPositive(amount) ? formatMoney(amount, 'up-to-three') : '—';
}

/**
 * This returns a plain boolean and doesn't narrow the type: after the check the compiler still
 * sees `number | null`.
 */
function isPositive(amount: number | null): boolean {
  return amount !== null && amount > 0;
}
