import { Plus } from 'lucide-react';
import { Button } from './button.tsx';

/**
 * Adds a row to the list in its section, and leads to the row's first box:
 * `<AddRowButton onAdd={addStage}>Stage</AddRowButton>`.
 */
export function AddRowButton({ onAdd, children }: { onAdd: () => void; children: string }) {
  return (
    <Button
      boxes="unused"
      small
      onClick={({ currentTarget }) => {
        const section = currentTarget.closest('section');
        const boxes = () => [...(section?.querySelectorAll<HTMLInputElement>('input:read-write') ?? [])];
        const earlier = new Set(boxes());
        onAdd();
        setTimeout(() => {
          const added = boxes().find((box) => !earlier.has(box));
          added?.focus();
          added?.select();
        });
      }}
    >
      <Plus className="size-3.5" aria-hidden /> {children}
    </Button>
  );
}
