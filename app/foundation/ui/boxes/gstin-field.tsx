import type { ComponentProps } from 'react';
import { cleanGstin } from '#app/foundation/text/gstin.ts';
import { sameState, stateFromGstin } from '#app/foundation/text/states.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { CleanedInput } from './cleaned-input.tsx';

type GstinFieldProps = Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'className'> & {
  label: string;
  value: string;
  /** The state that stands beside it; empty while there is none. */
  state: string;
  /** The state comes along: while there is none, it is the one in which the number was given out. */
  onChange: (gstin: string, state: string) => void;
  /** What is wrong with the number: see `gstinProblem`. */
  problem?: string | null;
  /** Says that the number was given out in another state than the one beside it. */
  warning: (gstinState: string) => string;
};

/**
 * The box for a GST number. It fills an empty state and warns of another one:
 *
 *     <GstinField
 *       label="GSTIN"
 *       value={party.gstNumber}
 *       state={party.state}
 *       onChange={(gstNumber, state) => change({ gstNumber, state })}
 *       warning={(state) => `GSTIN is registered in ${state}, but State is ${party.state}.`}
 *     />
 */
export function GstinField({ label, value, state, onChange, problem, warning, ...rest }: GstinFieldProps) {
  const gstinState = stateFromGstin(value);
  const isElsewhere = gstinState && state.trim() && !sameState(gstinState, state);
  return (
    <div className="flex min-w-0 flex-col gap-1">
      <Field label={label} error={problem}>
        {(box) => (
          <CleanedInput
            {...rest}
            {...box}
            className="field-box"
            clean={cleanGstin}
            value={value}
            onValue={(gstin) => onChange(gstin, state.trim() ? state : (stateFromGstin(gstin) ?? state))}
          />
        )}
      </Field>
      {isElsewhere && (
        <p role="status" className="text-amber-800 text-xs">
          {warning(gstinState)}
        </p>
      )}
    </div>
  );
}
