/*
 * Lists the registered people, as cards on phones and as a table elsewhere, and draws the form
 * once one of them or a new one is opened. A single load of the people serves the rows, the form's
 * search for a number that is registered already, and the reload after a change. Opening sets the
 * subject of `form`, which draws `PersonForm`; closing takes it away again. Test wishes go out
 * from the row itself, without the form, and report to the page's shared news.
 */
import { Plus, Send } from 'lucide-react';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { ListOrForm } from '#app/foundation/ui/lists/list-or-form.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { LoadProblem } from '#app/marketing/events/load-problem.tsx';
import type { EventPerson } from '#app/marketing/events/records.ts';
import {
  ActiveBadge,
  EditButton,
  EntryActions,
  EntryCard,
  EntryName,
} from '#app/marketing/events/register/entry-parts.tsx';
import { useFindableList } from '#app/marketing/events/register/use-findable-list.ts';
import { useTestSends } from '#app/marketing/events/register/use-test-sends.ts';
import { REFUSAL } from '#app/marketing/events/service.ts';
import type { News } from '#app/marketing/events/use-news.tsx';
import { dayOf, PEOPLE_PATH } from './people.ts';
import type { OpenPerson } from './person-form.tsx';

/**
 * The form's code comes by a dynamic import. Above, only its type is imported, which is gone at
 * run time and so doesn't pull the module in.
 */
const PersonForm = late(async () => (await import('./person-form.tsx')).PersonForm);

/** Who gets wishes on a birthday, an anniversary and festivals. */
export function PeopleTab({ isOpen, news }: { isOpen: boolean; news: News }) {
  // Switched on by `isOpen`. The whole load is handed to the form and not just its data, because
  // the form reloads it too.
  const people = useServiceData<EventPerson[]>(PEOPLE_PATH, { ...REFUSAL, enabled: isOpen, accept: asPlainList });
  // `{ person: null }` is a subject as well, so a new person's form opens although there is no
  // person in it. Only a missing subject means that no form is drawn.
  const form = useOpenDialog<OpenPerson>();
  const tests = useTestSends(PEOPLE_PATH, news);
  const isPhone = usePhoneLayout();
  // The rows come from `shown`, but the note that no one is registered asks `people.data`. So it
  // appears for a list that is really empty, and not while nothing has been loaded or when `shown`
  // alone has no entries.
  const { shown, end } = useFindableList(people.data, isPhone);

  // The occasion goes along in the body, since one person can have two dates to try. Without a
  // name the message still reads well: "check WhatsApp for this person's test wish".
  const sendPersonTest = (person: EventPerson, occasionType: 'BIRTHDAY' | 'ANNIVERSARY') =>
    tests.send(person, {
      name: person.name,
      json: { occasionType },
      sent: `Sent — check WhatsApp for ${person.name || 'this person'}'s test wish.`,
      unreached: 'Send did not reach this person — check the AiSensy template/campaign setup',
    });
  // The actions are made once for each person and then put in a card or a table cell, so both
  // layouts call the same handlers. Editing opens with the person alone, without `begun`, so the
  // form starts from what is stored.
  const rows = shown.map((person) => ({
    person,
    actions: (
      <PersonActions
        person={person}
        isPhone={isPhone}
        isSending={tests.isSendingTo(person)}
        onTest={(occasionType) => sendPersonTest(person, occasionType)}
        onEdit={() => form.open({ person })}
      />
    ),
  }));

  // The key matters when the form opens a registered person in the place of a new one.
  // `RegisterForm` reads its entry into state at its first render only, so without a changed key
  // the earlier draft would stay under the other person. A new person has no id and thus no key,
  // which differs from every id. The loading sign, the load problem and the rows have conditions
  // of their own, so a failed reload can stand above rows that are still there.
  return (
    <ListOrForm
      form={
        form.subject && (
          <PersonForm
            key={form.subject.person?.id}
            {...form.subject}
            people={people}
            news={news}
            onOpen={form.open}
            onClose={form.close}
          />
        )
      }
    >
      <Button className="self-start" onClick={() => form.open({ person: null })}>
        <Plus className="size-4" aria-hidden /> Register a person
      </Button>
      {people.isLoading && <Loading />}
      <LoadProblem loads={[[people, 'Could not load people']]} />
      {people.data?.length === 0 && (
        <p className="text-slate-500">
          No one registered yet — add a customer, friend, or anyone else you want to send birthday/anniversary wishes
          to.
        </p>
      )}
      {rows.length > 0 &&
        (isPhone ? (
          <div>
            <ul className="flex flex-col gap-3">
              {rows.map(({ person, actions }) => (
                <EntryCard
                  key={person.id}
                  name={person.name}
                  picture={person.photoDataUrl}
                  hasRoundPicture
                  isActive={person.isActive}
                >
                  <p className="text-slate-600">
                    {person.whatsappNumber}
                    {person.relation && ` · ${person.relation}`}
                  </p>
                  <p className="text-slate-600">
                    DOB {dayOf(person.dob) || '—'} · Anniv {dayOf(person.anniversaryDate) || '—'}
                  </p>
                  {actions}
                </EntryCard>
              ))}
            </ul>
            <div ref={end} />
          </div>
        ) : (
          <TableBox label="People">
            <table className="data-table max-xl:[&_:is(td,th)]:px-1.5">
              <thead>
                <tr>
                  <th>Name</th>
                  <th>WhatsApp</th>
                  <th>Relation</th>
                  <th>DOB</th>
                  <th>Anniversary</th>
                  <th>Status</th>
                  <th>Actions</th>
                </tr>
              </thead>
              <tbody>
                {rows.map(({ person, actions }) => (
                  <tr key={person.id}>
                    <td className="name">
                      <EntryName name={person.name} picture={person.photoDataUrl} hasRoundPicture />
                    </td>
                    <td>{person.whatsappNumber}</td>
                    <td>{person.relation}</td>
                    <td className="whitespace-nowrap">{dayOf(person.dob) || '—'}</td>
                    <td className="whitespace-nowrap">{dayOf(person.anniversaryDate) || '—'}</td>
                    <td>
                      <ActiveBadge isActive={person.isActive} />
                    </td>
                    <td>{actions}</td>
                  </tr>
                ))}
              </tbody>
            </table>
            <div ref={end} />
          </TableBox>
        ))}
    </ListOrForm>
  );
}

