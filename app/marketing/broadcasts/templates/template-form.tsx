/*
 * Takes in a new message template and sends it to the service. The boxes write to one draft of
 * plain texts; on submit the needed ones are checked, the variables are split into a list and the
 * result is posted. Success reloads the marketing data, shows the saved mark and empties the form,
 * while a failure keeps the draft so that it can be sent again. The same empty draft serves as the
 * start, as the state after saving and as the measure of whether anything is unsaved.
 */
import { useState } from 'react';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { splitList } from '#app/foundation/text/lists.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { findEntry } from '#app/foundation/ui/forms/use-next-box.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import { FoldingSection } from '#app/marketing/broadcasts/folding-section.tsx';
import { type MarketingTemplate, TEMPLATE_TYPES } from '#app/marketing/broadcasts/records.ts';
import { SAVED_MARK_MS, SaveEntryButton } from '#app/marketing/broadcasts/save-entry-button.tsx';
import type { Marketing } from '#app/marketing/broadcasts/use-marketing.ts';
import { useOutcome } from '#app/marketing/outcome.tsx';

const TYPES = TEMPLATE_TYPES.map((value) => ({ value, label: value }));

/**
 * The variables are kept as the comma separated text of their box and become a list only when
 * sent. The form starts with two of them filled in, and the leave guard doesn't count these as a
 * change because it compares with this same object.
 */
const EMPTY = {
  name: '',
  aisensyCampaignName: '',
  templateType: 'TEXT',
  language: 'en',
  body: '',
  mediaUrl: '',
  variables: 'ownerName,shopName',
};

/**
 * In the order of the boxes on the form, so that the topmost missing one gets the focus. Each name
 * is also the end of a data-entry mark below, such as "template-body"; renaming one without the
 * other would leave the focus where it is.
 */
const NEEDED = ['name', 'aisensyCampaignName', 'body'] as const;

export function TemplateForm({ templates, reload }: Pick<Marketing, 'templates' | 'reload'>) {
  const outcome = useOutcome();
  const saved = useDoneMark(SAVED_MARK_MS);
  const [draft, setDraft] = useState(EMPTY);
  // Builds on the latest draft instead of the rendered one, so two changes before the next render
  // don't undo each other.
  const type = (part: Partial<typeof EMPTY>) => setDraft((latest) => ({ ...latest, ...part }));
  // Is given the loaded templates and a way to tell whether one of them holds what was sent, so
  // that sending can be checked against the list.
  const sendNew = useSendNew<MarketingTemplate, object>({
    list: templates,
    isSent: holdsSent,
  });
  useLeaveGuard(isChanged(EMPTY, draft), "The new template hasn't been saved yet.");
  // Changes only the hint and the placeholder of the media box. A missing URL doesn't stop the
  // save here.
  const needsFile = draft.templateType !== 'TEXT';

  const save = async () => {
    // Spaces alone count as missing. With a name of "  " and an empty body, the name is found
    // first and nothing is sent.
    const missing = NEEDED.find((name) => !draft[name].trim());
    if (missing) {
      findEntry(`template-${missing}`)?.focus();
      return;
    }
    // The failure and the saved mark of an earlier try go before the request, so that neither
    // seems to speak of this one.
    outcome.clear();
    saved.hide();
    // Goes into a new object, since the draft must keep its text for the box in case the save
    // fails.
    const json = { ...draft, variables: splitList(draft.variables) };
    const sent = await sendNew(json, () => request('/marketing/templates', { json, on401: 'refuse' }));
    if (!sent.ok) {
      // Leaves before the draft is reset, so what was typed stays in the form. The name goes along
      // to tell which template the failure is about.
      return outcome.fail(failureText(sent, "The template wasn't saved."), `Template "${draft.name}"`);
    }
    // Not awaited: the form is emptied and marked as saved at once, while the lists are still
    // loading.
    reload();
    outcome.close();
    saved.show();
    // Also quiets the leave guard, because the draft equals the empty one again.
    setDraft(EMPTY);
  };

  return (
    <FoldingSection title="Add AiSensy Template">
      <Form onSubmit={save} className="flex flex-col gap-3">
        <TextField
          label="Template display name"
          required
          data-entry="template-name"
          value={draft.name}
          onChange={(name) => type({ name })}
        />
        <TextField
          label="AiSensy campaign name"
          required
          data-entry="template-aisensyCampaignName"
          value={draft.aisensyCampaignName}
          onChange={(aisensyCampaignName) => type({ aisensyCampaignName })}
        />
        <Field label="Type">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Type"
              options={TYPES}
              value={draft.templateType}
              onChange={(templateType) => type({ templateType })}
            />
          )}
        </Field>
        <TextField
          label="Variables, comma separated"
          value={draft.variables}
          onChange={(variables) => type({ variables })}
        />
        <TextField
          label="Media URL"
          inputMode="url"
          placeholder={needsFile ? 'Public media URL required' : 'Media URL optional'}
          hint={
            needsFile && (
              <span className="text-amber-900">
                Image/video/document templates need a public file URL. Google Drive private links will not work.
              </span>
            )
          }
          value={draft.mediaUrl}
          onChange={(mediaUrl) => type({ mediaUrl })}
        />
        <Field label="Internal note / message preview" required>
          {(box) => (
            <textarea
              {...box}
              rows={4}
              className="field-box"
              data-entry="template-body"
              value={draft.body}
              onChange={({ target }) => type({ body: target.value })}
            />
          )}
        </Field>
        {outcome.notice}
        <SaveEntryButton isSaved={saved.isShown}>Save Template</SaveEntryButton>
      </Form>
    </FoldingSection>
  );
}
