import { useEffect, useEffectEvent } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { newVersion } from '#app/foundation/ui/new-version.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';

/**
 * Stands in for a part of the page whose file went with the old version. What was pressed for closes again where the
 * person would rather keep the page; a tab or card says it in its place.
 */
export function LostPart({ onClose }: { onClose?: () => void }) {
  const load = useEffectEvent(async () => {
    if (!onClose) return newVersion.loadUnasked?.(true);
    await newVersion.load?.();
    onClose();
  });
  useEffect(() => {
    load();
  }, []);
  return (
    !onClose && (
      <Notice
        tone="news"
        actions={
          <Button small onClick={() => newVersion.load?.(true)}>
            Load now
          </Button>
        }
      >
        This comes with a new version of the product.
      </Notice>
    )
  );
}
