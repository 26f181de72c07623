/*
 * Shows the input boxes of the foundation side by side, each inside a field and in several
 * conditions such as filled, empty, faulty or disabled. Each group keeps its own values in local
 * state, and the hints print what that state holds, so that one can see what a box hands back
 * while it is used. Nothing is sent to a service: where a box needs a slow answer, a timer gives
 * the delay. What is typed is gone once the page is left.
 */
import { type ChangeEvent, useState } from 'react';
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { INDIAN_STATES } from '#app/foundation/text/states.ts';
import { ChoiceInput } from '#app/foundation/ui/boxes/choice-input.tsx';
import { CodeSelect } from '#app/foundation/ui/boxes/code-select.tsx';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { ListInput } from '#app/foundation/ui/boxes/list-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { MonthInput } from '#app/foundation/ui/boxes/month-input.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { useLookup } from '#app/foundation/ui/boxes/use-lookup.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { Section } from './section.tsx';

/**
 * The name of a state is both its value and its label, so a picked label can be put into a box as
 * it is.
 */
const STATE_OPTIONS = INDIAN_STATES.map((state) => ({ value: state, label: state }));

export function Boxes() {
  // Shared by the search box on top and the field "A line of text" in the grid: typing in one
  // changes the other.
  const [search, setSearch] = useState('');
  return (
    <Section title="Boxes">
      <SearchBox
        label="Search orders"
        placeholder="Search by order no. or customer…"
        value={search}
        onChange={setSearch}
        clearable
      />
      <div className="grid grid-cols-3 gap-4 phone:grid-cols-1">
        <Field label="Text" required hint="A line that helps">
          {(box) => <input {...box} className="field-box" placeholder="Name" />}
        </Field>
        <Field label="Text with an error" error="GSTIN must be 15 characters">
          {(box) => <input {...box} className="field-box" defaultValue="27AAA" />}
        </Field>
        <Field label="Disabled">{(box) => <input {...box} className="field-box" disabled value="Fixed" />}</Field>
        <TextField label="A line of text" value={search} onChange={setSearch} />
        <States />
        <Stages />
        <Dates />
        <Numbers />
        <Suggestions />
        <Choices />
        <Months />
      </div>
    </Section>
  );
}

function States() {
  // Shared by the three selects. The one in the middle has a fixed empty value, so a pick there
  // leaves it unchosen and shows in the other two instead.
  const [state, setState] = useState('Maharashtra');
  return (
    <>
      <Field label="State">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Select state"
            value={state}
            onChange={setState}
            options={STATE_OPTIONS}
          />
        )}
      </Field>
      <Field label="State, not chosen">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            value=""
            onChange={setState}
            options={STATE_OPTIONS.slice(0, 3)}
          />
        )}
      </Field>
      <Field label="State, disabled">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            value={state}
            onChange={setState}
            options={STATE_OPTIONS}
            disabled
          />
        )}
      </Field>
    </>
  );
}

/**
 * `as const` keeps the keys and tones as literal types; the state in Stages takes its type from
 * these keys, so a stage added here is accepted there too.
 */
const STAGES = {
  OPEN: { label: 'Open', tone: 'amber' },
  PRINTED: { label: 'Printed', tone: 'blue' },
  SENT: { label: 'Sent', tone: 'green' },
} as const;

function Stages() {
  const [stage, setStage] = useState<keyof typeof STAGES>('OPEN');
  const [isSaving, setIsSaving] = useState(false);
  return (
    <div className="flex flex-col items-start gap-1 text-slate-500 text-xs">
      A state, sent at once by Enter or a press
      <CodeSelect
        ariaLabel="Stage"
        value={stage}
        table={STAGES}
        isSaving={isSaving}
        onPick={async (picked) => {
          // Set before the wait, so the select learns at once that a save is under way, while
          // `stage` still holds the old value.
          setIsSaving(true);
          // The 800 ms leave time to see the saving look.
          await new Promise((resolve) => setTimeout(resolve, 800));
          // The new stage and the end of saving are set together after the wait, so the old stage
          // isn't shown again as if the save were over. From OPEN, picking SENT keeps "Open" as
          // the value for 800 ms and then gives "Sent".
          setStage(picked);
          setIsSaving(false);
        }}
        className="w-32"
      />
    </div>
  );
}

function Dates() {
  // One day for the first two boxes, as year-month-day text; the second differs only in its
  // earliest day. Changing either moves both, so the first can hand the second a day before March
  // 2026, such as 2026-02-28, and show how it takes that.
  const [day, setDay] = useState('2026-03-07');
  // Filled only when the third box is left, and only if the browser finds its content valid;
  // otherwise the last saved day stays. That box gets no value from here and keeps its own text.
  const [saved, setSaved] = useState('');
  const take = (event: ChangeEvent<HTMLInputElement>) => setDay(event.target.value);
  return (
    <>
      <Field label="Date" hint={`The day is ${day || 'empty'}`}>
        {(box) => <DateInput {...box} className="field-box" value={day} onChange={take} />}
      </Field>
      <Field label="The same date" hint="Takes days from March 2026 on">
        {(box) => <DateInput {...box} className="field-box" value={day} onChange={take} min="2026-03-01" />}
      </Field>
      <Field label="Date, saved when left" hint={`Saved: ${saved || 'nothing'}`}>
        {(box) => (
          <DateInput
            {...box}
            className="field-box"
            onBlur={({ target }) => target.validity.valid && setSaved(target.value)}
          />
        )}
      </Field>
      <Field label="Date, disabled">
        {(box) => <DateInput {...box} className="field-box" defaultValue="2026-03-07" disabled />}
      </Field>
    </>
  );
}

