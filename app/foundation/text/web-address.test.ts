/*
 * The scheme must open the text, in capitals or not; one further in doesn't count.
 */
import { expect, test } from 'vitest';
import { isWebAddress } from './web-address.ts';

test('only a web address may become a link', () => {
  const texts = ['HTTPS://a.test/x', 'javascript:alert(1)', 'see http://a.test'];
  expect(texts.map(isWebAddress)).toEqual([true, false, false]);
});
