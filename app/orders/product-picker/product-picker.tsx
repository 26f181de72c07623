import type { ComponentProps } from 'react';
import { type OrderProduct, productText } from '#app/business/products/products.ts';
import { sidesText } from '#app/business/products/records.ts';
import { ChoiceInput } from '#app/foundation/ui/boxes/choice-input.tsx';

type ProductPickerProps = Omit<
  ComponentProps<typeof ChoiceInput<OrderProduct>>,
  'items' | 'searchIn' | 'value' | 'chosenId' | 'children'
> & {
  /** From `useProducts`; undefined while they aren't loaded. */
  products: readonly OrderProduct[] | undefined;
  /** The chosen one; empty while there is none. */
  productId: string;
  /** Also searches and shows the product codes. */
  withCode?: boolean;
  /** Stands for a chosen product that isn't among these: the catalogue may lack it by now, or not be loaded. */
  unlisted?: string;
};

/**
 * The box in which a line of an order gets its product:
 *
 *     <ProductPicker
 *       className="field-box"
 *       placeholder="Search product..."
 *       products={products.data}
 *       productId={line.productId}
 *       onPick={(product) => changeLine(withProduct(line, product))}
 *     />
 */
export function ProductPicker({ products, productId, withCode = false, unlisted = '', ...rest }: ProductPickerProps) {
  const chosen = products?.find(({ id }) => id === productId);
  const code = ({ sku }: OrderProduct) => (withCode ? `[${sku}] ` : '');
  return (
    <ChoiceInput<OrderProduct>
      {...rest}
      items={products}
      searchIn={({ name, sizeInches, sku }) => (withCode ? [name, sku, sizeInches] : [name, sizeInches])}
      value={chosen ? code(chosen) + productText(chosen) : productId && unlisted}
      chosenId={productId}
    >
      {(product) => (
        <span>
          <strong className="text-brand">{code(product)}</strong>
          {productText(product)} | {sidesText(product.sides)}
        </span>
      )}
    </ChoiceInput>
  );
}
