/*
 * Renders a form for the three percentages in the cost table's settings, and below it a panel with
 * the figures in force. The form shows the values of useSettingsForm, which lays typed edits over
 * the active settings, while the panel reads settings.active directly, so the two can differ as
 * long as edits are unsaved. Typing goes through change and submitting through save; the component
 * keeps no state of its own. A new setting needs an entry in FIELDS and a row in ActiveSettings.
 */
import { Check, Percent } from 'lucide-react';
import type { ReactNode } from 'react';
import type { CostTableSettings } from '#app/catalog/cost-table/records.ts';
import type { SettingsState } from '#app/catalog/cost-table/use-settings.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { useSettingsForm } from './use-settings-form.ts';

type SettingsField = {
  /**
   * Used both to read the shown value and to write the edit, so an entry can only name a key that
   * the settings have.
   */
  name: keyof CostTableSettings;
  label: string;
  required?: boolean;
  /**
   * A node rather than a string, so that part of the sentence can stand out in colour.
   */
  help: ReactNode;
  unit: ReactNode;
};

/**
 * Two fields share this element. Its label names the unit for screen readers, as no text stands
 * beside the icon.
 */
const PERCENT = <Percent className="size-4" aria-label="percent" />;

/**
 * The boxes appear in this order.
 */
const FIELDS: SettingsField[] = [
  {
    name: 'minApprovalMarginPct',
    label: 'Minimum Approval Margin %',
    required: true,
    help: (
      <>
        Orders below this margin will be automatically <strong className="text-red-700">DISAPPROVED</strong>
      </>
    ),
    unit: PERCENT,
  },
  {
    name: 'warningMarginPct',
    label: 'Warning Margin %',
    help: (
      <>
        Orders between this and the minimum will show an <strong className="text-amber-700">AMBER WARNING</strong>
      </>
    ),
    unit: PERCENT,
  },
  {
    name: 'agentCommissionPct',
    label: 'Agent Commission %',
    help: (
      <>
        Sales agent earns this percentage of the <strong>margin amount</strong> on approved orders
      </>
    ),
    unit: '% of margin',
  },
];

/** The rules that approve orders and pay the agents. */
export function SettingsTab({ settings }: { settings: SettingsState }) {
  // Each edit carries one key: typing 12 as the warning margin leaves the other two values
  // following the active settings. An emptied box is passed on as 0, so values holds a number
  // under every name.
  const { values, change, canSave, save, isSaved } = useSettingsForm(settings);
  return (
    <div className="flex max-w-xl flex-col gap-4">
      <Form
        aria-labelledby="system-settings"
        className="flex flex-col gap-5 rounded-xl border border-slate-200 bg-white p-4"
        onSubmit={save}
      >
        <h2 id="system-settings" className="font-semibold">
          System Settings
        </h2>
        {FIELDS.map(({ name, label, required, help, unit }) => (
          <Field key={name} label={label} required={required} hint={help}>
            {(attributes) => (
              <div className="flex items-center gap-2 text-slate-500">
                <NumberInput
                  {...attributes}
                  className="field-box max-w-32"
                  step={0.5}
                  keyLimits={[0, 100]}
                  value={values[name]}
                  onChange={(value) => change({ [name]: value ?? 0 })}
                />
                {unit}
              </div>
            )}
          </Field>
        ))}
        <div className="flex flex-wrap items-center gap-3">
          <Button type="submit" tone="primary" busyText="Saving..." disabled={!canSave}>
            Save Settings
          </Button>
          <span role="status" className="inline-flex items-center gap-1 text-emerald-700">
            {isSaved && (
              <>
                <Check className="size-4" aria-hidden /> Saved!
              </>
            )}
          </span>
          {!canSave && <p className="text-slate-500">The stored settings must load before they can be changed.</p>}
        </div>
      </Form>
      <ActiveSettings settings={settings.active} />
    </div>
  );
}

/**
 * Typing 15 over a stored 10 leaves 10 here until the save has gone through.
 */
function ActiveSettings({ settings }: { settings: CostTableSettings }) {
  // The labels double as React keys and must differ. The const assertion keeps each pair a tuple,
  // so label and value have separate types.
  const rules = [
    ['Disapprove below', settings.minApprovalMarginPct],
    ['Warn below', settings.warningMarginPct],
    ['Commission', settings.agentCommissionPct],
  ] as const;
  return (
    <section aria-labelledby="active-settings" className="rounded-xl bg-slate-100 p-4">
      <h2 id="active-settings" className="mb-2 font-semibold">
        Current Active Settings
      </h2>
      <dl className="grid grid-cols-3 gap-2">
        {rules.map(([label, value]) => (
          <div key={label}>
            <dt className="text-slate-500 text-xs">{label}</dt>
            <dd className="font-semibold text-base tabular-nums">{value}%</dd>
          </div>
        ))}
      </dl>
    </section>
  );
}
