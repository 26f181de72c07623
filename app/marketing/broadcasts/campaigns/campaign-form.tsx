/*
 * Collects a new campaign in one draft and hands it to `useNewCampaign`, which answers with a
 * problem text or null. A problem is shown and leaves the draft as typed; null closes the notice,
 * shows the saved mark and empties the form. The template is filled in by the form itself from the
 * loaded list, at the start and again after each reset, and the guard against leaving takes that
 * into account.
 */
import { Plus } from 'lucide-react';
import { useState } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { findEntry } from '#app/foundation/ui/forms/use-next-box.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import { FoldingSection } from '#app/marketing/broadcasts/folding-section.tsx';
import { SAVED_MARK_MS, SaveEntryButton } from '#app/marketing/broadcasts/save-entry-button.tsx';
import type { Marketing } from '#app/marketing/broadcasts/use-marketing.ts';
import { useOutcome } from '#app/marketing/outcome.tsx';
import { type CampaignDraft, EMPTY_CAMPAIGN } from './campaign-draft.ts';
import { useNewCampaign } from './create-campaign.ts';

/**
 * `as const` keeps the names as literal types, so `draft[name]` is known to be a text and a
 * misspelt name fails the type check.
 */
const NUMBERS = [
  { name: 'dailyLimit', label: 'Daily limit' },
  { name: 'cooldownDays', label: 'Cooldown' },
  { name: 'priority', label: 'Priority' },
] as const;

const FILTERS = [
  { name: 'city', label: 'City filter' },
  { name: 'state', label: 'State filter' },
  { name: 'productCategory', label: 'Product category filter' },
] as const;

export function CampaignForm({ marketing }: { marketing: Marketing }) {
  const { templates } = marketing;
  const create = useNewCampaign(marketing);
  const outcome = useOutcome();
  const saved = useDoneMark(SAVED_MARK_MS);
  const [draft, setDraft] = useState(EMPTY_CAMPAIGN);
  // Merges into the latest draft and not the one of this render, so two changes in quick
  // succession don't undo each other.
  const type = (part: Partial<CampaignDraft>) => setDraft((latest) => ({ ...latest, ...part }));
  const options = templates.data?.map(({ id, name }) => ({ value: id, label: name })) ?? [];
  // It stays the chosen one, also when a colleague adds another before it.
  const first = options[0]?.value;
  // Sets state during rendering, which React allows when a condition ends it: once an id is set,
  // the condition is false and the next pass goes on. Without templates `first` is undefined and
  // nothing is set.
  if (!draft.templateId && first) type({ templateId: first });

  // The template is chosen by itself.
  const { templateId } = draft;
  // The compared blank campaign carries the current template, so neither the automatic choice nor
  // another template alone counts as unsaved work. A typed name or a changed limit does.
  useLeaveGuard(isChanged({ ...EMPTY_CAMPAIGN, templateId }, draft), "The new campaign hasn't been saved yet.");

  // Order matters here: the checks come before the old notice is cleared, and the draft is emptied
  // only after `create` has given null.
  const save = async () => {
    // A name of spaces counts as empty, and the focus goes to its box, found by the `data-entry`
    // mark below; the two texts must stay the same.
    if (!draft.name.trim()) {
      findEntry('campaign-name')?.focus();
      return;
    }
    // Possible while the templates are still loading, have failed to load, or are none at all.
    if (!draft.templateId) return;
    outcome.clear();
    // Takes away the mark of an earlier save, which could otherwise be read as the success of this
    // one.
    saved.hide();
    const problem = await create(draft);
    if (problem) return outcome.fail(problem, `Campaign "${draft.name}"`);
    outcome.close();
    saved.show();
    // This empties the template too; the next render picks the first one again, so the form is
    // ready for another campaign.
    setDraft(EMPTY_CAMPAIGN);
  };

  return (
    <FoldingSection title="Create Campaign">
      <Form onSubmit={save} className="grid grid-cols-3 gap-3">
        <TextField
          label="Campaign name"
          required
          className="col-span-full"
          data-entry="campaign-name"
          value={draft.name}
          onChange={(name) => type({ name })}
        />
        <Field label="Template" required className="col-span-full">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Template"
              options={options}
              value={draft.templateId}
              onChange={(templateId) => type({ templateId })}
            />
          )}
        </Field>
        <FailedLoad className="col-span-full" loads={{ 'the templates': templates }} />
        {NUMBERS.map(({ name, label }) => (
          <Field key={name} label={label}>
            {(box) => (
              <NumberInput
                {...box}
                whole
                signed={name === 'priority'}
                className="field-box"
                value={draft[name]}
                onChange={(_, text) => type({ [name]: text })}
              />
            )}
          </Field>
        ))}
        {FILTERS.map(({ name, label }) => (
          <TextField
            key={name}
            label={label}
            className="col-span-full"
            value={draft[name]}
            onChange={(text) => type({ [name]: text })}
          />
        ))}
        <label className="col-span-full flex min-h-9 items-center gap-2 phone:min-h-11">
          <input
            type="checkbox"
            className="size-4"
            checked={draft.createdThisWeek}
            onChange={({ target }) => type({ createdThisWeek: target.checked })}
          />
          Only this week's new contacts
        </label>
        {outcome.notice && <div className="col-span-full">{outcome.notice}</div>}
        <SaveEntryButton isSaved={saved.isShown} className="col-span-full">
          <Plus className="size-4" aria-hidden /> Save Campaign
        </SaveEntryButton>
      </Form>
    </FoldingSection>
  );
}
