import { useEffect, useRef, useState } from 'react';
import { type Answer, type RequestOptions, request } from './request.ts';
import { type Id, type IsOwn, inList, type Reading, readIds, readingOf, type SentOnce, sendOnce } from './send-once.ts';
import { type KeptTries, triesOf, useTries } from './use-tries.ts';

/** The list where a new record will stand: what `useServiceData` and `usePagedList` give, or `{ reload: readTickets }`. */
export type ListOf<Row> = {
  reload: () => Promise<Reading<readonly Row[]>>;
  /** When the form opens, a list that the page has just loaded will do. */
  reloadIfOld?: () => Promise<Reading<readonly Row[]>>;
};

type NewRecordOptions<Row, Sent> = {
  list: ListOf<Row>;
  /** Whether a record holds all that was sent. Where the list doesn't tell all, it reads the record. */
  isSent: (row: Row, sent: Sent) => IsOwn | Promise<IsOwn>;
  /** For a form that always stands on its page: false until something is typed, and nothing is read before. */
  isBegun?: boolean;
  /**
   * For what is typed in a dialog and outlives it: the page keeps with it what may have arrived, for each record that it
   * is about by itself: `{ tries, id: order.id }`, with the page's `useTries()`.
   */
  kept?: { tries: KeptTries; id: string };
};

/**
 * Sends what makes something new, so that a lost answer never makes it twice:
 *
 *     const sendTicket = useSendNew<Ticket, TicketBody>({ list: tickets, isSent: holdsSent });
 *     const sent = await sendTicket(body, () => request('/complaints', { json: body }));
 *     if (sent.ok) …
 *     else if (sent.arrived) setError(`The first one has arrived as ${sent.arrived.ticketNo}. What you changed since …`);
 *     else setError(failureText(sent, 'Could not create ticket'));
 *
 * Without words of its own for `arrived`, `failureText` has some. A record that wasn't in the list when the form opened,
 * and holds all that was sent, is the one. Nothing is sent while that list can't be read; see `sendOnce`.
 */
export function useSendNew<Row extends { id: Id }, Sent>({
  list,
  isSent,
  isBegun = true,
  kept,
}: NewRecordOptions<Row, Sent>) {
  const own = useTries();
  const all = kept?.tries ?? own;
  const id = kept?.id ?? '';
  const latestList = useRef(list);
  useEffect(() => {
    latestList.current = list;
  });
  const [made, setMade] = useState(0);
  // What was made here is known from then on.
  useEffect(() => {
    const tries = triesOf<Sent, Set<Id>>(all, id);
    if (!isBegun || tries.doubtful) return;
    const { reload, reloadIfOld = reload } = latestList.current;
    tries.known = readIds(made === 0 ? reloadIfOld : reload);
  }, [made, isBegun, all, id]);

  return async <Body>(sent: Sent, send: () => Promise<Answer<Body>>): Promise<SentOnce<Body, Row>> => {
    const tries = triesOf<Sent, Set<Id>>(all, id);
    const evidence = inList<Sent, Row>({
      readKnown: async () => (await tries.known) ?? readIds(list.reload),
      read: list.reload,
      idOf: (row) => row.id,
      isSent,
    });
    const answer = await sendOnce(tries, evidence, sent, send);
    if (answer.ok || answer.arrived) setMade((count) => count + 1);
    return answer;
  };
}

/** A list that stands in what a load gives. */
export function listIn<Data, Row>(
  { reload, reloadIfOld }: { [name in 'reload' | 'reloadIfOld']: () => Promise<Reading<Data>> },
  find: (data: Data) => readonly Row[] | null | undefined,
): ListOf<Row> {
  return {
    reload: async () => readingOf(await reload(), find),
    reloadIfOld: async () => readingOf(await reloadIfOld(), find),
  };
}

/** A list that is only read to see whether a new record has arrived. `accept` throws on an answer that it can't read. */
export async function readRows<Body, Row>(
  path: string,
  accept: (body: Body) => readonly Row[],
  options?: Pick<RequestOptions, 'secondAddress'>,
): Promise<Reading<readonly Row[]>> {
  const answer = await request<Body>(path, { on401: 'refuse', ...options });
  if (!answer.ok) return { error: answer };
  try {
    return { data: accept(answer.body) };
  } catch {
    return { error: answer };
  }
}
