import type { ComponentProps, ReactNode } from 'react';
import { CalcField, CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { type Binding, ChoiceField, type FieldProps } from '#app/catalog/rate-calculator/form-fields.tsx';
import type { Choice, MasterRates } from '#app/catalog/rate-calculator/records.ts';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { PrintMode } from './quote-form.ts';

/** What the fields and the preview of a product work with. Without master rates every rate is 0. */
export function useDetails() {
  const { reverse, rates, isAdminView } = useCalculator();
  const masterRates: MasterRates = rates.record ?? {};
  return { form: reverse.form, field: reverse.field, rates: masterRates, isAdminView };
}

const COLUMNS = 'grid-cols-3 max-xl:grid-cols-2';

/** The fields of a product side by side. On phones a field without a neighbour takes the whole line. */
export function FieldGrid({ columns = COLUMNS, children }: { columns?: string; children: ReactNode }) {
  return (
    <div
      className={classNames('flex flex-wrap items-end gap-3 *:grow *:basis-[calc(50%-0.375rem)] desk:grid', columns)}
    >
      {children}
    </div>
  );
}

/** For a field that stands alone on phones. */
export const OWN_LINE = 'phone:min-w-full';
/** For a field with long texts, which needs the place of two. */
export const WIDE = 'phone:min-w-full desk:col-span-2';

type NumberFieldProps = FieldProps &
  Binding<number> &
  Pick<ComponentProps<typeof CalcNumber>, 'whole' | 'step' | 'disabled'> & {
    /** Marks the box while its number is lower. */
    min?: number;
  };

/** An emptied box counts 0. */
export function NumberField({ label, className, value, onChange, min = 0, ...rest }: NumberFieldProps) {
  return (
    <CalcField label={label} className={className}>
      {(box) => (
        <CalcNumber
          {...box}
          {...rest}
          value={value}
          aria-invalid={value < min || undefined}
          onChange={(next) => onChange(next ?? 0)}
        />
      )}
    </CalcField>
  );
}

/** The first field of every product. */
export function QuantityField({ label = 'Quantity', className }: Partial<FieldProps>) {
  return <NumberField label={label} className={className} whole min={1} {...useDetails().field('quantity')} />;
}

export function YesNoField({
  value,
  onChange,
  yes = 'Yes',
  ...rest
}: FieldProps & Binding<boolean> & { yes?: string }) {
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

type CheckFieldProps = FieldProps & Binding<boolean> & { children: ReactNode };

/** A check box with its own text beside it. */
export function CheckField({ label, className, value, onChange, children }: CheckFieldProps) {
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
export function choicesOf(list: object | undefined, usual: readonly string[]): Choice[] {
  return (list ? Object.keys(list) : usual).map((key) => ({ value: key, label: key }));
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

/** Why something can't be had as it is chosen. */
export function Warning({ children }: { children: ReactNode }) {
  return (
    <p role="status" className="rounded-lg bg-amber-50 px-3 py-2 text-amber-900">
      {children}
    </p>
  );
}