function Numbers() {
  const [phone, setPhone] = useState('');
  // Null is a box without a number, which is why the type allows it. Enter sets it, and the hint
  // then reads "The number is null".
  const [rate, setRate] = useState<number | null>(12.5);
  const [quantity, setQuantity] = useState<number | null>(500);
  // A list of entries and not one text: the hint counts the array, so it starts at 2.
  const [papers, setPapers] = useState(['Art paper', 'Matte']);
  return (
    <>
      <Field label="Phone" hint="Paste it with its country code">
        {(box) => (
          <DigitsInput
            {...box}
            className="field-box"
            value={phone}
            onChange={setPhone}
            maxDigits={10}
            clean={normalizePhone}
          />
        )}
      </Field>
      <Field label="Rate" hint={`The number is ${rate}; Enter clears it`}>
        {(box) => (
          <NumberInput
            {...box}
            className="field-box"
            value={rate}
            onChange={setRate}
            onKeyDown={(event) => event.key === 'Enter' && setRate(null)}
          />
        )}
      </Field>
      <Field label="Quantity" hint="A whole number">
        {(box) => (
          <NumberInput {...box} className="field-box" whole step={100} value={quantity} onChange={setQuantity} />
        )}
      </Field>
      <Field label="Papers" hint={`${papers.length} entries`}>
        {(box) => <ListInput {...box} className="field-box" value={papers} onChange={setPapers} />}
      </Field>
    </>
  );
}

function Suggestions() {
  // Apart from `chosen`, because the two boxes get their suggestions differently: the first
  // through the lookup with its delay, the second straight from `find` on the text it holds.
  const [typed, setTyped] = useState('');
  const [chosen, setChosen] = useState('');
  // Matches anywhere in the label and ignores case: "PRA" finds Uttar Pradesh. An empty text is
  // part of every label and so gives all states, which lets the second box open its whole list.
  const find = (text: string) => STATE_OPTIONS.filter(({ label }) => label.toLowerCase().includes(text.toLowerCase()));
  const lookup = useLookup({
    waitMs: 250,
    // Answers after 800 ms with what `find` gives for the text that was asked, which may no longer
    // be the text in the box by then.
    ask: async (text) => {
      await new Promise((resolve) => setTimeout(resolve, 800));
      return find(text);
    },
  });
  return (
    <>
      <Field label="Search" hint="What the service finds">
        {(box) => (
          <SuggestionInput
            {...box}
            className="field-box"
            value={typed}
            onValue={(text) => {
              // The text is stored whatever its length; only the search depends on it, or the
              // first letter could not be typed.
              setTyped(text);
              // Spaces around the text don't count: " a " has one letter and clears the lookup,
              // "ma" has two and is searched for.
              if (text.trim().length < 2) lookup.clear();
              else lookup.search(text);
            }}
            from={lookup}
            onPick={({ label }) => {
              // The picked label goes straight into the state and not through `onValue`, so this
              // handler starts no new search for it.
              lookup.clear();
              setTyped(label);
            }}
            itemKey={({ value }) => value}
          >
            {({ label }) => label}
          </SuggestionInput>
        )}
      </Field>
      <Field label="Choice" hint="Opens its whole list">
        {(box) => (
          <SuggestionInput
            {...box}
            className="field-box"
            value={chosen}
            onValue={setChosen}
            from={find}
            onPick={({ label }) => setChosen(label)}
            itemKey={({ value }) => value}
          >
            {({ label }) => label}
          </SuggestionInput>
        )}
      </Field>
    </>
  );
}

/**
 * Long on purpose for trying a big list. Ids count from 1 as text while the five names repeat:
 * index 0 is "Visiting card 1", index 4 "Calendar 5" and index 5 "Visiting card 6". The number in
 * the name keeps every name different.
 */
const PRODUCTS = Array.from({ length: 4000 }, (_, index) => ({
  id: String(index + 1),
  name: `${['Visiting card', 'Sticker', 'Envelope', 'Letterhead', 'Calendar'][index % 5]} ${index + 1}`,
}));

function Choices() {
  // Starts with index 1, which is "Sticker 2" with the id 2. The whole entry is kept, since the
  // box needs its name as the text and its id as the chosen one.
  const [product, setProduct] = useState(PRODUCTS[1]);
  return (
    <Field label="Product" hint={`The product is number ${product?.id}`}>
      {(box) => (
        <ChoiceInput
          {...box}
          className="field-box"
          placeholder="Search product..."
          items={PRODUCTS}
          searchIn={({ name }) => [name]}
          value={product?.name ?? ''}
          chosenId={product?.id}
          onPick={setProduct}
        >
          {({ name }) => name}
        </ChoiceInput>
      )}
    </Field>
  );
}

function Months() {
  // Year and month as text without a day; the hint says "empty" when the text is.
  const [month, setMonth] = useState('2027-01');
  return (
    <Field label="Month" hint={`The month is ${month || 'empty'}`}>
      {(box) => <MonthInput {...box} className="field-box" value={month} onChange={setMonth} />}
    </Field>
  );
}
