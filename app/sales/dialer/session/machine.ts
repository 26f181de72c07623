import { CALLBACK_MISSING, callbackInstant, localMinute } from '#app/business/calls/callback-time.ts';
import type {
  DeskAnswer,
  DialerOutcome,
  DialerQueueItem,
  DialerResult,
  LiveStateReport,
  ReplyDetails,
  SavedDeskReply,
} from '#app/business/calls/dialer.ts';
import type { CallEndedEvent } from '#app/foundation/native/call-manager-plugin.ts';
import { cleanText } from '#app/foundation/text/clean-text.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';

/**
 * The auto dialer without its screen: what happens to it, and what it then asks of phone and service.
 *
 *     const { session, tasks } = step(before, { type: 'callStarted', number });
 *
 * `use-dialer-session.ts` carries out the tasks and tells what came of them.
 */

export type DialerState =
  | 'idle'
  /** A number is asked for. */
  | 'loading'
  | 'dialing'
  | 'onCall'
  /** The call is over, and its reply is asked for. */
  | 'outcome'
  | 'saving'
  | 'paused'
  /** The queue has no number left. */
  | 'empty'
  | 'stopped';

/** What follows the next saved reply, whatever its button says, unless it is "continue". */
export type Intent = 'continue' | 'pause' | 'stop';

export type SaveAction = 'next' | 'pause' | 'stop';

/** The reply as it stands on the phone. */
export type TypedOutcome = {
  outcome: DialerOutcome | '';
  note: string;
  /** As its box writes it. */
  callbackAt: string;
};

export type Session = {
  state: DialerState;
  intent: Intent;
  /** Goes up with all that is asked for. Only the answer to the newest counts, and none after a stop. */
  turn: number;
  /** The phone's own session is still to come. */
  isStarting: boolean;
  /** Whom the dialer calls, or called last. */
  item: DialerQueueItem | null;
  connectedAt: number | null;
  ended: CallEndedEvent | null;
  reply: TypedOutcome;
  /** What a desk reply said besides, whose save failed. It goes with the next one of the same outcome. */
  deskDetails: (ReplyDetails & { outcome: DialerOutcome }) | null;
  isFromDesk: boolean;
  /** An earlier try has saved another reply than the one in sight, and the call takes no second one. */
  isReplyOver: boolean;
  /** The call to `item` never came about: "Resume" dials it again. */
  dialsAgain: boolean;
  error: string;
  simWarning: string;
  /** The last desk reply that was taken, and the last number that was ended from the desk. */
  takenReply: string;
  endedForDesk: string;
};

const NO_REPLY: TypedOutcome = { outcome: '', note: '', callbackAt: '' };

export const NEW_SESSION: Session = {
  state: 'idle',
  intent: 'continue',
  turn: 0,
  isStarting: false,
  item: null,
  connectedAt: null,
  ended: null,
  reply: NO_REPLY,
  deskDetails: null,
  isFromDesk: false,
  isReplyOver: false,
  dialsAgain: false,
  error: '',
  simWarning: '',
  takenReply: '',
  endedForDesk: '',
};

export type DialerEvent =
  /** "Start calling" and "Resume", once nothing stands against it. */
  | { type: 'start' }
  | { type: 'sessionStarted'; turn: number }
  | { type: 'sessionRefused'; turn: number; text: string }
  | { type: 'nextCame'; turn: number; item: DialerQueueItem | null }
  | { type: 'nextFailed'; turn: number; text: string }
  | { type: 'callRefused'; turn: number; text: string }
  /** The number can't be one: it isn't dialled, whoever resumes. */
  | { type: 'numberRefused'; turn: number; text: string; at: number }
  | { type: 'callStarted'; number: string; at: number }
  | ({ type: 'callEnded' } & CallEndedEvent)
  /** The buttons of the phone's notification. */
  | { type: 'control'; action: string }
  | { type: 'phoneFailed'; text: string }
  | { type: 'pause' }
  | { type: 'stop' }
  | { type: 'typed'; part: Partial<TypedOutcome> }
  | { type: 'save'; action: SaveAction }
  /** `standing` tells of another reply that an earlier try has saved. */
  | { type: 'saved'; action: SaveAction; standing?: string }
  | { type: 'saveFailed'; text: string }
  | { type: 'deskAnswered'; phone: string; answer: DeskAnswer }
  /** Something to read that changes nothing else; empty when it no longer holds. */
  | { type: 'say'; text: string }
  | { type: 'leave' };

