import type { ComponentProps } from 'react';
import { splitList } from '#app/foundation/text/lists.ts';
import { useTypedText } from './use-typed-text.ts';

type ListInputProps = Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'type'> & {
  value: readonly string[];
  onChange: (entries: string[]) => void;
};

/** A box for a list of texts with commas between them. While it has the focus it keeps the text as typed. */
export function ListInput({ value, onChange, ...rest }: ListInputProps) {
  const typed = useTypedText(value.join(', '));
  return (
    <input
      autoComplete="off"
      {...rest}
      value={typed.text}
      onChange={({ target }) => {
        const entries = splitList(target.value);
        typed.set(target.value, { isShown: entries.length > 0 });
        onChange(entries);
      }}
      onBlur={(event) => {
        typed.leave();
        rest.onBlur?.(event);
      }}
    />
  );
}
