import { Save } from 'lucide-react';
import { useState } from 'react';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { NumberInput } from '#app/foundation/ui/number-input.tsx';
import { sendChange } from '#app/people/employees/send-change.ts';
import type { SalesAgentSalary } from './records.ts';

type BaseSalaryProps = {
  path: string;
  salary: ServiceLoad<SalesAgentSalary>;
  /** An administrator sets it; others read it. */
  canEdit: boolean;
  /** What else the amount shows in is to be read anew. */
  onSaved: () => void;
  onError: (sentence: string) => void;
};

/** The monthly base salary of one login. Draw it with the login's id as its key: nobody's amount is saved to another. */
export function BaseSalary({ path, salary, canEdit, onSaved, onError }: BaseSalaryProps) {
  const [typed, setTyped] = useState<string | null>(null);
  const stored = salary.data?.baseSalary;
  const text = typed ?? (stored ? String(stored) : '');
  if (!canEdit) {
    return (
      <dl>
        <dt className="text-slate-500 text-xs">Base Salary (monthly)</dt>
        <dd className="font-semibold text-lg tabular-nums">{salary.data ? formatMoney(stored, 'none') : '—'}</dd>
      </dl>
    );
  }

  const save = async () => {
    const plain = text.replaceAll(',', '').trim();
    const json = { baseSalary: plain ? Number(plain) : null };
    const reload = async () => {
      onSaved();
      await salary.reload();
    };
    if (await sendChange(path, { method: 'PUT', json }, { reload, onFail: onError })) setTyped(null);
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
            value={text}
            onChange={(_, next) => setTyped(next)}
          />
        )}
      </Field>
      <Button type="submit" tone="primary" disabled={!salary.data}>
        <Save className="size-4" aria-hidden /> Save
      </Button>
    </Form>
  );
}
