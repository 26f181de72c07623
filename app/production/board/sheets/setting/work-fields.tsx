/*
 * Draws one stage of outside work, either as boxes to fill in or as disabled boxes with what is
 * stored. The editable form holds no state: each box reports its own change upwards, and the new
 * work comes back as a prop, with the rate or the amount already adjusted to it. The total is
 * worked out afresh on each render.
 */
import type { SheetStageVendor } from '#app/business/production/sheets.ts';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { costOf, type OutsideWork } from './outside-work.ts';

type WorkFieldsProps = {
  /**
   * Numbers are kept as typed text, so an empty box stays apart from a zero.
   */
  work: OutsideWork;
  vendors: readonly Vendor[];
  /**
   * Gets only the field that was edited. changeWork decides by which keys are present: a whole
   * work passed here would count as a typed rate and clear the amount.
   */
  onChange: (change: Partial<OutsideWork>) => void;
};

/** Who does some work for a sheet, and what it costs. */
export function WorkFields({ work, vendors, onChange }: WorkFieldsProps) {
  // Taken from rate and quantity, never from the amount box. With 1000 typed for 3 pieces the rate
  // becomes 333.33… and the cost rounds back to 1000. An amount without a quantity gives null, and
  // no total is shown; a cost of 0 does show one.
  const cost = costOf(work);
  return (
    <>
      <Field label="Vendor" required>
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Select vendor..."
            value={work.vendorId}
            onChange={(vendorId) => onChange({ vendorId })}
            options={[
              { value: '', label: 'Select vendor...' },
              ...vendors.map(({ id, name }) => ({ value: id, label: name })),
            ]}
          />
        )}
      </Field>
      <TextField
        label="Description"
        placeholder="Optional"
        value={work.description}
        onChange={(description) => onChange({ description })}
      />
      <div className="grid grid-cols-2 gap-3">
        <Field label="Rate (Rs)" required>
          {(box) => (
            <NumberInput
              {...box}
              className="field-box"
              placeholder="0.00"
              value={work.rate}
              onChange={(_, rate) => onChange({ rate })}
            />
          )}
        </Field>
        <Field label="Quantity" required>
          {(box) => (
            <NumberInput
              {...box}
              className="field-box"
              placeholder="0"
              value={work.quantity}
              onChange={(_, quantity) => onChange({ quantity })}
            />
          )}
        </Field>
      </div>
      <Field label="Direct Amount (Rs)">
        {(box) => (
          <NumberInput
            {...box}
            className="field-box"
            placeholder="Enter total amount directly"
            value={work.amount}
            onChange={(_, amount) => onChange({ amount })}
          />
        )}
      </Field>
      {cost !== null && <p className="font-medium text-slate-900 tabular-nums">Total: {formatMoney(cost)}</p>}
    </>
  );
}

/** Work that the service has stored, and that nobody changes here. */
export function StoredWork({ work }: { work: SheetStageVendor }) {
  // The keys are the labels, and their order is the order on the screen. A stored description that
  // is empty shows as a dash.
  const fields = { Vendor: work.vendor.name, Description: work.description || '—', Amount: formatMoney(work.cost) };
  return (
    <>
      {Object.entries(fields).map(([label, value]) => (
        <Field key={label} label={label}>
          {(box) => <input {...box} className="field-box" disabled value={value} />}
        </Field>
      ))}
      <p className="text-green-700">✓ Already saved</p>
    </>
  );
}
