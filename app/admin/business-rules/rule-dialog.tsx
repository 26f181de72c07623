/*
 * Holds the form for one business rule, for adding as well as editing. The typed draft lives in
 * useEdit either way, but on submit an edit goes out through its save, and a new rule through
 * sendNew. Both end in an answer of the same shape, so success and failure are handled once.
 * Success is handed to the caller, which has to close the dialog; a failure is told beside the
 * buttons and the draft stays for another try.
 */
import { Save } from 'lucide-react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { isSame } from '#app/foundation/service/save-whole.ts';
import { type ListOf, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { inCapitals } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { BUSINESS_RULE_MODULES, type BusinessRule, draftOf, EMPTY_BUSINESS_RULE, type RuleDraft } from './records.ts';

type RuleDialogProps = {
  /** Null adds one. */
  rule: BusinessRule | null;
  /**
   * For leaving without saving. A successful save doesn't call it, but leaves the closing to
   * onSaved.
   */
  onClose: () => void;
  /** Ends when the rules behind the dialog show it. */
  onSaved: (text: string) => Promise<unknown>;
  /** Reads them anew. */
  reload: ListOf<BusinessRule>['reload'];
};

/**
 * Separate from the severities in records.ts, because buttons need a look for the chosen state. A
 * severity added there doesn't appear here by itself.
 */
const SEVERITIES = [
  { value: 'CRITICAL', label: 'CRITICAL', chosenLook: 'border-red-700 bg-red-700 text-white' },
  { value: 'HIGH', label: 'HIGH', chosenLook: 'border-amber-700 bg-amber-700 text-white' },
  { value: 'MEDIUM', label: 'MEDIUM', chosenLook: 'border-sky-700 bg-sky-700 text-white' },
];

const PATH = '/business-rules';

export function RuleDialog({ rule, onClose, onSaved, reload }: RuleDialogProps) {
  const failure = useFailure();
  // The form works on drafts, which have no id and hold testedBy as a string even where the rule
  // has null.
  const edit = useEdit<BusinessRule[], RuleDraft>(rule ? draftOf(rule) : EMPTY_BUSINESS_RULE, {
    path: PATH,
    // Picks this rule out of a list read anew, as a draft so that it can be compared with the
    // form. The result is undefined when the rule has gone, and also when adding, as no stored
    // rule has an undefined id.
    find: (rules) => {
      const latest = asList(rules).find(({ id }) => id === rule?.id);
      return latest && draftOf(latest);
    },
    // Reached only when editing, since submitting calls edit.save only with a rule. The empty
    // fallback is there because the rule may be null as far as the types know.
    write: (json) =>
      request(`${PATH}/${encodeURIComponent(rule?.id ?? '')}`, { method: 'PATCH', json, on401: 'refuse' }),
    on401: 'refuse',
    unsaved: "The rule hasn't been saved yet.",
  });
  // Each box passes just its own field to `type`, not the whole draft.
  const { form: draft, change: type } = edit;

  const sendNew = useSendNew<BusinessRule, RuleDraft>({
    list: { reload },
    // Recognises a sent rule among the stored ones by content. Both sides are drafts, because the
    // stored rule has an id that the sent one lacks, and comparing it would never match.
    isSent: (stored, sent) => isSame(draftOf(stored), sent),
    isBegun: rule === null,
  });
  const add = () => sendNew(draft, () => request(PATH, { json: draft, on401: 'refuse' }));

  const save = async () => {
    failure.clear();
    // The textareas are not marked as required themselves, so an empty one is caught here, before
    // anything is sent. Module and severity need no check for a new rule: they start as ORDERS and
    // HIGH.
    if (!draft.ruleCode || !draft.title || !draft.description || !draft.example) {
      return failure.tell('', 'Fill in all required fields');
    }
    const answer = await (rule ? edit.save() : add());
    if (answer.ok) {
      // Awaited, so that saving lasts until the caller has brought its list up to date.
      await onSaved(rule ? 'Rule updated' : 'Rule added');
      return;
    }
    // A refused rule may be gone.
    if (answer.status !== null) reload();
    // The reload above isn't awaited, so the message doesn't have to wait for the list.
    failure.tell(draft.ruleCode, failureText(answer, 'Save failed'));
  };

  // The rule code can be typed only while adding. For an existing rule its box is disabled, which
  // keeps the code the same for good, while all other fields stay open to change.
  return (
    <Dialog
      title={rule ? 'Edit Rule' : 'Add New Rule'}
      width="medium"
      onClose={onClose}
      onSubmit={save}
      actions={
        <>
          {failure.text && (
            <Notice tone="error" className="flex-1 basis-60">
              {failure.text}
            </Notice>
          )}
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary">
            <Save className="size-4" aria-hidden /> {rule ? 'Save Changes' : 'Add Rule'}
          </Button>
        </>
      }
    >
      <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
        <TextField
          label="Rule Code"
          required
          placeholder="e.g. DISPATCH-006"
          clean={inCapitals}
          disabled={rule !== null}
          value={draft.ruleCode}
          onChange={(ruleCode) => type({ ruleCode })}
        />
        <Field label="Module" required>
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Module"
              options={BUSINESS_RULE_MODULES}
              value={draft.module}
              onChange={(module) => type({ module })}
            />
          )}
        </Field>
      </div>
      <ChoiceButtons
        label="Severity *"
        className="grid-cols-3"
        choices={SEVERITIES}
        value={draft.severity}
        onChange={(severity) => type({ severity })}
      />
      <TextField
        label="Rule Title"
        required
        placeholder="Short name of the rule"
        value={draft.title}
        onChange={(title) => type({ title })}
      />
      <Field label="Description * (plain English explanation)">
        {(box) => (
          <textarea
            {...box}
            rows={3}
            className="field-box"
            placeholder="Explain the rule clearly in plain English..."
            value={draft.description}
            onChange={({ target }) => type({ description: target.value })}
          />
        )}
      </Field>
      <Field label="Example * (what happens if rule is broken)">
        {(box) => (
          <textarea
            {...box}
            rows={2}
            className="field-box"
            placeholder="e.g. Agent tries to dispatch without approval → system blocks it"
            value={draft.example}
            onChange={({ target }) => type({ example: target.value })}
          />
        )}
      </Field>
      <TextField
        label="Tested By (test file name — optional)"
        placeholder="e.g. dispatch.business-rules.spec.ts"
        value={draft.testedBy}
        onChange={(testedBy) => type({ testedBy })}
      />
      <label className="flex items-center gap-2 phone:min-h-11 touch:min-h-11">
        <input
          type="checkbox"
          className="size-4 accent-brand"
          checked={draft.active}
          onChange={({ target }) => type({ active: target.checked })}
        />
        {draft.active ? 'Rule is Active' : 'Rule is Inactive'}
      </label>
    </Dialog>
  );
}
