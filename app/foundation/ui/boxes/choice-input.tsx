import { type ComponentProps, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { someHolds } from '#app/foundation/text/lists.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { OptionList, useOptions } from './option-list.tsx';

type ChoiceInputProps<Item> = Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'children' | 'ref'> & {
  /** All there is to choose from; undefined while it isn't loaded. */
  items: readonly Item[] | undefined;
  /** The texts in which a typed one is looked for. */
  searchIn: (item: NoInfer<Item>) => readonly (string | null | undefined)[];
  /** The text of what is chosen; empty while nothing is. */
  value: string;
  /** Which it is: a press on the choice that is already chosen changes nothing. */
  chosenId: string | number | undefined;
  onPick: (item: NoInfer<Item>) => void;
  /** Stands in the list where nothing fits what was typed. */
  nothingFits?: (typed: string) => string;
  /** Stands there while there is nothing at all to choose from: where it is added. */
  noneYet?: string;
  /** How a choice looks in the list. */
  children: (item: NoInfer<Item>) => ReactNode;
};

/**
 * A box that takes only listed choices, also out of thousands: a product, a customer, a vendor.
 *
 *     <ChoiceInput
 *       className="field-box"
 *       placeholder="Search product..."
 *       items={products.data}
 *       searchIn={({ name, sku }) => [name, sku]}
 *       value={line.product?.name ?? ''}
 *       chosenId={line.product?.id}
 *       onPick={(product) => changeLine({ product })}
 *     >
 *       {({ name, sku }) => `[${sku}] ${name}`}
 *     </ChoiceInput>
 *
 * The list opens with the focus. What is typed only searches it, and is gone when the box is left. Enter doesn't leave it
 * while nothing fits, or nothing is loaded yet. Where any text may stay, or the service searches, use `SuggestionInput`.
 */
export function ChoiceInput<Item extends { id: string | number }>({
  items,
  searchIn,
  value,
  chosenId,
  onPick,
  nothingFits = () => 'Nothing fits.',
  noneYet,
  children,
  ...rest
}: ChoiceInputProps<Item>) {
  const input = useRef<HTMLInputElement>(null);
  /** Null until something is typed: the box then shows what is chosen, above the whole list. */
  const [typed, setTyped] = useState<string | null>(null);
  const [visit, setVisit] = useState(0);
  const wanted = typed?.trim() ?? '';
  const found = (wanted ? items?.filter((item) => someHolds(searchIn(item), wanted)) : items) ?? [];
  const { shown, end } = useGrowingList(found, `${visit} ${wanted}`);
  const nothingThere = () => (items?.length === 0 && noneYet) || nothingFits(wanted);

  const options = useOptions<Item>({
    items: shown,
    itemKey: ({ id }) => String(id),
    note: !items ? 'Not loaded yet.' : found.length === 0 ? nothingThere() : undefined,
    marksFirst: wanted !== '',
    onPick: (item) => item.id !== chosenId && onPick(item),
    onOpen: () => input.current?.select(),
    onClose: () => {
      setTyped(null);
      setVisit(visit + 1);
    },
  });

  // After a choice the next key starts another search, instead of adding to the chosen text.
  useLayoutEffect(() => {
    if (typed === null && value && document.activeElement === input.current) input.current?.select();
  }, [typed, value]);

  return (
    <>
      <input
        {...options.box({
          ...rest,
          value: typed ?? value,
          onChange: ({ currentTarget }) => setTyped(currentTarget.value),
          onKeyDown: (event) => {
            rest.onKeyDown?.(event);
            if (event.key !== 'Enter' || event.ctrlKey || event.metaKey || !wanted || found.length > 0) return;
            event.preventDefault();
            event.stopPropagation();
          },
        })}
        ref={input}
      />
      <OptionList {...options.list} end={end}>
        {children}
      </OptionList>
    </>
  );
}
