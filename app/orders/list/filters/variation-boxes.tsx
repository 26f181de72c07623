/*
 * Draws a suggestion box for each field of the chosen category and holds no state itself: the
 * texts come in by field id, and an edit goes out through onChange as a whole new record.
 */
import type { Product, ProductCategory, VariationSetups } from '#app/business/products/records.ts';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { OrderFilters } from './order-filters.ts';
import { variationSuggestions } from './variation-suggestions.ts';

type VariationBoxesProps = {
  category: ProductCategory;
  products: readonly Product[];
  productValues: VariationSetups['productValues'];
  texts: OrderFilters['variations'];
  onChange: (texts: OrderFilters['variations']) => void;
};

/** A box for each detail of the chosen category. */
export function VariationBoxes({ category, products, productValues, texts, onChange }: VariationBoxesProps) {
  return category.config.fields.map((field) => {
    const text = texts[field.id] ?? '';
    // The other texts are copied along because the receiver replaces the whole record: with { a:
    // 'x' } and 'y' typed in field b, it sends { a: 'x', b: 'y' }.
    const setText = (value: string) => onChange({ ...texts, [field.id]: value });
    const suggest = (typed: string) => {
      const wanted = typed.trim().toLowerCase();
      const all = variationSuggestions(field, category.id, products, productValues);
      // Matches anywhere in the suggestion, so 'matt' finds 'Gloss Matte'. An empty box leaves
      // nothing to match, and the full list is offered.
      return all.filter((suggestion) => suggestion.toLowerCase().includes(wanted));
    };
    return (
      <SuggestionInput
        key={`${category.id} ${field.id}`}
        aria-label={`Filter by ${field.label}`}
        title={`Filter by ${field.label}`}
        placeholder={field.label}
        className={classNames('field-box desk:w-28', text.trim() && 'border-brand bg-brand-pale')}
        value={text}
        onValue={setText}
        from={suggest}
        itemKey={(suggestion) => suggestion}
        onPick={setText}
      >
        {(suggestion) => suggestion}
      </SuggestionInput>
    );
  });
}