type PersonActionsProps = {
  person: EventPerson;
  isPhone: boolean;
  /**
   * One flag for both test buttons: while a test goes to this person, birthday and anniversary are
   * busy together.
   */
  isSending: boolean;
  /**
   * Gets the occasion only, as the row that passes it in has bound the person already.
   */
  onTest: (occasionType: 'BIRTHDAY' | 'ANNIVERSARY') => void;
  onEdit: () => void;
};

/** A wish can be tried for each date that is known. */
function PersonActions({ person, isPhone, isSending, onTest, onEdit }: PersonActionsProps) {
  // An empty text counts as no date, just as null does, so somebody with neither date has the edit
  // button alone. `isActive` isn't asked here: a paused person can still be sent a test.
  return (
    <EntryActions>
      {person.dob && (
        <Button small busy={isSending} title="Send test birthday wish now" onClick={() => onTest('BIRTHDAY')}>
          <Send className="size-3.5" aria-hidden /> {isPhone ? 'Test Bday' : 'Bday'}
        </Button>
      )}
      {person.anniversaryDate && (
        <Button small busy={isSending} title="Send test anniversary wish now" onClick={() => onTest('ANNIVERSARY')}>
          <Send className="size-3.5" aria-hidden /> {isPhone ? 'Test Anniv' : 'Anniv'}
        </Button>
      )}
      <EditButton name={person.name} isPhone={isPhone} onEdit={onEdit} />
    </EntryActions>
  );
}