export type Task =
  | { do: 'startSession'; turn: number }
  | { do: 'stopSession' }
  | { do: 'fetchNext'; turn: number }
  | { do: 'call'; number: string; turn: number }
  | { do: 'endCall' }
  | { do: 'save'; result: DialerResult; action: SaveAction }
  | { do: 'countCalls' };

type Step = { session: Session; tasks: Task[] };

/** While it is so, the list, the SIM and the seller stay as they are, and "Stop" is offered. */
export function isActive({ state }: Pick<Session, 'state'>): boolean {
  return !['idle', 'empty', 'stopped'].includes(state);
}

/** A call is going on, or the reply to it is still to be saved. Whatever is to end waits for that. */
export function isInCall({ state }: Pick<Session, 'state'>): boolean {
  return state === 'dialing' || state === 'onCall' || state === 'outcome' || state === 'saving';
}

const RINGS_OR_TALKS: readonly DialerState[] = ['dialing', 'onCall'];

export function step(session: Session, event: DialerEvent): Step {
  const { state, item, turn } = session;
  const stay = (change: Partial<Session> = {}, ...tasks: Task[]): Step => ({
    session: { ...session, ...change },
    tasks,
  });
  const isCurrent = (number: string) => item !== null && lastTenDigits(number) === lastTenDigits(item.phone);

  switch (event.type) {
    case 'start': {
      if (session.isStarting || (isActive(session) && state !== 'paused')) return stay();
      // Who resumes goes on with what was to come.
      const intent = state === 'paused' ? session.intent : 'continue';
      const next = turn + 1;
      return stay(
        { intent, turn: next, isStarting: true, error: '', simWarning: '' },
        { do: 'startSession', turn: next },
      );
    }
    case 'sessionStarted':
      // The person has stopped or left meanwhile, and the phone's session would go on without a dialer.
      if (event.turn !== turn)
        return isActive(session) || session.isStarting ? stay() : stay({}, { do: 'stopSession' });
      if (state === 'paused' && session.dialsAgain && item) return dial({ ...session, isStarting: false }, item);
      return fetchNext({ ...session, isStarting: false });
    case 'sessionRefused':
      return event.turn === turn ? stay({ isStarting: false, error: event.text }) : stay();

    case 'nextCame':
      if (event.turn !== turn) return stay();
      if (event.item) return dial(session, event.item);
      return stay({ state: 'empty', item: null }, { do: 'stopSession' }, { do: 'countCalls' });
    case 'nextFailed':
      return event.turn === turn ? stay({ state: 'paused', error: event.text }) : stay();

    case 'callRefused':
      return event.turn === turn && state === 'dialing' ? giveUpCall(session, event.text) : stay();
    case 'numberRefused': {
      if (event.turn !== turn || state !== 'dialing' || !item) return stay();
      const ended = { number: item.phone, startedAt: event.at, durationSec: 0, answered: false, simMatched: true };
      // Its reply takes it off the list, or it would come again and again.
      return stay({
        state: 'outcome',
        ended,
        reply: { ...NO_REPLY, outcome: 'WRONG_NUMBER' },
        deskDetails: null,
        error: event.text,
      });
    }
    case 'callStarted':
      if (state !== 'dialing' || !isCurrent(event.number)) return stay();
      return stay({ state: 'onCall', connectedAt: event.at });
    case 'callEnded': {
      if (!RINGS_OR_TALKS.includes(state) || !isCurrent(event.number)) return stay();
      const { type: _, ...ended } = event;
      const reply: TypedOutcome = { ...NO_REPLY, outcome: ended.answered ? '' : 'NOT_ANSWERED' };
      const over = { state: 'outcome', ended, reply, deskDetails: null } as const;
      if (ended.simMatched !== false) return stay(over);
      const intent = session.intent === 'stop' ? 'stop' : 'pause';
      return stay({ ...over, intent, simWarning: WRONG_SIM });
    }

    case 'control':
      if (event.action !== 'stop') return stay({ intent: 'pause' });
      return isInCall(session) ? stay({ intent: 'stop' }) : stop(session);
    case 'pause':
      return RINGS_OR_TALKS.includes(state) && session.intent === 'continue' ? stay({ intent: 'pause' }) : stay();
    case 'stop':
      if (isInCall(session)) return stay({ intent: 'stop' });
      return isActive(session) ? stop(session) : stay();
    case 'phoneFailed':
      if (state === 'dialing') return giveUpCall(session, event.text);
      if (state === 'loading') return stay({ state: 'paused', error: event.text, turn: turn + 1 });
      return stay({ error: event.text });

    case 'typed':
      if (state !== 'outcome' || session.isReplyOver) return stay();
      return stay({
        reply: { ...session.reply, ...event.part },
        error: 'callbackAt' in event.part ? '' : session.error,
      });
    case 'save': {
      const { outcome, note, callbackAt } = session.reply;
      if (state !== 'outcome' || !outcome) return stay();
      if (session.isReplyOver) return goOn(session, event.action);
      const { outcome: deskOutcome, ...details } = session.deskDetails ?? {};
      return save(session, event.action, {
        ...(deskOutcome === outcome && details),
        outcome,
        note: cleanText(note).trim(),
        callbackAt: callbackInstant(callbackAt),
      });
    }
    case 'saved':
      if (state !== 'saving') return stay();
      if (!event.standing) return goOn(session, event.action);
      return stay({ state: 'outcome', isFromDesk: false, isReplyOver: true, error: event.standing });
    case 'saveFailed':
      return state === 'saving' ? stay({ state: 'outcome', isFromDesk: false, error: event.text }) : stay();

    case 'deskAnswered':
      return item?.phone === event.phone ? takeDeskAnswer(session, item.phone, event.answer) : stay();
    case 'say':
      return stay({ error: event.text });
    case 'leave':
      if (!isActive(session) && !session.isStarting) return stay();
      return stay({ state: 'stopped', isStarting: false, turn: turn + 1 }, { do: 'stopSession' });
  }
}

