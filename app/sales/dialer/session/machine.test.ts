/*
 * Checks the dialer's step function without a phone, a service or a screen: a session and an event
 * go in, the next session and its tasks come out. A table covers single steps, and the tests after
 * it follow several events in a row, where the session of one step feeds the next. All of them
 * build their sessions with one helper and share one queue item and one ended call.
 */
import { describe, expect, it, test } from 'vitest';
import type { DialerQueueItem, SavedDeskReply } from '#app/business/calls/dialer.ts';
import { type DialerEvent, liveReport, NEW_SESSION, type Session, step, type Task } from './machine.ts';

/**
 * The phone has a country code and spaces, while the call events below write it otherwise, so the
 * rows also prove that numbers are compared by their last ten digits.
 */
const ITEM: DialerQueueItem = {
  leadId: 'lead-1',
  importedContactId: null,
  followUpId: 'follow-1',
  phone: '+91 97000 10001',
  name: 'Aarti',
  businessName: '',
  source: 'FRESH_LEAD',
  productInterest: '',
  lastNote: '',
  tags: [],
  status: 'NEW',
};
/**
 * In milliseconds, as the phone's events have it; a saved result must carry the same moment as ISO
 * text.
 */
const STARTED_AT = Date.parse('2027-01-01T05:00:00.000Z');
const ENDED = { number: '9700010001', startedAt: STARTED_AT, durationSec: 40, answered: true, simMatched: true };
/**
 * The turn of each prepared session. An event with 6 therefore answers an older request, and a
 * step that asks for something new leads to 8.
 */
const TURN = 7;

/**
 * Builds a session in the given state. 'outcome' and 'saving' also need an ended call and a reply,
 * since without them a save gives no task. What is passed in `more` comes last and wins.
 */
const at = (state: Session['state'], more: Partial<Session> = {}): Session => ({
  ...NEW_SESSION,
  state,
  turn: TURN,
  item: ITEM,
  ...(['outcome', 'saving'].includes(state) && { ended: ENDED, reply: { ...NEW_SESSION.reply, outcome: 'BUSY' } }),
  ...more,
});
/**
 * A start that still waits for the phone's session; a second 'start' must then change nothing.
 */
const resume = { isStarting: true };
const end = { type: 'callEnded', ...ENDED } as const;
/**
 * Joins the names of the tasks in their order, such as "stopSession countCalls"; no task gives an
 * empty string.
 */
const doing = (tasks: readonly Task[]) => tasks.map((task) => task.do).join(' ');

/**
 * Name, session before, event, expected part of the session after, and expected tasks. A row
 * without the last one expects no task at all.
 */
type Row = [string, Session, DialerEvent, Partial<Session>, sent?: string];

