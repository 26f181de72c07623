import { LoaderCircle } from 'lucide-react';
import type { ReactNode } from 'react';

/** A box with a small mark at its end while it is saved. */
export function SavingMark({ isSaving, children }: { isSaving: boolean; children: ReactNode }) {
  return (
    <div className="relative w-full">
      {children}
      {isSaving && (
        <LoaderCircle
          className="absolute -top-1.5 -right-1.5 size-4 animate-spin rounded-full bg-white text-slate-500"
          aria-label="Saving"
        />
      )}
    </div>
  );
}
