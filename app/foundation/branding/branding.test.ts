/*
 * Checks how a stored record becomes a brand, how a new one is published, and which initials stand
 * in for a logo. The window is stubbed and the logo is rendered to a string, so no browser is
 * needed.
 */
import { createElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test, vi } from 'vitest';
import { BrandLogo } from './brand-logo.tsx';
import { brandFrom, brandInitials, publishBranding } from './branding.ts';

const own = { name: 'Quenvale', logoUrl: '/quenvale-icon.png' };

// Blank, damaged or wrongly typed records fall back to the default brand, and a good name is
// trimmed.
test.each([
  ['no record', null, own],
  ['blank fields', '{"appName":"  ","logoUrl":null}', own],
  ['a damaged record', '{"appName":', own],
  ['a record of another kind', '{"appName":5}', own],
  ['a full record', '{"appName":" Sita Prints ","logoUrl":"/s.png"}', { name: 'Sita Prints', logoUrl: '/s.png' }],
])('the brand of %s', (_, record, brand) => {
  expect(brandFrom(record)).toEqual(brand);
});

test('a published brand is cached as the service sent it, and announced even when the device is full', () => {
  const device = new Map<string, string>();
  const announced: string[] = [];
  vi.stubGlobal('window', {
    localStorage: { setItem: (key: string, value: string) => device.set(key, value) },
    // Both stubs push to the same array, so the last check sees the events of both calls.
    dispatchEvent: (event: Event) => announced.push(event.type),
  });
  publishBranding({ appName: '  ', logoUrl: null });
  expect([...device]).toEqual([['app_branding_cache', '{"appName":"  ","logoUrl":null}']]);

  // This window has no localStorage, so storing throws; the event must go out all the same.
  vi.stubGlobal('window', { dispatchEvent: (event: Event) => announced.push(event.type) });
  publishBranding({ appName: 'Sita Prints', logoUrl: null });
  expect(announced).toEqual(['app:branding-updated', 'app:branding-updated']);
});

// Two words give their first letters, a single word its first two.
test.each([
  ['Quenvale', 'QU'],
  ['  sita   prints ltd', 'SP'],
  ['a', 'A'],
  ['  ', '?'],
])('the initials of "%s" are %s', (name, initials) => {
  expect(brandInitials(name)).toBe(initials);
});

// The height is 0.4 of the size but at least 10: 30 gives 12, while 20 gives 8 and is raised to
// 10. A size in text can't be multiplied and gets a relative height.
test.each([
  [30, '12px'],
  [20, '10px'],
  ['100%', '0.8em'],
])('a brand without a logo draws its initials: at size %s as high as %s', (size, height) => {
  const drawn = renderToStaticMarkup(createElement(BrandLogo, { branding: { name: 'Quenvale', logoUrl: '' }, size }));
  expect(drawn).toContain(`font-size:${height}`);
  expect(drawn).toContain('>QU<');
});
