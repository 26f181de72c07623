/*
 * Draws the form part in which a product and one of its sizes are chosen or added. The lists and
 * the selection come from the parent: choices go out through `onChange`, new records through the
 * setters in `lists`. The two small forms below keep only their unsent entry in local state and
 * hand it up through `onAdd`, where `ProductSection` stores it and selects it at once. A size gets
 * its id and its product there, since `NewSize` knows only presets.
 */
import { useState } from 'react';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { ChoiceField } from './choice-field.tsx';
import { PRODUCT_CATEGORIES, PRODUCT_DESCRIPTIONS } from './choices.ts';
import type { selectProduct } from './design-prompt.ts';
import { makeLocalId, type PromptDetails, type PromptProduct, SIZE_PRESETS } from './records.ts';
import type { usePromptLists } from './use-prompt-lists.ts';

/**
 * Both ids travel in one call, so a change of product can't leave a size of the former one
 * selected in between.
 */
type Select = (selected: Pick<PromptDetails, 'productId' | 'sizeId'>) => void;
type ProductSectionProps = {
  lists: ReturnType<typeof usePromptLists>;
  selection: ReturnType<typeof selectProduct>;
  onChange: Select;
};

/** What is printed, and in which size. */
export function ProductSection({ lists, selection, onChange }: ProductSectionProps) {
  const { products, sizes } = lists;
  const { product, productSizes, size } = selection;
  // A newly chosen product takes its first size in list order: with the default lists, "envelope"
  // gives "env-8-5x6-5". "sticker" has none there, so its `sizeId` becomes an empty text, which is
  // also the value of the "No size added" choice.
  const choose = (productId: string) =>
    onChange({ productId, sizeId: sizes.find((known) => known.productId === productId)?.id ?? '' });

  return (
    <FormSection title="Product And Size Database">
      <ChoiceField
        label="Product"
        choices={products.map(({ id, name }) => ({ value: id, label: name }))}
        value={product?.id ?? ''}
        onChange={choose}
      />
      <ChoiceField
        label="Size In Inches"
        placeholder="No size added"
        choices={
          productSizes.length > 0
            ? productSizes.map(({ id, label, width, height }) => ({
                value: id,
                label: `${label} - ${width} x ${height} in`,
              }))
            : [{ value: '', label: 'No size added' }]
        }
        value={size?.id ?? ''}
        onChange={(sizeId) => product && onChange({ productId: product.id, sizeId })}
      />
      <NewProduct
        onAdd={(added) => {
          lists.setProducts([...products, added]);
          // Nothing is stored under the new id yet, hence the empty `sizeId`.
          onChange({ productId: added.id, sizeId: '' });
        }}
      />
      <NewSize
        onAdd={(preset) => {
          if (!product) return;
          // Made once and kept, because the stored size and the selection must carry the same id.
          const id = makeLocalId();
          lists.setSizes([...sizes, { id, productId: product.id, unit: 'in', ...preset }]);
          onChange({ productId: product.id, sizeId: id });
        }}
      />
    </FormSection>
  );
}

const BOX = 'flex min-w-0 flex-col gap-2 rounded-lg border border-slate-200 bg-slate-50 p-3';
/**
 * Each new entry starts from this object, which stays as it is: `change` spreads it into a new
 * one.
 */
const NEW_PRODUCT = {
  name: '',
  category: PRODUCT_CATEGORIES[0] as string,
  description: PRODUCT_DESCRIPTIONS[0] as string,
};

function NewProduct({ onAdd }: { onAdd: (product: PromptProduct) => void }) {
  const [entry, setEntry] = useState(NEW_PRODUCT);
  const change = (changed: Partial<typeof entry>) => setEntry((now) => ({ ...now, ...changed }));
  return (
    <form
      aria-label="Create Product"
      className={BOX}
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault();
        const name = entry.name.trim();
        // A name of spaces only adds nothing, and the entry stays as typed.
        if (!name) return;
        // The trimmed `name` stands after the spread so that it replaces the typed one.
        onAdd({ ...entry, id: makeLocalId(), name });
        setEntry(NEW_PRODUCT);
      }}
    >
      <h3 className="font-medium">Create Product</h3>
      <TextField label="Name" placeholder="Product name" value={entry.name} onChange={(name) => change({ name })} />
      <ChoiceField
        label="Category"
        choices={PRODUCT_CATEGORIES}
        value={entry.category}
        onChange={(category) => change({ category })}
      />
      <ChoiceField
        label="Description"
        choices={PRODUCT_DESCRIPTIONS}
        value={entry.description}
        onChange={(description) => change({ description })}
      />
      <Button type="submit">Add Product</Button>
    </form>
  );
}

/**
 * One whole preset: label, width, height and notes change together, which is why the last three
 * are shown read-only.
 */
type SizePreset = (typeof SIZE_PRESETS)[number];

function NewSize({ onAdd }: { onAdd: (preset: SizePreset) => void }) {
  const [preset, setPreset] = useState<SizePreset>(SIZE_PRESETS[0]);
  return (
    <section aria-label="Add Size For Selected Product" className={BOX}>
      <h3 className="font-medium">Add Size For Selected Product</h3>
      <ChoiceField
        label="Size"
        choices={SIZE_PRESETS.map(({ label }) => label)}
        value={preset.label}
        onChange={(label) => setPreset(SIZE_PRESETS.find((known) => known.label === label) ?? SIZE_PRESETS[0])}
      />
      <div className="grid grid-cols-2 gap-2">
        <TextField label="Width" readOnly value={preset.width} onChange={() => {}} />
        <TextField label="Height" readOnly value={preset.height} onChange={() => {}} />
        <TextField label="Notes" readOnly value={preset.notes} onChange={() => {}} className="col-span-full" />
      </div>
      <Button
        onClick={() => {
          onAdd(preset);
          setPreset(SIZE_PRESETS[0]);
        }}
      >
        Add Size
      </Button>
    </section>
  );
}
