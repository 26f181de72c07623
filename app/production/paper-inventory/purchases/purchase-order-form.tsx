/*
 * Runs the dialog in which a paper purchase is made or changed. What is typed lives in one
 * `PurchaseEntry` state, which the fields, the line table and the invoice reading all change.
 * Saving checks that entry, stops any reading, and then goes one of two ways: a new purchase is
 * sent through `useSendNew`, an existing one through `saveWhole`, which is given the entry as it
 * was at opening beside the edited one. Faults, failed readings and refused saves share a single
 * notice at the foot of the dialog.
 */
import { useState } from 'react';
import { NoVendors } from '#app/business/vendors/no-vendors.tsx';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { isSame, saveWhole } from '#app/foundation/service/save-whole.ts';
import type { SentOnce } from '#app/foundation/service/send-once.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { useEntryDay } from '#app/foundation/ui/forms/use-today.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { type PaperPurchaseOrder, readPurchaseOrders } from '#app/production/paper-inventory/records.ts';
import { BillTotals } from './bill-totals.tsx';
import { InvoiceImageArea } from './invoice-image-area.tsx';
import { LinesTable } from './lines-table.tsx';
import { FUTURE_BILL, findFault, type PurchaseEntry, purchaseBody, startEntry } from './purchase-entry.ts';
import type { ReadInvoice } from './read-invoice.ts';
import { useInvoiceReading } from './use-invoice-reading.ts';

type PurchaseOrderFormProps = {
  /** Null makes a new one. */
  order: PaperPurchaseOrder | null;
  /**
   * Needed only for telling whether a new purchase has already been stored, so the form asks for
   * the two ways to reload and not for the data.
   */
  orders: Pick<ServiceLoad<PaperPurchaseOrder[]>, 'reload' | 'reloadIfOld'>;
  vendorList: ServiceLoad<Vendor[]>;
  onClose: () => void;
  onSaved: () => void;
  /** It may have been saved all the same: the list of purchases tells. */
  onLost: () => void;
};

