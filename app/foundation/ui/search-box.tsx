import { Search } from 'lucide-react';

type SearchBoxProps = {
  /** What is searched, for screen readers: "Search products". */
  label: string;
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  /** For a list that waits for typing to rest: see `useSettled`. */
  onEnter?: () => void;
};

/** The box that narrows a list while one types. */
export function SearchBox({ label, placeholder, value, onChange, onEnter }: SearchBoxProps) {
  return (
    <label className="relative block">
      <Search className="absolute top-1/2 left-3 size-4 -translate-y-1/2 text-slate-400" aria-hidden />
      <input
        type="search"
        aria-label={label}
        placeholder={placeholder}
        value={value}
        onChange={({ target }) => onChange(target.value)}
        onKeyDown={({ key }) => key === 'Enter' && onEnter?.()}
        className="field-box pl-9 placeholder-shown:text-ellipsis phone:placeholder:text-sm"
      />
    </label>
  );
}
