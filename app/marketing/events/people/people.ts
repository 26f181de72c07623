import { readText } from '#app/foundation/service/read-fields.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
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

/** Who gets wishes on a number already: customers do by their orders, without being registered. */
export function findWished(people: readonly EventPerson[], number: string): EventPerson[] {
  const digits = lastTenDigits(number);
  return people.filter(
    ({ isActive, whatsappNumber }) =>
      isActive && digits.length === 10 && lastTenDigits(readText(whatsappNumber)) === digits,
  );
}

/** An entry with what was typed for another one of the same person, where it says nothing yet. */
export function fillIn(entry: PersonDraft, typed: PersonDraft): PersonDraft {
  return {
    ...entry,
    dob: entry.dob || typed.dob,
    anniversaryDate: entry.anniversaryDate || typed.anniversaryDate,
    notes: entry.notes || typed.notes,
  };
}
