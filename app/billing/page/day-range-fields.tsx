/*
 * Draws a date box for each end of a range. A change reports just the end that was touched, so the
 * caller has to merge it into the range it holds.
 */
import type { DayRange } from '#app/billing/day-range.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';

/**
 * `as const` keeps 'from' and 'to' as exact types, which lets `end` pick a field of the range.
 */
const ENDS = [
  { end: 'from', label: 'From' },
  { end: 'to', label: 'To' },
] as const;

type DayRangeFieldsProps = { range: DayRange; onChange: (part: Partial<DayRange>) => void };

/** The first and the last day of what is asked for. */
export function DayRangeFields({ range, onChange }: DayRangeFieldsProps) {
  return ENDS.map(({ end, label }) => (
    <Field key={end} label={label} className="w-40 phone:w-auto phone:flex-1">
      {(box) => (
        <DateInput
          {...box}
          className="field-box"
          value={range[end]}
          onChange={({ target }) => onChange({ [end]: target.value })}
        />
      )}
    </Field>
  ));
}
