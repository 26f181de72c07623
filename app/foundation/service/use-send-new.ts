import { useEffect, useRef, useState } from 'react';
import { type Answer, type FailedAnswer, settleLostWrite } from './request.ts';
import { isSame } from './save-whole.ts';

type Id = string | number;

type NewRecordOptions<Row, Sent> = {
  /**
   * Reads the list anew where the record would stand; null where that fails. When the form opens, a list that the page
   * has just loaded will do: `async (isOpening) => (await (isOpening ? orders.reloadIfOld() : orders.reload())).data`.
   */
  readList: (isOpening: boolean) => Promise<readonly Row[] | null | undefined>;
  /** Whether a record holds all that was sent. Where the list doesn't tell all, it reads the record. */
  isSent: (row: Row, sent: Sent) => boolean | Promise<boolean>;
  /** For a form that always stands on its page: false until something is typed, and nothing is read before. */
  isBegun?: boolean;
};

type SentNew<Row, Body> =
  | {
      ok: true;
      /** What the service answered; null where that got lost and the record was found. */
      body: Body | null;
      /** The record, where it was found. */
      row?: Row;
    }
  /** An earlier try has arrived after all, and what was changed since wasn't sent. Say so, and keep the form. */
  | { ok: false; arrived: Row }
  | (FailedAnswer & { arrived?: undefined });

/** Said of an earlier try that has arrived after all, where the record has no number or name to find it by. */
export const FIRST_ARRIVED =
  "Your first try has arrived after all. What you have changed since hasn't been sent: send it as another one, or change the first.";

/**
 * Sends what makes something new, so that a lost answer never makes it twice:
 *
 *     const sendTicket = useSendNew<Ticket, TicketBody>({ readList: readTickets, isSent: holdsSent });
 *     const sent = await sendTicket(body, () => request('/complaints', { json: body }));
 *     if (sent.ok) …
 *     else if (sent.arrived) setError(`The first one has arrived as ${sent.arrived.ticketNo}. What you changed since …`);
 *     else setError(failureText(sent, 'Could not create ticket'));
 *
 * The list is then read anew: a record that wasn't there when the form opened, and holds all that was sent, is the one.
 * The next press looks once more before it sends anything, and sends nothing while that can't be told.
 */
export function useSendNew<Row extends { id: Id }, Sent>({
  readList,
  isSent,
  isBegun = true,
}: NewRecordOptions<Row, Sent>) {
  const latestRead = useRef(readList);
  useEffect(() => {
    latestRead.current = readList;
  });
  /**
   * What stood in the list before; undefined where that couldn't be read. Then nothing counts as found, since an older
   * record may hold the same. A form that stays open for the next record asks anew after each.
   */
  const known = useRef<Promise<ReadonlySet<Id> | undefined>>(undefined);
  const [made, setMade] = useState(0);
  /** What was sent last, and may have arrived. */
  const doubtful = useRef<{ sent: Sent; lost: FailedAnswer } | null>(null);
  // What was made here is known from then on.
  useEffect(() => {
    if (!isBegun || doubtful.current) return;
    known.current = latestRead
      .current(made === 0)
      .then((rows) => (rows ? new Set(rows.map(({ id }) => id)) : undefined));
  }, [made, isBegun]);

  /** The record of what was sent; null where it hasn't arrived, undefined where that can't be told. */
  const find = async (sent: Sent): Promise<Row | null | undefined> => {
    const [before, rows] = await Promise.all([known.current, readList(false)]);
    if (!rows) return undefined;
    for (const row of before ? rows : []) {
      if (before?.has(row.id) || !(await isSent(row, sent))) continue;
      doubtful.current = null;
      settleLostWrite();
      setMade((count) => count + 1);
      return row;
    }
    return null;
  };

  return async <Body>(sent: Sent, send: () => Promise<Answer<Body>>): Promise<SentNew<Row, Body>> => {
    const earlier = doubtful.current;
    if (earlier) {
      const row = await find(earlier.sent);
      if (row === undefined) return earlier.lost;
      if (row) return isSame(earlier.sent, sent) ? { ok: true, body: null, row } : { ok: false, arrived: row };
    }
    doubtful.current = null;
    // Read later, the list may hold this one already, which nobody could tell from an old one then.
    await known.current;
    const answer = await send();
    if (answer.ok) setMade((count) => count + 1);
    if (answer.ok || !answer.isLost) return answer;
    doubtful.current = { sent, lost: answer };
    const row = await find(sent);
    return row ? { ok: true, body: null, row } : answer;
  };
}
