/*
 * Shows the signed-in agent a table of rates, with a row for each product and a column for each
 * quantity. It loads its own data, so the page only has to place it. Rows and columns come as
 * separate lists, and each cell is found by looking up the column's quantity in the row's rates.
 */
import { IndianRupee } from 'lucide-react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { asGrid } from './records.ts';

/** The rates that the signed-in agent's commission is worked out from. Not there for anybody else. */
export function MyProductRatesCard() {
  const { data } = useServiceData('/cost-table/agency-rates/mine', { accept: asGrid });
  // Draws nothing while loading, after a failed load and for a login without rates of its own, so
  // the card neither flashes up nor shows an error to those it isn't meant for.
  if (!data?.enabled) return null;
  const { columns, rows } = data;
  // Without rows or without columns there would be no cell to fill, so either case gets the
  // sentence instead of a bare table.
  return (
    <section className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <div>
        <h2 className="flex items-center gap-2 font-semibold text-base">
          <IndianRupee className="size-4 text-slate-500" aria-hidden /> My Product Rates
        </h2>
        <p className="text-slate-600">
          Your rate for each product at each quantity. Your commission on a matching sale is Sale − Rate.
        </p>
      </div>
      {rows.length === 0 || columns.length === 0 ? (
        <p className="text-slate-600">No rates have been set for you yet.</p>
      ) : (
        <TableBox label="My rates">
          <table className="data-table mobile-stack">
            <thead>
              <tr>
                <th>Product</th>
                {columns.map(({ id, quantity }) => (
                  <th key={id} className="amount">
                    {formatNumber(quantity)} pcs
                  </th>
                ))}
              </tr>
            </thead>
            <tbody>
              {rows.map(({ id, name, sku, details, cells }) => (
                <tr key={id}>
                  <td>
                    <span className="block font-medium">{name}</span>
                    <span className="font-normal text-slate-500 text-xs">
                      {sku}
                      {details && ` · ${details}`}
                    </span>
                  </td>
                  {columns.map((column) => {
                    // The number turns into its digits as the key, so a quantity of 500 reads the
                    // entry "500". The match is exact: a quantity without an entry isn't filled
                    // from a neighbouring one.
                    const rate = cells?.[column.quantity];
                    // Testing for a number keeps a rate of 0 visible as an amount, while null and
                    // missing rates become a dash.
                    return (
                      <td key={column.id} className="amount">
                        {typeof rate === 'number' ? formatMoney(rate) : '—'}
                      </td>
                    );
                  })}
                </tr>
              ))}
            </tbody>
          </table>
        </TableBox>
      )}
    </section>
  );
}
