/*
 * Edits the list of products in a parcel, one row for each line. The section turns a row's partial
 * change into an update of the whole list, finding the line by its id, so rows know nothing of
 * each other. Picking a product moves on to the next box, and the `data-entry` names built from
 * the line's id let the form find a row's boxes when something is missing.
 */
import { Plus, Trash2 } from 'lucide-react';
import { NO_PRODUCTS, type OrderProduct } from '#app/business/products/products.ts';
import { ChoiceInput } from '#app/foundation/ui/boxes/choice-input.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { addLine, lineEntry, type ParcelLine } from './parcel.ts';

type ProductsSectionProps = {
  lines: readonly ParcelLine[];
  /**
   * Undefined until the products are loaded. The form keeps its submit button disabled for that
   * time.
   */
  products: readonly OrderProduct[] | undefined;
  /**
   * Takes a function from the newest lines to the next ones. That is why `addLine` can be passed
   * as it is, and why two quick presses on the button add two lines.
   */
  onChange: (update: (lines: ParcelLine[]) => ParcelLine[]) => void;
  /** After a choice from a list. */
  goOn: () => void;
};

export function ProductsSection({ lines, products, onChange, goOn }: ProductsSectionProps) {
  return (
    <FormSection title="Products Being Sent">
      {lines.map((line) => (
        <ProductLine
          key={line.id}
          line={line}
          products={products}
          onChange={(part) => onChange((now) => now.map((one) => (one.id === line.id ? { ...one, ...part } : one)))}
          onRemove={lines.length > 1 ? () => onChange((now) => now.filter(({ id }) => id !== line.id)) : undefined}
          goOn={goOn}
        />
      ))}
      <Button className="self-start" onClick={() => onChange(addLine)}>
        <Plus className="size-4" aria-hidden /> Add Item
      </Button>
    </FormSection>
  );
}

type ProductLineProps = Pick<ProductsSectionProps, 'products' | 'goOn'> & {
  line: ParcelLine;
  /**
   * Takes only the changed fields; the section lays them over the line with the same id.
   */
  onChange: (part: Partial<ParcelLine>) => void;
  /** Absent on the only line. */
  onRemove?: () => void;
};

/**
 * The grid gains a fourth column only when there is a remove button. An emptied quantity box is
 * stored as 0, which `parcelProblems` then refuses. A value of 0 is shown as an empty box, so the
 * placeholder that calls it optional stays visible.
 */
function ProductLine({ line, products, onChange, onRemove, goOn }: ProductLineProps) {
  return (
    <div
      className={classNames(
        'grid items-end gap-2 phone:border-slate-100 phone:border-b phone:pb-3',
        onRemove
          ? 'grid-cols-[1fr_6rem_10rem_auto] phone:grid-cols-[1fr_2fr_auto]'
          : 'grid-cols-[1fr_6rem_10rem] phone:grid-cols-[1fr_2fr]',
      )}
    >
      <ChoiceInput<OrderProduct>
        aria-label="Product"
        data-entry={lineEntry(line, 'product')}
        className="field-box phone:col-span-full"
        placeholder="Search product..."
        items={products}
        noneYet={NO_PRODUCTS}
        searchIn={({ name }) => [name]}
        value={line.product?.name ?? ''}
        chosenId={line.product?.id}
        onPick={(product) => {
          // The product is stored before the focus moves on, since a line without one counts as
          // missing in the form's list of next boxes.
          onChange({ product });
          goOn();
        }}
      >
        {({ name, sizeInches, gsm }) => `${name} | ${sizeInches} | ${gsm} GSM`}
      </ChoiceInput>
      <Field label="Qty" className={HEADED}>
        {(box) => (
          <NumberInput
            {...box}
            data-entry={lineEntry(line, 'quantity')}
            whole
            signed
            step={1}
            className="field-box text-right tabular-nums"
            onFocus={({ target }) => target.select()}
            value={line.quantity}
            onChange={(quantity) => onChange({ quantity: quantity ?? 0 })}
          />
        )}
      </Field>
      <Field label="Value ₹" className={HEADED}>
        {(box) => (
          <NumberInput
            {...box}
            className="field-box text-right tabular-nums"
            placeholder="Value ₹ (optional)"
            value={line.unitPrice || null}
            onChange={(unitPrice) => onChange({ unitPrice: unitPrice ?? 0 })}
          />
        )}
      </Field>
      {onRemove && (
        <IconButton label="Remove product" onClick={onRemove}>
          <Trash2 className="size-4" />
        </IconButton>
      )}
    </div>
  );
}

/** On a desk the boxes speak for themselves. */
const HEADED = 'desk:[&>label]:sr-only';
