/*
 * Lists the vendors and adds new ones to the shared business records, where sheets look them up by
 * id for outside work.
 */
import { randomUUID } from 'node:crypto';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** Outside presses, job workers and paper merchants. */
export const vendors: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  on('GET', '/vendors', () => business.vendors);

  on('POST', '/vendors', ({ body }) => {
    const text = (value: unknown) => String(value ?? '').trim();
    const name = text(body?.name);
    if (!name) throw new Refusal(400, 'A vendor needs a name.');
    // Names are compared trimmed and without regard to case, so " city press " is refused beside
    // "City Press".
    if (business.vendors.some((vendor) => vendor.name.toLowerCase() === name.toLowerCase())) {
      throw new Refusal(409, `${name} is already among the vendors.`);
    }
    const vendor = {
      id: randomUUID(),
      name,
      phone: text(body?.phone),
      email: text(body?.email),
      gstNumber: text(body?.gstNumber),
    };
    business.vendors.push(vendor);
    return vendor;
  });
};
