import { Search, X } from 'lucide-react';
import { useRef, useState } from 'react';
import { searchText } from '#app/foundation/text/search-text.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';

type SearchBoxProps = {
  /** What is searched, for screen readers: "Search products". */
  label: string;
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  /** For a list that waits for typing to rest: see `useSettled`. */
  onEnter?: () => void;
  /**
   * Has a button that empties it, where a description asks for one, called "Clear" or as given. Else it is the
   * browser's, if that has any.
   */
  clearable?: boolean | string;
};

/** The box that narrows a list while one types. It reports what to search for: see `searchText`. */
export function SearchBox({ label, placeholder, value, onChange, onEnter, clearable }: SearchBoxProps) {
  const input = useRef<HTMLInputElement>(null);
  const [typed, setTyped] = useState(value);
  const search = (text: string) => {
    setTyped(text);
    onChange(searchText(text));
  };
  return (
    <div className="relative">
      <label className="block">
        <Search className="absolute top-1/2 left-3 size-4 -translate-y-1/2 text-slate-400" aria-hidden />
        <input
          ref={input}
          type="search"
          // Else a reload brings back what was searched before.
          autoComplete="off"
          aria-label={label}
          placeholder={placeholder}
          // As it was typed, for as long as that is what is searched for.
          value={searchText(typed) === value ? typed : value}
          onChange={({ target }) => search(target.value)}
          onKeyDown={({ key }) => key === 'Enter' && onEnter?.()}
          className={classNames(
            'field-box pl-9 placeholder-shown:text-ellipsis phone:placeholder:text-sm',
            clearable && 'pr-10 [&::-webkit-search-cancel-button]:hidden',
          )}
        />
      </label>
      {clearable && value !== '' && (
        <IconButton
          label={clearable === true ? 'Clear' : clearable}
          className="absolute top-1/2 right-1 -translate-y-1/2 phone:right-0"
          onClick={() => {
            search('');
            input.current?.focus();
          }}
        >
          <X className="size-4" aria-hidden />
        </IconButton>
      )}
    </div>
  );
}
