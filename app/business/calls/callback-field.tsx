import { useState } from 'react';
import { Field } from '#app/foundation/ui/field.tsx';
import { localMinute } from './callback-time.ts';

type CallbackFieldProps = { label: string; value: string; onChange: (value: string) => void };

/** Asks when to call again. */
export function CallbackField({ label, value, onChange }: CallbackFieldProps) {
  // Another limit would empty a box that is half typed.
  const [earliest] = useState(() => localMinute());
  return (
    <Field label={label}>
      {(box) => (
        <input
          {...box}
          type="datetime-local"
          min={earliest}
          value={value}
          onChange={({ target }) => onChange(target.value)}
          className="field-box"
        />
      )}
    </Field>
  );
}
