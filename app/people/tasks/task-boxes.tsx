/*
 * Supplies the input boxes that the new task panel and the row editor share. A box reads its value
 * from the form and reports a change as an object with just its own field, which the caller
 * merges. None of them keeps state, so a caller that ignores onChange would leave the box at its
 * old value. The three boxes with fixed choices go through ChoiceBox.
 */
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { GOAL_CHOICES, PRIORITY_CHOICES, type TaskForm, userChoices } from './task-form.ts';
import type { TaskUser } from './use-task-users.ts';

type BoxProps = {
  form: TaskForm;
  onChange: (change: Partial<TaskForm>) => void;
  /** Leaves the caption to screen readers where the box speaks for itself. */
  className?: string;
};

/**
 * Passes the text on untrimmed, so spaces can be typed; hasTitle trims for its own check.
 */
export function TitleBox({ form, onChange, className, placeholder }: BoxProps & { placeholder: string }) {
  return (
    <TextField
      label="Title"
      className={className}
      placeholder={placeholder}
      value={form.title}
      onChange={(title) => onChange({ title })}
    />
  );
}

/**
 * The props that Field hands over are spread first, so the class, value and handler written here
 * win over any of the same name.
 */
export function DetailsBox(props: BoxProps & { placeholder: string; rows: number }) {
  const { form, onChange, className, placeholder, rows } = props;
  return (
    <Field label="Details" className={className}>
      {(box) => (
        <textarea
          {...box}
          rows={rows}
          placeholder={placeholder}
          className="field-box"
          value={form.description}
          onChange={({ target }) => onChange({ description: target.value })}
        />
      )}
    </Field>
  );
}

/**
 * Takes no className from the shared props, so its caption stays visible where the other boxes
 * hide theirs. The value is a user id, and the option label adds the role, with SALES_STAFF shown
 * as SALES STAFF.
 */
export function AssigneeBox({ form, onChange, users, hint }: BoxProps & { users: TaskUser[]; hint?: string }) {
  return (
    <ChoiceBox
      label="Assigned to"
      hint={hint}
      value={form.assignedToId}
      options={userChoices(users)}
      onChange={(assignedToId) => onChange({ assignedToId })}
    />
  );
}

/**
 * The choices run from LOW up to URGENT, the reverse of the cards on the page.
 */
export function PriorityBox({ form, onChange, className }: BoxProps) {
  return (
    <ChoiceBox
      label="Priority"
      className={className}
      value={form.priority}
      options={PRIORITY_CHOICES}
      onChange={(priority) => onChange({ priority })}
    />
  );
}

/**
 * The choices run from WEEKLY to YEARLY, in the order of GOAL_HORIZONS.
 */
export function GoalBox({ form, onChange, className }: BoxProps) {
  return (
    <ChoiceBox
      label="Goal"
      className={className}
      value={form.goalHorizon}
      options={GOAL_CHOICES}
      onChange={(goalHorizon) => onChange({ goalHorizon })}
    />
  );
}

/**
 * Works on the day as text, such as 2027-03-09, with an empty string for no due date.
 */
export function DueDateBox({ form, onChange, className }: BoxProps) {
  return (
    <Field label="Due date" className={className}>
      {(box) => (
        <DateInput
          {...box}
          className="field-box"
          value={form.dueDate}
          onChange={({ target }) => onChange({ dueDate: target.value })}
        />
      )}
    </Field>
  );
}

type ChoiceBoxProps = {
  label: string;
  hint?: string;
  className?: string;
  value: string;
  options: readonly SelectOption[];
  onChange: (value: string) => void;
};

/**
 * The rest object carries value, options and onChange to the select. The className is taken out
 * first because it belongs to the Field around it.
 */
function ChoiceBox({ label, hint, className, ...choice }: ChoiceBoxProps) {
  return (
    <Field label={label} hint={hint} className={className}>
      {(box) => <MobileSelect {...box} {...choice} className="field-box" />}
    </Field>
  );
}
