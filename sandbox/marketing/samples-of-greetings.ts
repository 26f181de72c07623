/*
 * Builds the greeting samples of the sandbox: people, flyer templates, the brand, client
 * businesses, festivals and the wishes that went out. Dates are reckoned from today in India, so a
 * birthday is near and a past wish is past on whatever day it runs. Customers are read once and
 * serve as people, as clients and as receivers of wishes. Pictures are small SVG drawings kept as
 * data URLs, so they need no files. Festivals and wishes name templates and people that are
 * defined here as well, and these names must stay in step.
 */
import { addDays, daysBetween, indiaToday } from '#app/foundation/text/dates.ts';
import type {
  BrandProfile,
  ClientBusiness,
  ClientWishLog,
  EventPerson,
  Festival,
  FlyerField,
  FlyerTemplate,
  WishLog,
} from '#app/marketing/events/records.ts';
import { addFlyerField } from '#app/marketing/events/templates/flyer-fields.ts';
import { sampleCustomers } from '#sandbox/business/samples-of-customers.ts';
import { instant } from '#sandbox/sample-times.ts';

/** A person who is a customer has the name, number and birthday of its record. */
export type StoredPerson = EventPerson & { customerId?: string };

/**
 * The samples always have an occasion and a picture, which FlyerTemplate by itself does not
 * promise.
 */
type StoredTemplate = FlyerTemplate & Required<Pick<FlyerTemplate, 'occasionType' | 'imageDataUrl'>>;

export type Greetings = {
  people: StoredPerson[];
  templates: StoredTemplate[];
  brand: BrandProfile;
  clientBusinesses: ClientBusiness[];
  festivals: Festival[];
  /** The newest first. */
  wishes: WishLog[];
  /**
   * In the same order as wishes, but by the way they are built and not by a sort.
   */
  clientWishes: ClientWishLog[];
};

/**
 * The markup has to be encoded because a bare # in a URL starts its fragment, and a colour such as
 * #fff would cut the picture off there.
 */
const picture = (shapes: string, [width, height]: readonly [number, number]) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${shapes}</svg>`,
  )}`;

/** A flyer's background: a colour, a frame, and a few lights. */
const background = (colour: string, light: string) =>
  picture(
    `<rect width="800" height="1000" fill="${colour}"/><rect x="30" y="30" width="740" height="940" rx="24" fill="none" stroke="${light}" stroke-width="6"/><g fill="${light}" opacity=".5"><circle cx="120" cy="140" r="46"/><circle cx="690" cy="110" r="34"/><circle cx="660" cy="230" r="56"/><circle cx="150" cy="860" r="60"/><circle cx="680" cy="880" r="40"/></g>`,
    [800, 1000],
  );

/**
 * The ellipse reaches from 62 down to 122 in a picture of 96, so its lower part is cut off and it
 * looks like shoulders.
 */
const portrait = (colour: string) =>
  picture(
    `<rect width="96" height="96" fill="${colour}"/><circle cx="48" cy="38" r="18" fill="#fff"/><ellipse cx="48" cy="92" rx="34" ry="30" fill="#fff"/>`,
    [96, 96],
  );

/**
 * The path runs through 24,68 and 48,24 and 72,68, which makes a white triangle on a rounded
 * square.
 */
const logo = (colour: string) =>
  picture(
    `<rect width="96" height="96" rx="16" fill="${colour}"/><path d="M24 68 48 24l24 44z" fill="#fff"/>`,
    [96, 96],
  );

/**
 * A call of addFlyerField is handed the fields made before it and gives back one field, so the
 * list is put together here. The text field gets the key "name" in place of its own.
 */
function personFields(): FlyerField[] {
  const photo = addFlyerField([], 'PHOTO');
  const name: FlyerField = { ...addFlyerField([photo], 'TEXT'), key: 'name', label: 'Name' };
  const firm = addFlyerField([photo, name], 'BRAND_TEXT');
  return [photo, name, firm];
}

/**
 * The same way of building for a client's card, which has a logo and a text but no person.
 */
function clientFields(): FlyerField[] {
  const mark = addFlyerField([], 'CLIENT_LOGO');
  return [mark, addFlyerField([mark], 'CLIENT_TEXT')];
}

