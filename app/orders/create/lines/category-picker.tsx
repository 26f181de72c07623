import type { ComponentProps } from 'react';
import { NO_PRODUCTS } from '#app/business/products/products.ts';
import { ChoiceInput } from '#app/foundation/ui/boxes/choice-input.tsx';
import type { CatalogueCategory } from './catalogue.ts';

type CategoryPickerProps = Omit<ComponentProps<typeof ChoiceInput<CatalogueCategory>>, 'searchIn' | 'children'>;

/** The box in which a line begins. A category is also found by its products and their codes. */
export function CategoryPicker(props: CategoryPickerProps) {
  return (
    <ChoiceInput<CatalogueCategory>
      placeholder="Search product..."
      noneYet={NO_PRODUCTS}
      {...props}
      searchIn={({ name, products }) => [name, ...products.flatMap((product) => [product.name, product.sku])]}
    >
      {({ name, products: { length } }) => (
        <span>
          {name} <span className="text-slate-500">· {length === 1 ? '1 variation' : `${length} variations`}</span>
        </span>
      )}
    </ChoiceInput>
  );
}
