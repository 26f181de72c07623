/*
 * Checks the chat link that stands in while the settings yield none; with a number set, the first
 * expectation no longer holds.
 */
import { expect, test } from 'vitest';
import { whatsappLink } from './brand.ts';

test('a chat without a number of the site still carries its text, encoded', () => {
  expect(whatsappLink("Hi! I'd like to start the 14-day free trial.")).toBe(
    "https://wa.me/91XXXXXXXXXX?text=Hi!%20I'd%20like%20to%20start%20the%2014-day%20free%20trial.",
  );
  // The rupee sign takes three bytes in UTF-8, hence %E2%82%B9, and a bare & would cut the text
  // short.
  expect(whatsappLink('₹1,999 & more?')).toMatch(/\?text=%E2%82%B91%2C999%20%26%20more%3F$/);
});
