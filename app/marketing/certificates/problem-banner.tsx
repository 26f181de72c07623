import { TriangleAlert } from 'lucide-react';
import { useEffect, useRef } from 'react';
import type { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';

export type PageFailure = ReturnType<typeof useFailure>;

/** Something that couldn't be read. A new record each time, so that the same words count as news. */
export type Unread = { text: string; retry: () => unknown };

type ProblemBannerProps = { failure: PageFailure; unread: Unread | null };

/** Stays across the steps until something is read, saved, uploaded or generated anew. */
export function ProblemBanner({ failure: { latest: failed }, unread }: ProblemBannerProps) {
  const box = useRef<HTMLDivElement>(null);
  // The button that failed may stand far below.
  useEffect(() => {
    if (failed || unread) box.current?.scrollIntoView({ block: 'nearest' });
  }, [failed, unread]);
  return (
    <div ref={box} className="flex flex-col gap-2 empty:hidden">
      {unread && <RetryNotice onRetry={unread.retry}>{unread.text}</RetryNotice>}
      {failed && (
        <Notice tone="error" Glyph={TriangleAlert}>
          {failed.text}
        </Notice>
      )}
    </div>
  );
}
