import { ChevronDown, ChevronRight, ChevronUp, FileText } from 'lucide-react';
import { useState } from 'react';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { Policy, PolicyModuleTag } from './records.ts';

/** The business's written policies for one area, closed at first. No trace where there are none. */
export function PoliciesWidget({ moduleTag }: { moduleTag: PolicyModuleTag }) {
  const { data: policies = [] } = useServiceData(`/policies?module=${encodeURIComponent(moduleTag)}`, {
    on401: 'refuse',
    accept: acceptPolicies,
  });
  // Another area's policies start closed.
  return policies.length > 0 && <PoliciesBox key={moduleTag} policies={policies} />;
}

function PoliciesBox({ policies }: { policies: Policy[] }) {
  const [isOpen, setIsOpen] = useState(false);
  const [openId, setOpenId] = useState<string | null>(null);
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <section className="overflow-hidden rounded-xl border border-sky-200 bg-sky-50 text-slate-800">
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
        className="flex min-h-10 w-full items-center gap-2 px-3 text-left font-medium text-sm hover:bg-sky-100 phone:min-h-11"
      >
        <FileText className="size-4 shrink-0 text-sky-700" aria-hidden />
        Policies &amp; SOPs
        <span className="rounded-full bg-sky-200 px-2 py-px text-sky-900 text-xs tabular-nums">{policies.length}</span>
        <Chevron className="ml-auto size-4 shrink-0 text-slate-500" aria-hidden />
      </button>
      {isOpen && (
        <ul className="divide-y divide-sky-200 border-sky-200 border-t bg-white">
          {policies.map(({ id, title, content }) => (
            <li key={id}>
              <button
                type="button"
                aria-expanded={id === openId}
                onClick={() => setOpenId(id === openId ? null : id)}
                className="flex min-h-9 w-full items-center gap-1.5 px-3 py-1.5 text-left text-sm hover:bg-slate-50 phone:min-h-11"
              >
                <ChevronRight
                  className={classNames('size-3.5 shrink-0 text-slate-400', id === openId && 'rotate-90')}
                  aria-hidden
                />
                <span className="min-w-0 break-words">{title}</span>
              </button>
              {id === openId && (
                <p className="whitespace-pre-wrap break-words px-3 pb-3 pl-8 text-slate-600 text-sm">{content}</p>
              )}
            </li>
          ))}
        </ul>
      )}
    </section>
  );
}

function acceptPolicies(answer: Policy[]): Policy[] {
  return asList(answer).filter(({ title, content }) => typeof title === 'string' && typeof content === 'string');
}
