import { useState } from 'react';
import { RequiredLabel } from '#app/catalog/products/required-label.tsx';
import type { Answer } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { NumberInput } from '#app/foundation/ui/number-input.tsx';
import type { ItemWithoutSlab } from './records.ts';

/** The product that lacks a slab, and the order in which that was found. */
export type SlabGap = { item: ItemWithoutSlab; orderNo: string };

/** What both slab dialogs are given. */
export type SlabGapDialogProps = {
  gap: SlabGap;
  onClose: () => void;
  /** The product has its slab; closes the dialog as well. */
  onSaved: () => void;
};

export type SlabField<Name extends string> = {
  name: Name;
  label: string;
  placeholder: string;
  required?: boolean;
  /** A count of units, not rupees. */
  isQuantity?: boolean;
  /** Takes the dialog's whole width. */
  isWide?: boolean;
};

type AddSlabDialogProps<Name extends string> = SlabGapDialogProps & {
  title: string;
  fields: SlabField<Name>[];
  note: string;
  saveLabel: string;
  /** Sends the slab; an empty box is null. */
  send: (values: Record<Name, number | null>) => Promise<Answer<unknown>>;
};

/** The frame of the dialogs that add a missing slab. A refused slab leaves it open as it was. */
export function AddSlabDialog<Name extends string>(props: AddSlabDialogProps<Name>) {
  const { gap, onClose, onSaved, title, fields, note, saveLabel, send } = props;
  const [values, setValues] = useState(
    () => Object.fromEntries(fields.map(({ name }) => [name, null])) as Record<Name, number | null>,
  );
  const { run, isBusy } = useBusy();
  const isComplete = fields.every(({ name, required }) => !required || values[name] !== null);

  const save = async () => {
    const answer = await send(values);
    if (answer.ok) onSaved();
    else showMessage(answer.message || 'The slab could not be saved. Please try again.');
  };

  return (
    <Dialog
      title={title}
      onClose={onClose}
      keepOpen
      onSubmit={() => {
        if (isComplete) run('save', save);
      }}
      actions={
        <>
          <Button type="submit" tone="primary" busy={isBusy()} disabled={!isComplete}>
            {isBusy() ? 'Saving...' : saveLabel}
          </Button>
          <Button onClick={onClose}>Cancel</Button>
        </>
      }
    >
      <div className="flex flex-col gap-2">
        <p className="text-slate-600">
          For order <strong className="text-slate-900">{gap.orderNo}</strong>
        </p>
        <p className="flex flex-wrap items-center gap-x-2 gap-y-1 rounded-lg bg-slate-50 px-3 py-2">
          <code className="rounded bg-slate-200 px-1.5 py-0.5 text-slate-700 text-xs">{gap.item.sku}</code>
          <span className="font-medium text-slate-900">{gap.item.productName}</span>
        </p>
      </div>
      <div className="grid grid-cols-2 items-end gap-3">
        {fields.map(({ name, label, placeholder, required = false, isQuantity, isWide }, index) => (
          <Field
            key={name}
            label={<RequiredLabel text={label} required={required} />}
            className={isWide ? 'col-span-2' : undefined}
          >
            {(attributes) => (
              <NumberInput
                {...attributes}
                className="field-box"
                placeholder={placeholder}
                whole={isQuantity}
                step={isQuantity ? undefined : 0.01}
                // Only when the dialog opens.
                autoFocus={index === 0}
                value={values[name]}
                onChange={(value) => setValues((before) => ({ ...before, [name]: value }))}
              />
            )}
          </Field>
        ))}
      </div>
      <p className="text-slate-500 text-xs">{note}</p>
    </Dialog>
  );
}
