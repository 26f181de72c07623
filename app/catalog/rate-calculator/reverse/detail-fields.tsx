import type { ComponentProps, ReactNode } from 'react';
import { CalcField, CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import type { Choice, MasterRates } from '#app/catalog/rate-calculator/records.ts';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import type { PrintMode, QuoteForm } from './quote-form.ts';

/** What the fields of every product get. */
export type DetailsProps = { form: QuoteForm; change: (changes: Partial<QuoteForm>) => void };

/** What the previews count with. Without master rates every rate is 0. */
export function usePreviewRates(): { rates: MasterRates; isAdminView: boolean; manualMultiplier: number | null } {
  const { rates, isAdminView, manualMultiplier } = useCalculator();
  return { rates: rates.record ?? {}, isAdminView, manualMultiplier };
}

type FieldProps = { label: ReactNode; className?: string };

type NumberFieldProps = FieldProps &
  Pick<ComponentProps<typeof CalcNumber>, 'whole' | 'step' | 'disabled'> & {
    value: number;
    onChange: (value: number) => void;
    /** Marks the box while its number is lower. */
    min?: number;
  };

/** An emptied box counts 0. What it holds is selected at once: the next number is typed over it. */
export function NumberField({ label, className, value, onChange, min = 0, ...rest }: NumberFieldProps) {
  return (
    <CalcField label={label} className={className}>
      {(box) => (
        <CalcNumber
          {...box}
          {...rest}
          value={value}
          aria-invalid={value < min || undefined}
          onFocus={({ target }) => target.select()}
          onChange={(next) => onChange(next ?? 0)}
        />
      )}
    </CalcField>
  );
}

export function QuantityField({ form, change, label = 'Quantity', className }: DetailsProps & Partial<FieldProps>) {
  return (
    <NumberField
      label={label}
      className={className}
      whole
      min={1}
      value={form.quantity}
      onChange={(quantity) => change({ quantity })}
    />
  );
}

type ChoiceFieldProps<Value extends string> = FieldProps & {
  value: Value;
  onChange: (value: Value) => void;
  options: readonly { value: Value; label: string }[];
  /** How a choice reads that is no longer on the list; it stays on the screen, for it is what is sent. */
  labelOf?: (value: Value) => string;
};

export function ChoiceField<Value extends string>(props: ChoiceFieldProps<Value>) {
  const { label, className, value, onChange, options, labelOf = String } = props;
  const isListed = options.some((option) => option.value === value);
  return (
    <CalcField label={label} className={className}>
      {(box) => (
        <MobileSelect
          {...box}
          // The arrow stands close to the edge, so that the names of papers fit beside it.
          className="field-box pr-1"
          placeholder={typeof label === 'string' ? label : undefined}
          value={value}
          options={isListed ? options : [{ value, label: labelOf(value) }, ...options]}
          onChange={(chosen) => onChange(chosen as Value)}
        />
      )}
    </CalcField>
  );
}

type SwitchProps = FieldProps & { value: boolean; onChange: (value: boolean) => void };

export function YesNoField({ value, onChange, yes = 'Yes', ...rest }: SwitchProps & { yes?: string }) {
  const options = [
    { value: 'no', label: 'No' },
    { value: 'yes', label: yes },
  ];
  return (
    <ChoiceField
      {...rest}
      value={value ? 'yes' : 'no'}
      options={options}
      onChange={(chosen) => onChange(chosen === 'yes')}
    />
  );
}

/** A check box with its own text beside it. */
export function CheckField({ label, className, value, onChange, children }: SwitchProps & { children: ReactNode }) {
  return (
    <CalcField label={label} className={className}>
      {(box) => (
        <label className="field-box flex cursor-pointer items-center gap-2">
          <input
            {...box}
            type="checkbox"
            className="size-4 shrink-0 accent-brand"
            checked={value}
            onChange={({ target }) => onChange(target.checked)}
          />
          <span>{children}</span>
        </label>
      )}
    </CalcField>
  );
}

/** The keys of a rate list as choices, or the usual ones without a list. */
export function choicesOf(list: object | undefined, usual: readonly (string | number)[], unit = ''): Choice[] {
  return (list ? Object.keys(list) : usual).map((key) => ({ value: String(key), label: `${key}${unit}` }));
}

/** The fields of a product side by side. */
export function FieldGrid({ children }: { children: ReactNode }) {
  return <div className="grid grid-cols-2 items-end gap-3 desk:grid-cols-3">{children}</div>;
}

export const PRINTING_SIDES = [
  { value: 'single', label: 'Single Side' },
  { value: 'double', label: 'Double Side' },
] as const;

/** `hint` follows what multicolour printing is called. */
export function printModes(hint = ''): { value: PrintMode; label: string }[] {
  return [
    { value: 'single', label: 'Single Color' },
    { value: 'multicolor', label: `Multicolor${hint}` },
  ];
}

/** What the device works out while the fields are filled. */
export function PreviewLine({ children }: { children: ReactNode }) {
  return (
    <p className="rounded-lg bg-slate-50 px-3 py-2 text-slate-600 leading-relaxed [&_b]:text-slate-900">{children}</p>
  );
}