/** Whom the business greets, with what, and what has gone out. */
export const sampleGreetings = (): Greetings => {
  const customers = sampleCustomers();
  const today = indiaToday();
  const thisYear = Number(today.slice(0, 4));
  // Gives "-03-19" for 9 days after 2026-03-10, ready to be put behind a year of birth. The 29th
  // of February becomes the 28th because 1990 and 2011 had no such day, and the date would be
  // invalid.
  const monthAndDay = (days: number) => addDays(today, days).slice(4).replace('-02-29', '-02-28');
  /** In the morning of the latest day that was one like "-12-25". */
  const lastTime = (day: string, hour: number) => {
    // Both sides are written year first, so comparing the text compares the days. The day itself
    // does not count as past: on 2026-06-15, "-06-15" means 2025, and on 2026-06-16 it means
    // yesterday.
    const year = `${thisYear}${day}` < today ? thisYear : thisYear - 1;
    return instant(daysBetween(`${year}${day}`, today), hour);
  };
  // The rows hold id, name, occasion, background colour and light. The lamps are the one template
  // that is not active, and the client's wish card gets the client fields in place of those of a
  // person.
  const templates: StoredTemplate[] = [
    ['balloons', 'Birthday — Balloons', 'BIRTHDAY', '#b91c5c', '#fde68a'],
    ['lamps', 'Birthday — Lamps', 'BIRTHDAY', '#1d4ed8', '#fef3c7'],
    ['rings', 'Anniversary — Rings', 'ANNIVERSARY', '#7c2d12', '#fed7aa'],
    ['diyas', 'Festival — Diyas', 'FESTIVAL', '#4c1d95', '#fcd34d'],
    ['client-diyas', 'Wish card — Diyas', 'CLIENT_FESTIVAL', '#065f46', '#fde68a'],
  ].map(([id, name = '', occasion, colour = '', light = '']) => ({
    id: `template-${id}`,
    name,
    occasionType: occasion as StoredTemplate['occasionType'],
    fields: occasion === 'CLIENT_FESTIVAL' ? clientFields() : personFields(),
    isActive: id !== 'lamps',
    imageDataUrl: background(colour, light),
  }));

  // The first person has a birthday in 9 days and an anniversary in 40, the second has no dates,
  // and the third had a birthday yesterday but is inactive and has a number that is too short. The
  // failed wish below belongs to that third one. People who are customers carry a customerId and
  // no birthday of their own.
  const people: StoredPerson[] = [
    {
      id: 'person-1',
      name: 'Kavita Deshmukh',
      whatsappNumber: '9820098200',
      relation: 'FRIEND',
      dob: `1984${monthAndDay(9)}T00:00:00.000Z`,
      anniversaryDate: `2011${monthAndDay(40)}T00:00:00.000Z`,
      notes: 'Runs the print fair',
      isActive: true,
      photoDataUrl: portrait('#0f766e'),
    },
    {
      id: 'person-2',
      name: 'Father Thomas',
      whatsappNumber: '98190 44556',
      relation: 'OTHER',
      dob: null,
      anniversaryDate: null,
      notes: '',
      isActive: true,
    },
    {
      id: 'person-3',
      name: 'Devika Nair',
      whatsappNumber: '98200',
      relation: 'CUSTOMER',
      dob: `1990${monthAndDay(-1)}T00:00:00.000Z`,
      anniversaryDate: null,
      notes: 'Asked for a break until summer',
      isActive: false,
      photoDataUrl: portrait('#9333ea'),
    },
    // Whose birthday the orders tell.
    ...customers
      .filter(({ dateOfBirth }) => dateOfBirth)
      .slice(0, 6)
      .map(
        (customer): StoredPerson => ({
          id: `person-of-${customer.id}`,
          customerId: customer.id,
          name: customer.contactPerson,
          whatsappNumber: customer.phone,
          relation: 'ERP_CUSTOMER',
          isActive: true,
        }),
      ),
  ];

  // Four clients that differ by position: the first has a tagline, the first two have logos, the
  // third has no phone to print, and the fourth is inactive.
  const clients = customers.slice(0, 4);
  const clientBusinesses: ClientBusiness[] = clients.map(({ id, businessName, phone, address, city }, index) => ({
    id: `client-of-${id}`,
    businessName,
    whatsappNumber: phone,
    phone: index === 2 ? '' : phone,
    address: `${address}, ${city}`,
    tagline: index === 0 ? 'Sweet since 1962' : '',
    isActive: index !== 3,
    logoDataUrl: index < 2 ? logo(['#b45309', '#0369a1'][index] ?? '') : null,
  }));

  // The defaults stand before the festival's own values, which therefore win: the press hall stays
  // inactive and Diwali keeps its templates. A festival with a month comes back each year, and one
  // with a oneTimeDate does not.
  const festivals: Festival[] = [
    { name: 'Republic Day', month: 1, day: 26, templateId: 'template-diyas', clientTemplateId: null },
    { name: 'Independence Day', month: 8, day: 15, templateId: null, clientTemplateId: null },
    {
      name: 'Diwali',
      oneTimeDate: `${thisYear}-10-29T00:00:00.000Z`,
      templateId: 'template-diyas',
      clientTemplateId: 'template-client-diyas',
    },
    { name: 'Christmas', month: 12, day: 25, templateId: 'template-diyas', clientTemplateId: 'template-client-diyas' },
    { name: 'Opening of the second press hall', oneTimeDate: `${thisYear - 1}-09-05T00:00:00.000Z`, isActive: false },
  ].map((festival, index) => ({
    id: `festival-${index + 1}`,
    isRecurring: 'month' in festival,
    isActive: true,
    templateId: null,
    clientTemplateId: null,
    ...festival,
  }));

  // A wish went well unless its part says otherwise, which works because part is spread after the
  // default status.
  const wish = (number: number, part: Omit<WishLog, 'id' | 'status'> & { status?: string }): WishLog => ({
    id: `wish-${number}`,
    status: 'SUCCESS',
    ...part,
  });
  // The wishes need the sort because their order depends on today. In August the birthday wish of
  // 15 June is newer than those of last Christmas, and in January it is older. An hour of 8.01 is
  // 36 seconds after 8, which puts the owner's copy after the wish itself. The client wishes go
  // down from 8.1 by a hundredth of an hour, so the newest is already first.
  return {
    people,
    templates,
    brand: {
      firmName: 'Quenvale Prints',
      address: 'Gala 12, Sun Mill Compound, Mumbai 400013',
      phone: '022 4000 1234',
      email: 'hello@quenvale.test',
      website: 'quenvale.test',
      products: 'Visiting cards, Letterheads, Stickers',
      logoDataUrl: logo('#b91c1c'),
    },
    clientBusinesses,
    festivals,
    wishes: [
      wish(4, {
        createdAt: instant(1, 8),
        occasionType: 'BIRTHDAY',
        person: { name: 'Devika Nair' },
        recipientPhone: '98200',
        status: 'FAILED',
        errorMessage: 'The number 98200 is not on WhatsApp',
      }),
      wish(3, {
        createdAt: lastTime('-12-25', 8.01),
        occasionType: 'FESTIVAL',
        person: { name: 'Kavita Deshmukh' },
        festival: { name: 'Christmas' },
        recipientPhone: '9820098200',
        sentToOwner: true,
      }),
      wish(2, {
        createdAt: lastTime('-12-25', 8),
        occasionType: 'FESTIVAL',
        person: { name: 'Kavita Deshmukh' },
        festival: { name: 'Christmas' },
        recipientPhone: '9820098200',
      }),
      wish(1, {
        createdAt: lastTime('-06-15', 8),
        occasionType: 'BIRTHDAY',
        person: { name: customers[0]?.contactPerson ?? '' },
        recipientPhone: customers[0]?.phone,
      }),
    ].sort((a, b) => b.createdAt.localeCompare(a.createdAt)),
    clientWishes: clients.slice(0, 3).map(({ businessName, phone }, index) => ({
      id: `client-wish-${index + 1}`,
      createdAt: lastTime('-12-25', 8.1 - index / 100),
      clientBusiness: { businessName },
      festival: { name: 'Christmas' },
      recipientPhone: phone,
      status: index === 1 ? 'FAILED' : 'SUCCESS',
      errorMessage: index === 1 ? 'The template is waiting for approval' : null,
    })),
  };
};
