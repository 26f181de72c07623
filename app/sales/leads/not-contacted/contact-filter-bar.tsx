/*
 * Draws the filters over the contacts not yet reached. Each control shows its value from edited
 * and hands edit just the field it changes; the button, or Enter in the search box, then calls
 * apply. The choices for agent and tag are drawn from the contacts loaded, those for the month
 * come ready, and the statuses are fixed.
 */
import { useMemo } from 'react';
import { CHOSEN_LEAD_STATUSES, LEAD_STATUSES } from '#app/business/leads/leads.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { ALL } from '#app/sales/leads/use-lead-filters.ts';
import { agentChoices, tagChoices } from './filters.ts';
import type { NotContacted } from './use-not-contacted.ts';

/**
 * Built once, as it does not depend on the contacts. Only the statuses an agent can choose are
 * offered, with ALL in front for no filter.
 */
const STATUSES = [
  { value: ALL, label: 'All statuses' },
  ...CHOSEN_LEAD_STATUSES.map((status) => ({ value: status, label: LEAD_STATUSES[status].label })),
];

/**
 * Shown as the title of the month box, because a month could be taken to limit the calls that are
 * looked at, when it only picks contacts by the date they were assigned.
 */
const MONTH_HINT =
  'Filter by the month the contact was assigned (Date Assigned column) — call history checked is always full history';

/** What is chosen here counts once it is applied. */
export function ContactFilterBar({ contacts }: { contacts: NotContacted }) {
  // edited is what the controls show, which may differ from what the list is filtered by until
  // apply is called. isEdited keeps the button off while there is nothing to apply.
  const { edited, edit, loaded, months } = contacts;
  // Worked out again only when other contacts are loaded, not on each letter typed into the
  // search. Before anything is loaded the list is empty.
  const agents = useMemo(() => agentChoices(loaded ?? []), [loaded]);
  const tags = useMemo(() => tagChoices(loaded ?? []), [loaded]);
  const select = { className: 'field-box w-auto! max-w-40 phone:w-full! phone:max-w-none' };
  // The boxes for agent and tag appear only with at least two choices, since with a single agent a
  // filter by agent would leave out nobody but the unassigned. ALL is added after that test, so it
  // does not count as a choice. The overdue button is a switch that turns its own value round and
  // tells its state by aria-pressed, so that it is not told by colour alone.
  return (
    <search className="flex flex-wrap items-center gap-2 phone:grid phone:grid-cols-2">
      <div className="min-w-44 flex-1 phone:col-span-2">
        <SearchBox
          label="Search contacts"
          placeholder="Search name, phone, tag, agent…"
          value={edited.search}
          onChange={(search) => edit({ search })}
          onEnter={contacts.apply}
        />
      </div>
      {agents.length > 1 && (
        <MobileSelect
          {...select}
          ariaLabel="Agent"
          value={edited.agent}
          options={[{ value: ALL, label: 'All agents' }, ...agents]}
          onChange={(agent) => edit({ agent })}
        />
      )}
      <MobileSelect
        {...select}
        ariaLabel="Status"
        value={edited.status}
        options={STATUSES}
        onChange={(status) => edit({ status })}
      />
      {tags.length > 1 && (
        <MobileSelect
          {...select}
          ariaLabel="Tag"
          value={edited.tag}
          options={[{ value: ALL, label: 'All tags' }, ...tags]}
          onChange={(tag) => edit({ tag })}
        />
      )}
      <MobileSelect
        {...select}
        ariaLabel="Month"
        title={MONTH_HINT}
        value={edited.month}
        options={[{ value: '', label: 'All time' }, ...months.map(({ month, label }) => ({ value: month, label }))]}
        onChange={(month) => edit({ month })}
      />
      <Button
        tone="own"
        aria-pressed={edited.isOverdue}
        onClick={() => edit({ isOverdue: !edited.isOverdue })}
        className={classNames(
          'border',
          edited.isOverdue ? 'border-red-700 bg-red-700 text-white' : 'border-slate-300 bg-white text-slate-700',
        )}
      >
        ⚠ Overdue follow-up
      </Button>
      <Button tone="primary" disabled={!contacts.isEdited} onClick={contacts.apply}>
        Apply filters
      </Button>
    </search>
  );
}
