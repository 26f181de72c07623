/*
 * Checks that the `mailto:` addresses of both forms decode to exactly the expected subject and
 * body, including empty boxes, line breaks and characters that have a meaning of their own in an
 * address.
 */
import { expect, test } from 'vitest';
import { enquiryMail, trialMail } from './mail-draft.ts';

/**
 * Spread first in the enquiry rows, so that each names only the boxes it fills.
 */
const nothing = { email: '', mobile: '', message: '' };

test.each([
  ['only a name', enquiryMail({ ...nothing, name: 'Asha' }), 'Enquiry from Asha', 'Name: Asha'],
  [
    'a message of two lines, and no mail address',
    enquiryMail({ ...nothing, name: 'Asha', mobile: '98200 12345', message: 'Flex banners?\n10 & more #1' }),
    'Enquiry from Asha',
    'Flex banners?\n10 & more #1\n\nName: Asha\nMobile: 98200 12345',
  ],
  ['nobody', enquiryMail({ ...nothing, name: '' }), 'Enquiry from website visitor', 'Name: '],
  [
    'a trial',
    trialMail({ name: 'Asha', email: 'asha@press.test', shopName: '' }),
    'Quenvale Suite trial request',
    'Name: Asha\nEmail: asha@press.test',
  ],
  [
    'a trial for a shop',
    trialMail({ name: 'Asha', email: 'asha@press.test', shopName: 'R&D Prints' }),
    'Quenvale Suite trial request',
    'Name: Asha\nEmail: asha@press.test\nShop name: R&D Prints',
  ],
])('the mail of %s carries the whole text', (_, address, subject, body) => {
  // Neither part may hold a raw `&`, `?`, `#` or space, so unencoded text finds no match. `parts`
  // is then null, and the comparison fails on undefined instead of throwing.
  const parts = address.match(/^mailto:[^?]*\?subject=([^&?#\s]*)&body=([^&?#\s]*)$/);
  expect(parts?.slice(1).map(decodeURIComponent)).toEqual([subject, body]);
});