const WRONG_SIM =
  'This call went out on a different SIM than the one chosen. The dialer will pause after you save — check the SIM choice before resuming.';

/** After a saved reply. */
function goOn(session: Session, action: SaveAction): Step {
  const next = session.intent === 'continue' ? action : session.intent;
  const saved: Session = {
    ...session,
    intent: 'continue',
    dialsAgain: false,
    isFromDesk: false,
    isReplyOver: false,
    deskDetails: null,
  };
  if (next === 'stop') return stop(saved);
  const { session: after, tasks } =
    next === 'pause' ? { session: { ...saved, state: 'paused' } as const, tasks: [] } : fetchNext(saved);
  return { session: after, tasks: [{ do: 'countCalls' }, ...tasks] };
}

function fetchNext(session: Session): Step {
  const turn = session.turn + 1;
  return {
    session: { ...session, state: 'loading', error: '', dialsAgain: false, turn },
    tasks: [{ do: 'fetchNext', turn }],
  };
}

function dial(session: Session, item: DialerQueueItem): Step {
  const turn = session.turn + 1;
  return {
    session: { ...session, state: 'dialing', item, turn, dialsAgain: false, ended: null, connectedAt: null },
    tasks: [{ do: 'call', number: item.phone, turn }],
  };
}

/** Nobody was reached, so there is no reply to wait for. */
function giveUpCall(session: Session, error: string): Step {
  const { session: after, tasks } =
    session.intent === 'stop' ? stop(session) : { session: { ...session, state: 'paused' } as const, tasks: [] };
  return { session: { ...after, dialsAgain: true, error }, tasks };
}

