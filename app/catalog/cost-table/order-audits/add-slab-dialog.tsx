import { useState } from 'react';
import { ProductSummary } from '#app/catalog/cost-table/product-summary.tsx';
import { type SlabField, SlabFields } from '#app/catalog/cost-table/slab-fields.tsx';
import { type Answer, failureText } from '#app/foundation/service/request.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import type { ItemWithoutSlab } from './records.ts';

/** The product that lacks a slab, and the order in which that was found. */
export type SlabGap = { item: ItemWithoutSlab; orderNo: string };

/** What both slab dialogs are given. */
export type SlabGapDialogProps = {
  gap: SlabGap;
  onClose: () => void;
  /** The product has its slab now; closes the dialog as well. */
  onSaved: (productId: string) => void;
  /** The slab isn't stored, or nobody knows: the orders behind the dialog may be out of date. */
  onReload: () => void;
};

type AddSlabDialogProps<Name extends string> = SlabGapDialogProps & {
  title: string;
  fields: SlabField<Name>[];
  note: string;
  saveLabel: string;
  /** Sends the slab; an empty box is null. Gives null where the person has decided against it. */
  send: (productId: string, slab: Record<Name, number | null>) => Promise<Answer<unknown> | null>;
};

/** The frame of the dialogs that add a missing slab. A refused slab leaves it open as it was. */
export function AddSlabDialog<Name extends string>(props: AddSlabDialogProps<Name>) {
  const { gap, onClose, onSaved, onReload, title, fields, note, saveLabel, send } = props;
  const [values, setValues] = useState(
    () => Object.fromEntries(fields.map(({ name }) => [name, null])) as Record<Name, number | null>,
  );
  const isComplete = fields.every(({ name, required }) => !required || values[name] !== null);

  const save = async () => {
    const { productId } = gap.item;
    const answer = await send(productId, values);
    if (answer?.ok) {
      onSaved(productId);
      return;
    }
    onReload();
    if (!answer) return;
    showMessage(failureText(answer, 'The slab could not be saved. Please try again.'), { title: gap.item.sku });
  };

  return (
    <Dialog
      title={title}
      onClose={onClose}
      onSubmit={save}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary" busyText="Saving..." disabled={!isComplete}>
            {saveLabel}
          </Button>
        </>
      }
    >
      <div className="flex flex-col gap-2">
        <p className="text-slate-600">
          For order <strong className="text-slate-900">{gap.orderNo}</strong>
        </p>
        <p className="rounded-lg bg-slate-50 px-3 py-2">
          <ProductSummary sku={gap.item.sku} name={gap.item.productName} />
        </p>
      </div>
      <div className="grid grid-cols-2 items-end gap-3">
        <SlabFields
          fields={fields}
          values={values}
          onChange={(name, value) => setValues((before) => ({ ...before, [name]: value }))}
        />
      </div>
      <p className="text-slate-500 text-xs">{note}</p>
    </Dialog>
  );
}
