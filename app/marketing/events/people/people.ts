import { readText } from '#app/foundation/service/read-fields.ts';
import type { EventPerson } from '#app/marketing/events/records.ts';

export const PEOPLE_PATH = '/events/people';

/** The day of a date as the service writes it. */
export function dayOf(date: unknown): string {
  return readText(date).slice(0, 10);
}

/** What can be typed of a person. */
export function readPerson(person: EventPerson | null) {
  return {
    name: readText(person?.name),
    whatsappNumber: readText(person?.whatsappNumber),
    relation: readText(person?.relation) || 'CUSTOMER',
    dob: dayOf(person?.dob),
    anniversaryDate: dayOf(person?.anniversaryDate),
    notes: readText(person?.notes),
    isActive: person ? person.isActive === true : true,
    picture: readText(person?.photoDataUrl) || null,
  };
}

export type PersonDraft = ReturnType<typeof readPerson>;
