/*
 * Draws the filters that need special rights: `isAdmin` opens those for the agent and for test
 * orders, `seesMargins` the one for margins. None keeps a value of its own; each shows what stands
 * in `filters` and hands `onChange` only the fields it changes.
 */
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import type { OrderRights } from '#app/orders/list/order-rights.ts';
import { FilterToggle } from './filter-toggle.tsx';
import { MarginFilter } from './margin-filter.tsx';
import type { OrderFilters } from './order-filters.ts';

type AdminFiltersProps = {
  filters: OrderFilters;
  rights: OrderRights;
  onChange: (part: Partial<OrderFilters>) => void;
};

/** What only admins and the owner find orders by. */
export function AdminFilters({ filters, rights, onChange }: AdminFiltersProps) {
  return (
    <>
      {rights.isAdmin && <AgentFilter value={filters.agentId} onChange={(agentId) => onChange({ agentId })} />}
      {rights.seesMargins && <MarginFilter filters={filters} onChange={onChange} />}
      {rights.isAdmin && (
        <FilterToggle
          isOn={filters.testOnly}
          title="Show only Test Orders"
          onLook="border-amber-400 bg-amber-100 text-amber-900"
          onPress={() => onChange({ testOnly: !filters.testOnly })}
        >
          Test Orders Only
        </FilterToggle>
      )}
    </>
  );
}

type SalesAgent = { id: string; fullName: string };

function AgentFilter({ value, onChange }: { value: string; onChange: (agentId: string) => void }) {
  // This runs only where `AdminFilters` draws it, so without `isAdmin` the agents aren't
  // requested. Until they arrive, or if the first load fails, the list counts as empty.
  const { data: agents = [], isLoading } = useServiceData<SalesAgent[]>('/cost-table/sales-agents', {
    on401: 'refuse',
    accept: asPlainList,
  });
  // While loading, the box stands with "All Agents" as its one option; if no agents come, it goes
  // away.
  return (
    // Its place is kept for them.
    (isLoading || agents.length > 0) && (
      <MobileSelect
        ariaLabel="Sales agent"
        placeholder="All Agents"
        className="field-box desk:w-36 phone:col-span-full"
        options={[
          { value: 'ALL', label: 'All Agents' },
          ...agents.map(({ id, fullName }) => ({ value: id, label: fullName })),
        ]}
        value={value}
        onChange={onChange}
      />
    )
  );
}