// The rows roughly follow a session's life, from start through call and reply to leaving the page.
// Answers with an old turn are dropped, but a late 'sessionStarted' on a stopped dialer must also
// end the phone's session. The rows around 'saved' show who decides what follows: an intent of
// 'pause' wins over the action 'stop', and the action counts when the intent is 'continue'.
test.each<Row>([
  ['starts', at('stopped'), { type: 'start' }, { state: 'stopped', isStarting: true, turn: 8 }, 'startSession'],
  ['starts once', at('idle', resume), { type: 'start' }, { turn: TURN }],
  ['asks for a number', at('idle', resume), { type: 'sessionStarted', turn: TURN }, { state: 'loading' }, 'fetchNext'],
  [
    'says why not',
    at('idle', resume),
    { type: 'sessionRefused', turn: TURN, text: 'No' },
    { state: 'idle', error: 'No' },
  ],
  [
    'dials a number again',
    at('paused', { ...resume, dialsAgain: true }),
    { type: 'sessionStarted', turn: TURN },
    { state: 'dialing' },
    'call',
  ],
  ['ends a late session', at('stopped'), { type: 'sessionStarted', turn: 6 }, { state: 'stopped' }, 'stopSession'],
  ['dials', at('loading'), { type: 'nextCame', turn: TURN, item: ITEM }, { state: 'dialing' }, 'call'],
  [
    'asks for a reply to what is no number, instead of dialling it',
    at('dialing'),
    { type: 'numberRefused', turn: TURN, text: 'A command', at: STARTED_AT },
    { state: 'outcome', error: 'A command', reply: { outcome: 'WRONG_NUMBER', note: '', callbackAt: '' } },
  ],
  [
    'runs out of numbers',
    at('loading'),
    { type: 'nextCame', turn: TURN, item: null },
    { state: 'empty', item: null },
    'stopSession countCalls',
  ],
  ['drops a number of an older wish', at('loading'), { type: 'nextCame', turn: 6, item: ITEM }, { state: 'loading' }],
  ['drops a number after a stop', at('stopped'), { type: 'nextCame', turn: 6, item: ITEM }, { state: 'stopped' }],
  [
    'pauses without a number',
    at('loading'),
    { type: 'nextFailed', turn: TURN, text: 'Gone' },
    { state: 'paused', error: 'Gone' },
  ],
  [
    'pauses without a call',
    at('dialing'),
    { type: 'callRefused', turn: TURN, text: 'No' },
    { state: 'paused', dialsAgain: true },
  ],
  [
    'needs no reply to stop then',
    at('dialing', { intent: 'stop' }),
    { type: 'phoneFailed', text: 'No' },
    { state: 'stopped', error: 'No' },
    'stopSession countCalls',
  ],
  [
    'hears the customer',
    at('dialing'),
    { type: 'callStarted', number: '09700010001', at: 5 },
    { state: 'onCall', connectedAt: 5 },
  ],
  ['ignores another number', at('dialing'), { type: 'callStarted', number: '9700010002', at: 5 }, { state: 'dialing' }],
  ['asks for the reply', at('onCall'), end, { state: 'outcome', reply: { outcome: '', note: '', callbackAt: '' } }],
  [
    'knows who did not answer',
    at('dialing'),
    { ...end, answered: false },
    { state: 'outcome', reply: { outcome: 'NOT_ANSWERED', note: '', callbackAt: '' } },
  ],
  ['pauses after a wrong SIM', at('onCall'), { ...end, simMatched: false }, { state: 'outcome', intent: 'pause' }],
  ['still stops after one', at('onCall', { intent: 'stop' }), { ...end, simMatched: false }, { intent: 'stop' }],
  ['stops at once', at('loading'), { type: 'stop' }, { state: 'stopped', turn: 8 }, 'stopSession countCalls'],
  ['stops after the reply', at('onCall'), { type: 'stop' }, { state: 'onCall', intent: 'stop' }],
  [
    'stops from the notification',
    at('saving'),
    { type: 'control', action: 'stop' },
    { state: 'saving', intent: 'stop' },
  ],
  ['saves once', at('saving'), { type: 'save', action: 'next' }, { state: 'saving' }],
  [
    'goes on',
    at('saving'),
    { type: 'saved', action: 'next' },
    { state: 'loading', intent: 'continue' },
    'countCalls fetchNext',
  ],
  [
    'stops once saved',
    at('saving', { intent: 'stop' }),
    { type: 'saved', action: 'next' },
    { state: 'stopped', intent: 'continue' },
    'stopSession countCalls',
  ],
  [
    'pauses rather than stops',
    at('saving', { intent: 'pause' }),
    { type: 'saved', action: 'stop' },
    { state: 'paused' },
    'countCalls',
  ],
  [
    'keeps a correction in sight that came too late',
    at('saving'),
    { type: 'saved', action: 'next', standing: 'Interested stands' },
    { state: 'outcome', isReplyOver: true, error: 'Interested stands', reply: at('outcome').reply },
  ],
  [
    'goes on from there without saving again',
    at('outcome', { isReplyOver: true }),
    { type: 'save', action: 'pause' },
    { state: 'paused', isReplyOver: false },
    'countCalls',
  ],
  [
    'keeps what could not be saved',
    at('saving'),
    { type: 'saveFailed', text: 'No' },
    { state: 'outcome', error: 'No', ended: ENDED },
  ],
  ['ends with its page', at('onCall'), { type: 'leave' }, { state: 'stopped', turn: 8 }, 'stopSession'],
])('%s', (_, before, event, after, sent = '') => {
  const { session, tasks } = step(before, event);
  // Fields that a row doesn't name are not compared, while the tasks must match exactly, so an
  // unexpected task fails the row.
  expect(session).toMatchObject(after);
  expect(doing(tasks)).toBe(sent);
});

// A refused call leaves dialsAgain set, and stopping doesn't clear it. The new start must still
// ask for a number, because the state is 'stopped' and not 'paused', and asking clears the mark,
// so that the later pause has nothing to dial again.
test('after a stop and another start no number of before is dialled again', () => {
  // The turns follow from the steps: the stop makes 8, the start 9, and asking for a number 10,
  // which is the turn that then fails.
  const events: DialerEvent[] = [
    { type: 'callRefused', turn: TURN, text: 'No' },
    { type: 'stop' },
    { type: 'start' },
    { type: 'sessionStarted', turn: 9 },
    { type: 'nextFailed', turn: 10, text: 'Gone' },
    { type: 'start' },
  ];
  // Only the sessions are carried along. At the end the dialer is paused with a start under way,
  // and its turn is 11.
  const paused = events.reduce((session, event) => step(session, event).session, at('dialing'));
  expect(doing(step(paused, { type: 'sessionStarted', turn: paused.turn }).tasks)).toBe('fetchNext');
});

