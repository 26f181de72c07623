import { TriangleAlert } from 'lucide-react';
import { type Dispatch, type SetStateAction, useEffect, useRef } from 'react';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';

/** Why the last action failed. A new record each time, so that the same words count as news. */
export type Problem = {
  text: string;
  /** For something that was to be read. */
  retry?: () => unknown;
};

export type Report = Dispatch<SetStateAction<Problem | null>>;

/** Stays across the steps until something is saved, uploaded or generated anew. */
export function ProblemBanner({ problem }: { problem: Problem | null }) {
  const box = useRef<HTMLDivElement>(null);
  // The button that failed may stand far below.
  useEffect(() => {
    if (problem) box.current?.scrollIntoView({ block: 'nearest' });
  }, [problem]);
  if (!problem) return null;
  return (
    <div ref={box}>
      {problem.retry ? (
        <RetryNotice onRetry={problem.retry}>{problem.text}</RetryNotice>
      ) : (
        <Notice tone="error" Glyph={TriangleAlert}>
          {problem.text}
        </Notice>
      )}
    </div>
  );
}
