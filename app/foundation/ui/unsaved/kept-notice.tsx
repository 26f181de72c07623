/*
 * Draws a notice whose button calls the given function; with null in its place React draws
 * nothing, so the caller needs no condition of its own.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

/** Over a form that `useKeptWork` has filled in. */
export function KeptNotice({ onStartAnew }: { onStartAnew: (() => void) | null }) {
  return (
    onStartAnew && (
      <Notice
        tone="news"
        actions={
          <Button small boxes="unused" onClick={onStartAnew}>
            Start anew
          </Button>
        }
      >
        You began this earlier, and it hasn't been saved yet.
      </Notice>
    )
  );
}
