import { type ComponentProps, type ReactNode, useState } from 'react';
import { CleanedInput } from './cleaned-input.tsx';
import { OptionList, useOptions } from './option-list.tsx';
import type { Lookup } from './use-lookup.ts';

type SuggestionInputProps<Item> = Omit<ComponentProps<typeof CleanedInput>, 'clean' | 'children'> & {
  clean?: (typed: string) => string;
  /**
   * What the service finds while one types, from `useLookup`; two boxes may share it. Or what fits in a list at hand: of
   * that, the box asks for everything with an empty text when it gets the focus.
   */
  from: Lookup<Item> | ((typed: string) => readonly Item[]);
  /** Stands under what was found before, while a slow search runs. */
  searchingText?: string;
  itemKey: (item: NoInfer<Item>) => string;
  /** For a box in which a text of one's own is worth nothing: Enter takes the first suggestion. */
  marksFirst?: boolean;
  /** Called with the suggestion that was taken. The caller sets the box's text as well. */
  onPick: (item: NoInfer<Item>) => void;
  /** How a suggestion looks in the list. */
  children: (item: NoInfer<Item>) => ReactNode;
};

/**
 * A text box with suggestions under it, taken by a press or with the arrow keys and Enter. Any text may stay; a box that
 * takes only what is listed is a `ChoiceInput`.
 */
export function SuggestionInput<Item>({
  value,
  onValue,
  clean = (typed) => typed,
  from,
  searchingText = 'Searching...',
  itemKey,
  onPick,
  marksFirst,
  children,
  ...rest
}: SuggestionInputProps<Item>) {
  const isList = typeof from === 'function';
  /** What a list at hand is asked for; null while it is closed. */
  const [wanted, setWanted] = useState<string | null>(null);
  const options = useOptions<Item>({
    items: !isList ? from.found : wanted === null ? [] : from(wanted),
    itemKey,
    onPick,
    marksFirst,
    note: !isList && from.isSlow ? searchingText : undefined,
    onOpen: () => setWanted(''),
    onClose: () => setWanted(null),
  });
  return (
    <>
      <CleanedInput
        {...options.box({
          ...rest,
          onFocus: (event) => {
            rest.onFocus?.(event);
            if (isList) event.currentTarget.select();
          },
        })}
        value={value}
        clean={clean}
        onValue={(text) => {
          setWanted(text);
          onValue(text);
        }}
      />
      <OptionList {...options.list}>{children}</OptionList>
    </>
  );
}
