import { type ComponentProps, type ReactNode, useId } from 'react';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';

type CalcFieldProps = {
  label: ReactNode;
  className?: string;
  /** Draws the one control, which takes these attributes so that the label belongs to it. */
  children: (box: { id: string }) => ReactNode;
};

/** A small label above one control: `<CalcField label="Quantity">{(box) => <CalcInput {...box} … />}</CalcField>`. */
export function CalcField({ label, className, children }: CalcFieldProps) {
  const id = useId();
  return (
    <div className={classNames('flex min-w-0 flex-col gap-1', className)}>
      <label htmlFor={id} className="font-semibold text-slate-500 text-xs phone:text-sm">
        {label}
      </label>
      {children({ id })}
    </div>
  );
}

/** A text box over the full width. */
export function CalcInput(props: ComponentProps<'input'>) {
  return <input autoComplete="off" {...props} className="field-box" />;
}

/** The same for a number; null is an empty box. What it holds is selected at once: the next number is typed over it. */
export function CalcNumber(props: ComponentProps<typeof NumberInput>) {
  return <NumberInput onFocus={({ target }) => target.select()} {...props} className="field-box tabular-nums" />;
}

type CalcCardProps = { title: ReactNode; className?: string; children: ReactNode };

export function CalcCard({ title, className, children }: CalcCardProps) {
  return (
    <section className={classNames('flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4', className)}>
      <h2 className="font-bold text-slate-500 text-xs uppercase tracking-wide">{title}</h2>
      {children}
    </section>
  );
}
