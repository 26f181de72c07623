import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

type PanelBoxProps = { title: ReactNode; label: string; action?: ReactNode; isWrong?: boolean; children: ReactNode };

/** One of the boxes beside the preview. */
export function PanelBox({ title, label, action, isWrong, children }: PanelBoxProps) {
  return (
    <section
      aria-label={label}
      className={classNames(
        'flex min-w-0 flex-col gap-2 rounded-xl border bg-white p-3',
        isWrong ? 'border-red-400' : 'border-slate-200',
      )}
    >
      <div className="flex items-center justify-between gap-2">
        <h2 className="font-semibold text-slate-900">{title}</h2>
        {action}
      </div>
      {children}
    </section>
  );
}

/** A short name with what belongs to it in one line. */
export function SettingRow({ label, children }: { label: string; children: ReactNode }) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset doesn't lay out its legend beside its boxes.
    <div role="group" aria-label={label} className="flex min-w-0 items-center gap-1.5">
      <span aria-hidden className="w-12 shrink-0 text-slate-600 text-xs">
        {label}
      </span>
      {children}
    </div>
  );
}
