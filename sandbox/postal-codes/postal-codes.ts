/*
 * Looks up post offices in a fixed list, by exact postal code or by part of a name. Both routes
 * pass a test to the same function, which shapes the answer.
 */
import type { PostOffice } from '#app/orders/customer-lookup/places.ts';
import type { Family } from '#sandbox/service.ts';

/** Post offices by their postal code, in the service's own spelling of places and states. */
const POST_OFFICES: [code: string, name: string, district: string, state: string][] = [
  ['400001', 'Mumbai GPO', 'Mumbai', 'Maharashtra'],
  ['400001', 'Bazargate', 'Mumbai', 'Maharashtra'],
  ['411001', 'Pune GPO', 'Pune', 'Maharashtra'],
  ['560001', 'Bengaluru GPO', 'Bengaluru', 'Karnataka'],
  ['380001', 'Ahmedabad GPO', 'Ahmedabad', 'Gujarat'],
  ['302001', 'Jaipur GPO', 'Jaipur', 'Rajasthan'],
  ['600001', 'Chennai GPO', 'Chennai', 'Tamil Nadu'],
  ['110001', 'Connaught Place', 'Central Delhi', 'Delhi'],
  ['190001', 'Srinagar GPO', 'Srinagar', 'Jammu & Kashmir'],
  ['605001', 'Pondicherry HO', 'Pondicherry', 'Pondicherry'],
  ['246174', 'Srinagar (Pauri Garhwal)', 'Pauri Garhwal', 'Uttarakhand'],
  ['431001', 'Aurangabad (Aurangabad)', 'Aurangabad', 'Maharashtra'],
  ['824101', 'Aurangabad (Bihar)', 'Aurangabad', 'Bihar'],
  ['416416', 'Sangli', 'Sangli', 'Maharashtra'],
  ['416410', 'Miraj (Sangli)', 'Sangli', 'Maharashtra'],
];

/** The public postal-code service. Nobody signs in to it. */
const postalCodes: Family = (on) => {
  const open = { open: true };
  on('GET', '/pincode/:code', ({ params }) => answer(([code]) => code === params.code), open);
  on('GET', '/postoffice/:name', ({ params }) => answer(([, name]) => holds(name, params.name)), open);
};

export const postalCodeFamilies: readonly Family[] = [postalCodes];

/**
 * The answer is a list of one object, whose PostOffice is null rather than an empty list when
 * nothing fits. A code can have several offices: 400001 finds Mumbai GPO and Bazargate.
 */
function answer(fits: (office: (typeof POST_OFFICES)[number]) => boolean): { PostOffice: PostOffice[] | null }[] {
  const found = POST_OFFICES.filter(fits).map(([, Name, District, State]) => ({ Name, District, State }));
  return [{ PostOffice: found.length > 0 ? found : null }];
}

/**
 * Ignores case and matches anywhere in the name, so 'srinagar' finds both Srinagar GPO and
 * Srinagar (Pauri Garhwal). An empty or absent name fits every office.
 */
function holds(name: string, wanted = ''): boolean {
  return name.toLowerCase().includes(wanted.toLowerCase());
}
