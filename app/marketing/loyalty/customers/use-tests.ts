/*
 * Runs one test action at the service and keeps the typed values, the running action and the
 * outcome for the panel. `start` checks the phone first, sends the body that testBody makes, and
 * then stores either the answer or a failure. `onDone` follows only an answer that succeeded or
 * was lost.
 */
import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { FIRST_VALUES, type TestAction, type TestValues, testBody } from './test-body.ts';

/** Tries the rules out on a number of one's own. `onDone` then shows the wallet of that number. */
export function useTests(onDone: (phone: string) => unknown) {
  const [values, setValues] = useState(FIRST_VALUES);
  const [running, setRunning] = useState<TestAction | null>(null);
  const failure = useFailure();
  const [result, setResult] = useState<{ action: TestAction; answer: unknown } | null>(null);
  const { run } = useBusy();
  return {
    values,
    type: (part: Partial<TestValues>) => setValues((latest) => ({ ...latest, ...part })),
    running,
    failure: failure.text,
    result,
    start: (action: TestAction) =>
      run('test', async () => {
        // `values` belongs to the draw in which the test was started, so the body, the failure's
        // title and `onDone` all keep this number, even if another is typed before the answer
        // comes.
        const phone = values.phone.trim();
        const fail = (text: string) => failure.tell(`Loyalty test of ${phone}`, text);
        failure.clear();
        if (!phone) return fail('Enter a test phone number first');
        setRunning(action);
        const answer = await request(`/loyalty/test/${action}`, { json: testBody(action, values), on401: 'refuse' });
        setRunning(null);
        if (answer.ok) setResult({ action, answer: answer.body });
        else fail(failureText(answer, `Test action failed (${answer.status})`));
        // The wallet also tells whether one without an answer was done.
        if (answer.ok || answer.isLost) onDone(phone);
      }),
  };
}

export type Tests = ReturnType<typeof useTests>;
