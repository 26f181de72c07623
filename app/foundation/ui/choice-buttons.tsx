import { Button } from './button.tsx';
import { classNames } from './class-names.ts';

type ChoiceButtonsProps<Value extends string> = {
  label: string;
  /** Leaves it to screen readers. */
  hidesLabel?: boolean;
  choices: readonly {
    value: Value;
    label: string;
    title?: string /** Its own colours while it is chosen. */;
    chosenLook?: string;
  }[];
  /** Empty while nothing is chosen. */
  value: Value | '';
  onChange: (value: Value) => void;
  /** The columns of its grid. */
  className: string;
  small?: boolean;
};

/** A few choices side by side, with the chosen one marked. */
export function ChoiceButtons<Value extends string>({
  label,
  hidesLabel,
  choices,
  value: chosen,
  onChange,
  className,
  small,
}: ChoiceButtonsProps<Value>) {
  return (
    <fieldset className="relative min-w-0">
      <legend className={hidesLabel ? 'sr-only' : 'mb-1 font-medium text-slate-700 text-xs phone:text-sm'}>
        {label}
      </legend>
      <div className={classNames('grid', small ? 'gap-1' : 'gap-2', className)}>
        {choices.map(({ value, label: text, title, chosenLook }) => (
          <Button
            boxes="unused"
            key={value}
            tone="own"
            small={small}
            title={title}
            aria-pressed={value === chosen}
            onClick={() => onChange(value)}
            className={classNames(
              'border',
              small && 'px-1',
              value === chosen
                ? (chosenLook ?? 'border-indigo-600 bg-indigo-50 text-indigo-900')
                : 'border-slate-300 text-slate-700 hover:bg-slate-50',
            )}
          >
            {text}
          </Button>
        ))}
      </div>
    </fieldset>
  );
}
