import type { ReactNode } from 'react';
import { classNames } from './class-names.ts';

export const BADGE_TONES = {
  grey: 'bg-slate-100 text-slate-700',
  slate: 'bg-slate-200 text-slate-800',
  red: 'bg-red-100 text-red-800',
  pink: 'bg-rose-50 text-rose-800',
  rose: 'bg-rose-200 text-rose-900',
  orange: 'bg-orange-100 text-orange-900',
  amber: 'bg-amber-100 text-amber-900',
  yellow: 'bg-yellow-100 text-yellow-900',
  green: 'bg-green-100 text-green-800',
  emerald: 'bg-emerald-200 text-emerald-900',
  teal: 'bg-teal-100 text-teal-900',
  cyan: 'bg-cyan-100 text-cyan-900',
  sky: 'bg-sky-100 text-sky-800',
  blue: 'bg-blue-100 text-blue-800',
  indigo: 'bg-indigo-100 text-indigo-800',
  violet: 'bg-violet-100 text-violet-800',
  purple: 'bg-purple-100 text-purple-800',
} as const;

export type BadgeTone = keyof typeof BADGE_TONES;

/** A vocabulary of the service: code, label, tone. */
export type BadgeTable<Code extends string = string> = Record<Code, { label: string; tone: BadgeTone }>;

/** A small rounded mark. Cards of stacked tables recognise it by its class `status-pill`. */
export function Badge({ tone = 'grey', title, children }: { tone?: BadgeTone; title?: string; children: ReactNode }) {
  return (
    <span
      title={title}
      className={classNames(
        'status-pill inline-flex max-w-full items-center gap-1 whitespace-nowrap rounded-full px-2 py-0.5 font-medium text-xs',
        BADGE_TONES[tone],
      )}
    >
      {children}
    </span>
  );
}

/** The badge of a code. A code that the table lacks shows in grey, its underscores as spaces; none shows nothing. */
export function CodeBadge({ code, table }: { code: string | null | undefined; table: BadgeTable }) {
  if (!code) return null;
  return <Badge tone={entryOf(code, table)?.tone}>{codeLabel(code, table)}</Badge>;
}

/** The label of a code, for a drop-down of the same codes. */
export function codeLabel(code: string, table: BadgeTable): string {
  return entryOf(code, table)?.label ?? String(code).replaceAll('_', ' ');
}

/** What a table says of a code; nothing of one that it lacks, as a newer service may send. */
export function entryOf<Entry>(code: string, table: Readonly<Record<string, Entry>>): Entry | undefined {
  return Object.hasOwn(table, code) ? table[code] : undefined;
}
