/*
 * Shows the monthly base salary of one login, as plain text for readers and as a small form for
 * those who may edit. The box holds text, so the stored number is turned into text on the way in
 * and back into a number or null on the way out. After saving, the new amount is put into the
 * loaded salary at once, and then the result is settled, which can read everything anew.
 */
import { Save } from 'lucide-react';
import { request } from '#app/foundation/service/request.ts';
import type { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { type OnError, settleChange } from '#app/people/employees/settle-change.ts';
import { asSalary, type SalesAgentSalary } from './records.ts';

type BaseSalaryProps = {
  /**
   * Where the amount is written to; the salary handed in has to be the load of this same path.
   */
  path: string;
  salary: ReturnType<typeof useServiceData<SalesAgentSalary>>;
  /** An administrator sets it; others read it. */
  canEdit: boolean;
  /** What else the amount shows in is to be read anew. */
  onSaved: () => void;
  onError: OnError;
};

/** The monthly base salary of one login. Draw it with the login's id as its key: nobody's amount is saved to another. */
export function BaseSalary({ path, salary, canEdit, onSaved, onError }: BaseSalaryProps) {
  const edit = useEdit<SalesAgentSalary, { amount: string }>(inBox(salary.data), {
    path,
    // The latest answer goes through the same check and conversion as the first load, so the two
    // can be compared as box texts.
    find: (latest) => inBox(asSalary(latest)),
    write: ({ amount }) => request(path, { method: 'PUT', json: { baseSalary: toNumber(amount) } }),
    unsaved: "The base salary that you typed hasn't been saved yet.",
  });
  // Stands after the hook, which has to run on each render whether or not the amount may be
  // edited.
  if (!canEdit) {
    return (
      <dl>
        <dt className="text-slate-500 text-xs">Base Salary (monthly)</dt>
        <dd className="font-semibold text-lg tabular-nums">
          {salary.data ? formatMoney(salary.data.baseSalary, 'none') : '—'}
        </dd>
      </dl>
    );
  }

  const save = async () => {
    // Tells the parent first, so that figures depending on the amount are read anew without
    // waiting for this salary's own reload.
    const reload = async () => {
      onSaved();
      await salary.reload();
    };
    const saved = await edit.save();
    // Shows the saved amount without waiting for a reload. It takes the amount from the saved form
    // and not from the box, which may have been typed in since.
    if (saved.ok) salary.change((latest) => ({ ...latest, baseSalary: toNumber(saved.whole.amount) }));
    // The edit is dropped only when the change has been settled, so after a failure the typed
    // amount stays in the box.
    if (await settleChange(saved, { reload, onError, what: 'Base salary' })) edit.drop();
  };
  return (
    <Form onSubmit={save} className="flex items-end gap-2">
      <Field label="Base Salary (monthly)" className="w-40">
        {(box) => (
          <NumberInput
            {...box}
            className="field-box"
            placeholder="0"
            // Over an amount that was never read, an empty box would clear the stored one.
            disabled={!salary.data}
            value={edit.form.amount}
            onChange={(_, amount) => edit.change({ amount })}
          />
        )}
      </Field>
      <Button type="submit" tone="primary" disabled={!salary.data}>
        <Save className="size-4" aria-hidden /> Save
      </Button>
    </Form>
  );
}

/**
 * Strips the thousands separators and outer spaces: "12,500" becomes 12500. An empty box becomes
 * null and not 0, because Number('') would give 0.
 */
function toNumber(amount: string): number | null {
  const plain = amount.replaceAll(',', '').trim();
  return plain ? Number(plain) : null;
}

/**
 * A salary of 12500 gives "12500". One that hasn't been read, is null or is zero gives an empty
 * box, over which the placeholder shows.
 */
function inBox(salary: SalesAgentSalary | undefined): { amount: string } {
  return { amount: salary?.baseSalary ? String(salary.baseSalary) : '' };
}
