/*
 * Lets a person write down the products of the parcel, with a quantity and weight for each, and
 * shows the total. Lines hold no state: each change goes up as a partial line under the line's id,
 * and the new form comes back down. The weights of the catalogue are used here only for hints,
 * such as a missing weight or one that differs from what was typed.
 */
import { Plus, Trash2 } from 'lucide-react';
import { NO_PRODUCTS, type OrderProduct, productText } from '#app/business/products/products.ts';
import { ChoiceInput } from '#app/foundation/ui/boxes/choice-input.tsx';
import { NumberInput, readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { type CalculatorLine, lineWeightKg, totalWeightKg, unitWeightGrams } from './calculator-line.ts';
import type { Calculator } from './use-calculator.ts';

/**
 * Shared by the heads and every line so that they stay aligned. On a phone the product takes a
 * full row, with quantity, weight and the remove button below it.
 */
const COLUMNS = 'grid grid-cols-[1fr_6rem_8rem_auto] gap-2 phone:grid-cols-[1fr_1fr_auto]';

type ProductsSectionProps = {
  calculator: Calculator;
  /** Undefined while they aren't loaded. */
  products: readonly OrderProduct[] | undefined;
};

/** What is in the parcel, and what it weighs. */
export function ProductsSection({ calculator, products }: ProductsSectionProps) {
  const { form, changeLine, removeLine, addLine } = calculator;
  // The heads are hidden from screen readers because each box has its own label. Lines are keyed
  // by id, so removing one doesn't mix up the boxes of the others. The total also counts weights
  // on lines without a product.
  return (
    <FormSection title="Products">
      <div aria-hidden className={classNames(COLUMNS, 'font-medium text-slate-700 text-xs phone:hidden')}>
        <span>Product</span>
        <span>Qty</span>
        <span>Weight (kg)</span>
        <span className="w-8" />
      </div>
      {form.lines.map((line) => (
        <ProductLine
          key={line.id}
          line={line}
          products={products}
          onChange={(part) => changeLine(line.id, part)}
          onRemove={() => removeLine(line.id)}
        />
      ))}
      <div className="flex flex-wrap items-center justify-between gap-3">
        <Button onClick={addLine}>
          <Plus className="size-4" aria-hidden /> Add product
        </Button>
        <p className="font-semibold tabular-nums">Total weight: {totalWeightKg(form.lines)} kg</p>
      </div>
    </FormSection>
  );
}

type ProductLineProps = Pick<ProductsSectionProps, 'products'> & {
  line: CalculatorLine;
  /**
   * Takes only the fields that changed, since the presence of productId or quantity is what makes
   * updateCalculatorLine work out the weight again.
   */
  onChange: (part: Partial<CalculatorLine>) => void;
  onRemove: () => void;
};

function ProductLine({ line, products, onChange, onRemove }: ProductLineProps) {
  // Undefined when nothing is chosen, and also while the products aren't loaded.
  const product = products?.find(({ id }) => id === line.productId);
  // Asks for a known product first, so that an empty line doesn't warn about a missing weight.
  const isUnweighed = product !== undefined && unitWeightGrams(product) === null;
  // What the catalogue would give for the present quantity, whatever stands in the box. For 250 g
  // and a quantity of 4 it is "1"; with an unknown weight or a quantity of 0 it is empty, which
  // hides the offer to use it.
  const savedWeight = lineWeightKg(product, line.quantity);
  // Quantities are cut to whole numbers from 0 up: 2.7 becomes 2, while -1 and an emptied box
  // become 0, which findProblem later refuses. Typing a weight marks it as edited, so a new
  // quantity leaves it alone. "Use it" puts the saved weight back and clears the mark, so the
  // weight follows the quantity again. The amber border goes once the typed weight is above zero,
  // but the hint below stays as long as the catalogue has no weight.
  return (
    <div className="flex flex-col gap-1 phone:border-slate-100 phone:border-b phone:pb-3">
      <div className={classNames(COLUMNS, 'items-end')}>
        <ChoiceInput<OrderProduct>
          aria-label="Product"
          className="field-box phone:col-span-full"
          placeholder="Search product..."
          items={products}
          noneYet={NO_PRODUCTS}
          searchIn={({ name, sku, sizeInches }) => [name, sku, sizeInches]}
          value={product ? `[${product.sku}] ${productText(product)}` : ''}
          chosenId={line.productId}
          onPick={({ id }) => onChange({ productId: id })}
        >
          {(item) => (
            <span>
              <strong>[{item.sku}]</strong> {productText(item)}
            </span>
          )}
        </ChoiceInput>
        <Field label="Qty" className={HEADED}>
          {(box) => (
            <NumberInput
              {...box}
              inputMode="numeric"
              signed
              step={1}
              className="field-box text-right tabular-nums"
              onFocus={({ target }) => target.select()}
              value={line.quantity}
              onChange={(quantity) => onChange({ quantity: Math.max(0, Math.floor(quantity ?? 0)) })}
            />
          )}
        </Field>
        <Field label="Weight (kg)" className={HEADED}>
          {(box) => (
            <NumberInput
              {...box}
              signed
              step={0.001}
              className={classNames(
                'field-box text-right tabular-nums',
                isUnweighed && !((readNumber(line.weightKg) ?? 0) > 0) && 'border-amber-500',
              )}
              placeholder="0.000"
              onFocus={({ target }) => target.select()}
              value={line.weightKg}
              onChange={(_, weightKg) => onChange({ weightKg, weightEdited: true })}
            />
          )}
        </Field>
        <IconButton label="Remove product" onClick={onRemove}>
          <Trash2 className="size-4" />
        </IconButton>
      </div>
      {isUnweighed && (
        <p className="text-amber-800 text-xs">
          Weight for this product is not saved in the product database — enter it manually.
        </p>
      )}
      {savedWeight && line.weightEdited && (
        <p className="text-slate-600 text-xs">
          Edited — product database weight is {savedWeight} kg.{' '}
          <LinkButton onClick={() => onChange({ weightKg: savedWeight, weightEdited: false })}>Use it</LinkButton>
        </p>
      )}
    </div>
  );
}

/** On a desk the heads of the columns name the boxes. */
const HEADED = 'desk:[&>label]:sr-only';
