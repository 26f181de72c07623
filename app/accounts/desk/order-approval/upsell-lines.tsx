/*
 * Draws an upsell as one table in which lines that stay, lines that change and new lines share the
 * same row layout. `UpsellLines` prepares the figures of each group and `Line` places them, with
 * cost and margin worked out from the line itself. `newLineNote` is exported as well, so its
 * wording can be used outside the table.
 */
import type { ReactNode } from 'react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge, type BadgeTone } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Cost, Margin } from './margins.tsx';
import type { ChangedLine, LineCost, UpsellLine, UpsellRow } from './records.ts';

/** The order as it would be: what stays, what grows and what is new. */
export function UpsellLines({ upsell: { existingItems, itemChanges, newItems } }: { upsell: UpsellRow }) {
  return (
    <table className="data-table mobile-stack">
      <thead>
        <tr>
          <th>Product</th>
          <th className="amount">Qty</th>
          <th className="amount">Rate</th>
          <th className="amount">Cost</th>
          <th className="amount">Margin</th>
          <th className="amount">Amount</th>
        </tr>
      </thead>
      <tbody>
        {(existingItems ?? []).map((line) => (
          <Line
            key={line.itemId}
            tag="EXISTING"
            tone="grey"
            line={line}
            note={specsText(line)}
            quantity={line.quantity}
            rate={line.unitPrice}
            amount={formatMoney(line.lineTotal)}
          />
        ))}
        {itemChanges.map((line) => (
          <Line
            key={line.itemId}
            tag="CHANGED"
            tone="amber"
            line={line}
            note={specsText(line)}
            warning={newLineNote(line)}
            quantity={<Change from={line.fromQuantity} to={line.quantity} />}
            rate={<Change from={line.fromUnitPrice} to={line.unitPrice} />}
            amount={
              <>
                {formatMoney(line.fromLineTotal)} → <strong>{formatMoney(line.lineTotal)}</strong>
              </>
            }
          />
        ))}
        {newItems.map((line, index) => (
          <Line
            // biome-ignore lint/suspicious/noArrayIndexKey: lines have no identity before the order has them.
            key={`new-${index}`}
            tag="NEW"
            tone="green"
            line={line}
            note={line.productionNotes}
            quantity={line.quantity}
            rate={line.unitPrice}
            amount={<strong>{formatMoney(line.lineTotal)}</strong>}
          />
        ))}
      </tbody>
    </table>
  );
}

type LineProps = {
  /**
   * Both the text of the badge and a switch: `Line` greys out the whole row when this is exactly
   * 'EXISTING', so rewording the tag means changing that comparison too.
   */
  tag: string;
  tone: BadgeTone;
  /**
   * Read for the name, cost and margin. Quantity, rate and amount come separately and ready to
   * show, because a changed line shows two values in one cell.
   */
  line: LineCost & { productName: string };
  note?: string | null;
  warning?: string | null;
  quantity: ReactNode;
  rate: ReactNode;
  amount: ReactNode;
};

function Line({ tag, tone, line, note, warning, quantity, rate, amount }: LineProps) {
  return (
    <tr className={classNames(tag === 'EXISTING' && 'bg-slate-50 text-slate-500')}>
      <td className="w-full">
        <div className="flex flex-wrap items-center gap-2">
          <Badge tone={tone}>{tag}</Badge>
          <span className="font-medium">{line.productName}</span>
        </div>
        {note && <p className="font-normal text-slate-500 text-xs">{note}</p>}
        {warning && <p className="font-normal text-amber-800 text-xs">{warning}</p>}
      </td>
      <td className="amount whitespace-nowrap">{quantity}</td>
      <td className="amount whitespace-nowrap">{rate}</td>
      <td className="amount">
        <Cost line={line} />
      </td>
      <td className="amount">
        <Margin line={line} />
      </td>
      <td className="amount whitespace-nowrap">{amount}</td>
    </tr>
  );
}

/**
 * A line can change in one figure alone. From 500 to 750 shows "500 → 750" with the new value in
 * bold; a rate that is 12 on both sides shows a single 12.
 */
function Change({ from, to }: { from: number; to: number }) {
  if (from === to) return to;
  return (
    <>
      {from} → <strong>{to}</strong>
    </>
  );
}

function specsText({ sizeInches, gsm, sides }: UpsellLine): string {
  // Missing parts drop out together with their separators. Size "9x12", 300 and "BOTH_SIDES" give
  // "9x12 · 300 GSM · BOTH SIDES"; with an empty gsm it is "9x12 · BOTH SIDES". When nothing is
  // known the text is empty and `Line` shows no note.
  return [sizeInches, gsm && `${gsm} GSM`, sides?.replaceAll('_', ' ')].filter(Boolean).join(' · ');
}

/** What is already being made can't grow; the rest of it becomes a line of its own. */
export function newLineNote({ itemProductionStage, quantity, fromQuantity }: ChangedLine): string | null {
  // An empty stage counts as not begun, the same as 'NOT_PRINTED'; any other stage counts as in
  // production. Going from 500 to 800 in such a stage gives "extra 300". A lower quantity, or a
  // change of price alone, gives null, as there is nothing to put on another line.
  const hasBegun = Boolean(itemProductionStage) && itemProductionStage !== 'NOT_PRINTED';
  return hasBegun && quantity > fromQuantity
    ? `In production — extra ${quantity - fromQuantity} goes on a new line`
    : null;
}
