import type { ReactNode } from 'react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from './class-names.ts';

export type Tab<Id extends string> = {
  id: Id;
  label: ReactNode;
  /** Shown beside the label, also when it is 0. */
  count?: number | null;
};

type TabsProps<Id extends string> = {
  tabs: readonly Tab<Id>[];
  active: Id;
  onChange: (id: Id) => void;
  /** Names the strip for screen readers. */
  label?: string;
  /** A second strip under the first. */
  small?: boolean;
  className?: string;
};

/** A strip of pills that switches what is shown under it. */
export function Tabs<Id extends string>({ tabs, active, onChange, label, small, className }: TabsProps<Id>) {
  return (
    <fieldset aria-label={label} className={classNames('flex min-w-0 flex-wrap gap-1.5 phone:gap-1', className)}>
      {tabs.map(({ id, label: text, count }) => {
        const isActive = id === active;
        return (
          <button
            key={id}
            type="button"
            aria-pressed={isActive}
            onClick={() => onChange(id)}
            className={classNames(
              'inline-flex items-center justify-center gap-1.5 rounded-full border font-medium phone:min-h-11 touch:min-h-11',
              // Many tabs take few lines on phones: each as wide as its longest word.
              'phone:flex-1 phone:basis-20 phone:rounded-xl phone:px-1 phone:text-xs phone:leading-4',
              small ? 'min-h-7 px-3 text-xs' : 'min-h-9 px-4 text-sm',
              isActive
                ? 'border-brand bg-brand text-white'
                : 'border-slate-200 bg-white text-slate-600 hover:border-slate-300 hover:text-slate-900',
            )}
          >
            {text}
            {typeof count === 'number' && (
              <span
                className={classNames(
                  'min-w-5 rounded-full px-1.5 py-px text-center text-xs tabular-nums',
                  isActive ? 'bg-white/25' : 'bg-slate-100 text-slate-600',
                )}
              >
                {formatNumber(count)}
              </span>
            )}
          </button>
        );
      })}
    </fieldset>
  );
}
