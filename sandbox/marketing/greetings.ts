/*
 * Keeps the people, client businesses, flyer templates, festivals and brand details behind
 * greetings, and imitates test sends. The routes change the arrays and objects taken from the
 * store in place, so a change by one is seen by the others. Forms go through textsOf, activeOf and
 * pictureOf, and lookups by id through find, which refuses unknown ids. A test send delivers
 * nothing: send works out a result, and logOf turns it into an entry for one of the two logs.
 */
import { randomUUID } from 'node:crypto';
import { digitsOf } from '#app/foundation/text/phones.ts';
import type { EventPerson, FlyerTemplate, TestSendResult } from '#app/marketing/events/records.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { type StoredPerson, sampleGreetings } from './samples-of-greetings.ts';

/**
 * Passed with every route registered in greetings, reading ones included.
 */
const ADMINS_ONLY = { roles: ['ADMIN'] };

/** Birthdays, anniversaries and festivals, greeted by WhatsApp. */
export const greetings: Family = (on, store) => {
  const { customers } = store.use(sampleBusiness);
  const records = store.use(sampleGreetings);
  const { people, templates, brand, clientBusinesses, festivals, wishes, clientWishes } = records;

  const customerOf = ({ customerId }: StoredPerson) => customers.find(({ id }) => id === customerId);
  // Drops customerId from the answer. For a person linked to a customer, the name, number and
  // birth date come from the customer record and override the person's own copies.
  const show = ({ customerId, ...person }: StoredPerson): EventPerson => {
    const customer = customerOf({ customerId, ...person });
    if (!customer) return person;
    return { ...person, name: customer.contactPerson, whatsappNumber: customer.phone, dob: customer.dateOfBirth };
  };

  on('GET', '/events/people', () => people.map(show), ADMINS_ONLY);
  // Shared by creating and editing. All checks, the picture's included, come before the first
  // assignment, so a refused form leaves the person as it was. Text fields missing from the form
  // are stored as empty, so an edit has to send all of them, not just the changed ones.
  const writePerson = async (person: StoredPerson, form: Form) => {
    const { name, whatsappNumber, dob, ...rest } = textsOf(form, [
      'name',
      'whatsappNumber',
      'relation',
      'dob',
      'anniversaryDate',
      'notes',
    ]);
    // Trimming serves the check alone; the texts are stored as they were typed.
    if (!name.trim() || !whatsappNumber.trim()) throw new Refusal(400, 'A person needs a name and a WhatsApp number.');
    const photo = await pictureOf(form, 'file');
    Object.assign(person, {
      name,
      whatsappNumber,
      dob,
      ...rest,
      ...activeOf(form),
      ...(photo && { photoDataUrl: photo }),
    });
    // show reads these three values from the linked customer, so without this step an edit would
    // seem to have no effect. A birth date of 1990-05-01 is stored there as
    // 1990-05-01T00:00:00.000Z, and an empty one as null.
    const customer = customerOf(person);
    if (customer) {
      Object.assign(customer, {
        contactPerson: name,
        phone: whatsappNumber,
        dateOfBirth: dob ? `${dob}T00:00:00.000Z` : null,
      });
    }
  };
  on(
    'POST',
    '/events/people',
    async ({ form }) => {
      // The cast covers fields that writePerson fills in next. The person joins the list after
      // that, so a refused form leaves no half-filled entry. A form that carries isActive
      // overrides the default set here.
      const person = { id: randomUUID(), isActive: true } as StoredPerson;
      await writePerson(person, form);
      people.push(person);
      return null;
    },
    ADMINS_ONLY,
  );
  on(
    'PATCH',
    '/events/people/:id',
    async ({ params, form }) => {
      await writePerson(find(people, params.id, 'This person is no longer registered.'), form);
      return null;
    },
    ADMINS_ONLY,
  );
  on('DELETE', '/events/people/:id', remover(people, 'This person is no longer registered.'), ADMINS_ONLY);
  on(
    'POST',
    '/events/people/:id/send-test',
    ({ params, body }) => {
      // Goes through show so that the message uses the linked customer's present number and name.
      const person = show(find(people, params.id, 'This person is no longer registered.'));
      const { occasionType } = body ?? {};
      const hasTemplate = templates.some((template) => template.isActive && template.occasionType === occasionType);
      const result = send(person.whatsappNumber, hasTemplate);
      // Failed sends are logged as well, newest first, and the caller gets the same result instead
      // of an error.
      wishes.unshift({
        ...logOf(person.whatsappNumber, result),
        occasionType: String(occasionType),
        person: { name: person.name },
      });
      return result;
    },
    ADMINS_ONLY,
  );

  // The list leaves out the background pictures, which are whole files in base64; the route for a
  // single template returns its picture too.
  on(
    'GET',
    '/events/templates',
    ({ query }) =>
      templates
        .filter(({ occasionType }) => occasionType === query.get('occasionType'))
        .map(({ imageDataUrl: _, ...template }): FlyerTemplate => template),
    ADMINS_ONLY,
  );
  on('GET', '/events/templates/:id', ({ params }) => find(templates, params.id, NO_TEMPLATE), ADMINS_ONLY);
  on(
    'POST',
    '/events/templates',
    async ({ form }) => {
      const { name, occasionType, fields } = textsOf(form, ['name', 'occasionType', 'fields']);
      const imageDataUrl = await pictureOf(form, 'file');
      // Both sentences are sent whichever of the two is missing.
      if (!name || !imageDataUrl) throw new Refusal(400, ['A template needs a name.', 'It needs a background.']);
      templates.push({
        id: randomUUID(),
        name,
        occasionType: occasionType as (typeof templates)[number]['occasionType'],
        fields: JSON.parse(fields),
        isActive: true,
        imageDataUrl,
      });
      return null;
    },
    ADMINS_ONLY,
  );
  on(
    'PATCH',
    '/events/templates/:id',
    ({ params, body }) => {
      const template = find(templates, params.id, NO_TEMPLATE);
      if (!body?.name || !Array.isArray(body.fields)) throw new Refusal(400, 'A template needs a name and fields.');
      // Takes just these two values from the body, so the occasion, the picture and the active
      // flag stay as they were.
      Object.assign(template, { name: body.name, fields: body.fields });
      return null;
    },
    ADMINS_ONLY,
  );

  on('GET', '/events/brand-profile', () => brand, ADMINS_ONLY);
  on(
    'PATCH',
    '/events/brand-profile',
    async ({ form }) => {
      const logoDataUrl = await pictureOf(form, 'logo');
      const texts = textsOf(form, ['firmName', 'address', 'phone', 'email', 'website', 'products']);
      // Object.assign skips a null source, so a form without a logo keeps the present one. The
      // answer is the updated brand object itself.
      return Object.assign(brand, texts, logoDataUrl && { logoDataUrl });
    },
    ADMINS_ONLY,
  );

  on('GET', '/events/client-businesses', () => clientBusinesses, ADMINS_ONLY);
  // Works like writePerson: the name and the logo are checked before anything is assigned, and a
  // form without a logo keeps the old one.
  const writeBusiness = async (business: (typeof clientBusinesses)[number], form: Form) => {
    const texts = textsOf(form, ['businessName', 'whatsappNumber', 'phone', 'address', 'tagline']);
    if (!texts.businessName.trim()) throw new Refusal(400, 'A business needs a name.');
    const logoDataUrl = await pictureOf(form, 'file');
    Object.assign(business, texts, activeOf(form), logoDataUrl && { logoDataUrl });
  };
  on(
    'POST',
    '/events/client-businesses',
    async ({ form }) => {
      // Added to the list once writeBusiness has accepted the form.
      const business = { id: randomUUID(), isActive: true } as (typeof clientBusinesses)[number];
      await writeBusiness(business, form);
      clientBusinesses.push(business);
      return null;
    },
    ADMINS_ONLY,
  );
  on(
    'PATCH',
    '/events/client-businesses/:id',
    async ({ params, form }) => {
      await writeBusiness(find(clientBusinesses, params.id, NO_BUSINESS), form);
      return null;
    },
    ADMINS_ONLY,
  );
  on('DELETE', '/events/client-businesses/:id', remover(clientBusinesses, NO_BUSINESS), ADMINS_ONLY);
  on(
    'POST',
    '/events/client-businesses/:id/send-test',
    ({ params, body }) => {
      const { businessName, whatsappNumber } = find(clientBusinesses, params.id, NO_BUSINESS);
      const { name, clientTemplateId } = find(festivals, body?.festivalId, NO_FESTIVAL);
      // What counts here is whether the festival has a client template chosen; unlike the test
      // send to a person, the templates list is not consulted.
      const result = send(whatsappNumber, Boolean(clientTemplateId));
      clientWishes.unshift({
        ...logOf(whatsappNumber, result),
        clientBusiness: { businessName },
        festival: { name },
      });
      return result;
    },
    ADMINS_ONLY,
  );

  on('GET', '/events/festivals', () => festivals, ADMINS_ONLY);
  on(
    'POST',
    '/events/festivals',
    ({ body }) => {
      const { name, isRecurring, month, day, oneTimeDate, templateId, clientTemplateId } = body ?? {};
      // A recurring festival needs both month and day, any other a single date.
      if (!name || !(isRecurring ? month && day : oneTimeDate))
        throw new Refusal(400, 'A festival needs a name and a day.');
      // Keeps just the kind of day that applies. A single date of 2026-10-20 becomes
      // 2026-10-20T00:00:00.000Z.
      const days = isRecurring ? { month, day } : { oneTimeDate: `${oneTimeDate}T00:00:00.000Z` };
      const chosen = { templateId: templateId ?? null, clientTemplateId: clientTemplateId ?? null };
      festivals.push({ id: randomUUID(), name, isRecurring: Boolean(isRecurring), isActive: true, ...days, ...chosen });
      return null;
    },
    ADMINS_ONLY,
  );
  on(
    'PATCH',
    '/events/festivals/:id',
    ({ params, body }) => {
      const festival = find(festivals, params.id, NO_FESTIVAL);
      // Other fields in the body are ignored. Testing with "in" rather than by value lets null
      // clear a template and false switch the festival off, while a field left out keeps its
      // value.
      for (const field of ['templateId', 'clientTemplateId', 'isActive']) {
        if (body && field in body) Object.assign(festival, { [field]: body[field] });
      }
      return null;
    },
    ADMINS_ONLY,
  );
  on('DELETE', '/events/festivals/:id', remover(festivals, NO_FESTIVAL), ADMINS_ONLY);

  on('GET', '/events/logs', () => wishes, ADMINS_ONLY);
  on('GET', '/events/client-wish-logs', () => clientWishes, ADMINS_ONLY);
};

