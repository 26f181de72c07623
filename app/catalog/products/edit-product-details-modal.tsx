/*
 * Lets the user fill in the details of a product that aren't columns of the catalogue. The stored
 * values come with the setups, and what is typed is laid over them in each render, so typed holds
 * nothing but the changes. Saving checks the compulsory fields on the merged values, hands stored
 * and merged values to saveOwnValues, and closes the dialog on success.
 */
import { useState } from 'react';
import type { OwnFieldValues } from '#app/business/products/records.ts';
import { useVariationSetups } from '#app/business/products/use-variation-setups.ts';
import { failureText } from '#app/foundation/service/request.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { DialogError } from './dialog-error.tsx';
import { checkRequired } from './new-product.ts';
import { saveOwnValues } from './save-setup.ts';
import { VariationValueBox } from './variation-value-box.tsx';

type EditProductDetailsModalProps = {
  product: {
    id: string;
    sku: string;
    name: string;
    /** "" when it has none. */
    categoryName: string;
  };
  /** Also called after a save. */
  onClose: () => void;
};

/** Edits a product's values of the details that only its category has. */
export function EditProductDetailsModal({ product, onClose }: EditProductDetailsModalProps) {
  const { setups, error: loadError, reload } = useVariationSetups();
  const [typed, setTyped] = useState<OwnFieldValues>({});
  const failure = useFailure();

  // The product carries its category's name and no id, so the match is by exact name. With "" or
  // an unknown name there are no fields, and Save stays disabled.
  const category = setups?.categories.find(({ name }) => name === product.categoryName);
  const fields = category?.config.fields.filter(({ builtIn }) => !builtIn) ?? [];
  // A typed "" still wins over the stored text, which is how a value is emptied. A product without
  // stored values adds nothing here.
  const values = { ...setups?.productValues[product.id], ...typed };

  const save = async () => {
    if (!category) return;
    const problem = checkRequired(fields, values);
    failure.clear();
    if (problem) return failure.tell(product.sku, problem);
    const saved = await saveOwnValues(product.id, category, setups?.productValues[product.id], values);
    // Closing is the only sign of success; after a failure the typed values stay for another try.
    if (saved.ok) onClose();
    else failure.tell(product.sku, failureText(saved, 'Could not save', 'Could not save'));
  };

  return (
    <Dialog
      title="Edit details"
      onClose={onClose}
      onSubmit={save}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary" busyText="Saving..." disabled={fields.length === 0}>
            Save
          </Button>
        </>
      }
    >
      <p className="break-words text-slate-600">
        {product.sku} — {product.name}
      </p>
      <DialogError failure={failure.latest} loadError={loadError} onReload={reload} />
      {!setups && !loadError && <LoadingLine />}
      {setups && fields.length === 0 && (
        <p className="text-slate-600">
          The {product.categoryName} category has no extra details. Add them in Category Variations first.
        </p>
      )}
      {fields.map((field) => (
        <Field key={field.id} label={field.label} required={field.required}>
          {({ id }) => (
            <VariationValueBox
              id={id}
              field={field}
              value={values[field.id] ?? ''}
              onValue={(value) => setTyped((before) => ({ ...before, [field.id]: value }))}
            />
          )}
        </Field>
      ))}
    </Dialog>
  );
}
