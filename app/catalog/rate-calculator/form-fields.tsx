import type { ReactNode } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { CalcField, CalcInput, CalcNumber } from './calc-widgets.tsx';
import { useCalculator } from './use-calculator.tsx';

/** What ties a field to its place in a form. */
export type Binding<Value> = { value: Value; onChange: (value: Value) => void };

export type FieldProps = { label: ReactNode; className?: string };

type ChoiceFieldProps<Value extends string | number> = FieldProps &
  Binding<Value> & {
    options: readonly { value: Value; label: string }[];
    /** How a choice reads that is no longer on the list; it stays on the screen, for it is what is sent. */
    labelOf?: (value: Value) => string;
  };

export function ChoiceField<Value extends string | number>(props: ChoiceFieldProps<Value>) {
  const { label, className, value, onChange, options, labelOf = String } = props;
  const isListed = options.some((option) => option.value === value);
  const offered = isListed ? options : [{ value, label: labelOf(value) }, ...options];
  return (
    <CalcField label={label} className={className}>
      {(box) => (
        <MobileSelect
          {...box}
          // The arrow stands close to the edge, so that the names of papers fit beside it.
          className="field-box pr-1"
          placeholder={typeof label === 'string' ? label : undefined}
          value={String(value)}
          options={offered.map((option) => ({ ...option, value: String(option.value) }))}
          onChange={(text) => {
            const chosen = offered.find((option) => String(option.value) === text);
            if (chosen) onChange(chosen.value);
          }}
        />
      )}
    </CalcField>
  );
}

/** Who the quote is for. */
export function CustomerField({ value, onChange }: Binding<string>) {
  return (
    <CalcField label="Customer Name">
      {(box) => (
        <CalcInput
          {...box}
          placeholder="e.g. Lakeview Stationers"
          value={value}
          onChange={({ target }) => onChange(target.value)}
        />
      )}
    </CalcField>
  );
}

/** An admin's own multiplier; an empty box takes the one of the master rates. */
export function MultiplierField({ label, className, ...binding }: FieldProps & Binding<number | null>) {
  const { multiplier = '' } = useCalculator().rates.record ?? {};
  return (
    <CalcField label={`${label} — Default from master: ×${multiplier}`} className={className}>
      {(box) => <CalcNumber {...box} {...binding} step={0.01} placeholder={String(multiplier)} />}
    </CalcField>
  );
}
