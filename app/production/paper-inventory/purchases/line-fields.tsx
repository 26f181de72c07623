/*
 * Draws one line of the purchase as a table row of inputs, with its sheets and amount worked out
 * beside them. The row keeps no state: each input reports just the field that changed, and the new
 * line comes back from the caller. Sheets and amount are computed anew on each render by the
 * functions that totalBill also uses, so the rows and the total agree.
 */
import { X } from 'lucide-react';
import { PAPER_QUALITIES } from '#app/business/production/vocabularies.ts';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { PAPER_UNITS, type PaperUnit } from '#app/production/paper-inventory/records.ts';
import { amountOfLine, sheetsOfLine } from './bill.ts';
import type { PurchaseLine } from './purchase-entry.ts';

/**
 * The empty first choice lets a quality be taken back after it was chosen.
 */
const QUALITIES = [
  { value: '', label: '— type —' },
  ...Object.entries(PAPER_QUALITIES).map(([value, { label }]) => ({ value, label })),
];
/**
 * The values are the keys of PAPER_UNITS, which is what makes the cast to PaperUnit in the unit's
 * onChange hold.
 */
const UNITS = Object.entries(PAPER_UNITS).map(([value, { label }]) => ({ value, label }));

type LineFieldsProps = {
  line: PurchaseLine;
  vendors: readonly Vendor[];
  /**
   * Receives only the changed fields, which LinesTable hands to changeLine together with the old
   * line.
   */
  onChange: (change: Partial<PurchaseLine>) => void;
  /** Counted from 1. */
  number: number;
  /** Absent on the last line that is left. */
  onRemove?: () => void;
};

/** A line of the purchase that is being typed. */
export function LineFields({ line, vendors, onChange, number, onRemove }: LineFieldsProps) {
  // A packet counts by its own size: 10 packets of 125 make 1250 sheets. A ream ignores
  // sheetsPerUnit, which is why its cell shows a fixed 500 in place of an input. A packet whose
  // size is blank or 0 counts as a ream too, so 2 of them show 1000.
  const sheets = sheetsOfLine(line);
  // Quantity times rate, with a missing one taken as 0. The cell shows a dash until the amount is
  // above 0.
  const amount = amountOfLine(line);
  const numberBox = (name: 'gsm' | 'unitQuantity' | 'sheetsPerUnit' | 'ratePerUnit', label: string) => ({
    'aria-label': label,
    className: 'field-box',
    value: line[name],
    // Keeps the text and passes over the parsed number, because the line stores what was typed and
    // bill.ts reads the numbers from it when it needs them.
    onChange: (_: number | null, text: string) => onChange({ [name]: text }),
  });
  // No vendor is left out: those tagged as presses get a tick, and the others can be chosen as
  // well. A line without a press has its box tinted amber.
  const presses = vendors.map(({ id, name, isPress }) => ({ value: id, label: isPress ? `${name} ✓` : name }));
  return (
    <tr>
      <td className="mobile-wide">
        <input
          aria-label="Paper Name"
          className="field-box"
          autoComplete="off"
          placeholder="Maplitho 70 GSM 18x23"
          value={line.paperName}
          onChange={({ target }) => onChange({ paperName: target.value })}
        />
      </td>
      <td>
        <NumberInput {...numberBox('gsm', 'GSM')} placeholder="70" />
      </td>
      <td>
        <MobileSelect
          ariaLabel="Quality"
          placeholder="— type —"
          className="field-box"
          value={line.quality}
          options={QUALITIES}
          onChange={(quality) => onChange({ quality })}
        />
      </td>
      <td>
        <MobileSelect
          ariaLabel="Unit"
          placeholder="Unit"
          className="field-box"
          value={line.unit}
          options={UNITS}
          onChange={(unit) => onChange({ unit: unit as PaperUnit })}
        />
      </td>
      <td className="amount">
        <NumberInput {...numberBox('unitQuantity', 'Qty')} placeholder="10" />
      </td>
      <td className="amount">
        {line.unit === 'PACKET' ? (
          <NumberInput {...numberBox('sheetsPerUnit', 'Sh/Unit')} placeholder="125" />
        ) : (
          <span className="whitespace-nowrap text-slate-500 text-xs">500 (fixed)</span>
        )}
      </td>
      <td className="amount">{sheets ? formatNumber(sheets) : '—'}</td>
      <td className="amount">
        <NumberInput {...numberBox('ratePerUnit', 'Rate (₹)')} placeholder="0" />
      </td>
      <td className="amount">{amount > 0 ? formatMoney(amount, 'up-to-three') : '—'}</td>
      <td className="mobile-wide desk:pl-4!">
        <MobileSelect
          ariaLabel="Assign Press"
          placeholder="— Select press —"
          className={classNames('field-box', !line.pressId && 'border-amber-500! bg-amber-50!')}
          value={line.pressId}
          options={[{ value: '', label: '— Select press —' }, ...presses]}
          onChange={(pressId) => onChange({ pressId })}
        />
      </td>
      <td>
        {onRemove && (
          <IconButton label={`Remove row ${number}`} onClick={onRemove}>
            <X className="size-4" aria-hidden />
          </IconButton>
        )}
      </td>
    </tr>
  );
}
