/*
 * Draws the form for a new festival. It keeps no state of its own: the draft comes from
 * useFestivals, each box sends its edit back through type, and submitting calls addFestival from
 * there. The draft therefore outlives this component, and closing the form doesn't empty it. The
 * kind of festival decides how the date is read and whether the note about sending once is shown.
 */
import { useEffect } from 'react';
import { DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { beginAt } from '#app/foundation/ui/forms/use-next-box.ts';
import { templateOptions } from './template-select.tsx';
import type { Festivals } from './use-festivals.ts';

/**
 * Both kinds share this look, so the chosen one stands out in the same way whichever it is.
 */
const chosenLook = 'border-brand bg-brand text-white';

/**
 * The values exist just in this form. The draft holds a boolean, which is turned into 'recurring'
 * or 'once' for the buttons and back again in onChange. With "as const" they stay exact texts in
 * the types rather than any string.
 */
const KINDS = [
  { value: 'recurring', label: 'Recurring every year', chosenLook },
  { value: 'once', label: 'One-time custom date', chosenLook },
] as const;

/**
 * Takes the whole result of useFestivals rather than single props. It must be the one that the tab
 * itself uses, or a festival added here would not show in the tab's list.
 */
export function NewFestival({ festivals }: { festivals: Festivals }) {
  const { draft, type, addFestival, closeForm, own, client } = festivals;
  // The text must match the data-entry of the name box below. The empty list of dependencies keeps
  // later typing from starting this again and pulling the user back to the name.
  useEffect(() => beginAt('festival-name'), []);
  return (
    <Form
      aria-label="Add festival"
      onSubmit={addFestival}
      className="flex max-w-2xl flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
    >
      <TextField
        label="Festival name"
        placeholder="Festival name (e.g. Diwali)"
        data-entry="festival-name"
        value={draft.name}
        onChange={(name) => type({ name })}
      />
      <ChoiceButtons
        label="How often"
        hidesLabel
        className="grid-cols-2"
        choices={KINDS}
        value={draft.isRecurring ? 'recurring' : 'once'}
        onChange={(kind) => {
          // A real switch empties the date, because the two kinds read it differently: 2026-10-20
          // means every 20 October for one and that single day for the other. Kind and date go in
          // one call, so no draft exists with the new kind and the old date.
          const isRecurring = kind === 'recurring';
          // A press on what is chosen already keeps the date.
          if (isRecurring !== draft.isRecurring) type({ isRecurring, date: '' });
        }}
      />
      <div className="grid grid-cols-2 items-end gap-3">
        <Field label="Date">
          {(box) => (
            <DateInput
              {...box}
              className="field-box"
              value={draft.date}
              onChange={({ target }) => type({ date: target.value })}
            />
          )}
        </Field>
        <Field label="Own-customer template">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Own-customer template"
              options={templateOptions('No own-customer template yet', own.data)}
              value={draft.templateId}
              onChange={(templateId) => type({ templateId })}
            />
          )}
        </Field>
      </div>
      <Field
        label={`Client Wish Card template (optional — for ${DEFAULT_BRAND_NAME}'s own client businesses, see the Client Businesses tab)`}
      >
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Client Wish Card template"
            options={templateOptions('No client wish card template', client.data)}
            value={draft.clientTemplateId}
            onChange={(clientTemplateId) => type({ clientTemplateId })}
          />
        )}
      </Field>
      {!draft.isRecurring && (
        <p className="text-slate-600">This will send once, on this exact date, then never fire again.</p>
      )}
      <div className="flex flex-wrap justify-end gap-2">
        <Button onClick={closeForm}>Cancel</Button>
        <Button type="submit" tone="primary" busyText="Saving…">
          Add
        </Button>
      </div>
    </Form>
  );
}
