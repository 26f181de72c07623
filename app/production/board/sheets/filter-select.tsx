import type { ComponentProps } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';

type FilterSelectProps = Omit<ComponentProps<typeof MobileSelect>, 'options' | 'className'> & {
  /** The first choice, which keeps everything. */
  all: string;
  /** What the list holds; each text is offered once, in this order. */
  values: readonly string[];
  /** How a value reads. */
  textOf?: (value: string) => string;
};

/** Narrows a list to one of the values in it. */
export function FilterSelect({ all, values, textOf = String, ...rest }: FilterSelectProps) {
  // The chosen one stays to be seen when the last record with it has left the list.
  const choices = new Set([...values, rest.value].filter(Boolean));
  return (
    <MobileSelect
      {...rest}
      className="field-box desk:w-40"
      placeholder={all}
      options={[{ value: '', label: all }, ...[...choices].map((choice) => ({ value: choice, label: textOf(choice) }))]}
    />
  );
}

/** Sorts "2x3" before "10x3", and "Sheet 9" before "Sheet 12". */
export function naturalOrder(a: string, b: string): number {
  return a.localeCompare(b, 'en', { numeric: true });
}