/**
 * These texts are read when greetings runs, not when it is defined, so they can stand below it.
 */
const NO_TEMPLATE = 'This template no longer exists.';
const NO_BUSINESS = 'This business is no longer in the list.';
const NO_FESTIVAL = 'This festival no longer exists.';

type Form = Call['form'];

/**
 * Never returns undefined: an unknown id ends the request with a 404 and the given text.
 */
function find<Item extends { id: string }>(list: readonly Item[], id: unknown, gone: string): Item {
  const item = list.find((candidate) => candidate.id === id);
  if (!item) throw new Refusal(404, gone);
  return item;
}

function remover<Item extends { id: string }>(list: Item[], gone: string) {
  return ({ params }: Call) => {
    // find throws for an unknown id before indexOf runs. Otherwise indexOf would give -1, and
    // splice would remove the last item. Cutting in place matters because the other routes hold
    // the same array.
    list.splice(list.indexOf(find(list, params.id, gone)), 1);
    return null;
  };
}

/**
 * Gives each requested name a string, empty when the form or the field is missing, so callers can
 * trim without checking first.
 */
function textsOf<Name extends string>(form: Form, names: readonly Name[]): Record<Name, string> {
  return Object.fromEntries(names.map((name) => [name, String(form?.get(name) ?? '')])) as Record<Name, string>;
}

