import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useRest } from '#app/foundation/ui/use-rest.ts';

const TONES = {
  plain: 'border-slate-200 bg-white',
  green: 'border-green-200 bg-green-50',
  red: 'border-red-200 bg-red-50',
};

type SidePanelProps = {
  title: ReactNode;
  tone?: keyof typeof TONES;
  /** What is typed in it is on its way, so that nothing new would be kept. */
  isSent?: boolean;
  failure?: string;
  children: ReactNode;
};

/** One of the things to do with a ticket. What went wrong stands under its button. */
export function SidePanel({ title, tone = 'plain', isSent = false, failure, children }: SidePanelProps) {
  const panel = useRest<HTMLElement>(isSent);
  return (
    <section ref={panel} className={classNames('flex flex-col gap-3 rounded-xl border p-4', TONES[tone])}>
      <h2 className="flex items-center gap-2 font-semibold">{title}</h2>
      {children}
      {failure && <Notice tone="error">{failure}</Notice>}
    </section>
  );
}
