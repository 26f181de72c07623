/*
 * Shows the rules for earning and redeeming points as a form of four numbers. Loading, editing and
 * saving live in the rules object that is passed in, so this part holds no state of its own. The
 * form appears once there is a record to edit; a failed load without one shows a notice with a
 * retry instead.
 */
import { Check, Save } from 'lucide-react';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import type { LoyaltyRules } from './records.ts';
import type { Rules } from './use-rules.ts';

/**
 * The name picks the value out of the record and is also the key that an edit writes. The step
 * decides more than the arrows: a step of 1 makes the box take whole numbers, so a rule that needs
 * fractions must have a smaller one.
 */
const FIELDS: { name: keyof LoyaltyRules; label: string; step: number }[] = [
  { name: 'earnRatePct', label: 'Earn rate (%)', step: 0.1 },
  { name: 'gpRatePct', label: 'Gross-profit rate (%)', step: 0.1 },
  { name: 'pointCap', label: 'Point cap / order', step: 1 },
  { name: 'redemptionCapPct', label: 'Redemption cap (%)', step: 1 },
];

export function RulesPanel({ rules }: { rules: Rules }) {
  const { stored, record, edit, save, isSaved, saveError } = rules;
  // The status element stays in place and only its content comes and goes, because screen readers
  // announce changes inside a live region that already exists.
  const title = (
    <span className="flex items-center gap-2">
      Earn & Redemption Settings
      <span role="status" className="font-normal text-green-800 text-sm">
        {isSaved && (
          <span className="inline-flex items-center gap-1">
            <Check className="size-4" aria-hidden /> Saved
          </span>
        )}
      </span>
    </span>
  );
  // An edit copies the latest record and replaces one field, so the other rules are kept for a
  // save. Emptying a box stores 0, not a missing value: clearing a cap of 2000 makes it 0.
  return (
    <FormSection title={title}>
      {rules.isFirstLoad && <LoadingLine>Loading current settings…</LoadingLine>}
      {stored.error && !record && (
        <RetryNotice onRetry={stored.reload} busy={stored.isReloading}>
          Could not load settings — showing spec defaults (5% / 10% / 2000 / 50%).
        </RetryNotice>
      )}
      {record && (
        <Form onSubmit={save} className="flex flex-col gap-3">
          <div className="grid grid-cols-4 gap-3 phone:grid-cols-2">
            {FIELDS.map(({ name, label, step }) => (
              <Field key={name} label={label}>
                {(box) => (
                  <NumberInput
                    {...box}
                    className="field-box"
                    whole={step === 1}
                    step={step}
                    value={record[name]}
                    onChange={(number) => edit((latest) => ({ ...latest, [name]: number ?? 0 }))}
                  />
                )}
              </Field>
            ))}
          </div>
          <p className="text-slate-500">
            Discount ≤ 5% earns the flat rate on baseAmount; above that, earns the smaller of gross-profit rate or the
            flat rate. Changes apply immediately — no deploy needed.
          </p>
          {saveError && <Notice tone="error">{saveError}</Notice>}
          <Button type="submit" tone="primary" className="self-start" busyText="Save settings">
            <Save className="size-4" aria-hidden /> Save settings
          </Button>
        </Form>
      )}
    </FormSection>
  );
}
