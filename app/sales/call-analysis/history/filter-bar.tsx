/*
 * Lets the user narrow the saved calls by agent, days and grade. The choices are kept as a draft
 * in this form and reach the page through onApply when the form is submitted, so changing a box
 * loads nothing by itself. The agents on offer come from the leaderboard, loaded separately; if
 * that fails, the other filters still work.
 */
import { useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { CALL_GRADES, readRanks } from '../records.ts';
import { NO_FILTER } from './call-history.ts';

type FilterBarProps = { isLoading: boolean; onApply: (filter: typeof NO_FILTER) => void };

/**
 * The empty value means "any grade", because historyPath leaves empty values out of the query.
 */
const GRADES = [
  { value: '', label: 'All grades' },
  ...Object.entries(CALL_GRADES).map(([value, { label }]) => ({ value, label })),
];

export function FilterBar({ isLoading, onApply }: FilterBarProps) {
  const ranks = useServiceData('/call-analysis/leaderboard', { on401: 'refuse', accept: readRanks });
  const [filter, setFilter] = useState(NO_FILTER);
  const change = (changed: Partial<typeof filter>) => setFilter((current) => ({ ...current, ...changed }));
  // Calls without an agent name are left out, as '' already stands for "All agents". Until the
  // ranks arrive the list is empty and the box disabled.
  const names = (ranks.data ?? []).map(({ agentName }) => agentName).filter(Boolean);
  // The days are compared as text, which fits as long as they are written year-month-day:
  // '2024-03-10' > '2024-03-09' is backwards. Equal days pass, and an empty day leaves that end
  // open.
  const isBackwards = filter.from !== '' && filter.to !== '' && filter.from > filter.to;
  return (
    <form
      className="grid items-center gap-2 rounded-xl border border-slate-200 bg-white p-3 phone:grid-cols-2 desk:grid-cols-[minmax(0,1fr)_10rem_10rem_minmax(0,1fr)_auto]"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page. A backwards
        // range is then held back, and the message below the boxes says why.
        event.preventDefault();
        if (!isBackwards) onApply(filter);
      }}
    >
      <MobileSelect
        ariaLabel="Agent"
        className="field-box"
        disabled={names.length === 0}
        value={filter.agentName}
        onChange={(agentName) => change({ agentName })}
        options={[{ value: '', label: 'All agents' }, ...names.map((name) => ({ value: name, label: name }))]}
      />
      <DateInput
        aria-label="From"
        className="field-box"
        value={filter.from}
        onChange={({ target }) => change({ from: target.value })}
      />
      <DateInput
        aria-label="To"
        className="field-box"
        value={filter.to}
        onChange={({ target }) => change({ to: target.value })}
      />
      <MobileSelect
        ariaLabel="Grade"
        className="field-box"
        value={filter.grade}
        onChange={(grade) => change({ grade })}
        options={GRADES}
      />
      <Button type="submit" tone="primary" busy={isLoading} className="phone:col-span-2">
        Apply
      </Button>
      <FailedLoad loads={{ 'the agents': ranks }} className="col-span-full" />
      <p role="status" className="text-red-700 text-sm col-span-full empty:hidden">
        {isBackwards && 'The first day is after the last one.'}
      </p>
    </form>
  );
}
