/*
 * Holds the whole form in one draft and sends it as a new product. The picked category decides
 * through fieldsOf which detail boxes appear, and the same fields go to checkProduct and
 * productBody, so what is asked, checked and sent agrees. While an existing category is picked and
 * no code is typed, an effect fetches a suggested code after a short pause and keeps it in the
 * draft beside the values it was made from. Submitting checks the draft, sends it through sendNew,
 * then calls onCreated or tells the failure and keeps the draft.
 */
import { useEffect, useState } from 'react';
import {
  GST_RATES,
  PRINTING_TYPE_LABELS,
  PRINTING_TYPES,
  type PrintingType,
  type Product,
} from '#app/business/products/records.ts';
import { useVariationSetups } from '#app/business/products/use-variation-setups.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { readRows, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { CleanedInput, inCapitals } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { DialogError } from './dialog-error.tsx';
import {
  checkProduct,
  EMPTY_PRODUCT_DRAFT,
  fieldsOf,
  NEW_CATEGORY,
  type ProductDraft,
  productBody,
  withCategory,
} from './new-product.ts';
import { VariationValueBox } from './variation-value-box.tsx';

/**
 * Each change of the details starts this wait anew: typing 9 and then 0 within 300 ms asks once,
 * for 90.
 */
const PREVIEW_DELAY_MS = 300;

/**
 * After a success only onCreated is called, not onClose, so closing the dialog is then up to its
 * owner.
 */
type AddProductModalProps = {
  onClose: () => void;
  onCreated: () => void;
  /** Nobody knows whether the product was created: the list of them may tell. */
  onReload: () => void;
};

