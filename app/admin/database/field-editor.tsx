import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { DB_CHOICES, type DbValue, isPassword, isYesOrNo } from './records.ts';

type DbFieldEditorProps = {
  table: string;
  column: string;
  value: DbValue | undefined;
  onChange: (value: DbValue) => void;
  /** For `categoryId`. */
  categories: readonly SelectOption[];
  /** Inside a row. */
  compact?: boolean;
  id?: string;
};

/** The box for a column: a list where there are only some values, else a line of text. */
export function DbFieldEditor(props: DbFieldEditorProps) {
  const { table, column, value, onChange, categories, compact, id } = props;
  const look = {
    id,
    className: classNames('field-box', compact && 'min-w-28 py-1!'),
    ...(compact && { 'aria-label': column }),
  };
  const select = (none: string, options: readonly SelectOption[], chosen: string, pick: (code: string) => void) => (
    <MobileSelect
      id={id}
      ariaLabel={compact ? column : undefined}
      className={look.className}
      placeholder={none}
      options={[
        { value: '', label: none },
        ...options,
        // What somebody stored all the same shows, though it isn't offered.
        ...(chosen && !options.some(({ value: code }) => code === chosen)
          ? [{ value: chosen, label: chosen, hidden: true }]
          : []),
      ]}
      value={chosen}
      onChange={pick}
    />
  );
  const text = typeof value === 'string' || typeof value === 'number' ? String(value) : '';

  if (table === 'product' && column === 'categoryId') return select('Select category', categories, text, onChange);
  const list = DB_CHOICES[`${table}.${column}`];
  if (list) {
    const options = list.choices.map((choice) => ({ value: choice, label: choice }));
    return select(list.none, options, text, onChange);
  }
  if (isPassword(table, column)) {
    return (
      <input
        {...look}
        type="password"
        autoComplete="new-password"
        placeholder={compact ? 'Leave blank to keep current password' : 'Enter password'}
        value={text}
        onChange={({ target }) => onChange(target.value)}
      />
    );
  }
  if (isYesOrNo(column)) {
    const options = ['TRUE', 'FALSE'].map((choice) => ({ value: choice, label: choice }));
    const chosen = typeof value === 'boolean' ? String(value).toUpperCase() : '';
    return select('Select true/false', options, chosen, (code) => onChange(code === '' ? '' : code === 'TRUE'));
  }
  return (
    <input
      {...look}
      autoComplete="off"
      placeholder={column}
      value={text}
      onChange={({ target }) => onChange(target.value)}
    />
  );
}
