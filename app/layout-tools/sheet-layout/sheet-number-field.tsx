import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';

type SheetNumberFieldProps = {
  value: string;
  onChange: (typed: string) => void;
  /** The name of the print, once there can be one. */
  fileName: string | null;
};

/** Names the sheet, its print, and what is kept of it on the device. */
export function SheetNumberField({ value, onChange, fileName }: SheetNumberFieldProps) {
  return (
    // Its line is kept, or the patterns below would move under the hand that chooses the first one.
    <Field
      label="Sheet Number"
      hint={<span className="break-all">{fileName === null ? '\u00a0' : `Saves as ${fileName}`}</span>}
    >
      {(box) => (
        <input
          {...box}
          placeholder="e.g. 001 or MED-12"
          maxLength={60}
          autoComplete="off"
          value={value}
          onChange={({ target }) => onChange(target.value)}
          className={classNames('field-box', value.trim() && 'border-indigo-600 bg-indigo-50')}
        />
      )}
    </Field>
  );
}
