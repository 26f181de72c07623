/*
 * Defines the form that the dialogs for new and existing sheets share, draws its boxes and turns
 * it into details that can be sent. The fields keep no state: each box reports its own change, the
 * owner merges it and passes the form back in. `readSheetForm` is the gate between typing and
 * sending, as it narrows the numbers that may be null to real ones.
 */
import { codeText } from '#app/business/orders/vocabularies.ts';
import { PAPER_QUALITIES, sheetSidesLabel } from '#app/business/production/vocabularies.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import type { SheetDetails } from '#app/production/board/sheets/sheet-requests.ts';

/** A sheet as it is typed: what isn't filled in yet is null. */
export type SheetForm = Omit<SheetDetails, 'gsm' | 'quantity'> & { gsm: number | null; quantity: number | null };

/**
 * Built once when the module loads, in the order in which the codes stand in `PAPER_QUALITIES`.
 * The value stored is the code; the label is only for reading.
 */
const QUALITIES = Object.keys(PAPER_QUALITIES).map((code) => ({ value: code, label: codeText(code) }));
/**
 * Written out by hand, so a further way of printing has to be added here before it can be chosen.
 */
const SIDES = ['SINGLE_SIDE', 'DOUBLE_SIDE'].map((code) => ({ value: code, label: sheetSidesLabel(code).label }));

type SheetFieldsProps = {
  /**
   * The current values, owned by the dialog. A box shows a new value only once the owner has
   * merged the change and rendered again.
   */
  form: SheetForm;
  /**
   * Gets only the key that changed, such as a quantity of 500 alone. The owner must merge it into
   * the form, as taking it for the whole form would lose the other fields.
   */
  onChange: (change: Partial<SheetForm>) => void;
  /** Stands in the empty box of what was really printed. */
  unprinted: string;
};

/** The paper and the run of a sheet, for the dialogs that make and change one. */
export function SheetFields({ form, onChange, unprinted }: SheetFieldsProps) {
  // Each `Field` hands its box the props that tie it to the label, so they are spread first and
  // the box's own props follow. `whole` is set for the two counts of sheets but not for the GSM.
  return (
    <div className="grid grid-cols-2 gap-4">
      <Field label="GSM" required>
        {(box) => (
          <NumberInput
            {...box}
            className="field-box"
            placeholder="e.g. 130"
            value={form.gsm}
            onChange={(gsm) => onChange({ gsm })}
          />
        )}
      </Field>
      <Field label="Quality" required>
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            options={QUALITIES}
            value={form.quality}
            onChange={(quality) => onChange({ quality })}
          />
        )}
      </Field>
      <Field label="Quantity" required>
        {(box) => (
          <NumberInput
            {...box}
            className="field-box"
            whole
            placeholder="e.g. 500"
            value={form.quantity}
            onChange={(quantity) => onChange({ quantity })}
          />
        )}
      </Field>
      <Field label="Actual Printed Qty">
        {(box) => (
          <NumberInput
            {...box}
            className="field-box"
            whole
            placeholder={unprinted}
            value={form.actualPrintedQuantity}
            onChange={(actualPrintedQuantity) => onChange({ actualPrintedQuantity })}
          />
        )}
      </Field>
      <TextField
        label="Size (WxH inches)"
        required
        placeholder="e.g. 18x23"
        value={form.sizeInches}
        onChange={(sizeInches) => onChange({ sizeInches })}
      />
      <Field label="Printing">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            options={SIDES}
            value={form.printing}
            onChange={(printing) => onChange({ printing })}
          />
        )}
      </Field>
    </div>
  );
}

/** What is sent of a form; null while something that every sheet needs is missing. */
export function readSheetForm({ gsm, quantity, ...rest }: SheetForm): SheetDetails | null {
  // Tests for null and not for falsy, so a typed 0 counts as filled in. A size of spaces only
  // counts as missing, though `trim` serves just this test and the size goes on as typed. With GSM
  // 130, quantity null and size 18x23 the result is null; with quantity 500 all fields are
  // returned. The printed quantity may stay null, as it isn't tested.
  return gsm === null || quantity === null || !rest.sizeInches.trim() ? null : { gsm, quantity, ...rest };
}
