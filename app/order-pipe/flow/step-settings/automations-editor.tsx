/*
 * Edits the automatic actions of one step, though they live in a single list for the whole pipe.
 * Each rule gets a card with a switch, its details, the first issue found for it and a remove
 * button; new ones come from a list of presets. Each change makes a new config from the current
 * draft and passes it to onChange, so only the open or closed state of the preset list is kept
 * here. Actions for late orders also depend on the step's warning time.
 */
import { Plus, Trash2, Zap } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { editAutomation } from '#app/order-pipe/flow/changes/change-pipe.ts';
import type { PipeIssue } from '#app/order-pipe/flow/changes/validate-pipe.ts';
import { FieldError } from '#app/order-pipe/flow/field-error.tsx';
import { SheetSection } from '#app/order-pipe/flow/sheet-section.tsx';
import { canWarnLate } from '#app/order-pipe/records/phases.ts';
import {
  MOST_AUTOMATIONS,
  makePipeId,
  type PipeAutomation,
  type PipeConfig,
  type PipeContext,
  type TaskUser,
} from '#app/order-pipe/records/pipe.ts';
import { AUTOMATION_PRESETS, describeRule } from '#app/order-pipe/records/vocabulary.ts';
import { RuleDetails } from './rule-details.tsx';

type AutomationsEditorProps = {
  stepId: string;
  stepName: string;
  draft: PipeConfig;
  onChange: (config: PipeConfig) => void;
  ctx: PipeContext;
  issues: readonly PipeIssue[];
  /**
   * Null when there is no list of people to use. The description then works with an empty list,
   * while RuleDetails gets the null itself.
   */
  people: readonly TaskUser[] | null;
};

/** What the service does by itself when an order arrives in the phase, or waits too long there. */
export function AutomationsEditor(props: AutomationsEditorProps) {
  const { stepId, stepName, draft, onChange, ctx, issues, people } = props;
  const [isPicking, setIsPicking] = useState(false);
  const { automations } = draft;
  // Just for display. Adding and removing work on the full list, as writing this one back would
  // drop the rules of other steps.
  const rules = automations.filter(({ phaseId }) => phaseId === stepId);
  const canBeLate = canWarnLate(draft, ctx, stepId);
  // Null covers a step that can't warn, one without hours and one with 0 hours. With 24 set on a
  // step that can warn it is 24.
  const lateHours = (canBeLate && draft.lateAfterHours[stepId]) || null;
  // The limit counts the rules of the whole pipe, so a step without any can be full too.
  const isFull = automations.length >= MOST_AUTOMATIONS;
  // A preset supplies only the event and the action. The other values are starting points, and a
  // new rule is switched on from the start.
  const add = ({ event, action }: (typeof AUTOMATION_PRESETS)[number]) => {
    const rule: PipeAutomation = {
      id: makePipeId('au_'),
      enabled: true,
      createdAt: '',
      event,
      phaseId: stepId,
      action,
      notify: 'OWNER',
      assigneeId: null,
      dueHours: null,
      customerText: null,
    };
    // The rule goes to the end of the list, in a copy that leaves the draft before it untouched.
    onChange({ ...draft, automations: [...automations, rule] });
    // Closing the list sends the next pick through the add button again, which is disabled once
    // the pipe is full.
    setIsPicking(false);
  };
  return (
    <SheetSection
      title="Automatic actions"
      hint="Order Pipe does these within about a minute. A new action only reacts to orders that arrive after you save."
    >
      {rules.length === 0 && !isPicking && <p>None yet.</p>}
      {rules.map((rule) => (
        <div
          key={rule.id}
          className={classNames(
            'flex flex-col gap-2 rounded-lg border border-slate-300 p-3',
            rule.enabled ? 'bg-white' : 'bg-slate-100',
          )}
        >
          <div className="flex items-start gap-2">
            <Zap className="mt-0.5 size-4 shrink-0 text-amber-600" aria-hidden />
            <p className="min-w-0 flex-1 break-words">{describeRule(rule, stepName, people ?? [])}</p>
            <Switch on={rule.enabled} onChange={(enabled) => onChange(editAutomation(draft, rule.id, { enabled }))} />
          </div>
          <RuleDetails
            rule={rule}
            stepName={stepName}
            people={people}
            onChange={(changes) => onChange(editAutomation(draft, rule.id, changes))}
          />
          {rule.event === 'late' && (
            <p className="text-slate-600 text-xs">
              {lateHours
                ? `Uses the warning time above (${lateHours} hours).`
                : 'Set the warning time above for this to work.'}
            </p>
          )}
          <FieldError text={issues.find(({ ruleId }) => ruleId === rule.id)?.message} />
          <Button
            small
            tone="quiet"
            onClick={() => onChange({ ...draft, automations: automations.filter(({ id }) => id !== rule.id) })}
            className="self-start text-red-700!"
          >
            <Trash2 className="size-4" aria-hidden />
            Remove action
          </Button>
        </div>
      ))}
      {isPicking ? (
        <div className="flex flex-col gap-2">
          <p className="font-medium text-slate-900">Pick one to add</p>
          {AUTOMATION_PRESETS.filter(({ event }) => event !== 'late' || canBeLate).map((preset) => {
            // Presets for late orders are left out altogether where the step can't warn. Where it
            // can but has no hours yet, they are shown disabled with a hint, so that people learn
            // what to set first.
            const isUnready = preset.event === 'late' && !lateHours;
            return (
              <button
                key={preset.key}
                type="button"
                disabled={isUnready}
                onClick={() => add(preset)}
                className="flex min-h-11 flex-col rounded-lg border border-slate-300 bg-white px-3 py-2 text-left hover:border-slate-500 disabled:cursor-not-allowed disabled:opacity-50"
              >
                <strong className="font-medium text-slate-900">{preset.title}</strong>
                <span className="text-slate-600 text-xs">
                  {isUnready ? 'Set the warning time above first.' : preset.detail}
                </span>
              </button>
            );
          })}
          <Button onClick={() => setIsPicking(false)} className="self-start">
            Cancel
          </Button>
        </div>
      ) : (
        <Button disabled={isFull} onClick={() => setIsPicking(true)} className="self-start">
          <Plus className="size-4" aria-hidden />
          Add an automatic action
        </Button>
      )}
      {isFull && (
        <p className="text-slate-600 text-xs">
          The pipe already has the most automatic actions allowed ({MOST_AUTOMATIONS}).
        </p>
      )}
    </SheetSection>
  );
}

/**
 * Keeps no state: a press reports the opposite of on, and the look changes when the draft comes
 * back with the new value.
 */
function Switch({ on, onChange }: { on: boolean; onChange: (on: boolean) => void }) {
  return (
    <button
      type="button"
      role="switch"
      aria-checked={on}
      aria-label={on ? 'Turn off' : 'Turn on'}
      onClick={() => onChange(!on)}
      className={classNames(
        'min-h-7 min-w-12 shrink-0 rounded-full px-2.5 font-medium text-xs phone:min-h-11 touch:min-h-11',
        on ? 'bg-emerald-700 text-white' : 'bg-slate-300 text-slate-800',
      )}
    >
      {on ? 'On' : 'Off'}
    </button>
  );
}
