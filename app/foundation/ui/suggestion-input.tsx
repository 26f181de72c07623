import { useCombobox } from 'downshift';
import { Popover } from 'radix-ui';
import { type ComponentProps, type ReactNode, useEffect, useRef, useState } from 'react';

type SuggestionInputProps<Item> = Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'children'> & {
  value: string;
  onChange: (text: string) => void;
  /** Finds what fits a text; null when the service couldn't say. `signal` ends a question that nobody waits for. */
  search: (text: string, signal: AbortSignal) => Promise<readonly Item[] | null> | readonly Item[];
  /** Called with the suggestion that was taken. The caller sets the box's text as well. */
  onPick: (item: NoInfer<Item>) => void;
  itemKey: (item: NoInfer<Item>) => string;
  /** How a suggestion looks in the list. */
  children: (item: NoInfer<Item>) => ReactNode;
  /** How long typing must rest before it is searched. */
  waitMs?: number;
  /** The shortest text to search. With 0 the whole list opens as soon as the box has the focus. */
  minLength?: number;
  /** Shown when nothing fits; without it the list stays closed then. */
  emptyText?: string;
};

type Found<Item> = { items: readonly Item[]; note?: string };

const NOTHING = { items: [] };

/** A text box with suggestions under it, taken by a press or with the arrow keys and Enter. Any text may stay. */
export function SuggestionInput<Item>({
  value,
  onChange,
  search,
  onPick,
  itemKey,
  children,
  waitMs = 250,
  minLength = 2,
  emptyText,
  onFocus,
  ...rest
}: SuggestionInputProps<Item>) {
  const [{ items, note }, setFound] = useState<Found<Item>>(NOTHING);
  const question = useRef<AbortController>(null);
  useEffect(() => () => question.current?.abort(), []);

  const ask = async (text: string, wait: number) => {
    question.current?.abort();
    question.current = new AbortController();
    const { signal } = question.current;
    if (text.trim().length < minLength) return setFound(NOTHING);
    if (wait > 0) await new Promise((resolve) => setTimeout(resolve, wait));
    if (signal.aborted) return;
    const answer = await search(text, signal);
    if (signal.aborted) return;
    if (answer) setFound({ items: answer, note: answer.length === 0 ? emptyText : undefined });
    else setFound({ items: [], note: 'Could not load suggestions.' });
  };

  const list = useCombobox<Item>({
    items: [...items],
    inputValue: value,
    selectedItem: null,
    itemToString: () => value,
    itemToKey: (item) => item && itemKey(item),
    stateReducer: (_, { type, changes }) =>
      // A second press into the box must not close the list.
      type === useCombobox.stateChangeTypes.InputClick ? { ...changes, isOpen: true } : changes,
    onStateChange: ({ type, selectedItem }) => {
      // Leaving the box takes nothing, so that only a choice made on purpose counts.
      const isChoice =
        type === useCombobox.stateChangeTypes.ItemClick || type === useCombobox.stateChangeTypes.InputKeyDownEnter;
      if (!isChoice || !selectedItem) return;
      question.current?.abort();
      setFound(NOTHING);
      onPick(selectedItem);
    },
  });

  return (
    <Popover.Root open={list.isOpen && (items.length > 0 || note !== undefined)}>
      <Popover.Anchor asChild>
        <input
          autoComplete="off"
          {...list.getInputProps({
            ...rest,
            value,
            onChange: ({ currentTarget }) => {
              onChange(currentTarget.value);
              ask(currentTarget.value, waitMs);
            },
            onFocus: (event) => {
              onFocus?.(event);
              if (minLength > 0) return;
              event.currentTarget.select();
              list.openMenu();
              ask('', 0);
            },
          })}
        />
      </Popover.Anchor>
      <Popover.Portal>
        <Popover.Content
          role="presentation"
          align="start"
          sideOffset={4}
          collisionPadding={8}
          onOpenAutoFocus={(event) => event.preventDefault()}
          onCloseAutoFocus={(event) => event.preventDefault()}
          className="layer-dialog w-(--radix-popover-trigger-width) min-w-56 overflow-hidden rounded-lg border border-slate-200 bg-white shadow-lg"
        >
          <ul
            {...list.getMenuProps({}, { suppressRefError: true })}
            className="max-h-[min(18rem,var(--radix-popover-content-available-height))] overflow-y-auto overscroll-contain py-1"
          >
            {items.map((item, index) => (
              <li
                key={itemKey(item)}
                {...list.getItemProps({ item, index })}
                className="flex cursor-pointer flex-col justify-center px-3 py-2 text-slate-800 text-sm aria-selected:bg-slate-100 phone:min-h-11"
              >
                {children(item)}
              </li>
            ))}
            {note && <li className="px-3 py-2 text-slate-500 text-sm">{note}</li>}
          </ul>
        </Popover.Content>
      </Popover.Portal>
    </Popover.Root>
  );
}
