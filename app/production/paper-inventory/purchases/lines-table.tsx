/*
 * Lays out the lines of the purchase as a table and turns what happens in a row into a change of
 * the whole list. It holds no lines itself: adding, editing and removing each go to onChange as a
 * function from the old list to the new one. Rows are found by their key, never by their position.
 */
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { AddRowButton } from '#app/foundation/ui/add-row-button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { LineFields } from './line-fields.tsx';
import { changeLine, newLine, type PurchaseLine } from './purchase-entry.ts';

type LinesTableProps = {
  lines: readonly PurchaseLine[];
  vendors: readonly Vendor[];
  /**
   * Being given a function, the owner can apply it to the lines it holds at that moment, so a
   * change need not start from the list of the last render.
   */
  onChange: (update: (lines: PurchaseLine[]) => PurchaseLine[]) => void;
};

/** The paper that is bought, and the press that each line goes to. */
export function LinesTable({ lines, vendors, onChange }: LinesTableProps) {
  // The last line cannot be removed, so the table never loses its only row; LineFields hides the
  // button when onRemove is missing. The number in its label is the position and shifts after a
  // removal, while the key stays with the line and keeps React from moving one line's inputs to
  // another.
  const isOnly = lines.length === 1;
  return (
    <section className="flex flex-col gap-2">
      <div className="flex flex-wrap items-center justify-between gap-2">
        <h3 className="font-semibold text-slate-900">Paper Items — Assign to Press</h3>
        <AddRowButton onAdd={() => onChange((all) => [...all, newLine()])}>Add Row</AddRowButton>
      </div>
      <TableBox label="Paper items">
        <table className="data-table mobile-stack [&>*>tr>*]:px-1 [&>*>tr>:first-child]:pl-2">
          <thead>
            <tr>
              <th className="w-[19%]">Paper Name</th>
              <th className="w-16">GSM</th>
              <th className="w-31">Quality</th>
              <th className="w-24">Unit</th>
              <th className="amount w-18">Qty</th>
              <th className="amount w-21">Sh/Unit</th>
              <th className="amount">Sheets</th>
              <th className="amount w-22">Rate (₹)</th>
              <th className="amount">Amount (₹)</th>
              <th className="w-[17%] desk:pl-4!">Assign Press ★</th>
              <th aria-label="Remove" />
            </tr>
          </thead>
          <tbody>
            {lines.map((line, index) => (
              <LineFields
                key={line.key}
                line={line}
                vendors={vendors}
                number={index + 1}
                onChange={(change) =>
                  onChange((all) => all.map((other) => (other.key === line.key ? changeLine(other, change) : other)))
                }
                onRemove={isOnly ? undefined : () => onChange((all) => all.filter(({ key }) => key !== line.key))}
              />
            ))}
          </tbody>
        </table>
      </TableBox>
      <p className="text-slate-600 text-xs">
        ★ Presses marked with ✓ are tagged as printing presses. Paper balance will be added to the selected press
        account.
      </p>
    </section>
  );
}