/** New ones are active. */
function activeOf(form: Form): { isActive?: boolean } {
  // A missing field gives an empty object, so assigning it leaves the flag alone. Any value but
  // the text "true" switches the item off.
  return form?.has('isActive') ? { isActive: form.get('isActive') === 'true' } : {};
}

/**
 * Resolves to null when no file was sent, which callers take as "keep the present picture". A file
 * that is no image is refused. An accepted one becomes a data URL, so it can be stored and
 * returned as text.
 */
async function pictureOf(form: Form, field: string): Promise<string | null> {
  const file = form?.get(field);
  if (!(file instanceof File)) return null;
  if (!file.type.startsWith('image/')) throw new Refusal(400, 'This file is no picture.');
  return `data:${file.type};base64,${Buffer.from(await file.arrayBuffer()).toString('base64')}`;
}

/** Only whole numbers are on WhatsApp. */
function send(phone: string, hasTemplate: boolean): TestSendResult {
  // Checked before the number, so a missing template is the reason given even when the number is
  // too short as well.
  if (!hasTemplate) return { sent: false, errorMessage: 'There is no active flyer template for this.' };
  const isReached = digitsOf(phone).length >= 10;
  return isReached ? { sent: true } : { sent: false, errorMessage: `The number ${phone} is not on WhatsApp` };
}

/**
 * errorMessage defaults to null, so successful entries carry the field too.
 */
function logOf(recipientPhone: string, { sent, errorMessage = null }: TestSendResult) {
  const status = sent ? 'SUCCESS' : 'FAILED';
  return { id: randomUUID(), createdAt: new Date().toISOString(), recipientPhone, status, errorMessage };
}