/** A purchase of paper, typed in or read from the picture of its invoice. */
export function PurchaseOrderForm({ order, orders, vendorList, onClose, onSaved, onLost }: PurchaseOrderFormProps) {
  // While the vendors load or after they fail, the list is empty and the rest of the form still
  // works.
  const vendors = vendorList.data ?? [];
  // Built once, on the first render, and kept. If `order` is reloaded while the form is open, this
  // still says what the user started from, which both `isChanged` and `updatePurchase` depend on.
  const [before] = useState(() => startEntry(order));
  const [typed, setTyped] = useState(before);
  const isBegun = isChanged(before, typed);
  // The day is asked for with the knowledge of whether anything has been typed. It matters only
  // for a new purchase, since `startEntry` gives a stored order a date of its own.
  const entryDay = useEntryDay(isBegun);
  // The day is filled in here and not in `typed`, so a date nobody chose doesn't count as a
  // change. `??` lets a date that was cleared stay empty; `purchaseBody` then sends it as null.
  const entry = { ...typed, billDate: typed.billDate ?? entryDay };
  const title = order ? `Edit ${order.poNumber}` : 'New Paper Purchase Order';
  const { text: problem, tell } = useFailure();
  const setProblem = (text: string | null) => tell(title, text);
  useLeaveGuard(isBegun, "This purchase hasn't been saved yet.");
  // Works from the latest state, not from the one of this render. `takeReading` calls it twice in
  // a row, and the second call would otherwise undo the first.
  const change = (changes: Partial<PurchaseEntry>) => setTyped((latest) => ({ ...latest, ...changes }));

  // Only what was found replaces what is typed: a reading without a number or without lines leaves
  // those parts alone. Lines that were found replace all rows, including ones typed by hand. A
  // null problem clears the notice.
  const takeReading = ({ invoiceNumber, lines, problem: newProblem }: ReadInvoice) => {
    if (invoiceNumber) change({ invoiceNumber });
    if (lines.length > 0) change({ lines });
    setProblem(newProblem);
  };
  const invoice = useInvoiceReading(takeReading);

  const sendNew = useSendNew<PaperPurchaseOrder, ReturnType<typeof purchaseBody>>({
    list: orders,
    // Turns a stored order back into a form entry and then into a body, so that it has the same
    // shape as what was sent. Ids, the PO number and row keys drop out on the way.
    isSent: (stored, sent) => isSame(purchaseBody(startEntry(stored)), sent),
  });
  // The body is built once, so what is sent and what is later compared with the stored orders are
  // the same object.
  const createPurchase = () => {
    const json = purchaseBody(entry);
    return sendNew(json, () => request(PURCHASES, { json, on401: 'refuse' }));
  };

  const save = async () => {
    // The day is taken afresh at saving, so a form left open past midnight is judged by the new
    // day. A null fault also clears an older notice.
    const fault = findFault(entry, indiaToday());
    setProblem(fault);
    if (fault) return;
    // The lines are decided on; a late reading must not replace them.
    invoice.stop();
    // Both ways give an answer with `ok`, so the handling below is shared.
    const saved: SentOnce<unknown, PaperPurchaseOrder> | { ok: true } = order
      ? await updatePurchase(order, before, entry)
      : await createPurchase();
    if (saved.ok) return onSaved();
    // The purchase is stored, but not as the form now reads. The dialog stays open with its PO
    // number, and neither `onSaved` nor `onLost` is called.
    if (saved.arrived) {
      const { poNumber } = saved.arrived;
      setProblem(`This purchase has arrived as ${poNumber}. What you changed since wasn't sent: change it there.`);
    } else {
      setProblem(savingProblem(saved, order));
      if (saved.isLost) onLost();
    }
  };

  return (
    <Dialog
      title={title}
      width="full"
      onClose={onClose}
      // The next day's date isn't somebody's entry.
      unsaved={isBegun ? undefined : false}
      onSubmit={save}
      actions={
        <>
          {problem && (
            <Notice tone="error" className="basis-full">
              {problem}
            </Notice>
          )}
          <BillTotals entry={entry} />
          <Button onClick={onClose}>Cancel</Button>
          {/* Each line of a new one needs a press. */}
          <Button type="submit" tone="primary" busyText="Saving..." disabled={!order && !vendorList.data}>
            {order ? 'Update Purchase Order' : 'Save Purchase Order'}
          </Button>
        </>
      }
    >
      <p className="text-slate-600">
        {order
          ? 'Changes will recalculate press inventory automatically'
          : 'Upload invoice image for AI auto-fill, or enter manually'}
      </p>
      <FailedLoad loads={{ 'the vendors': vendorList }} />
      <InvoiceImageArea
        image={invoice.image}
        isEdit={order !== null}
        onChoose={(file) => {
          // Clears the notice of an earlier attempt, so that it doesn't stand beside the new
          // reading.
          setProblem(null);
          invoice.read(file);
        }}
      />
      <BillFields entry={entry} vendors={vendors} onChange={change} onFutureBill={() => setProblem(FUTURE_BILL)} />
      <NoVendors vendors={vendorList}>No presses yet. Each press is a vendor.</NoVendors>
      <LinesTable
        lines={entry.lines}
        vendors={vendors}
        onChange={(update) => setTyped((latest) => ({ ...latest, lines: update(latest.lines) }))}
      />
    </Dialog>
  );
}

type BillFieldsProps = {
  /**
   * The form has already filled in the day, so the date is a string here, possibly an empty one.
   */
  entry: PurchaseEntry & { billDate: string };
  vendors: readonly Vendor[];
  onChange: (changes: Partial<PurchaseEntry>) => void;
  onFutureBill: () => void;
};

