import { type ReactNode, useState } from 'react';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { NumberInput, readNumber } from '#app/foundation/ui/number-input.tsx';
import { TextField } from '#app/foundation/ui/text-field.tsx';

type StockActionProps = {
  /** What is typed can be sent. */
  onStart: () => void;
  onDone: (text: string) => void;
  onFail: (text: string) => void;
  reload: () => Promise<unknown>;
};

export function AddStock(props: StockActionProps) {
  const [sheets, setSheets] = useState('');
  const [notes, setNotes] = useState('');

  const add = async () => {
    const count = readNumber(sheets);
    if (count === null || count <= 0) return props.onFail('Enter a valid quantity');
    await book(
      props,
      'add',
      { sheets: count, notes: notes || undefined },
      {
        failure: () => 'Failed to add stock',
        success: `✓ Added ${count} sticker sheets to stock`,
        empty: () => {
          setSheets('');
          setNotes('');
        },
      },
    );
  };

  return (
    <ActionCard title="Add Stock" button="Add to Stock" onSubmit={add}>
      <SheetsField label="Sheets to Add" placeholder="e.g. 100" value={sheets} onChange={setSheets} />
      <TextField
        label="Notes (optional)"
        placeholder="e.g. Purchased from supplier"
        value={notes}
        onChange={setNotes}
      />
    </ActionCard>
  );
}

export function UseStock(props: StockActionProps) {
  const [sheets, setSheets] = useState('');
  const [referenceId, setReferenceId] = useState('');
  const [notes, setNotes] = useState('');

  const use = async () => {
    const count = readNumber(sheets);
    if (count === null || count <= 0) return props.onFail('Enter a valid quantity');
    const usage = { sheets: count, referenceId: referenceId || undefined, notes: notes || undefined };
    await book(props, 'use', usage, {
      // Such as that there are too few.
      failure: ({ message }) => message || 'Failed to deduct stock',
      success: `✓ Used ${count} sticker sheets`,
      empty: () => {
        setSheets('');
        setReferenceId('');
        setNotes('');
      },
    });
  };

  return (
    <ActionCard title="Use for Job" button="Deduct from Stock" onSubmit={use}>
      <SheetsField label="Sheets Used" placeholder="e.g. 25" value={sheets} onChange={setSheets} />
      <TextField
        label="Job / Order Ref (optional)"
        placeholder="e.g. ORD-2026-0042"
        value={referenceId}
        onChange={setReferenceId}
      />
      <TextField label="Notes (optional)" placeholder="e.g. Sticker job for client" value={notes} onChange={setNotes} />
    </ActionCard>
  );
}

export function AdjustStock({ balance, ...props }: StockActionProps & { balance: number | undefined }) {
  const [newBalance, setNewBalance] = useState('');
  const [reason, setReason] = useState('');

  const adjust = async () => {
    const count = readNumber(newBalance);
    if (count === null || count < 0) return props.onFail('Enter a valid balance (0 or more)');
    await book(
      props,
      'adjust',
      { newBalance: count, notes: reason || undefined },
      {
        failure: () => 'Failed to adjust stock',
        success: `✓ Balance adjusted to ${count} sheets`,
        empty: () => {
          setNewBalance('');
          setReason('');
        },
      },
    );
  };

  return (
    <ActionCard title="Manual Adjustment" button="Apply Adjustment" onSubmit={adjust}>
      <SheetsField
        label="Set New Balance"
        placeholder={`Current: ${balance ?? '—'}`}
        value={newBalance}
        onChange={setNewBalance}
      />
      <TextField label="Reason" placeholder="e.g. Physical count correction" value={reason} onChange={setReason} />
    </ActionCard>
  );
}

type Outcome = {
  failure: (answer: FailedAnswer) => string;
  success: string;
  /** Empties what was typed. */
  empty: () => void;
};

async function book(
  { onStart, onDone, onFail, reload }: StockActionProps,
  action: 'add' | 'use' | 'adjust',
  json: object,
  { failure, success, empty }: Outcome,
): Promise<void> {
  onStart();
  const answer = await request(`/paper-inventory/inhouse-sticker/${action}`, { json });
  if (!answer.ok) {
    if (answer.isLost) reload();
    return onFail(answer.isLost ? failureText(answer, '', failure(answer)) : failure(answer));
  }
  empty();
  onDone(success);
  reload();
}

type ActionCardProps = { title: string; button: string; onSubmit: () => Promise<unknown>; children: ReactNode };

/** Its own form, so that one that is on its way leaves the others free. */
function ActionCard({ title, button, onSubmit, children }: ActionCardProps) {
  return (
    <Form
      aria-label={title}
      onSubmit={onSubmit}
      className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4"
    >
      <h2 className="font-semibold text-slate-900">{title}</h2>
      {children}
      <Button type="submit" tone="primary" className="mt-auto">
        {button}
      </Button>
    </Form>
  );
}

type BoxProps = { label: string; placeholder: string; value: string; onChange: (text: string) => void };

function SheetsField({ label, placeholder, value, onChange }: BoxProps) {
  return (
    <Field label={label}>
      {(box) => (
        <NumberInput
          {...box}
          className="field-box"
          // What is below 0 is refused with a sentence of its own.
          signed
          placeholder={placeholder}
          value={value}
          onChange={(_, text) => onChange(text)}
        />
      )}
    </Field>
  );
}
