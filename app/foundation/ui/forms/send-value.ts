import { asWrite, type FailedAnswer, type RequestOptions } from '#app/foundation/service/request.ts';
import { isAlike } from '#app/foundation/service/save-whole.ts';
import { notSent, type Reading } from '#app/foundation/service/send-once.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';

type Compared<Value> = {
  /** What the screen has shown since the own one was begun, which may be several. */
  seen: readonly Value[];
  own: Value;
  /** Empty where there is none. A text stands between quotation marks without it. */
  inWords?: (value: Value) => string;
  /** Names it, where one may be at the next row by the time of the question: "the rate of Letterheads". */
  what?: string;
};

type SentValue<Data, Value, Sent> = Compared<Value> & {
  /** The load that shows it. Without `reloadIfOld` it is read anew, however new it is. */
  load: { reload: () => Promise<Reading<Data>>; reloadIfOld?: () => Promise<Reading<Data>> };
  /** Finds it in what was read. Undefined where it isn't among that, as in another month: then it counts as last seen. */
  find: (data: Data) => Value | undefined;
  send: (options: Pick<RequestOptions, 'wasDone'>) => Promise<Sent>;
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
 *       send: (options) => sendChoice(path, { json: { remark }, ...options }),
 *     });
 *
 * Null where the person leaves the colleague's there. Nothing is sent where it can't be read.
 */
export function sendValue<Data, Value, Sent>(value: SentValue<Data, Value, Sent>): Promise<Sent | FailedAnswer | null> {
  const { load, find, own, send } = value;
  const { reload, reloadIfOld = reload } = load;
  return asWrite(async () => {
    const { data } = await reloadIfOld();
    if (!data) return notSent();
    const latest = find(data);
    if (latest !== undefined && !(await mayReplace(latest, value))) return null;
    return send({
      wasDone: async () => {
        const { data: stored } = await reload();
        return stored ? isAlike(find(stored), own) : false;
      },
    });
  });
}

/** At once true where nobody has set another one, or has set the same. */
async function mayReplace<Value>(
  latest: Value,
  { seen, own, inWords = quote, what = 'this' }: Compared<Value>,
): Promise<boolean> {
  const now = inWords(latest);
  if ([own, ...seen].map(inWords).includes(now)) return true;
  const change = now ? `Somebody has set ${what} to ${now}` : `Somebody has emptied ${what}`;
  const next = inWords(own);
  return askQuestion(`${change} since you saw it. Replace it${next && ` with ${next}`}?`, {
    title: 'Changed meanwhile',
    yes: 'Replace',
  });
}

function quote(value: unknown): string {
  return value === '' ? '' : `"${value}"`;
}