/** What the supplier's bill says beside its lines. */
function BillFields({ entry, vendors, onChange, onFutureBill }: BillFieldsProps) {
  // One value serves both the limit of the date box and the check of its invalid event, so the two
  // agree within a render.
  const today = indiaToday();
  return (
    <div className="grid grid-cols-4 gap-3 phone:grid-cols-1">
      <TextField
        label="Invoice Number"
        placeholder="e.g. INV-2025-1234"
        value={entry.invoiceNumber}
        onChange={(invoiceNumber) => onChange({ invoiceNumber })}
      />
      {/* The browser would say it in a bubble of its own, and only once the form is sent. */}
      <div
        onInvalidCapture={(event) => {
          // The event doesn't bubble, so it is caught on its way down. Dates as year-month-day
          // compare correctly as text: '2027-01-11' is past '2027-01-10'. A box that is invalid
          // for another reason has a date within the limit or an empty one, and keeps the
          // browser's own message.
          if (entry.billDate <= today) return;
          event.preventDefault();
          onFutureBill();
        }}
      >
        <Field label="Bill Date">
          {(box) => (
            <DateInput
              {...box}
              className="field-box"
              max={today}
              value={entry.billDate}
              onChange={({ target }) => onChange({ billDate: target.value })}
            />
          )}
        </Field>
      </div>
      <Field label="Supplier (optional)">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="— Select supplier —"
            value={entry.supplierId}
            options={[
              { value: '', label: '— Select supplier —' },
              ...vendors.map(({ id, name }) => ({ value: id, label: name })),
            ]}
            onChange={(supplierId) => onChange({ supplierId })}
          />
        )}
      </Field>
      <Field label="Transport / Freight Charges (₹)">
        {(box) => (
          <NumberInput
            {...box}
            className="field-box"
            placeholder="0"
            value={entry.transportCharges}
            onChange={(_, transportCharges) => onChange({ transportCharges })}
          />
        )}
      </Field>
      <Field label="Notes" className="col-span-full">
        {(box) => (
          <textarea
            {...box}
            rows={2}
            className="field-box"
            placeholder="Any notes about this purchase..."
            value={entry.notes}
            onChange={({ target }) => onChange({ notes: target.value })}
          />
        )}
      </Field>
    </div>
  );
}

/**
 * The same path reads the list, takes a new purchase, and begins the address of a single one.
 */
const PURCHASES = '/paper-inventory/purchase-orders';

/** What someone else has changed since the form was opened stays. */
function updatePurchase(order: PaperPurchaseOrder, before: PurchaseEntry, edited: PurchaseEntry) {
  // The service names the lines anew with each save, so that nobody knows which is which: they are one value.
  const pack = ({ lines, ...bill }: PurchaseEntry) => ({ ...bill, lines: JSON.stringify(lines) });
  // All three states go through `pack`, so they are compared in one shape. The stored lines get
  // keys by position, such as `stored 0`, which lets unchanged lines give the same text each time;
  // one altered rate makes the whole text differ.
  return saveWhole({
    path: PURCHASES,
    // Picks this order out of the fresh list. If it isn't there, the order as it was opened stands
    // in.
    accept: (orders: PaperPurchaseOrder[]) =>
      pack(startEntry(readPurchaseOrders(orders).find(({ id }) => id === order.id) ?? order)),
    before: pack(before),
    edited: pack(edited),
    // Unpacks the lines again before the body is built, since `purchaseBody` needs them as rows.
    write: ({ lines, ...bill }) =>
      request(`${PURCHASES}/${encodeURIComponent(order.id)}`, {
        method: 'PATCH',
        json: purchaseBody({ ...bill, lines: JSON.parse(lines) }),
        on401: 'refuse',
      }),
    on401: 'refuse',
  });
}

function savingProblem(answer: FailedAnswer, order: PaperPurchaseOrder | null): string {
  // A refusal is told in the service's own words, cut to 300 characters. `||` also covers an empty
  // text, which would leave a blank notice.
  const refusal = answer.text?.slice(0, 300) || `Failed to ${order ? 'update' : 'create'} purchase order`;
  return failureText(answer, refusal, 'Network error. Please try again.');
}
