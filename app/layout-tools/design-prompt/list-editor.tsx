import { Trash2 } from 'lucide-react';
import { AddRowButton } from '#app/foundation/ui/add-row-button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';

type ListEditorProps = {
  title: string;
  addLabel: string;
  values: readonly string[];
  onAdd: () => void;
  onChange: (index: number, text: string) => void;
  onRemove: (index: number) => void;
};

/** A list of texts, each in a box of its own. */
export function ListEditor({ title, addLabel, values, onAdd, onChange, onRemove }: ListEditorProps) {
  return (
    <section aria-label={title} className="flex min-w-0 flex-col gap-2 rounded-lg border border-slate-200 p-3">
      <div className="flex items-center justify-between gap-2">
        <h3 className="font-medium">{title}</h3>
        <AddRowButton onAdd={onAdd}>{addLabel}</AddRowButton>
      </div>
      {values.length === 0 && <p className="text-slate-500">No {title.toLowerCase()} added.</p>}
      {values.map((text, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an entry is nothing but its text and place.
        <div key={index} className="flex items-center gap-1">
          <input
            aria-label={`${title} ${index + 1}`}
            className="field-box min-w-0 flex-1"
            value={text}
            onChange={({ target }) => onChange(index, target.value)}
          />
          {/* The second half of a double click would hit the next text, which has moved up. */}
          <IconButton label={`Remove ${title}`} onClick={({ detail }) => detail < 2 && onRemove(index)}>
            <Trash2 size={16} aria-hidden />
          </IconButton>
        </div>
      ))}
    </section>
  );
}
