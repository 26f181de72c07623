/*
 * Holds the three forms that add sheets to the sticker stock, take them out for a job or set the
 * balance outright. Each form keeps its boxes as text, checks the number itself and hands a
 * Booking with its outcome texts to the function that useBooking returned. That function sends the
 * booking through useSendNew, which is given the stored movements and a way to recognise the sent
 * one among them. It then reloads the stock where needed, and either empties the form or reports
 * the failure. Input that a form refuses is never sent.
 */
import { type ReactNode, useState } from 'react';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { readRows, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { NumberInput, readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { readStickerTransactions, type StickerStockTransaction } from '#app/production/paper-inventory/records.ts';

const STOCK = '/paper-inventory/inhouse-sticker';

/**
 * A booking calls onStart first, then either onDone or onFail. Input that a form refuses calls
 * onFail alone.
 */
type StockActionProps = {
  /** What is typed can be sent. */
  onStart: () => void;
  onDone: (text: string) => void;
  onFail: (text: string) => void;
  /**
   * Isn't waited for: the form is emptied and the outcome told while the stock may still be
   * loading.
   */
  reload: () => Promise<unknown>;
};

/** What is sent of a movement. */
type Booking = { sheets?: number; newBalance?: number; referenceId?: string; notes?: string };

export function AddStock(props: StockActionProps) {
  const [sheets, setSheets] = useState('');
  const [notes, setNotes] = useState('');
  const book = useBooking('add', sheets !== '', props);

  const add = async () => {
    const count = readNumber(sheets);
    // A count of null means that no number could be read; 0 or -5 would add nothing or take sheets
    // away. Returning here leaves the text in the boxes to be corrected.
    if (count === null || count <= 0) return props.onFail('Enter a valid quantity');
    await book(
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
  const book = useBooking('use', sheets !== '', props);

  const use = async () => {
    const count = readNumber(sheets);
    if (count === null || count <= 0) return props.onFail('Enter a valid quantity');
    // The count is sent above 0, though the stored movement is below 0: 25 used sheets are looked
    // for as -25. Empty boxes become undefined, which the comparison of movements treats as empty
    // text.
    const usage = { sheets: count, referenceId: referenceId || undefined, notes: notes || undefined };
    await book(usage, {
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

/**
 * The balance serves only as a placeholder; the new one isn't compared with it, and an absent one
 * shows a dash.
 */
export function AdjustStock({ balance, ...props }: StockActionProps & { balance: number | undefined }) {
  const [newBalance, setNewBalance] = useState('');
  const [reason, setReason] = useState('');
  const book = useBooking('adjust', newBalance !== '', props);

  const adjust = async () => {
    const count = readNumber(newBalance);
    // Unlike the other two forms, this one accepts 0, since a stock may be used up; -1 is refused.
    if (count === null || count < 0) return props.onFail('Enter a valid balance (0 or more)');
    await book(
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
  /**
   * Gets the failed answer, so that a form can show the service's own message, as UseStock does.
   * The other two give a fixed text.
   */
  failure: (answer: FailedAnswer) => string;
  success: string;
  /** Empties what was typed. */
  empty: () => void;
};

/** Whether a movement is the one that was sent. */
const IS_SENT: Record<'add' | 'use' | 'adjust', (movement: StickerStockTransaction, sent: Booking) => boolean> = {
  add: ({ sheets }, sent) => sheets === sent.sheets,
  // A movement holds an empty text where it has no reference, so an absent one has to be compared
  // as that.
  use: ({ sheets, referenceId }, sent) => sheets === -(sent.sheets ?? 0) && referenceId === (sent.referenceId ?? ''),
  // The sheets of an adjustment depend on the balance before it, so the resulting balance is
  // compared: setting 480 matches a movement with 480 after it, whatever its sheets.
  adjust: ({ balanceAfter }, sent) => balanceAfter === sent.newBalance,
};

/** Books a movement, also after a lost answer only once. */
function useBooking(
  action: keyof typeof IS_SENT,
  isBegun: boolean,
  { onStart, onDone, onFail, reload }: StockActionProps,
): (json: Booking, outcome: Outcome) => Promise<void> {
  // What counts as begun is the number box alone; the forms pass false while it is empty.
  useLeaveGuard(isBegun, "What you typed for the sticker stock hasn't been booked yet.");
  const sendNew = useSendNew<StickerStockTransaction, Booking>({
    isBegun,
    list: MOVEMENTS,
    // The notes must match too: 100 sheets added with the note "Restock" aren't taken for 100
    // added without one.
    isSent: (movement, sent) => movement.notes === (sent.notes ?? '') && IS_SENT[action](movement, sent),
  });
  return async (json, { failure, success, empty }) => {
    onStart();
    const sent = await sendNew(json, () => request(`${STOCK}/${action}`, { json }));
    // A failure reloads as well when the booking arrived or its answer was lost, because the stock
    // may have changed. After a plain refusal the shown stock still holds.
    if (sent.ok || sent.arrived || sent.isLost) reload();
    // Only a success empties the form; after a failure the text stays for another try. Without a
    // status, or when the booking arrived, failureText words the message and is handed the form's
    // own text; otherwise that text is shown as it is.
    if (sent.ok) {
      empty();
      onDone(success);
    } else onFail(sent.status === null || sent.arrived ? failureText(sent, '', failure(sent)) : failure(sent));
  };
}

/** Beside the tab's own load, which hides the forms while it has nothing to show. */
const MOVEMENTS = { reload: () => readRows(`${STOCK}/transactions`, readStickerTransactions) };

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

/**
 * Passes on the text rather than the number, because an empty box must stay distinct from 0, which
 * AdjustStock accepts as a balance.
 */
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
