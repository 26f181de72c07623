import type { Answer, RequestOptions } from '#app/foundation/service/request.ts';
import { isSame } from '#app/foundation/service/save-whole.ts';
import { notSent } from '#app/foundation/service/send-once.ts';
import { mayReplace } from './may-replace.ts';

type Reading<Data> = Promise<{ data?: Data; isSuccess: boolean }>;

type SentValue<Data, Value, Body> = {
  /** The load that shows it. */
  load: { reload: () => Reading<Data>; reloadIfOld: () => Reading<Data> };
  /** Finds it in what was read. Undefined where it isn't among that, as in another month: then it counts as last seen. */
  find: (data: Data) => Value | undefined;
  /** What the screen has shown since the own one was begun, which may be several. */
  seen: readonly Value[];
  own: Value;
  /** Empty where there is none. */
  inWords: (value: Value) => string;
  /** Names it, where one may be at the next row by the time of the question: "the rate of Letterheads". */
  what?: string;
  send: (options: Pick<RequestOptions, 'wasDone'>) => Promise<Answer<Body>>;
};

/**
 * Sends a single value that somebody else may have set since it was shown: a remark, a rate, a tag. It is read anew, and
 * what a colleague has set is replaced only by who says so. After a lost answer it is looked for.
 *
 *     const answer = await sendValue({
 *       load: invoices,
 *       find: (rows) => rows.find(({ id }) => id === invoice.id)?.remark,
 *       seen: [invoice.remark],
 *       own: remark,
 *       inWords: (text) => text,
 *       send: (options) => sendChoice(path, { json: { remark }, ...options }),
 *     });
 *
 * Null where the person leaves the colleague's there. Nothing is sent where it can't be read.
 */
export async function sendValue<Data, Value, Body>(value: SentValue<Data, Value, Body>): Promise<Answer<Body> | null> {
  const { load, find, seen, own, inWords, what, send } = value;
  const { data, isSuccess } = await load.reloadIfOld();
  if (!isSuccess || data === undefined) return notSent();
  const latest = find(data);
  if (latest !== undefined) {
    const isFree = await mayReplace({ shown: seen.map(inWords), latest: inWords(latest), own: inWords(own), what });
    if (!isFree) return null;
  }
  return send({
    wasDone: async () => {
      const read = await load.reload();
      return read.isSuccess && read.data !== undefined && isSame(find(read.data), own);
    },
  });
}
