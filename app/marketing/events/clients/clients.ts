/*
 * Names the service path of the client businesses and turns a stored one into the form's draft: a
 * new one starts active, a stored one must hold exactly true, and an empty logo becomes null.
 */
import { readText } from '#app/foundation/service/read-fields.ts';
import type { ClientBusiness } from '#app/marketing/events/records.ts';

export const CLIENTS_PATH = '/events/client-businesses';

/** What can be typed of a business. */
export const readBusiness = (business: ClientBusiness | null) => ({
  businessName: readText(business?.businessName),
  whatsappNumber: readText(business?.whatsappNumber),
  phone: readText(business?.phone),
  address: readText(business?.address),
  tagline: readText(business?.tagline),
  isActive: business ? business.isActive === true : true,
  picture: readText(business?.logoDataUrl) || null,
});
