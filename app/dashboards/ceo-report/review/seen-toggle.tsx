/*
 * Shows whether one item carries the mark and, on a click, hands the opposite action to the
 * caller. It holds no state of its own, so its look changes once the caller passes another
 * `isSeen`.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';

type SeenToggleProps = { title: string; isSeen: boolean; onAction: (action: 'updated' | null) => void };

/** Marks an item as seen, or takes the mark back. */
export function SeenToggle({ title, isSeen, onAction }: SeenToggleProps) {
  return (
    <Button
      small
      tone={isSeen ? 'own' : 'plain'}
      title="Mark as seen"
      aria-pressed={isSeen}
      aria-description={title}
      onClick={() => onAction(isSeen ? null : 'updated')}
      className={classNames('min-w-20', isSeen && 'bg-green-700 text-white')}
    >
      {isSeen ? 'Seen ✓' : 'Updated'}
    </Button>
  );
}
