/*
 * Lets the user pick from a list or type a text of their own, with one string as the value in both
 * cases. The value largely decides which box is shown, and a flag covers the moments when it
 * can't.
 */
import { useState } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { choicesWithOther, goToBox, OTHER } from './other-choice.ts';

type PickListFieldProps = {
  label: string;
  value: string;
  onChange: (value: string) => void;
  options: readonly string[];
  required?: boolean;
  otherPlaceholder: string;
  className?: string;
};

/** A choice from a list, which also takes typed text. */
export function PickListField(props: PickListFieldProps) {
  const { label, value, onChange, options, required, otherPlaceholder, className } = props;
  const [isAsked, setIsAsked] = useState(false);
  // With options A and B, a stored "C" opens the typing box by itself. An empty value shows the
  // list unless typing was asked for.
  const isTyped = isAsked || (value !== '' && !options.includes(value));
  const switchTo = (typing: boolean, id: string) => {
    setIsAsked(typing);
    // Emptying is needed on the way back to the list: an unlisted text would keep the typing box
    // open.
    onChange('');
    goToBox(id);
  };
  return (
    <Field label={label} required={required} className={className}>
      {(box) =>
        isTyped ? (
          <div className="flex items-center gap-2">
            <input
              {...box}
              className="field-box min-w-0 flex-1"
              placeholder={otherPlaceholder}
              value={value}
              onChange={({ target }) => {
                // Without this, emptying a stored unlisted text, or typing one that is listed,
                // would swap the input for the list in the middle of typing.
                setIsAsked(true);
                onChange(target.value);
              }}
            />
            <button
              type="button"
              title="Pick from list instead"
              onClick={() => switchTo(false, box.id)}
              className="shrink-0 text-slate-600 text-xs underline phone:min-h-11 phone:px-2"
            >
              list
            </button>
          </div>
        ) : (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="— Select —"
            value={value}
            onChange={(picked) => (picked === OTHER ? switchTo(true, box.id) : onChange(picked))}
            options={choicesWithOther(options, '— Select —')}
          />
        )
      }
    </Field>
  );
}
