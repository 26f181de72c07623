import { ChevronDown } from 'lucide-react';
import { type ReactNode, useId, useState } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

/** For the two columns that such a section and its list stand in. */
export const ENTRY_BESIDE_LIST =
  'grid grid-cols-[360px_minmax(0,1fr)] items-start gap-4 max-xl:grid-cols-[18rem_minmax(0,1fr)] phone:grid-cols-1 phone:gap-3';

/** What something new is entered in, beside its list. Phones begin with the list, and open this on a press. */
export function FoldingSection({ title, children }: { title: string; children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false);
  const id = useId();
  return (
    <section aria-label={title} className="min-w-0 rounded-xl border border-slate-200 bg-white p-4 phone:p-0">
      <h2 className="font-semibold text-slate-900 phone:hidden">{title}</h2>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={id}
        onClick={() => setIsOpen(!isOpen)}
        className="flex min-h-12 w-full items-center justify-between gap-2 px-3 text-left font-semibold desk:hidden"
      >
        {title}
        <ChevronDown className={classNames('size-4 text-slate-400', isOpen && 'rotate-180')} aria-hidden />
      </button>
      <div id={id} className={classNames('pt-3 phone:px-3 phone:pb-3', !isOpen && 'phone:hidden')}>
        {children}
      </div>
    </section>
  );
}
