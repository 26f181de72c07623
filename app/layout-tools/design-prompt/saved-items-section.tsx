/*
 * Shows the products with the number of their sizes, counted anew at each drawing, and lets those
 * that aren't defaults be deleted. Nothing is kept here: both lists come in through `lists`, and a
 * deletion writes both back through its setters.
 */
import { Trash2 } from 'lucide-react';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { DEFAULT_PROMPT_PRODUCTS } from './records.ts';
import type { usePromptLists } from './use-prompt-lists.ts';

/** The products of this browser. Those that came with it stay. */
export function SavedItemsSection({ lists }: { lists: ReturnType<typeof usePromptLists> }) {
  const { products, sizes } = lists;
  const remove = (removed: string) => {
    lists.setProducts(products.filter(({ id }) => id !== removed));
    // The sizes go with their product; otherwise they would stay stored under an id that no
    // product has, where no list shows them.
    lists.setSizes(sizes.filter(({ productId }) => productId !== removed));
  };
  return (
    <FormSection title="Saved Items">
      <ul className="flex max-h-72 flex-col gap-2 overflow-y-auto">
        {products.map(({ id, name, category }) => (
          <li key={id} className="flex items-center gap-2 rounded-lg border border-slate-200 py-1.5 pr-1 pl-3">
            <div className="min-w-0 flex-1">
              <p className="truncate font-medium" title={name}>
                {name}
              </p>
              <p className="text-slate-500 text-xs">
                {category} · {sizes.filter(({ productId }) => productId === id).length} sizes
              </p>
            </div>
            {!DEFAULT_PROMPT_PRODUCTS.some((kept) => kept.id === id) && (
              <IconButton label={`Delete ${name}`} onClick={() => remove(id)}>
                <Trash2 size={16} aria-hidden />
              </IconButton>
            )}
          </li>
        ))}
      </ul>
    </FormSection>
  );
}
