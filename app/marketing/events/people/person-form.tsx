/*
 * Draws the boxes for a person and leaves the draft, saving and deleting to `RegisterForm`, which
 * learns from `PEOPLE` how a person is read, named and checked. Before a new person is added, it
 * searches the list for active entries with the same number. If there are some, the user can
 * register the number again or open one of them instead, and then the typed dates and notes go
 * along to that entry where it has none.
 */
import { Image } from 'lucide-react';
import { useEffect } from 'react';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { labelOf } from '#app/foundation/text/lists.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { beginAt } from '#app/foundation/ui/forms/use-next-box.ts';
import { askWhich } from '#app/foundation/ui/messages/message-box.ts';
import { type EventPerson, PERSON_RELATIONS } from '#app/marketing/events/records.ts';
import { type Register, RegisterForm } from '#app/marketing/events/register/register-form.tsx';
import type { News } from '#app/marketing/events/use-news.tsx';
import { fillIn, findWished, PEOPLE_PATH, type PersonDraft, readPerson } from './people.ts';

const PEOPLE: Register<EventPerson, PersonDraft> = {
  path: PEOPLE_PATH,
  read: readPerson,
  nameOf: ({ name }) => name,
  // The name comes first, so with both boxes empty the answer is "Name is required". Blanks alone
  // count as empty. Null lets the save go on; neither the form of the number nor a missing date
  // holds it up.
  findMissing: ({ name, whatsappNumber }) => {
    if (!name.trim()) return 'Name is required';
    return whatsappNumber.trim() ? null : 'WhatsApp number is required';
  },
  deleteRefused: 'Could not delete — try pausing this person instead',
};

export type OpenPerson = {
  /** Null for a new one. */
  person: EventPerson | null;
  /** What is typed already, if not only what stands there. */
  begun?: PersonDraft;
  /**
   * A file chosen in the form that stood here before. It is handed on only if the opened entry has
   * no picture of its own.
   */
  begunPicture?: File | null;
};

type PersonFormProps = OpenPerson & {
  /**
   * Searched for the typed number before adding, and reloaded by `RegisterForm` after a change.
   */
  people: ServiceLoad<EventPerson[]>;
  news: News;
  /** Opens another form in the place of this one. */
  onOpen: (other: OpenPerson) => void;
  onClose: () => void;
};

export function PersonForm({ person, begun, begunPicture, people, news, onOpen, onClose }: PersonFormProps) {
  // Runs once for each mount. The text is the `data-entry` of the name box below, so the two have
  // to change together.
  useEffect(() => beginAt('person-name'), []);
  // Answers whether the typed person is to be added. `RegisterForm` asks it for new entries, not
  // when a stored one is changed.
  const isMeant = async (draft: PersonDraft, picture: File | null) => {
    const latest = await people.reloadIfOld();
    // Without data from the reload the list at hand is searched, and without that an empty one,
    // which finds nobody and lets the person be added unasked. The same happens with a number that
    // doesn't yield ten digits, since `findWished` matches nobody then.
    const wished = findWished(latest.data ?? people.data ?? [], draft.whatsappNumber);
    if (wished.length === 0) return true;
    const known = await askWhich(
      `${draft.whatsappNumber} gets wishes already. Registered once more, it gets each of them twice.`,
      wished,
      {
        title: 'Registered already?',
        nameOf: ({ name, relation }) => `Open ${name} · ${labelOf(PERSON_RELATIONS, relation)}`,
        none: 'Register again',
      },
    );
    if (known) {
      // What is stored wins over what was typed. With a stored birthday of 1990-05-01 and no
      // anniversary, a typed 1991-05-01 and 2015-02-10 open as 1990-05-01 and 2015-02-10. The
      // name, the number and the relation stay those of the entry.
      const entry = readPerson(known);
      onOpen({ person: known, begun: fillIn(entry, draft), begunPicture: entry.picture ? null : picture });
    }
    // Only null, the answer "Register again", lets the new entry be added. A picked entry has been
    // opened instead, and any other answer adds nothing either.
    return known === null;
  };
  return (
    <RegisterForm
      register={PEOPLE}
      title={person ? 'Edit person' : 'Register a person'}
      entry={person}
      begun={begun}
      begunPicture={begunPicture}
      isMeant={isMeant}
      list={people}
      news={news}
      onClose={onClose}
      picture={{ isRound: true, Glyph: Image, action: 'Upload photo' }}
      activeText="Active (paused people don't receive automatic wishes)"
    >
      {(draft, change) => (
        <>
          <TextField label="Name" data-entry="person-name" value={draft.name} onChange={(name) => change({ name })} />
          <div className="grid grid-cols-2 items-end gap-3 phone:grid-cols-1">
            <TextField
              label="WhatsApp number"
              type="tel"
              placeholder="9XXXXXXXXX"
              value={draft.whatsappNumber}
              onChange={(whatsappNumber) => change({ whatsappNumber })}
            />
            <Field label="Relation">
              {(box) => (
                <MobileSelect
                  {...box}
                  className="field-box"
                  placeholder="Relation"
                  options={PERSON_RELATIONS}
                  value={draft.relation}
                  onChange={(relation) => change({ relation })}
                />
              )}
            </Field>
            <Field label="Date of birth">
              {(box) => (
                <DateInput
                  {...box}
                  className="field-box"
                  value={draft.dob}
                  onChange={({ target }) => change({ dob: target.value })}
                />
              )}
            </Field>
            <Field label="Anniversary date">
              {(box) => (
                <DateInput
                  {...box}
                  className="field-box"
                  value={draft.anniversaryDate}
                  onChange={({ target }) => change({ anniversaryDate: target.value })}
                />
              )}
            </Field>
          </div>
          <Field label="Notes (optional)">
            {(box) => (
              <textarea
                {...box}
                rows={2}
                className="field-box"
                value={draft.notes}
                onChange={({ target }) => change({ notes: target.value })}
              />
            )}
          </Field>
        </>
      )}
    </RegisterForm>
  );
}
