import type { ComponentProps, ReactNode } from 'react';
import { CleanedInput } from './cleaned-input.tsx';
import { OptionList, useOptions } from './option-list.tsx';

type LookupInputProps<Item> = Omit<ComponentProps<typeof CleanedInput>, 'clean' | 'children'> & {
  clean?: (typed: string) => string;
  /** From `useLookup`; two boxes may share one. */
  lookup: { found: readonly Item[]; isSlow: boolean };
  /** Stands under what was found before, while a slow search runs. */
  searchingText: string;
  itemKey: (item: NoInfer<Item>) => string;
  onPick: (item: NoInfer<Item>) => void;
  /** How a suggestion looks in the list. */
  children: (item: NoInfer<Item>) => ReactNode;
};

/** A text box over what its screen looks up while one types. Any text may stay. */
export function LookupInput<Item>({
  value,
  onValue,
  clean = (typed) => typed,
  lookup: { found, isSlow },
  searchingText,
  itemKey,
  onPick,
  children,
  ...rest
}: LookupInputProps<Item>) {
  const note = isSlow ? searchingText : undefined;
  const options = useOptions<Item>({ items: found, itemKey, onPick, note });
  return (
    <>
      <CleanedInput {...options.box(rest)} value={value} clean={clean} onValue={onValue} />
      <OptionList {...options.list}>{children}</OptionList>
    </>
  );
}
