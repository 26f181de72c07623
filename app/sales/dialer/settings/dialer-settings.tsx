/*
 * Shows the form in which rate lists and campaign names are edited and saved as one record.
 * `useWorkingCopy` holds that record; the fields keep no state of their own, but read from it and
 * change it through `edit`. Rate lists are changed by their position, campaign names by their key.
 * Nothing is drawn for editing until a record is there.
 */
import { type DialerSettings, RATE_LIST_PLACEHOLDERS, type RateList } from '#app/business/calls/dialer.ts';
import { writeFailureText } from '#app/foundation/service/api.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { useWorkingCopy } from '#app/foundation/ui/forms/use-working-copy.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { OUTCOME_CAMPAIGNS, REASON_CAMPAIGNS, readSettings } from './read-settings.ts';

const TITLE = (
  <>
    Dialer settings <small className="font-normal text-slate-500">(admins)</small>
  </>
);

/** The messages that agents send from the desk, and those that customers get by themselves after a call. */
export function DialerSettingsSection() {
  // `readSettings` is handed in to shape what is loaded, so the code below can map over
  // `rateLists` and look up keys in `outcomeCampaigns` without checking for either.
  const settings = useWorkingCopy<DialerSettings>('/dialer/settings', {
    name: 'Dialer settings',
    method: 'PUT',
    isReadAtOnce: true,
    isAnswered: true,
    accept: readSettings,
    saveFailure: writeFailureText,
    unsaved: "Your changes to the dialer settings haven't been saved yet.",
  });
  const { record, edit } = settings;

  // As high as the window, so that nothing in sight moves when they come.
  if (settings.isFirstLoad) return <p className="min-h-dvh text-slate-600">Loading dialer settings…</p>;
  // Without a record there is nothing to edit, so the failed load takes the place of the whole
  // form, its save button included.
  if (!record) {
    return (
      <FormSection title={TITLE}>
        <FailedLoad loads={{ 'the dialer settings': settings.stored }} />
      </FormSection>
    );
  }
  const { rateLists, outcomeCampaigns } = record;
  // Works on the lists as they are when the edit is applied, not on those of this render, so edits
  // in quick succession build on each other. `change` has to return a new array and leave the old
  // one as it is.
  const changeLists = (change: (lists: RateList[]) => RateList[]) =>
    edit((before) => ({ ...before, rateLists: change(before.rateLists) }));
  // Draws one campaign field, for outcomes and reasons alike, since both keep their names in
  // `outcomeCampaigns`. The spreads keep the other keys, also those that have no field here. A key
  // not yet stored shows as an empty field, and clearing a field stores an empty text instead of
  // removing the key.
  const campaign = ({ key, label, example }: (typeof OUTCOME_CAMPAIGNS)[number]) => (
    <TextField
      key={key}
      label={label}
      placeholder={example}
      value={readText(outcomeCampaigns[key])}
      onChange={(name) =>
        edit((before) => ({ ...before, outcomeCampaigns: { ...before.outcomeCampaigns, [key]: name } }))
      }
    />
  );
  // A rate list is found by its index, because new ones all have the same empty id. With three
  // lists, a change at index 1 merges into the second alone; removing index 1 moves the third up
  // to index 1, where it takes over the key of the removed one. That works because a block keeps
  // no state: its fields show whatever list they are given.
  return (
    <FormSection title={TITLE}>
      <Form onSubmit={settings.save} className="flex flex-col gap-3">
        <h3 className="font-semibold">Rate lists (WhatsApp messages for Interested customers)</h3>
        <p className="text-slate-600">
          The agent picks one in the PC popup and it opens in their WhatsApp Web, ready to send. You can use{' '}
          {RATE_LIST_PLACEHOLDERS}. Links to a PDF / image (e.g. Google Drive) can go in the message.
        </p>
        {rateLists.length === 0 && <p className="text-slate-600">No rate lists yet.</p>}
        {rateLists.map((list, index) => (
          <RateListBlock
            // biome-ignore lint/suspicious/noArrayIndexKey: a new one has no id, and none changes its place.
            key={index}
            list={list}
            onChange={(part) =>
              changeLists((lists) => lists.map((one, at) => (at === index ? { ...one, ...part } : one)))
            }
            onRemove={() => changeLists((lists) => lists.filter((_, at) => at !== index))}
          />
        ))}
        <div>
          <Button onClick={() => changeLists((lists) => [...lists, { id: '', name: '', message: '' }])}>
            + Add rate list
          </Button>
        </div>

        <h3 className="mt-2 font-semibold">WhatsApp campaign after each call outcome (AiSensy)</h3>
        <p className="text-slate-600">
          Enter the AiSensy <strong>API campaign</strong> name to send to the customer after a call with that outcome;
          leave blank to send nothing. Each template must have exactly 3 variables: {'{{1}}'} customer name, {'{{2}}'}{' '}
          agent name, {'{{3}}'} agent phone (from the agent's user profile — agents without a phone number are skipped).
          The same outcome isn't sent to one number twice in 24 hours.
        </p>
        <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">{OUTCOME_CAMPAIGNS.map(campaign)}</div>
        <div className="flex flex-col gap-2 border-slate-200 border-l-2 pl-4">
          <p className="text-slate-600">
            Optional, by reason — used instead of the Not interested campaign above when that reason is chosen (blank =
            use the one above).
          </p>
          <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">{REASON_CAMPAIGNS.map(campaign)}</div>
        </div>

        {settings.saveError && <Notice tone="error">{settings.saveError}</Notice>}
        <div className="flex items-center gap-3">
          <Button type="submit" tone="primary" busyText="Saving…">
            Save dialer settings
          </Button>
          <span role="status" className="text-green-800">
            {settings.isSaved && 'Dialer settings saved.'}
          </span>
        </div>
      </Form>
    </FormSection>
  );
}

/**
 * Only a placeholder, so it is never saved as a message. `{name}`, `{agent}` and `{agentPhone}`
 * stay in it as written, to show how they are typed; without a `$` before the brace, the template
 * string fills in the brand name alone.
 */
const EXAMPLE = [
  'Hi {name}, thanks for your time on the call!',
  'Visiting cards: 1000 pcs ₹450 …',
  'Rate list: https://…',
  `— {agent}, ${DEFAULT_BRAND_NAME}, {agentPhone}`,
].join('\n');

/**
 * `onChange` gets just the field that changed, such as `{ name: 'Cards' }`. The parent merges it
 * into the list, so the id and any further fields survive.
 */
type RateListBlockProps = { list: RateList; onChange: (part: Partial<RateList>) => void; onRemove: () => void };

function RateListBlock({ list, onChange, onRemove }: RateListBlockProps) {
  // Trimmed for the labels alone; the field keeps the spaces as typed, or a space between two
  // words would vanish while typing. A blank name gives the legend "New rate list" and leaves the
  // button with its own text, "Remove".
  const name = list.name.trim();
  return (
    <fieldset className="flex min-w-0 flex-col gap-2 rounded-lg border border-slate-200 p-3">
      <legend className="sr-only">{name || 'New rate list'}</legend>
      <div className="flex gap-2">
        <input
          aria-label="Name"
          maxLength={80}
          placeholder="Name, e.g. Visiting cards"
          value={list.name}
          onChange={({ target }) => onChange({ name: target.value })}
          className="field-box"
        />
        <Button aria-label={name && `Remove ${name}`} onClick={onRemove}>
          Remove
        </Button>
      </div>
      <textarea
        aria-label="Message"
        rows={5}
        maxLength={3000}
        placeholder={EXAMPLE}
        value={list.message}
        onChange={({ target }) => onChange({ message: target.value })}
        className="field-box"
      />
    </fieldset>
  );
}
