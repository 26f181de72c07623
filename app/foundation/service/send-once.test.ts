/*
 * Runs `sendOnce` against a small in-memory service whose reads, writes and answers can get lost
 * one after another, and checks both what a press returns and how often the value ends up stored.
 * `shakyLine` keeps one `tries` object across its presses, which is how a later press knows of an
 * earlier doubtful one. `answering` plays the person where a question comes up.
 */
import { expect, test } from 'vitest';
import { getMessageBoxes, subscribeMessageBoxes } from '#app/foundation/ui/messages/message-box.ts';
import type { Answer } from './request.ts';
import { askToSendAgain, type Evidence, FIRST_ARRIVED, sendOnce, type Tries } from './send-once.ts';

const LOST: Answer<string> = { ok: false, status: null, body: null, message: '', statusText: '', isLost: true };
const DONE: Answer<string> = { ok: true, status: 201, body: 'made' };

/** A service that stores numbers, on a line that loses what a test says. */
function shakyLine() {
  const stored: number[] = [];
  // `loses` is used up from the front: a read takes an entry only if it is 'read', while a send
  // takes whichever is next. So the entries must stand in the order of the calls they spoil.
  const line = { loses: [] as ('read' | 'write' | 'answer')[], isListRefused: false };
  const read = () => {
    if (line.isListRefused) return null;
    // Hands out a copy, or else the list kept as `before` would grow with the store and `find`
    // could never see it get longer.
    if (line.loses[0] !== 'read') return [...stored];
    line.loses.shift();
    return undefined;
  };
  const evidence: Evidence<number, number[], number> = {
    readBefore: async () => read(),
    find: async (sent, before) => {
      const now = read();
      if (!now) return 'unsure';
      return now.length > before.length && now.at(-1) === sent ? { arrived: true, row: sent } : 'missing';
    },
  };
  const tries: Tries<number, number[]> = {};
  const press = (sent: number) =>
    sendOnce(tries, evidence, sent, async () => {
      if (line.loses[0] !== 'write') stored.push(sent);
      // Taken before the shift, since the entry that spoils this send must still count.
      const isAnswered = line.loses.length === 0;
      line.loses.shift();
      return isAnswered ? DONE : LOST;
    });
  return { stored, line, press };
}

/** Presses a button of each question that comes. */
async function answering<Result>(yes: boolean, action: () => Promise<Result>) {
  const questions: string[] = [];
  const stop = subscribeMessageBoxes(() => {
    const [box] = getMessageBoxes();
    if (!box) return;
    questions.push(box.text);
    box.answer(yes);
  });
  const result = await action();
  stop();
  return { result, questions };
}

test('nothing is sent until it is known what stands there', async () => {
  const { stored, line, press } = shakyLine();
  line.loses = ['read'];
  expect(await press(250)).toMatchObject({
    ok: false,
    isLost: false,
    message: expect.stringMatching(/^Nothing was sent/),
  });
  expect(stored).toEqual([]);
  expect(await press(250)).toEqual(DONE);
  expect(stored).toEqual([250]);
});

// In the last case, press 1 stores nothing and can't look afterwards; press 2 can't look either
// and sends nothing; press 3 finds 250 missing, sends it, loses the answer and then finds it in
// the list.
test.each([
  { loses: ['answer'], presses: 1 },
  { loses: ['answer', 'read'], presses: 2 },
  { loses: ['answer', 'read', 'read'], presses: 3 },
  { loses: ['write'], presses: 2 },
  { loses: ['write', 'read', 'read', 'answer'], presses: 3 },
] as const)('with $loses lost, press $presses says that it is stored, and it is once', async ({ loses, presses }) => {
  const { stored, line, press } = shakyLine();
  line.loses = [...loses];
  for (let count = 1; count < presses; count++) expect(await press(250)).toMatchObject({ ok: false, isLost: true });
  expect(await press(250)).toMatchObject({ ok: true });
  expect(stored).toEqual([250]);
});

test('what was changed since an earlier try that has arrived is told, not sent', async () => {
  const { stored, line, press } = shakyLine();
  line.loses = ['answer', 'read'];
  await press(250);
  // The press looks for the earlier 250 first. As 300 differs from it, the press ends there and
  // forgets the doubtful try.
  expect(await press(300)).toMatchObject({ ok: false, isLost: false, arrived: 250, message: FIRST_ARRIVED });
  expect(stored).toEqual([250]);
  // It is another one from here on.
  expect(await press(300)).toEqual(DONE);
  expect(stored).toEqual([250, 300]);
});

test('where the service refuses the list, the person decides whether it goes out again', async () => {
  const { stored, line, press } = shakyLine();
  line.isListRefused = true;
  line.loses = ['answer'];
  // A refused list reads as null, which doesn't hold back a first send. The question waits for the
  // next press, so nobody has to answer one here.
  expect(await press(250)).toMatchObject({ isLost: true });
  const kept = await answering(false, () => press(250));
  expect(kept.questions).toEqual([expect.stringMatching(/may have been saved/)]);
  expect(kept.result).toMatchObject({ isLost: true });
  expect(stored).toEqual([250]);
  expect((await answering(true, () => press(250))).result).toEqual(DONE);
  // Stored twice, because the first try had arrived and only the person's yes decided.
  expect(stored).toEqual([250, 250]);
});

test('who is asked at once and wants it sent again needs no second press', async () => {
  const answers: Answer<string>[] = [LOST, DONE];
  const evidence: Evidence<number, number, never> = {
    readBefore: async () => 1,
    find: () => askToSendAgain('Two came.'),
  };
  const send = async () => answers.shift() ?? LOST;
  // The yes makes `sendOnce` call itself, and that second turn takes `DONE` from `answers`.
  const { result, questions } = await answering(true, () => sendOnce({}, evidence, 250, send));
  expect(questions).toEqual(['Two came. Check before you send it again.']);
  expect(result).toEqual(DONE);
});
