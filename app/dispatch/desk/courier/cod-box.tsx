/*
 * Shows the sum that `readCod` works out and reports what somebody types over it, together with
 * the parcel it was typed after.
 */
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { readCod, type TypedCod } from './cod.ts';
import type { CourierForm } from './courier-form.ts';

type CodBoxProps = { order: DispatchQueueOrder; form: CourierForm; onChange: (cod: TypedCod | null) => void };

/** What the courier collects; nothing for an order that is paid otherwise. */
export function CodBox({ order, form, onChange }: CodBoxProps) {
  // Typing the proposed sum again reports null: with 5050 proposed, "5050" clears the override and
  // "5000" stores it.
  const cod = readCod(order, form);
  if (!cod) return null;
  return (
    <Field label="COD ₹" required hint={cod.notes.join('\n')} className="max-w-md whitespace-pre-line">
      {(box) => (
        <NumberInput
          {...box}
          className="field-box max-w-40"
          placeholder="To collect"
          value={cod.text}
          onChange={(_, text) => onChange(text === cod.proposed ? null : { text, afterParcel: cod.afterParcel })}
        />
      )}
    </Field>
  );
}
