import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { request } from '#app/foundation/service/request.ts';
import { FIRST_ARRIVED } from '#app/foundation/service/send-once.ts';
import { listIn, useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { type Around, settleChange } from './settle-change.ts';

type AdditionOptions<Data> = Around & {
  /** Where the entry will stand. */
  load: Pick<ServiceLoad<Data>, 'reload' | 'reloadIfOld'>;
  rowsOf: (data: Data) => readonly { id: string }[] | undefined;
  /** Something is typed. */
  isBegun: boolean;
};

/** Adds an entry to a list, also after a lost answer only once. Tells whether what stands in the form is stored. */
export function useAddition<Data, Entry extends object>(
  path: string,
  { load, rowsOf, isBegun, ...around }: AdditionOptions<Data>,
) {
  const sendNew = useSendNew<{ id: string }, Entry>({
    isBegun,
    list: listIn(load, rowsOf),
    isSent: holdsSent,
  });
  return async (json: Entry): Promise<boolean> => {
    const sent = await sendNew(json, () => request(path, { json }));
    if (sent.ok || !sent.arrived) return settleChange(sent, around);
    around.onError(FIRST_ARRIVED);
    await around.reload();
    return false;
  };
}
