/*
 * Draws the three linked numbers of a line. Each box has its own function from order-line that
 * takes the typed number and returns the changed line, and the boxes then show what that line
 * holds. Offer lines have all three disabled.
 */
import type { ComponentProps } from 'react';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { lineAmount, lineEntry, type OrderEntryLine, withAmount, withQuantity, withRate } from './order-line.ts';

type LineFiguresProps = {
  line: OrderEntryLine;
  onChange: (update: (line: OrderEntryLine) => OrderEntryLine) => void;
};

/** Quantity, rate and amount. The last that was typed sets the others. */
export function LineFigures({ line, onChange }: LineFiguresProps) {
  // An emptied box counts as 0. The typed number is applied to the current line, not to the one
  // drawn. Focus selects the old figure, so that typing replaces it.
  const figure = (
    label: string,
    entry: string,
    value: number | null,
    change: (line: OrderEntryLine, value: number) => OrderEntryLine,
    rest?: Partial<ComponentProps<typeof NumberInput>>,
  ) => (
    <Field label={label} className="lg:pt-(--label-room) lg:[&>label]:sr-only">
      {(box) => (
        <NumberInput
          {...box}
          {...rest}
          data-entry={lineEntry(line, entry)}
          className="field-box px-2 text-right tabular-nums"
          disabled={line.fromOffer}
          onFocus={({ target }) => target.select()}
          value={value}
          onChange={(typed) => onChange((now) => change(now, typed ?? 0))}
        />
      )}
    </Field>
  );
  return (
    <>
      {figure('Qty', 'quantity', line.quantity, withQuantity, { whole: true })}
      {figure('Rate/Unit', 'rate', shown(line.unitPrice, line), withRate, { placeholder: '0.00' })}
      {figure('Amount', 'amount', shown(lineAmount(line), line), withAmount, { placeholder: 'Total ₹' })}
    </>
  );
}

/** Rounded for the eye alone. Nothing yet reads as empty; what an offer gives for free reads as 0. */
function shown(amount: number, { fromOffer }: OrderEntryLine): number | null {
  // A rate of 0.123456 shows as 0.1235 while the line keeps the full number. An ordinary 0 becomes
  // null, which lets the placeholder show.
  return amount || fromOffer ? Number(amount.toFixed(4)) : null;
}
