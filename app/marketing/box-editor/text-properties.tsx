/*
 * Draws the controls for font, size, color, alignment and bold of one text field. It keeps no
 * state of its own: each control shows its part of `value` and reports a change through
 * `onChange`, and the new look appears once the caller hands it back. The lists of alignments
 * below feed the two selects.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';

/** How the text of a field is set. */
export type TextLook = {
  fontFamily: string;
  /**
   * Not 0 when it comes from the size box: a typed 0 is replaced by the default, just like an
   * emptied box.
   */
  fontSizePt: number;
  bold: boolean;
  /** "#" and six digits. */
  color: string;
  /**
   * A value added here needs an entry in `ALIGNS` too, or nobody can pick it.
   */
  align: 'left' | 'center' | 'right';
  verticalAlign: 'top' | 'middle' | 'bottom';
};

/**
 * The values must be those of `TextLook['align']`. What is picked is cast to that type, so a stray
 * value here would pass into the look unnoticed.
 */
const ALIGNS = [
  { value: 'left', label: 'Left' },
  { value: 'center', label: 'Center' },
  { value: 'right', label: 'Right' },
] as const;

/**
 * Bound to `TextLook['verticalAlign']` by a cast in the same way.
 */
const VERTICAL_ALIGNS = [
  { value: 'top', label: 'Top' },
  { value: 'middle', label: 'Middle' },
  { value: 'bottom', label: 'Bottom' },
] as const;

/** What an emptied size box means. */
const DEFAULT_SIZE = 12;

type TextPropertiesProps = {
  value: TextLook;
  /**
   * Gets only the property that changed, such as { bold: true }. The caller has to merge it into
   * the look, since taking it as the whole would lose the others.
   */
  onChange: (change: Partial<TextLook>) => void;
  /**
   * Each name serves both as the stored value and as the text of its option.
   */
  fonts: readonly string[];
  sizeLabel: string;
};

/** The properties that fields with text have in every template. Give it the key of its field. */
export function TextProperties({ value, onChange, fonts, sizeLabel }: TextPropertiesProps) {
  // With a key of its own per field, choosing another field mounts these controls anew, so nothing
  // that a box keeps inside carries over to the next field.
  return (
    <div className="grid grid-cols-2 items-end gap-3">
      <Field label="Font" className="col-span-2">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Font"
            value={value.fontFamily}
            options={fonts.map((font) => ({ value: font, label: font }))}
            onChange={(fontFamily) => onChange({ fontFamily })}
          />
        )}
      </Field>
      <Field label={sizeLabel}>
        {(box) => (
          <NumberInput
            {...box}
            className="field-box"
            value={value.fontSizePt}
            onChange={(size) => onChange({ fontSizePt: size || DEFAULT_SIZE })}
          />
        )}
      </Field>
      <Field label="Color">
        {(box) => (
          <input
            {...box}
            type="color"
            value={value.color}
            onChange={({ target }) => onChange({ color: target.value })}
            className="field-box p-1"
          />
        )}
      </Field>
      <Field label="Align">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Align"
            value={value.align}
            options={ALIGNS}
            onChange={(align) => onChange({ align: align as TextLook['align'] })}
          />
        )}
      </Field>
      <Field label="Vertical">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Vertical"
            value={value.verticalAlign}
            options={VERTICAL_ALIGNS}
            onChange={(verticalAlign) => onChange({ verticalAlign: verticalAlign as TextLook['verticalAlign'] })}
          />
        )}
      </Field>
      <label className="flex min-h-9 items-center gap-2 phone:min-h-11">
        <input type="checkbox" checked={value.bold} onChange={({ target }) => onChange({ bold: target.checked })} />
        Bold
      </label>
    </div>
  );
}