/** Creates a product, and its category when that is new. */
export function AddProductModal({ onClose, onCreated, onReload }: AddProductModalProps) {
  const { setups, error: loadError, reload } = useVariationSetups();
  const [draft, setDraft] = useState(EMPTY_PRODUCT_DRAFT);
  const failure = useFailure();
  // Merges into the latest draft, not the rendered one, so a preview that arrives between two
  // renders isn't overwritten.
  const change = (part: Partial<ProductDraft>) => setDraft((before) => ({ ...before, ...part }));

  // A typedCode of null follows the preview, while "" is a box emptied by hand: it stops the
  // previews and sends no code, until "Use auto code" or another category sets it back to null.
  const { categoryId, values, typedCode, preview } = draft;
  // A new category has no id yet that a preview could be asked for.
  const isExistingCategory = categoryId !== '' && categoryId !== NEW_CATEGORY;
  const fields = fieldsOf(categoryId, setups?.categories ?? []);

  // The dependencies compare values by identity, so it must be replaced and never changed in
  // place. Storing a preview leaves values as it is and therefore doesn't start another round.
  useEffect(() => {
    if (!isExistingCategory || typedCode !== null) return;
    let isLatest = true;
    const wait = setTimeout(async () => {
      const answer = await request<{ sku?: string } | null>('/product-variations/sku-preview', {
        json: { categoryId, values },
        isForAnswer: true,
      });
      // A failed preview is not told. An older code may stay in the box, but productBody leaves it
      // out once the details have changed.
      if (!isLatest || !answer.ok) return;
      const code = answer.body?.sku ?? '';
      // This must be the very object that was sent, because productBody uses the code only while
      // preview.values === values. A copy with the same texts would count as changed.
      setDraft((before) => ({ ...before, preview: { code, values } }));
    }, PREVIEW_DELAY_MS);
    // Both steps are needed: clearing the timer stops a request that hasn't begun, and the flag
    // drops the answer of one already under way.
    return () => {
      isLatest = false;
      clearTimeout(wait);
    };
  }, [isExistingCategory, categoryId, values, typedCode]);

  const sendNew = useSendNew<Product, ReturnType<typeof productBody>>({
    list: CATALOGUE,
    // Without a typed code, a listed product with the same name and gsm is a match whatever its
    // code. With "OWN-1" typed, its sku must be "OWN-1" as well.
    isSent: (made, { sku, name, gsm }) => made.name === name && made.gsm === gsm && (!sku || made.sku === sku),
    isBegun: draft.name !== '',
  });
  const create = async () => {
    const problem = checkProduct(draft, fields);
    const fail = (text: string) => failure.tell(`Product "${draft.name}"`, text);
    // Cleared before the check's result is told, so an earlier failure doesn't outlive a new try.
    failure.clear();
    if (problem) return fail(problem);
    const product = productBody(draft, fields);
    // A code that nobody has typed may come between two tries, and is no change.
    const answer = await sendNew({ ...product, sku: typedCode?.trim() || undefined }, () =>
      request('/cost-table/products', { json: product, joinMessages: '\n' }),
    );
    // Success returns here, so onReload below is reached only by tries that failed.
    if (answer.ok) {
      onCreated();
      return;
    }
    if (answer.isLost || answer.arrived) onReload();
    fail(failureText(answer, 'Failed to create product.'));
  };

  const categoryOptions = [
    { value: '', label: setups || loadError ? 'Select category…' : 'Loading…' },
    ...(setups?.categories ?? []).map(({ id, name }) => ({ value: id, label: name })),
    { value: NEW_CATEGORY, label: '+ New category…' },
  ];

  return (
    <Dialog
      title="Add Product"
      onClose={onClose}
      width="medium"
      onSubmit={create}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary" busyText="Saving..." disabled={!setups}>
            Create Product
          </Button>
        </>
      }
    >
      <DialogError failure={failure.latest} loadError={loadError} onReload={reload} />
      <div className="grid grid-cols-6 gap-x-3 gap-y-4">
        <Field label="Product Category" required className="col-span-6">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Product Category"
              value={categoryId}
              disabled={!setups}
              options={categoryOptions}
              onChange={(picked) => setDraft((before) => withCategory(before, picked))}
            />
          )}
        </Field>
        {categoryId === NEW_CATEGORY && (
          <TextField
            label="New category name"
            required
            hint="Set up its own variations afterwards in Category Variations."
            className="col-span-6"
            placeholder="e.g. Stickers"
            value={draft.newCategoryName}
            onChange={(newCategoryName) => change({ newCategoryName })}
          />
        )}
        <TextField
          label="Product Name"
          required
          className="col-span-6"
          placeholder="e.g. Prescription Sticker"
          value={draft.name}
          onChange={(name) => change({ name })}
        />
        {fields.map((field) => (
          <Field key={field.id} label={field.label} required={field.required} className="col-span-3">
            {({ id }) => (
              <VariationValueBox
                id={id}
                field={field}
                value={values[field.id] ?? ''}
                onValue={(value) => change({ values: { ...values, [field.id]: value } })}
              />
            )}
          </Field>
        ))}
        <Field label="Printing Type" className="col-span-2 col-start-1 phone:col-span-3">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Printing Type"
              value={draft.printingType}
              options={PRINTING_TYPES.map((code) => ({ value: code, label: PRINTING_TYPE_LABELS[code] }))}
              onChange={(code) => change({ printingType: code as PrintingType })}
            />
          )}
        </Field>
        <TextField
          label="HSN Code"
          className="col-span-2 phone:col-span-3"
          placeholder="optional, e.g. 4817"
          value={draft.hsnCode}
          onChange={(hsnCode) => change({ hsnCode })}
        />
        <Field label="GST % (included in rate)" className="col-span-2 phone:col-span-6">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="GST %"
              value={draft.gstRate}
              options={GST_RATES.map((rate) => ({ value: String(rate), label: `${rate}%` }))}
              onChange={(gstRate) => change({ gstRate })}
            />
          )}
        </Field>
        <div className="col-span-6 flex flex-col items-start gap-1">
          <Field label="Product Code" className="w-full">
            {(box) => (
              <CleanedInput
                {...box}
                className="field-box font-mono"
                placeholder="Auto from details"
                autoCapitalize="characters"
                spellCheck={false}
                value={typedCode ?? preview?.code ?? ''}
                clean={inCapitals}
                onValue={(typed) => change({ typedCode: typed })}
              />
            )}
          </Field>
          {typedCode !== null && isExistingCategory && (
            <LinkButton onClick={() => change({ typedCode: null })}>Use auto code</LinkButton>
          )}
        </div>
      </div>
      <p className="text-slate-500 text-xs">
        The product code is built from the category prefix and the details ticked "In code" — leave it blank to generate
        it. Add cost/rate slabs in the Cost Slabs tab afterwards.
      </p>
    </Dialog>
  );
}

/**
 * One object for all renders, outside the component. It may stand below because it is read only
 * when the component runs, after the module has loaded. The list is read from another path than
 * the one that creates products.
 */
const CATALOGUE = { reload: () => readRows<Product[], Product>('/products', readRecords) };
