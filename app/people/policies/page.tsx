/*
 * Shows the policies of five areas, one card for each. The page sets the frame and heading, Areas
 * starts a load for each area and waits for them all, and each Area then draws its own outcome.
 * One failed load therefore leaves the other cards usable.
 */
import { acceptPolicies } from '#app/foundation/policies/accept-policies.ts';
import { PolicyList } from '#app/foundation/policies/late-policy-list.ts';
import type { PolicyModuleTag } from '#app/foundation/policies/records.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';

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
        <Areas />
      </div>
    </DashboardShell>
  );
}

/**
 * The hooks are called once per area in a fixed order, as React requires, and not in a loop over
 * changing data. The Record type demands an entry for each tag, so a new tag doesn't compile until
 * it has its area here.
 */
function Areas() {
  const areas: Record<PolicyModuleTag, AreaProps> = {
    ORDERS: { name: 'Orders', policies: usePolicies('ORDERS') },
    ACCOUNTS: { name: 'Accounts', policies: usePolicies('ACCOUNTS') },
    DISPATCH: { name: 'Dispatch', policies: usePolicies('DISPATCH') },
    PRODUCTION: { name: 'Production', policies: usePolicies('PRODUCTION') },
    HR: { name: 'HR', policies: usePolicies('HR') },
  };
  // All at once, since nobody knows how high each will be.
  if (Object.values(areas).some(({ policies }) => policies.isLoading)) return <Loading />;
  // The cards appear in the order in which the entries are written above.
  return Object.values(areas).map((area) => <Area key={area.name} {...area} />);
}

/**
 * The tag goes into the address unescaped, which works for the plain capital letters used here.
 */
function usePolicies(tag: PolicyModuleTag) {
  return useServiceData(`/policies?module=${tag}`, { accept: acceptPolicies });
}

type AreaProps = { name: string; policies: ReturnType<typeof usePolicies> };

function Area({ name, policies }: AreaProps) {
  // Missing data isn't an empty list: the line about nothing written appears only once an answer
  // with no policies has come, so a failed load doesn't pass for an empty area.
  const { data } = policies;
  return (
    <section className="overflow-hidden rounded-xl border border-slate-200 bg-white">
      <h2 className="px-3 py-2.5 font-semibold text-base">{name}</h2>
      <FailedLoad loads={{ 'these policies': policies }} className="m-3 mt-0" />
      {data?.length === 0 && (
        <p className="border-slate-200 border-t px-3 py-2.5 text-slate-600">Nothing has been written here yet.</p>
      )}
      {data && data.length > 0 && <PolicyList policies={data} />}
    </section>
  );
}
