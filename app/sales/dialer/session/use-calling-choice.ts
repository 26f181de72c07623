import { DIAL_LISTS, type DialList } from '#app/business/calls/dialer.ts';
import { useStoredValue } from '#app/foundation/storage/use-stored-value.ts';
import { ADDED_ON, type AddedOn, type CallingChoice } from './next-number.ts';

/** Whom to call, as the device keeps it for the next day. What only an admin can choose counts for an admin alone. */
export function useCallingChoice(isAdmin: boolean) {
  const [list, setList] = useStoredValue('dialer_list', 'ALL');
  const [addedOn, setAddedOn] = useStoredValue('dialer_added_on', 'ANY');
  const [addedOnDate, setAddedOnDate] = useStoredValue('dialer_added_on_date', '');
  const [agentId, setAgentId] = useStoredValue('dialer_queue_agent_id', '');
  const choice: CallingChoice = {
    list: Object.hasOwn(DIAL_LISTS, list) ? (list as DialList) : 'ALL',
    addedOn: Object.hasOwn(ADDED_ON, addedOn) ? (addedOn as AddedOn) : 'ANY',
    addedOnDate,
    agentId: isAdmin ? agentId : '',
  };
  return {
    choice,
    setList: (next: DialList) => setList(next),
    setAddedOn: (next: AddedOn, date = addedOnDate) => {
      setAddedOn(next);
      setAddedOnDate(date);
    },
    setAgentId,
  };
}

export type CallingChoices = ReturnType<typeof useCallingChoice>;
