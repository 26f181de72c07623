import { Trash2 } from 'lucide-react';
import { type ReactNode, useEffect, useRef } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import type { PlacedField } from './boxes.ts';

type FieldsPanelProps<Field extends PlacedField> = {
  fields: readonly Field[];
  selectedKey: string | null;
  onSelect: (key: string) => void;
  onRemove: (key: string) => void;
  /** Stands in grey after a field's label: what it will hold. */
  mark: (field: Field) => string;
  /** The properties of the selected field, and the buttons of the editor. */
  children: ReactNode;
};

/** What stands beside the canvas, and under it where there is no room. */
export function FieldsPanel<Field extends PlacedField>(props: FieldsPanelProps<Field>) {
  const { fields, selectedKey, onSelect, onRemove, mark, children } = props;
  const list = useRef<HTMLUListElement>(null);
  // A new field stands at the end. Only the list scrolls, since the hand is at the canvas.
  useEffect(() => {
    const entry = selectedKey !== null && list.current?.querySelector('[aria-pressed=true]')?.closest('li');
    if (!entry || !list.current) return;
    const [shown, wanted] = [list.current.getBoundingClientRect(), entry.getBoundingClientRect()];
    list.current.scrollTop += Math.max(0, wanted.bottom - shown.bottom) - Math.max(0, shown.top - wanted.top);
  }, [selectedKey]);
  return (
    <section
      aria-label="Fields"
      className="flex flex-col gap-3 self-start rounded-xl border border-slate-200 bg-white p-3 lg:sticky lg:top-[calc(var(--page-top)+1rem)]"
    >
      <h3 className="font-semibold">Fields</h3>
      {fields.length === 0 && <p className="text-slate-500">None yet.</p>}
      <ul ref={list} className="flex max-h-56 flex-col gap-1 overflow-y-auto">
        {fields.map((field) => {
          const isSelected = field.key === selectedKey;
          return (
            <li
              key={field.key}
              className={classNames('flex items-center rounded-lg', isSelected ? 'bg-amber-100' : 'hover:bg-slate-50')}
            >
              <button
                type="button"
                aria-pressed={isSelected}
                onClick={() => onSelect(field.key)}
                className="min-h-8 min-w-0 flex-1 truncate px-2 text-left phone:min-h-11 touch:min-h-11"
              >
                {field.label} <span className="text-slate-500">{mark(field)}</span>
              </button>
              <IconButton label={`Remove ${field.label}`} onClick={() => onRemove(field.key)}>
                <Trash2 className="size-4" aria-hidden />
              </IconButton>
            </li>
          );
        })}
      </ul>
      {children}
    </section>
  );
}
