/*
 * Holds one estimate from the first keystroke until it is stored, whether it is new or already has
 * an id. The boxes write into `typed`, and `form`, which is `typed` with its date filled in, is
 * what is shown, checked and sent. `save` stops at the first problem found; then a new estimate
 * goes through `sendEstimate`, and one with an id through `saveEstimate`. `onSent` reports what is
 * or may be stored, and `onClose` follows just when the success is certain. Until then, leaving
 * asks first, and the work on a new estimate is also kept.
 */
import { ArrowLeft, Plus, Save } from 'lucide-react';
import { useCallback, useEffect, useRef, useState } from 'react';
import type { OrderProduct } from '#app/business/products/products.ts';
import { failureText } from '#app/foundation/service/request.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { FormBar } from '#app/foundation/ui/forms/form-bar.tsx';
import { ADD_ITEM, beginAt, findEntry, useNextBox } from '#app/foundation/ui/forms/use-next-box.ts';
import { useEntryDay } from '#app/foundation/ui/forms/use-today.ts';
import { FailedLoad, type Load } from '#app/foundation/ui/loading/failed-load.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { KeptNotice } from '#app/foundation/ui/unsaved/kept-notice.tsx';
import { useKeptWork } from '#app/foundation/ui/unsaved/use-kept-work.ts';
import { isChanged, mayLeave, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import {
  addItem,
  type EstimateForm,
  type FormItem,
  findProblem,
  formTotal,
  itemEntry,
  missingBoxes,
  PARTY_ENTRY,
} from './estimate-form.ts';
import { ItemRow } from './item-row.tsx';
import { PartyFields } from './party-fields.tsx';
import { saveEstimate, useSendEstimate } from './save-estimate.ts';

type EstimateEditorProps = {
  /** What stands in the form at first. */
  start: EstimateForm;
  /**
   * While the data is missing, saving is blocked as soon as one item has no product. An estimate
   * whose items all have one can be saved without the list.
   */
  products: Load & { data: readonly OrderProduct[] | undefined };
  onClose: () => void;
  /** It is saved, or may be. */
  onSent: () => void;
};

export function EstimateEditor({ start, products, onClose, onSent }: EstimateEditorProps) {
  // `start` fills the state just once. A later one wouldn't replace what is typed, though
  // `isChanged` would compare with it, so another estimate needs a freshly mounted editor.
  const [typed, setTyped] = useState(start);
  const isBegun = isChanged(start, typed);
  const entryDay = useEntryDay(isBegun);
  // The day is filled in here and not in `typed`, so an untouched date doesn't count as a change.
  // An empty text stays empty, since `??` replaces just null and undefined.
  const form = { ...typed, estimateDate: typed.estimateDate ?? entryDay };
  // It builds on `now` and not on `typed`, so several changes before the next drawing all hold,
  // and the function can stay the same throughout.
  const change = useCallback((part: Partial<EstimateForm>) => setTyped((now) => ({ ...now, ...part })), []);
  // Items are matched by key and not by place, so removing one can't send a change to its
  // neighbour. The untouched items stay the same objects.
  const changeItem = useCallback(
    (key: number, part: Partial<FormItem>) =>
      setTyped((now) => ({ ...now, items: now.items.map((item) => (item.key === key ? { ...item, ...part } : item)) })),
    [],
  );
  const removeItem = useCallback(
    (key: number) => setTyped((now) => ({ ...now, items: now.items.filter((item) => item.key !== key) })),
    [],
  );
  // The missing boxes are listed from the party down through the items, and a name of mere blanks
  // counts as missing. An item's search box is open just while it has neither a product nor a
  // search text.
  const { goOn, goTo, onKeyDown } = useNextBox(() => ({
    missing: [...(form.name.trim() ? [] : [PARTY_ENTRY]), ...form.items.flatMap(missingBoxes)],
    // The filter comes before the choice that it narrows.
    open: form.items.flatMap((item) => (item.productId || item.productSearch ? [] : [itemEntry(item, 'search')])),
  }));
  useEffect(() => beginAt(PARTY_ENTRY), []);
  useLeaveGuard(isBegun, "Your estimate hasn't been saved yet.");
  // `onClose` runs just after a yes from `mayLeave`.
  const leave = async () => (await mayLeave('Discard')) && onClose();

  /** It may be saved already, which nobody could tell after the app's end. */
  const wasSent = useRef(false);
  const startAnew = useKeptWork<EstimateForm>({
    name: `estimate${start.id}`,
    // A colleague may change the same one meanwhile.
    getWork: () => (isBegun && !start.id && !wasSent.current ? typed : null),
    takeBack: change,
    // The first values are laid over the typed ones, and the focus returns to the party as on
    // opening.
    empty: () => {
      change(start);
      beginAt(PARTY_ENTRY);
    },
  });

  const sendEstimate = useSendEstimate(!form.id);
  const save = async () => {
    const problem = findProblem(form);
    if (problem) {
      // The message gives the focus back to the box that mends it.
      findEntry(problem.entry)?.focus();
      showMessage(problem.message);
      return;
    }
    // This is set before the wait, so that work which is already on its way isn't kept as unsaved.
    // A ref shows it to `getWork` at once, without a new drawing.
    wasSent.current = true;
    const sent = form.id ? null : await sendEstimate(form);
    // It falls back to false just when `sendEstimate` gave an answer that is neither a success nor
    // lost. The estimate surely isn't stored then, and its work may be kept again.
    wasSent.current = !sent || sent.ok || sent.isLost;
    // An earlier try turned out to be stored. The list is told, but the editor stays open with the
    // newer changes, and the return keeps `saveEstimate` from sending them as well.
    if (sent && !sent.ok && sent.arrived) {
      onSent();
      showMessage(
        `Your first try has arrived after all, as ${sent.arrived.estimateNumber}. What you have changed since hasn't been saved: save it as another one, or change the first.`,
      );
      return;
    }
    // `sent` is null for an estimate with an id, or when `sendEstimate` returned nothing; both go
    // through `saveEstimate`.
    const answer = sent ?? (await saveEstimate(form, start));
    // A lost answer may still mean a stored estimate, so the list is told then too. The editor
    // closes on a clear success alone and otherwise keeps the form beside the message.
    if (answer.ok || answer.isLost) onSent();
    if (answer.ok) onClose();
    else showMessage(failureText(answer, 'Could not save estimate'), { title: `Estimate for ${form.name}` });
  };

  return (
    <Form onSubmit={save} onKeyDown={onKeyDown} className="flex flex-col gap-3">
      <div className="flex flex-wrap items-center justify-between gap-2">
        <h2 className="font-semibold text-lg">{form.id ? `Edit ${form.estimateNumber}` : 'Create Estimate'}</h2>
        <Button boxes="unused" data-way-back onClick={leave}>
          <ArrowLeft className="size-4" aria-hidden /> Back to list
        </Button>
      </div>

      <KeptNotice onStartAnew={startAnew} />
      <FormSection title="Details">
        <div className="grid grid-cols-4 items-start gap-3 phone:grid-cols-2">
          <PartyFields form={form} onChange={change} goOn={goOn} />
          <DayField
            label="Estimate Date"
            day={form.estimateDate}
            onChange={(estimateDate) => change({ estimateDate })}
          />
          <DayField label="Valid Until" day={form.validUntil} onChange={(validUntil) => change({ validUntil })} />
        </div>
      </FormSection>

      <FormSection title="Items">
        <FailedLoad loads={{ 'the products': products }} />
        <ul className="flex flex-col">
          {form.items.map((item, index) => (
            <ItemRow
              key={item.key}
              item={item}
              position={index + 1}
              products={products.data}
              hasFailed={products.error !== null && !products.isReloading}
              onChange={changeItem}
              onRemove={removeItem}
              isOnly={form.items.length === 1}
            />
          ))}
        </ul>
        <Button
          data-entry={ADD_ITEM}
          title="Shift + Enter"
          className="self-start"
          onClick={() => {
            // The list is built here and not inside the state setter, because the new item is
            // needed right away to name the box that gets the focus.
            const items = addItem(form.items);
            change({ items });
            const added = items.at(-1);
            if (added) goTo(itemEntry(added, 'search'));
          }}
        >
          <Plus className="size-4" aria-hidden /> Add item
        </Button>
      </FormSection>

      <FormSection title="Notes (printed on the estimate)">
        <textarea
          aria-label="Notes (printed on the estimate)"
          className="field-box"
          rows={2}
          value={form.notes}
          onChange={({ target }) => change({ notes: target.value })}
        />
      </FormSection>

      <FormBar>
        <span className="mr-auto font-semibold tabular-nums">{`Total: ${formatMoney(formTotal(form.items))}`}</span>
        <Button onClick={leave}>Cancel</Button>
        <Button
          type="submit"
          tone="primary"
          busyText="Save Estimate"
          disabled={!products.data && form.items.some(({ productId }) => !productId)}
        >
          <Save className="size-4 phone:hidden" aria-hidden /> Save Estimate
        </Button>
      </FormBar>
    </Form>
  );
}

/**
 * It passes on the bare text of the box, so each use names the field that takes it.
 */
function DayField({ label, day, onChange }: { label: string; day: string; onChange: (day: string) => void }) {
  return (
    <Field label={label}>
      {(box) => (
        <DateInput {...box} className="field-box" value={day} onChange={({ target }) => onChange(target.value)} />
      )}
    </Field>
  );
}
