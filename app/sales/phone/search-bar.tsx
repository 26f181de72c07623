/*
 * Draws the controls over a list: a search box, beside it a choice of agent where `agents` is
 * given, and below them the kinds of call unless contacts are searched. It keeps no state, so each
 * change goes out through a callback and shows once the parent passes the new value back.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { CALL_FILTERS, type CallFilter } from './records.ts';

type SearchBarProps = {
  search: string;
  onSearch: (text: string) => void;
  /** Contacts are searched, which have no kinds. */
  isForContacts: boolean;
  filter: CallFilter;
  onFilter: (filter: CallFilter) => void;
  /** Whose calls to choose from, where all staff's are shown. */
  agents: ReadonlyMap<string, string> | null;
  /**
   * Empty stands for the option "All agents".
   */
  agentId: string;
  onAgent: (agentId: string) => void;
};

export function SearchBar(props: SearchBarProps) {
  const { search, onSearch, isForContacts, filter, onFilter, agents, agentId, onAgent } = props;
  const placeholder = isForContacts ? 'Search contacts' : 'Search name or number';
  return (
    <>
      <div className="flex gap-2">
        <div className="min-w-0 flex-1">
          <SearchBox label={placeholder} placeholder={placeholder} value={search} onChange={onSearch} />
        </div>
        {agents && (
          <MobileSelect
            ariaLabel="Agent"
            value={agentId}
            onChange={onAgent}
            options={[{ value: '', label: 'All agents' }, ...[...agents].map(([value, label]) => ({ value, label }))]}
            className="field-box w-44 phone:w-36"
          />
        )}
      </div>
      {!isForContacts && (
        <ChoiceButtons
          label="Calls"
          hidesLabel
          choices={FILTERS}
          value={filter}
          onChange={onFilter}
          className="grid-cols-6 phone:grid-cols-3"
          small
        />
      )}
    </>
  );
}

/**
 * Read only when SearchBar renders, after the module has run to its end, so it may stand below it.
 * The buttons follow the key order of CALL_FILTERS.
 */
const FILTERS = (Object.keys(CALL_FILTERS) as CallFilter[]).map((value) => ({
  value,
  label: CALL_FILTERS[value],
  chosenLook: 'border-slate-800 bg-slate-800 text-white',
}));
