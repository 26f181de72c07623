/*
 * Draws the tax of a period split by HSN or SAC code, with one table row for each record it gets.
 * It adds nothing up: Total Tax is the totalTax of the record and not a sum of the three taxes
 * beside it.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { HsnTaxRow } from './records.ts';

/**
 * Heading, section name and box label share this text, so that what is read aloud and what is seen
 * stay the same.
 */
const TITLE = 'HSN/SAC-wise Breakdown';

/**
 * The code serves as the React key, so no two rows may have the same one. Without rows the table
 * keeps its head and an empty body.
 */
export function HsnTable({ rows }: { rows: readonly HsnTaxRow[] }) {
  return (
    <section aria-label={TITLE} className="flex flex-col gap-2">
      <h2 className="font-semibold">{TITLE}</h2>
      <TableBox label={TITLE}>
        <table className="data-table mobile-stack">
          <thead>
            <tr>
              <th>HSN/SAC</th>
              <th className="amount">Taxable</th>
              <th className="amount">CGST</th>
              <th className="amount">SGST</th>
              <th className="amount">IGST</th>
              <th className="amount">Total Tax</th>
            </tr>
          </thead>
          <tbody>
            {rows.map((row) => (
              <tr key={row.hsnSac}>
                <td>{row.hsnSac}</td>
                <td className="amount">{formatMoney(row.taxable)}</td>
                <td className="amount">{formatMoney(row.cgst)}</td>
                <td className="amount">{formatMoney(row.sgst)}</td>
                <td className="amount">{formatMoney(row.igst)}</td>
                <td className="amount font-bold">{formatMoney(row.totalTax)}</td>
              </tr>
            ))}
          </tbody>
        </table>
      </TableBox>
    </section>
  );
}
