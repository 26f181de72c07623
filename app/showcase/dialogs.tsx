/*
 * Opens the foundation's windows for trying out: dialogs and a side sheet that are drawn from
 * state, and message boxes that are called as functions and awaited for their answer. Which window
 * is open is held in one place, and each sample closes through the `onClose` it is given. The page
 * also has a note that is guarded against being left. No answer has an effect beyond this page, so
 * even the questions about deleting change nothing.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useState } from 'react';
import { Link } from 'react-router';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';
import { Button, buttonLook } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { askQuestion, askText, askWhich, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { Row, Section } from './section.tsx';

/**
 * The long dialog draws one field for each of these ten, so the length of this list also decides
 * how far it scrolls. Names serve as keys and must differ.
 */
const CITIES = [
  'Ahmedabad',
  'Bengaluru',
  'Chennai',
  'Delhi',
  'Hyderabad',
  'Jaipur',
  'Kochi',
  'Mumbai',
  'Pune',
  'Surat',
];

const AWB_QUESTION = 'Enter the real AWB / tracking number from the courier:';

export function Dialogs() {
  // One value for all three, so no two of these windows are open together. "short" and "long"
  // share a component that gets 1 or 10 rows. Closing sets null, which unmounts the window, and
  // what was typed in it is gone at the next opening.
  const [open, setOpen] = useState<'short' | 'long' | 'side' | null>(null);
  // Holds the last answer of the text and which-one questions; the message and the yes-or-no
  // questions leave it alone. It is printed as JSON, so an empty text shows as "" and differs from
  // null. A which-one question that gives undefined is stored as null, because React would draw
  // nothing for undefined.
  const [answer, setAnswer] = useState<string | null>(null);
  return (
    <Section title="Dialogs">
      <Row>
        <Button onClick={() => setOpen('short')}>Short dialog</Button>
        <Button onClick={() => setOpen('long')}>Long dialog</Button>
        <Button onClick={() => setOpen('side')}>Side sheet</Button>
        <Button onClick={() => showMessage('The service refused the payment.\nAsk the accounts desk.')}>Message</Button>
        <Button onClick={() => askQuestion('Delete this slab?', { yes: 'Delete', danger: true })}>Question</Button>
        <Button
          onClick={() =>
            askQuestion('It goes away when you save. Orders are not affected.', {
              title: 'Remove this step?',
              yes: 'Remove',
              danger: true,
            })
          }
        >
          Question with a title
        </Button>
        <Button onClick={async () => setAnswer(await askText(AWB_QUESTION, { value: 'SR-1042' }))}>
          Text question
        </Button>
        <Button onClick={async () => setAnswer(await askText('Why is this order cancelled?', { multiline: true }))}>
          Long text question
        </Button>
        <Button
          onClick={async () =>
            setAnswer((await askWhich('Which city is it?', CITIES.slice(0, 3), { nameOf: (city) => city })) ?? null)
          }
        >
          Question of which one
        </Button>
        Answered: {JSON.stringify(answer)}
      </Row>
      <GuardedNote />
      {open === 'side' && <SampleSideSheet onClose={() => setOpen(null)} />}
      {(open === 'short' || open === 'long') && (
        <SampleDialog rows={open === 'long' ? 10 : 1} onClose={() => setOpen(null)} />
      )}
    </Section>
  );
}

function GuardedNote() {
  const [note, setNote] = useState('');
  // The guard holds as long as the box has any text, even a single space, and is lifted when it is
  // emptied again. The link beside the box is a way out to try it with.
  useLeaveGuard(note !== '', 'Your note is only here.');
  return (
    <Row>
      <Field label="A note that every way out asks about">
        {(box) => (
          <input {...box} className="field-box" value={note} onChange={(event) => setNote(event.target.value)} />
        )}
      </Field>
      <Link to="/404" className={buttonLook()}>
        Leave the showcase
      </Link>
    </Row>
  );
}

/**
 * The step buttons have no handler and only show where a sheet puts them. Done closes just as the
 * sheet's own way out does, and the name in the box is read by nobody.
 */
function SampleSideSheet({ onClose }: { onClose: () => void }) {
  return (
    <Dialog
      side
      title="Plate making"
      subtitle="Your own step. Orders here still have the status Approved."
      beforeTitle={
        <IconButton label="Step before">
          <ChevronLeft className="size-5" aria-hidden />
        </IconButton>
      }
      titleAction={
        <IconButton label="Next step">
          <ChevronRight className="size-5" aria-hidden />
        </IconButton>
      }
      onClose={onClose}
      actions={
        <>
          <p className="mr-auto self-center text-slate-500">Admins can change this.</p>
          <Button onClick={onClose}>Done</Button>
        </>
      }
    >
      <Field label="Name">{(box) => <input {...box} className="field-box" defaultValue="Plate making" />}</Field>
      <p>The page beside it stays where it was.</p>
    </Dialog>
  );
}

/**
 * `rows` is how many cities get a field of their own: 1 gives only "Boxes for Ahmedabad", 10 the
 * whole list, which makes the content long. The boxes above them put a select, a suggestion list
 * and a date inside a window, where their lists have to open over it.
 */
function SampleDialog({ rows, onClose }: { rows: number; onClose: () => void }) {
  const [city, setCity] = useState('Pune');
  // Filled by typing as well as by a pick, so it may be a text that is no city; `city` changes
  // only through the select.
  const [typed, setTyped] = useState('');
  return (
    <Dialog
      title="Edit parcel"
      onClose={onClose}
      onSubmit={async () => {
        // The submit's promise stays open for 1.5 s, long enough to see the busy state of the Save
        // button.
        await new Promise((resolve) => setTimeout(resolve, 1500));
        // Comes after the wait, since closing unmounts the dialog and its busy state with it. The
        // typed values are not handed on.
        onClose();
      }}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary" busyText="Saving...">
            Save
          </Button>
        </>
      }
    >
      <Field label="City">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="City"
            value={city}
            onChange={setCity}
            options={CITIES.map((name) => ({ value: name, label: name }))}
          />
        )}
      </Field>
      <Field label="Other city">
        {(box) => (
          <SuggestionInput
            {...box}
            className="field-box"
            value={typed}
            onValue={setTyped}
            from={(text) => CITIES.filter((name) => name.toLowerCase().includes(text.toLowerCase()))}
            onPick={(name) => setTyped(name)}
            itemKey={(name) => name}
          >
            {(name) => name}
          </SuggestionInput>
        )}
      </Field>
      <Field label="Sent on">{(box) => <DateInput {...box} className="field-box" />}</Field>
      {CITIES.slice(0, rows).map((name) => (
        <Field key={name} label={`Boxes for ${name}`}>
          {(box) => <input {...box} className="field-box" />}
        </Field>
      ))}
    </Dialog>
  );
}
