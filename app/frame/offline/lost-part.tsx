import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { askToLoad, loadNow, whatWouldGo } from './full-load.ts';

/** Stands in for a tab or card whose file went with the old version. */
export function LostPart() {
  const load = async () => {
    const lost = await whatWouldGo();
    if (lost) await askToLoad(lost);
    else await loadNow();
  };
  return (
    <Notice
      tone="news"
      actions={
        <Button small onClick={load}>
          Load now
        </Button>
      }
    >
      This comes with a new version of the product.
    </Notice>
  );
}
