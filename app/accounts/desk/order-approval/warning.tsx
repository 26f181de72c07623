/*
 * Small pieces for what a card says against an approval: a coloured line with an icon, a ready
 * sentence about unverified payments built on it, and a link to the cost table that can be put
 * inside such a line.
 */
import { TriangleAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { classNames } from '#app/foundation/ui/class-names.ts';

/**
 * The keys are also the type of the `tone` prop, so a tone added here can be used at once and one
 * removed fails to compile where it is used.
 */
const TONES = {
  orange: 'border-orange-200 bg-orange-50 text-orange-900',
  yellow: 'border-yellow-200 bg-yellow-50 text-yellow-900',
  red: 'border-red-200 bg-red-50 text-red-800',
};

/** A line on a card about what speaks against its approval. */
export function Warning({ tone, children }: { tone: keyof typeof TONES; children: ReactNode }) {
  // `min-w-0` lets the text shrink inside the flex row. Without it a long word would push the line
  // wider than the card instead of breaking.
  return (
    <div className={classNames('flex items-start gap-2 rounded-lg border px-3 py-2 text-sm', TONES[tone])}>
      <TriangleAlert className="mt-0.5 size-4 shrink-0" aria-hidden />
      <p className="min-w-0 break-words">{children}</p>
    </div>
  );
}

export function UnverifiedWarning({ what }: { what: string }) {
  // The end of the sentence is a string because JSX drops a space next to a line break. With
  // `what` as "order" it reads "tab before approving this order."
  return (
    <Warning tone="orange">
      <strong>Unverified payment(s)</strong> — verify all receipts in <strong>Receipts Pending</strong>
      {` tab before approving this ${what}.`}
    </Warning>
  );
}

export function CostTableLink({ children }: { children: string }) {
  return (
    <Link to="/cost-table" className="font-medium underline">
      {children}
    </Link>
  );
}
