import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { request } from '#app/foundation/service/request.ts';
import { FIRST_ARRIVED } from '#app/foundation/service/send-once.ts';
import { type ListOf, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { type Around, settleChange } from './settle-change.ts';

type AdditionOptions = Around & {
  /** Where the entry will stand. */
  list: ListOf<{ id: string }>;
  /** Something is typed. */
  isBegun: boolean;
};

/** Adds an entry to a list, also after a lost answer only once. Tells whether what stands in the form is stored. */
export function useAddition<Entry extends object>(path: string, { list, isBegun, ...around }: AdditionOptions) {
  const sendNew = useSendNew<{ id: string }, Entry>({ isBegun, list, isSent: holdsSent });
  return async (json: Entry): Promise<boolean> => {
    const sent = await sendNew(json, () => request(path, { json }));
    if (sent.ok || !sent.arrived) return settleChange(sent, around);
    around.onError(FIRST_ARRIVED, around.what);
    await around.reload();
    return false;
  };
}
