/*
 * Checks the invitation's wording and the choice between a chat link and copying. The button is
 * rendered to static markup, where effects don't run, so no company code is looked up.
 */
import { createElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test, vi } from 'vitest';
import { appInviteMessage } from './app-invitation.ts';
import { AppInviteButton } from './app-invite-button.tsx';

// The invitation reads window.location.origin while it is built, and there is no page here to give
// one.
vi.stubGlobal('window', { location: { origin: 'https://erp.test' } });

// A code is passed in but missing from the expected text, since it is written only where
// mobileApp.needsCompanyCode is true. The blank name gives "Hi" without a space before the comma.
test('the invitation greets by the first name and says how to log in', () => {
  expect(appInviteMessage({ name: ' Ritu  Sharma ', code: 'SITA-4821', email: 'ritu@quenvale.test' })).toBe(
    'Hi Ritu, please install the Quenvale app on your phone for Quenvale:\nhttps://erp.test/get-app\nLog in with: ritu@quenvale.test',
  );
  expect(appInviteMessage({ name: ' ' })).toBe(
    'Hi, please install the Quenvale app on your phone for Quenvale:\nhttps://erp.test/get-app',
  );
});

test('the button opens a chat with the invitation in it, or copies that when there is no whole number', () => {
  const draw = (phone?: string) => renderToStaticMarkup(createElement(AppInviteButton, { name: 'Ritu', phone }));
  const text = encodeURIComponent(appInviteMessage({ name: 'Ritu' }));
  expect(draw('+91 98200 12345')).toContain(`href="https://wa.me/919820012345?text=${text}"`);
  expect(draw('98200 1234')).not.toContain('href');
});
