/*
 * Shows the inputs that belong to the action of one automation rule: a team to tell, a person and
 * due time for a task, or a status text for the customer. It holds no state. Each input reports
 * just the key it edits through onChange, so merging that into the rule is up to the caller.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { LONGEST_LINE, type PipeAutomation, type TaskUser } from '#app/order-pipe/records/pipe.ts';
import { TEAM_CHOICES } from '#app/order-pipe/records/vocabulary.ts';

type RuleDetailsProps = {
  rule: PipeAutomation;
  stepName: string;
  people: readonly TaskUser[] | null;
  onChange: (changes: Partial<PipeAutomation>) => void;
};

/** What the kind of action wants to know. */
export function RuleDetails({ rule, stepName, people, onChange }: RuleDetailsProps) {
  // A rule without an action is treated as a notify rule.
  const { action = 'notify', notify, assigneeId, dueHours, customerText } = rule;
  if (action === 'notify') {
    return (
      <Field label="Who to tell">
        {(box) => (
          <MobileSelect
            {...box}
            ariaLabel="Who to tell"
            className="field-box"
            options={TEAM_CHOICES}
            value={notify}
            onChange={(team) => onChange({ notify: team })}
          />
        )}
      </Field>
    );
  }
  if (action === 'task') {
    // Null means still loading, while an empty list means nobody can be picked. Until the people
    // are there the select is disabled and shows the empty option, because a stored assigneeId
    // would have no matching option yet. Picking the empty option later stores null, not an empty
    // string.
    const isLoading = people === null;
    return (
      <>
        <Field label="Task for">
          {(box) => (
            <MobileSelect
              {...box}
              ariaLabel="Who gets the task"
              className="field-box"
              disabled={isLoading}
              options={[
                { value: '', label: isLoading ? 'Loading people…' : 'Pick a person' },
                ...(people ?? []).map(({ id, fullName }) => ({ value: id, label: fullName })),
              ]}
              value={isLoading ? '' : (assigneeId ?? '')}
              onChange={(id) => onChange({ assigneeId: id || null })}
            />
          )}
        </Field>
        <Field label="Due in (hours)">
          {(box) => (
            <NumberInput
              {...box}
              className="field-box"
              placeholder="No due time"
              step={1}
              value={dueHours}
              onChange={(hours) => onChange({ dueHours: hours })}
            />
          )}
        </Field>
      </>
    );
  }
  // An emptied text is stored as null, and the placeholder then shows the step name that is sent
  // in its place.
  if (action === 'whatsapp') {
    return (
      <TextField
        label="What the customer sees as the status"
        hint="Leave it empty to send the step name. Each message uses WhatsApp credit, and test orders never get one."
        maxLength={LONGEST_LINE}
        placeholder={stepName}
        value={customerText ?? ''}
        onChange={(text) => onChange({ customerText: text || null })}
      />
    );
  }
  // Any other action has no details to ask for.
  return null;
}
