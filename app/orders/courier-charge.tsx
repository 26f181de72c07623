/*
 * Shows one number box for the charge and hands up the typed text instead of a number, so an empty
 * box stays different from a typed 0.
 */
import { useId } from 'react';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';

/**
 * Heading and `aria-label` share it, so what is seen and what is read aloud stay the same.
 */
const TITLE = 'Courier Charges (taken in advance)';

type CourierChargeProps = {
  /** As typed. */
  charge: string;
  onChange: (charge: string) => void;
};

export function CourierCharge({ charge, onChange }: CourierChargeProps) {
  const hintId = useId();
  return (
    <FormSection title={TITLE}>
      <NumberInput
        aria-label={TITLE}
        aria-describedby={hintId}
        className="field-box"
        placeholder="₹ — leave empty if not taken"
        value={charge}
        onChange={(_, typed) => onChange(typed)}
      />
      <p id={hintId} className="text-slate-500 text-xs">
        Filled in automatically as the courier charge when this order is booked for shipment as Prepaid.
      </p>
    </FormSection>
  );
}
