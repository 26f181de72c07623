/*
 * Holds one branding record that anyone may read and only admins may change. Each write merges its
 * field into that same object with Object.assign and answers the whole record, so a new name
 * leaves the logo alone and the other way round. A blank name is stored as null.
 */
import type { Branding } from '#app/foundation/branding/branding.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

export const sampleBranding = (): Branding => ({ appName: 'Quenvale', logoUrl: null });

const ADMINS_ONLY = { roles: ['ADMIN'] };

export const branding: Family = (on, store) => {
  const record = store.use(sampleBranding);
  on('GET', '/branding', () => record, { open: true });
  on(
    'PUT',
    '/branding/name',
    ({ body }) => Object.assign(record, { appName: body?.appName?.trim() || null }),
    ADMINS_ONLY,
  );
  on(
    'POST',
    '/branding/logo',
    async ({ form }) => {
      const file = form?.get('file');
      if (!(file instanceof File)) throw new Refusal(400, 'Choose an image.');
      // Exactly 307,200 bytes still pass. Base64 turns 3 bytes into 4 characters, so such a logo
      // becomes 409,600 characters of text in the record.
      if (file.size > 300 * 1024) throw new Refusal(400, 'Logo must be 300 KB or smaller.');
      // Real services store the image and answer its address.
      const image = Buffer.from(await file.arrayBuffer()).toString('base64');
      return Object.assign(record, { logoUrl: `data:${file.type};base64,${image}` });
    },
    ADMINS_ONLY,
  );
  on('DELETE', '/branding/logo', () => Object.assign(record, { logoUrl: null }), ADMINS_ONLY);
};
