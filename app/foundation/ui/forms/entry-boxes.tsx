/*
 * The two boxes wrap an input in a `Field` and pass its props on to it. They keep no state: a
 * change goes up through `onChange`, and the caller hands the new `value` back down.
 */
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';

type BoxProps = { label: string; value: string; onChange: (text: string) => void; className?: string };

/** The labelled boxes of an `EntryForm`. */

export function NumberBox({ label, value, onChange, className }: BoxProps) {
  return (
    <Field label={label} className={className}>
      {(box) => (
        <NumberInput {...box} className="field-box" signed value={value} onChange={(_, text) => onChange(text)} />
      )}
    </Field>
  );
}

/**
 * Intersecting both `onChange` types instead would demand a handler that takes any string.
 */
type ChoiceBoxProps<Value extends string> = Omit<BoxProps, 'value' | 'onChange'> & {
  value: Value;
  options: readonly (SelectOption & { value: Value })[];
  onChange: (value: Value) => void;
};

export function ChoiceBox<Value extends string>({ label, value, options, onChange, className }: ChoiceBoxProps<Value>) {
  return (
    <Field label={label} className={className}>
      {(box) => (
        <MobileSelect
          {...box}
          className="field-box pr-0.5!"
          placeholder={label}
          options={options}
          value={value}
          onChange={(picked) => {
            // Looking the pick up gives it back as a `Value` without a cast, and drops what isn't
            // on offer. The object is tested, not its value, so the '' from `choicesOf` gets
            // through.
            const option = options.find((candidate) => candidate.value === picked);
            if (option) onChange(option.value);
          }}
        />
      )}
    </Field>
  );
}

/** The records to choose from, after a first choice that stands for none of them. */
export function choicesOf<Item extends { id: string }>(
  none: string,
  records: readonly Item[] | undefined,
  label: (record: Item) => string,
): SelectOption[] {
  // While `records` is undefined, only the '' choice is there.
  return [{ value: '', label: none }, ...(records ?? []).map((record) => ({ value: record.id, label: label(record) }))];
}
