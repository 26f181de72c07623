/*
 * Checks how removalText words its counts, singular and plural, and which sentences it leaves out
 * when there is nothing to count.
 */
import { expect, test } from 'vitest';
import { phase, rule, samplePipe } from '#app/order-pipe/records/sample-pipe.ts';
import { removalText } from './questions.ts';

test('what goes with a step, and what stays', () => {
  const { customPhases } = samplePipe();
  const pipe = samplePipe({
    customPhases: [...customPhases, phase('pack', 'IN_PRODUCTION')],
    automations: [rule('r', 'finish')],
  });
  expect(removalText(pipe, 'finish')).toBe(
    'It goes away when you save, together with its 1 automatic action. The 2 steps inside it move to the stage before it. Orders are not affected.',
  );
  // Neither optional part applies to this step, so just the fixed sentences remain.
  expect(removalText(pipe, 'cut')).toBe('It goes away when you save. Orders are not affected.');
});
