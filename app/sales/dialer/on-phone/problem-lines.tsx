import { useEffect, useRef } from 'react';
import { Notice } from '#app/foundation/ui/notice.tsx';

/** What went wrong. It stands above the buttons that ask for it, and so comes into sight by itself. */
export function ProblemLines({ error, simWarning }: { error: string; simWarning: string }) {
  const lines = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (error) lines.current?.scrollIntoView({ block: 'nearest' });
  }, [error]);
  return (
    <div ref={lines} className="flex flex-col gap-2 empty:hidden">
      {error && <Notice tone="error">{error}</Notice>}
      {simWarning && (
        <Notice tone="error" className="border-2 font-semibold">
          ⚠ {simWarning}
        </Notice>
      )}
    </div>
  );
}