describe('a reply from the desk', () => {
  // Its submittedAt, together with the phone number, tells one desk reply from the next; `then`
  // becomes the action of the save.
  const response: SavedDeskReply = {
    submittedAt: '2027-01-01T05:01:00.000Z',
    // biome-ignore lint/suspicious/noThenProperty: it is called so in the service's records.
    then: 'PAUSE',
    outcome: 'NOT_INTERESTED',
    note: 'Too dear',
    notInterestedReason: 'RATE',
    products: [{ productId: 'p-1', quantity: 500, rate: 2 }],
  };
  // Null stands for a desk that has not replied yet, while an empty object sends the reply above
  // unchanged. The phone must equal the item's exactly here, unlike the numbers of call events.
  const answered = (answer: Partial<SavedDeskReply> | null, endCallRequested = false): DialerEvent => ({
    type: 'deskAnswered',
    phone: ITEM.phone,
    answer: { endCallRequested, response: answer && { ...response, ...answer } },
  });
  // What must reach the service: the item's null importedContactId is left out, and so is a
  // callback time, as the outcome isn't 'CALLBACK'.
  const result = {
    leadId: 'lead-1',
    followUpId: 'follow-1',
    number: ITEM.phone,
    startedAt: '2027-01-01T05:00:00.000Z',
    durationSec: 40,
    answered: true,
    outcome: 'NOT_INTERESTED',
    note: 'Too dear',
    notInterestedReason: 'RATE',
    products: [{ productId: 'p-1', quantity: 500, rate: 2 }],
  };

  // The reply comes along while the customer still talks, so the step takes the request to hang up
  // and leaves the reply for later. The second time endedForDesk already holds this number, and no
  // further task follows.
  it('waits for the end of the call, which it may ask for once', () => {
    const first = step(at('onCall'), answered({}, true));
    expect(first.session.state).toBe('onCall');
    expect(doing(first.tasks)).toBe('endCall');
    expect(step(first.session, answered({}, true)).tasks).toEqual([]);
  });

  it('is saved whole, once, and again with the next save when that failed', () => {
    const taken = step(at('outcome'), answered({}));
    expect(taken.tasks).toEqual([{ do: 'save', result, action: 'pause' }]);
    expect(taken.session).toMatchObject({ state: 'saving', isFromDesk: true });

    // The failed save leaves the reply marked as taken, so the same answer arriving again doesn't
    // start a save in a loop. It stays on the phone with its reason and products, and the next
    // button press sends them once more.
    const failed = step(taken.session, { type: 'saveFailed', text: 'No' }).session;
    expect(step(failed, answered({})).tasks).toEqual([]);
    expect(step(failed, { type: 'save', action: 'next' }).tasks).toEqual([{ do: 'save', result, action: 'next' }]);

    // Reason and products belong to 'NOT_INTERESTED'. With the outcome changed to 'BUSY' they must
    // not go along, whereas the note stays as part of the typed reply.
    const other = step(failed, { type: 'typed', part: { outcome: 'BUSY' } }).session;
    const [task] = step(other, { type: 'save', action: 'next' }).tasks;
    expect(task).toMatchObject({ result: { outcome: 'BUSY', note: 'Too dear' } });
    expect(task).not.toHaveProperty('result.products');
  });

  // A 'CALLBACK' without a time can't be saved, so no task follows and the state stays 'outcome'.
  // Outcome and note are taken over all the same, and the person adds the missing time on the
  // phone.
  it('without its callback time stands on the phone to be completed', () => {
    const { session, tasks } = step(at('outcome'), answered({ outcome: 'CALLBACK', callbackAt: null }));
    expect(tasks).toEqual([]);
    expect(session).toMatchObject({
      state: 'outcome',
      isFromDesk: false,
      error: 'Pick the callback date and time.',
      reply: { outcome: 'CALLBACK', note: 'Too dear' },
    });
  });
});

// While the next number is loading the report is null, which shows here as undefined; that differs
// from 'NONE', which tells the desk that there is no call. 'outcome' and 'saving' look alike from
// the desk.
test('the desk hears of a call, of its end, and of nothing between two calls', () => {
  const states = ['idle', 'loading', 'dialing', 'onCall', 'outcome', 'saving', 'paused'] as const;
  expect(states.map((state) => liveReport(at(state))?.state)).toEqual([
    'NONE',
    undefined,
    'DIALING',
    'ON_CALL',
    'WRAP_UP',
    'WRAP_UP',
    'NONE',
  ]);
});
