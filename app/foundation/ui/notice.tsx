import { CircleAlert, CircleCheck, Info, type LucideIcon, TriangleAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import { classNames } from './class-names.ts';
import { noticeRef } from './presses/notice-ref.ts';

const TONES = {
  error: { look: 'border-red-200 bg-red-50 text-red-800', Glyph: CircleAlert },
  warning: { look: 'border-amber-200 bg-amber-50 text-amber-900', Glyph: TriangleAlert },
  success: { look: 'border-emerald-200 bg-emerald-50 text-emerald-800', Glyph: CircleCheck },
  info: { look: 'border-slate-200 bg-slate-50 text-slate-700', Glyph: Info },
  /** Tells of something new. */
  news: { look: 'border-sky-200 bg-sky-50 text-sky-900', Glyph: Info },
} as const;

type NoticeProps = {
  tone: keyof typeof TONES;
  /** In place of the tone's own sign. */
  Glyph?: LucideIcon;
  /** Buttons at the end of the strip. */
  actions?: ReactNode;
  className?: string;
  children: ReactNode;
};

/** A strip that tells how something went. An error is read out at once. */
export function Notice({ tone, Glyph = TONES[tone].Glyph, actions, className, children }: NoticeProps) {
  const { look } = TONES[tone];
  return (
    <div
      ref={noticeRef}
      role={tone === 'error' ? 'alert' : 'status'}
      className={classNames(
        'flex flex-wrap items-center justify-end gap-2 rounded-lg border px-3 py-2 text-sm',
        look,
        className,
      )}
    >
      <div className="flex min-w-0 flex-1 basis-56 items-start gap-2">
        <Glyph className="mt-0.5 size-4 shrink-0" aria-hidden />
        <div className="min-w-0 flex-1 break-words">{children}</div>
      </div>
      {actions}
    </div>
  );
}
