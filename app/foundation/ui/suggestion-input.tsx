import { type ComponentProps, type ReactNode, useEffect, useRef, useState } from 'react';
import { OptionList, useOptions } from './option-list.tsx';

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

type Found<Item> = {
  /** What was searched. */
  text: string;
  items: readonly Item[];
  note?: string;
};

const NOTHING = { text: '', items: [] };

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
  ...rest
}: SuggestionInputProps<Item>) {
  const [found, setFound] = useState<Found<Item>>(NOTHING);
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
    if (answer) setFound({ text, items: answer, note: answer.length === 0 ? emptyText : undefined });
    else setFound({ text, items: [], note: 'Could not load suggestions.' });
  };

  const options = useOptions<Item>({
    ...found,
    itemKey,
    onPick: (item) => {
      question.current?.abort();
      setFound(NOTHING);
      onPick(item);
    },
    onOpen: () => {
      if (minLength === 0) ask('', 0);
      else if (found.text !== value) setFound(NOTHING);
    },
  });

  return (
    <>
      <input
        {...options.box({
          ...rest,
          value,
          onChange: ({ currentTarget }) => {
            onChange(currentTarget.value);
            ask(currentTarget.value, waitMs);
          },
          onFocus: (event) => {
            rest.onFocus?.(event);
            if (minLength === 0) event.currentTarget.select();
          },
        })}
      />
      <OptionList {...options.list}>{children}</OptionList>
    </>
  );
}
