/*
 * Answers the platform's requests for announcements, for the company behind a site and for the app
 * packages, each package under a download route built from its file name.
 */
import type { Announcement } from '#app/frame/announcements/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { APP_PACKAGES } from './app-packages.ts';

export const sampleAnnouncements = (): Announcement[] => [
  { id: 1, message: 'The service rests on Sunday from 2 AM to 4 AM for maintenance.', tone: 'warning' },
  { id: 2, message: 'New: scan a parcel to find its order.', tone: 'info' },
];

/** The platform's web service, which every site of the sandbox asks about the same company. */
const platform: Family = (on, store) => {
  const open = { open: true };

  on('GET', '/api/app/announcements', () => ({ announcements: store.use(sampleAnnouncements) }), open);
  on('GET', '/api/app/company', ({ query }) => ({ code: companyCode(query.get('url')) }), open);

  for (const [name, content] of Object.entries(APP_PACKAGES)) {
    const headers = { 'Content-Type': 'application/vnd.android.package-archive' };
    on('GET', `/downloads/${name}`, () => new Response(content, { headers }), open);
  }
};

export const platformFamilies: readonly Family[] = [platform];

/**
 * Any absolute URL gives the same company code. A missing, empty or unparsable site, such as the
 * bare word 'quenvale', is refused with 404.
 */
function companyCode(site: string | null): string {
  if (!site || !URL.canParse(site)) throw new Refusal(404, 'No company has this site.');
  return 'SITA-4821';
}
