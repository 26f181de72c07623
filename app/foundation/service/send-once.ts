import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { forgetSentText } from '#app/foundation/ui/page/typing.ts';
import { type Answer, type FailedAnswer, settleLostWrite } from './request.ts';
import { isSame } from './save-whole.ts';

/** What was read to see what stands there, as the loads give it: `data`, or why there is none. */
export type Reading<Data> = {
  /** Null where there is nothing to read, which needs no second try. */
  data?: Data | null;
  error?: Pick<FailedAnswer, 'status'> | null;
};

/**
 * Null where nothing can tell what stands there, since the service refuses to; undefined where it can't be read now, and
 * the next try may.
 */
export type Told<Data> = Data | null | undefined;

export function tellReading<Data>({ data, error }: Reading<Data>): Told<Data> {
  if (data !== undefined) return data;
  return error?.status && error.status < 500 ? null : undefined;
}

/** A part of what was read. */
export function readingOf<Data, Part>(
  { data, error }: Reading<Data>,
  find: (data: Data) => Part | null | undefined,
): Reading<Part> {
  return { data: data && (find(data) ?? null), error };
}

/** What a look for something tells of it. */
export type Found<Row> =
  | { arrived: true; row?: Row }
  | 'missing'
  /** The person has been asked, and wants it sent again. */
  | 'again'
  /** It may have arrived, and mustn't be sent now. */
  | 'unsure';

/** How it is told whether something has arrived. */
export type Evidence<Sent, Before, Row> = {
  /** What stands there before it is sent. */
  readBefore: (sent: Sent) => Promise<Told<Before>>;
  find: (sent: Sent, before: Before) => Promise<Found<Row>>;
};

export type Id = string | number;

/**
 * True or false, or undefined where that can't be read now. Where nothing tells whose a record is, it is the question that
 * the person is asked.
 */
export type IsOwn = boolean | string | undefined;

type ListEvidence<Sent, Row> = {
  /** Which ones stand there before. */
  readKnown: () => Promise<Told<Set<Id>>>;
  read: () => Promise<Reading<readonly Row[]>>;
  idOf: (row: Row) => Id;
  /** Whether a record holds all that was sent. */
  isSent: (row: Row, sent: Sent) => IsOwn | Promise<IsOwn>;
};

/** Which ones a list holds. */
export async function readIds(read: () => Promise<Reading<readonly { id: Id }[]>>): Promise<Told<Set<Id>>> {
  const rows = tellReading(await read());
  return rows && new Set(rows.map((row) => row.id));
}

/** What stands in a list, wasn't there before and holds all that was sent is the one. */
export function inList<Sent, Row>(list: ListEvidence<Sent, Row>): Evidence<Sent, Set<Id>, Row> {
  const { readKnown, read, idOf, isSent } = list;
  const find = async (sent: Sent, before: Set<Id>): Promise<Found<Row>> => {
    const rows = tellReading(await read());
    if (rows === undefined) return 'unsure';
    if (rows === null) return askToSendAgain();
    let otherwise: Found<Row> = 'missing';
    for (const row of rows) {
      const id = idOf(row);
      if (before.has(id)) continue;
      const told = await isSent(row, sent);
      const isOwn = typeof told === 'string' ? await askQuestion(told, { yes: 'Yes', no: 'No' }) : told;
      if (isOwn) return { arrived: true, row };
      if (isOwn === undefined) otherwise = 'unsure';
      else if (typeof told === 'string') {
        // Who says that it is somebody else's wants the own one sent.
        before.add(id);
        if (otherwise === 'missing') otherwise = 'again';
      }
    }
    return otherwise;
  };
  return { readBefore: readKnown, find };
}

/** What is remembered from one press to the next, for as long as what was typed. */
export type Tries<Sent, Before> = {
  /** What stood there when the form opened. */
  known?: Promise<Told<Before>>;
  /** What was sent last, and may have arrived. */
  doubtful?: { sent: Sent; before: Before | null; lost: FailedAnswer };
};

export type SentOnce<Body, Row = never> =
  | {
      ok: true;
      status: number;
      /** What the service answered; null where that got lost and it was found. */
      body: Body | null;
      /** The record, where it was found. */
      row?: Row;
    }
  | (FailedAnswer & {
      /** An earlier try has arrived after all, and what was changed since wasn't sent. Say so, and keep the form. */
      arrived?: Row;
    });

/** Said of an earlier try that has arrived after all, where the record has no number or name to find it by. */
export const FIRST_ARRIVED =
  "Your first try has arrived after all. What you have changed since hasn't been sent: send it as another one, or change the first.";

/**
 * Sends something new, so that a lost answer never makes it twice. Nothing is sent before it is known what stands there,
 * since nobody could tell the new one from that afterwards; nor while it can't be told whether an earlier try has arrived.
 */
export async function sendOnce<Sent, Before, Row, Body>(
  tries: Tries<Sent, Before>,
  evidence: Evidence<Sent, Before, Row>,
  sent: Sent,
  send: () => Promise<Answer<Body>>,
): Promise<SentOnce<Body, Row>> {
  const earlier = tries.doubtful;
  const found = earlier && (await findEarlier(earlier, evidence));
  if (earlier && found === 'unsure') return earlier.lost;
  tries.doubtful = undefined;
  if (earlier && typeof found === 'object') {
    const { row } = found;
    if (isSame(earlier.sent, sent)) return settle(sent, row);
    settleLostWrite();
    return { ...refusal(FIRST_ARRIVED, 409), arrived: row };
  }

  const before = await evidence.readBefore(sent);
  if (before === undefined) return notSent();
  const answer = await send();
  if (answer.ok || !answer.isLost) return answer;
  tries.doubtful = { sent, before, lost: answer };
  const now = before === null ? 'missing' : await evidence.find(sent, before);
  if (now === 'again') {
    tries.doubtful = undefined;
    return sendOnce(tries, evidence, sent, send);
  }
  if (typeof now !== 'object') return answer;
  tries.doubtful = undefined;
  return settle(sent, now.row);
}

/** The answer where nothing was sent, mostly since it couldn't be read what stands there. */
export function notSent(
  why = "Nothing was sent: we couldn't check what is there already. Please try again.",
): FailedAnswer {
  return refusal(why, null);
}

/** What `send` gives where the person was asked and doesn't want it sent: there is nothing more to tell. */
export const HELD_BACK: FailedAnswer = refusal('', null);

/** Where nothing can tell, the person must. */
async function findEarlier<Sent, Before, Row>(
  { sent, before }: { sent: Sent; before: Before | null },
  evidence: Evidence<Sent, Before, Row>,
): Promise<Found<Row>> {
  return before === null ? askToSendAgain() : evidence.find(sent, before);
}

/** Asks before something goes out that may have arrived already. `known` says what is known of that. */
export async function askToSendAgain(
  known = 'The server gave no answer to your last try: it may have been saved all the same.',
): Promise<'again' | 'unsure'> {
  const isWanted = await askQuestion(`${known} Check before you send it again.`, {
    title: 'Send it again?',
    yes: 'Send again',
    no: "Don't send",
  });
  return isWanted ? 'again' : 'unsure';
}

function settle<Row>(sent: unknown, row: Row | undefined) {
  forgetSentText(sent);
  settleLostWrite();
  return { ok: true as const, status: 200, body: null, row };
}

function refusal(message: string, status: number | null): FailedAnswer {
  return { ok: false, status, body: { message }, message, statusText: '', isLost: false };
}
