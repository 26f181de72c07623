/*
 * Asks the service for the policies of one module and shows them in a box that a button opens and
 * closes. The answer goes through `acceptPolicies` first, so the number on the button and the list
 * below it count the same entries. The list is rendered only while the box is open.
 */
import { ChevronDown, ChevronUp, FileText } from 'lucide-react';
import { useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { LatePlace } from '#app/foundation/ui/loading/late-place.tsx';
import { acceptPolicies } from './accept-policies.ts';
import { PolicyList } from './late-policy-list.ts';
import type { Policy, PolicyModuleTag } from './records.ts';

/** The business's written policies for one area, closed at first. No trace where there are none. */
export function PoliciesWidget({ moduleTag }: { moduleTag: PolicyModuleTag }) {
  // As long as `data` is undefined the empty list stands in for it, so no box is drawn, only the
  // place that waits for one.
  const { data: policies = [], isLoading } = useServiceData(`/policies?module=${encodeURIComponent(moduleTag)}`, {
    on401: 'refuse',
    accept: acceptPolicies,
    remember: true,
  });
  return (
    <LatePlace name={`policies ${moduleTag}`} isComing={isLoading} usual="h-10.5 phone:h-11.5">
      {/* Another area's policies start closed. */}
      {policies.length > 0 && <PoliciesBox key={moduleTag} policies={policies} />}
    </LatePlace>
  );
}

/**
 * `isOpen` lives here and not in the widget, so that it goes with the box when the key changes.
 * Fresh policies of the same module leave an open box open.
 */
function PoliciesBox({ policies }: { policies: Policy[] }) {
  const [isOpen, setIsOpen] = useState(false);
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
      {isOpen && <PolicyList policies={policies} />}
    </section>
  );
}
