import { acceptPolicies } from '#app/foundation/policies/accept-policies.ts';
import { PolicyList } from '#app/foundation/policies/late-policy-list.ts';
import { POLICY_MODULE_TAGS, type PolicyModuleTag } from '#app/foundation/policies/records.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { FailedLoad } from '#app/foundation/ui/failed-load.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';

const AREAS: Record<PolicyModuleTag, string> = {
  ORDERS: 'Orders',
  ACCOUNTS: 'Accounts',
  DISPATCH: 'Dispatch',
  PRODUCTION: 'Production',
  HR: 'HR',
};

export default function PoliciesPage() {
  return (
    <DashboardShell>
      <div className="flex max-w-4xl flex-col gap-4 p-4 phone:gap-3 phone:p-3">
        <header>
          <h1 className="font-semibold text-xl">Policies &amp; SOPs</h1>
          <p className="text-slate-500 phone:text-xs">
            Office policies, department rules, and standard operating procedures.
          </p>
        </header>
        {POLICY_MODULE_TAGS.map((tag) => (
          <AreaPolicies key={tag} tag={tag} />
        ))}
      </div>
    </DashboardShell>
  );
}

function AreaPolicies({ tag }: { tag: PolicyModuleTag }) {
  const policies = useServiceData(`/policies?module=${tag}`, { accept: acceptPolicies });
  const { data } = policies;
  return (
    <section className="overflow-hidden rounded-xl border border-slate-200 bg-white">
      <h2 className="px-3 py-2.5 font-semibold text-base">{AREAS[tag]}</h2>
      <FailedLoad loads={{ 'these policies': policies }} className="m-3 mt-0" />
      {policies.isLoading && <p className="border-slate-200 border-t px-3 py-2.5 text-slate-600">Loading…</p>}
      {data?.length === 0 && (
        <p className="border-slate-200 border-t px-3 py-2.5 text-slate-600">Nothing has been written here yet.</p>
      )}
      {data && data.length > 0 && <PolicyList policies={data} />}
    </section>
  );
}
