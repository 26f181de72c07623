import { Check } from 'lucide-react';
import type { ReactNode } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';

export const SAVED_MARK_MS = 4000;

type SaveEntryButtonProps = { isSaved: boolean; className?: string; children: ReactNode };

/** For a form that is empty again once it is saved. What was entered may show far down its list, so this tells as well. */
export function SaveEntryButton({ isSaved, className, children }: SaveEntryButtonProps) {
  return (
    <>
      <Button type="submit" tone="primary" className={className}>
        {isSaved ? (
          <>
            <Check className="size-4" aria-hidden /> Saved
          </>
        ) : (
          children
        )}
      </Button>
      <span role="status" className="sr-only">
        {isSaved && 'Saved'}
      </span>
    </>
  );
}
