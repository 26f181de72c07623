/*
 * Draws a labelled select box for either plain texts or ready options, turning texts into options
 * on the way.
 */
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { optionsOf } from './choices.ts';

type ChoiceFieldProps = {
  label: string;
  choices: readonly string[] | readonly SelectOption[];
  value: string;
  onChange: (value: string) => void;
  placeholder?: string;
  className?: string;
};

export function ChoiceField({ label, choices, value, onChange, placeholder = label, className }: ChoiceFieldProps) {
  // The first entry decides for the whole list. An empty list counts as options and is passed on
  // as it is, which `optionsOf` would also give.
  const isTexts = (list: typeof choices): list is readonly string[] => typeof list[0] === 'string';
  return (
    <Field label={label} className={className}>
      {(box) => (
        <MobileSelect
          {...box}
          className="field-box"
          placeholder={placeholder}
          options={isTexts(choices) ? optionsOf(choices) : choices}
          value={value}
          onChange={onChange}
        />
      )}
    </Field>
  );
}
