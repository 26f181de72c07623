import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

const TONES = {
  blue: 'border-sky-200 bg-sky-50 text-sky-900',
  amber: 'border-amber-200 bg-amber-50 text-amber-900',
  red: 'border-red-200 bg-red-50 text-red-900',
} as const;

/** Says which orders a tab lists, and what is to be done about them. */
export function AuditNote({ tone, title, children }: { tone: keyof typeof TONES; title: string; children: ReactNode }) {
  return (
    <div className={classNames('rounded-lg border px-4 py-3', TONES[tone])}>
      <h2 className="font-semibold">{title}</h2>
      <p className="mt-0.5 max-w-4xl phone:text-xs">{children}</p>
    </div>
  );
}
