/*
 * Shows the goods of an order as a table, or as stacked blocks when the layout is compact. Both
 * looks take their specifications from lineSpecs, so a value reads the same in either, and add the
 * product name and line total themselves. An order without lines draws nothing, not even the
 * frame.
 */
import { ItemBox } from '#app/business/orders/item-box.tsx';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { lineSpecs } from './dispatch-texts.ts';
import type { PendingDispatchLine } from './records.ts';

type DispatchLinesProps = { items: PendingDispatchLine[] | null | undefined; isCompact: boolean };

/** What is to leave: a table, or blocks where there is no room for one. */
export function DispatchLines({ items, isCompact }: DispatchLinesProps) {
  // The items may be null or undefined; from here on there is a list whose length can be asked.
  const lines = readRecords(items);
  if (lines.length === 0) return null;
  // The blocks take their labels from the keys of lineSpecs, so they follow any change there. Its
  // six entries fill two rows of three columns.
  if (isCompact) {
    return (
      <ItemBox count={lines.length}>
        <ul className="flex flex-col gap-2">
          {lines.map((line, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the lines have no ids, and are only shown.
            <li key={index} className="rounded-lg border border-slate-200 p-3">
              <p className="flex justify-between gap-3 font-medium">
                <span className="min-w-0 break-words">{line.productName || '—'}</span>
                <span className="tabular-nums">{formatMoney(line.lineTotal)}</span>
              </p>
              <dl className="mt-2 grid grid-cols-3 gap-x-3 gap-y-1.5">
                {Object.entries(lineSpecs(line)).map(([label, value]) => (
                  <div key={label} className="min-w-0 break-words">
                    <dt className="text-slate-500 text-xs">{label}</dt>
                    <dd>{value}</dd>
                  </div>
                ))}
              </dl>
            </li>
          ))}
        </ul>
      </ItemBox>
    );
  }
  // These headings are written by hand, while the cells between product and amount come in the key
  // order of lineSpecs: Size, GSM, Paper, Sides, Print, Qty. Adding or moving a key there needs
  // the same change here, or values end up under the wrong heading. The key Qty also selects the
  // class that its heading has, so renaming it loses that.
  return (
    <ItemBox count={lines.length} isFramed>
      <table className="data-table">
        <thead>
          <tr>
            <th>Product</th>
            <th>Size</th>
            <th>GSM</th>
            <th>Paper</th>
            <th>Sides</th>
            <th>Print</th>
            <th className="amount">Qty</th>
            <th className="amount">Amount</th>
          </tr>
        </thead>
        <tbody>
          {lines.map((line, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the lines have no ids, and are only shown.
            <tr key={index}>
              <td className="font-medium">{line.productName || '—'}</td>
              {Object.entries(lineSpecs(line)).map(([label, value]) => (
                <td key={label} className={label === 'Qty' ? 'amount' : undefined}>
                  {value}
                </td>
              ))}
              <td className="amount">{formatMoney(line.lineTotal)}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </ItemBox>
  );
}