function stop(session: Session): Step {
  return {
    session: { ...session, state: 'stopped', intent: 'continue', isStarting: false, turn: session.turn + 1 },
    tasks: [{ do: 'stopSession' }, { do: 'countCalls' }],
  };
}

type Reply = ReplyDetails & { outcome: DialerOutcome; note: string; callbackAt: string };

function save(session: Session, action: SaveAction, reply: Reply): Step {
  const { item, ended } = session;
  if (!item || !ended) return { session, tasks: [] };
  const { outcome, note, callbackAt, notInterestedReason, products } = reply;
  if (outcome === 'CALLBACK' && !callbackAt) return { session: { ...session, error: CALLBACK_MISSING }, tasks: [] };
  const result: DialerResult = {
    ...(item.leadId && { leadId: item.leadId }),
    ...(item.importedContactId && { importedContactId: item.importedContactId }),
    ...(item.followUpId && { followUpId: item.followUpId }),
    number: item.phone,
    startedAt: new Date(ended.startedAt).toISOString(),
    durationSec: ended.durationSec,
    answered: ended.answered,
    outcome,
    ...(note && { note }),
    ...(outcome === 'CALLBACK' && { callbackAt }),
    ...(notInterestedReason && { notInterestedReason }),
    ...(products?.length && { products }),
  };
  return { session: { ...session, state: 'saving', error: '' }, tasks: [{ do: 'save', result, action }] };
}

function takeDeskAnswer(session: Session, phone: string, { endCallRequested, response }: DeskAnswer): Step {
  const tasks: Task[] = [];
  let after = session;
  if (endCallRequested && RINGS_OR_TALKS.includes(session.state) && session.endedForDesk !== phone) {
    after = { ...after, endedForDesk: phone };
    tasks.push({ do: 'endCall' });
  }
  const reply = response && `${phone}|${response.submittedAt}`;
  if (!response || session.state !== 'outcome' || session.isReplyOver || reply === session.takenReply)
    return { session: after, tasks };
  return saveDeskReply({ ...after, takenReply: reply ?? '' }, response);
}

/** It also takes the place of what stands on the phone, so that nothing of it is lost when it can't be saved. */
function saveDeskReply(session: Session, response: SavedDeskReply): Step {
  const { outcome, then } = response;
  const note = response.note ?? '';
  const details: ReplyDetails = {
    ...(response.notInterestedReason && { notInterestedReason: response.notInterestedReason }),
    ...(response.products?.length && { products: response.products }),
  };
  const callbackAt = callbackInstant(response.callbackAt ?? '');
  const action = then === 'PAUSE' ? 'pause' : then === 'STOP' ? 'stop' : 'next';
  const typed = { outcome, note, callbackAt: callbackAt && localMinute(callbackAt) };
  const received = { ...session, reply: typed, deskDetails: { ...details, outcome } };
  const { session: after, tasks } = save(received, action, { ...details, outcome, note, callbackAt });
  return { session: { ...after, isFromDesk: after.state === 'saving' }, tasks };
}

/** What the desk is told. Null while the next number is asked for: the last call stands there until then. */
export function liveReport({ state, item }: Session): LiveStateReport | null {
  if (state === 'loading') return null;
  if (!isInCall({ state })) return { state: 'NONE' };
  if (!item) return null;
  return { state: state === 'dialing' ? 'DIALING' : state === 'onCall' ? 'ON_CALL' : 'WRAP_UP', number: item.phone };
}
