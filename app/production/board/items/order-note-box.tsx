import { classNames } from '#app/foundation/ui/class-names.ts';

/** What was noted on an order. In table rows it is `compact`: five lines, and the rest on hovering. */
export function OrderNoteBox({ notes, compact = false }: { notes: string; compact?: boolean }) {
  const text = notes.trim();
  if (!text) return null;
  return (
    <div
      title={compact ? text : undefined}
      className={classNames(
        'rounded-lg border border-amber-200 bg-amber-50 text-amber-900',
        compact ? 'max-w-60 px-1.5 py-0.5 text-[11px]/4' : 'px-3 py-2 text-sm',
      )}
    >
      <p className={classNames('whitespace-pre-line break-words', compact && 'line-clamp-5')}>
        <strong className="font-bold">Note:</strong> {text}
      </p>
    </div>
  );
}
