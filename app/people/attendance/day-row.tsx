/*
 * Draws one day of attendance for editing, either as a table row or as a card. Both are put
 * together from the same small boxes, so a rule about input holds in both. The boxes keep no
 * values themselves: each shows a field of `day` and reports a change through `onEdit`, and the
 * caller has to hand back the changed day or the typing won't show. Saving goes through `onSave`,
 * from the button or from the key handler around the boxes.
 */
import { Save } from 'lucide-react';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { saveByEnter } from '#app/foundation/ui/forms/save-by-enter.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import type { AttendanceDay } from './records.ts';
import { type DayBoxes, isOpenDay } from './rules.ts';

/**
 * Indexed by `dow`, so the order matters: 0 is Sunday and 6 is Saturday.
 */
const WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

type DayProps = {
  day: AttendanceDay;
  /** Something in it isn't saved yet. */
  isEdited: boolean;
  isSaving: boolean;
  /**
   * Receives only the field that was changed; merging it into the day is up to the caller.
   */
  onEdit: (change: Partial<DayBoxes>) => void;
  onSave: () => void;
};

/**
 * The key handler sits on the row, because key presses in the boxes bubble up to it; one handler
 * serves them all. The amber follows `day` as handed in, so it is judged anew at each drawing.
 */
export function DayRow(props: DayProps) {
  const { day, isSaving } = props;
  const row = useRestWhileSending<HTMLTableRowElement>(isSaving);
  return (
    <tr ref={row} className={classNames(isOpenDay(day) && 'bg-amber-50')} onKeyDown={saveByEnter(props.onSave)}>
      <td className="whitespace-nowrap font-medium">{nameOf(day)}</td>
      <td className="w-28">
        <TimeBox {...props} field="timeIn" />
      </td>
      <td className="w-28">
        <TimeBox {...props} field="timeOut" />
      </td>
      <td className="w-24">
        <HoursBox {...props} />
      </td>
      <td>
        <Tick {...props} field="isAbsent" />
      </td>
      <td>
        <Tick {...props} field="isPaidLeave" />
      </td>
      <td>
        <NoteBox {...props} />
      </td>
      <td className="text-slate-600 text-xs">{day.source ?? '—'}</td>
      <td className="w-12">
        <SaveButton {...props} />
      </td>
    </tr>
  );
}

/** The same day on a phone. */
export function DayCard(props: DayProps) {
  const { day, isSaving } = props;
  const card = useRestWhileSending<HTMLLIElement>(isSaving);
  // Leaves only the first letter large, so "ABC" would become "Abc". A missing or empty source
  // gives the dash.
  const source = day.source ? day.source.charAt(0).toUpperCase() + day.source.slice(1).toLowerCase() : '—';
  return (
    <li
      ref={card}
      className={classNames('rounded-xl border border-slate-200 p-3 pt-1', isOpenDay(day) ? 'bg-amber-50' : 'bg-white')}
      onKeyDown={saveByEnter(props.onSave)}
    >
      <div className="flex items-center gap-2">
        <b className="flex-1">{nameOf(day)}</b>
        <span className="text-slate-600 text-xs">{source}</span>
        <SaveButton {...props} />
      </div>
      <div className="grid grid-cols-3 gap-2">
        <Caption text="Time In" />
        <Caption text="Time Out" />
        <Caption text="Hours" />
        <TimeBox {...props} field="timeIn" />
        <TimeBox {...props} field="timeOut" />
        <HoursBox {...props} />
      </div>
      <div className="grid grid-cols-2 gap-2">
        <Tick {...props} field="isAbsent" isNamed />
        <Tick {...props} field="isPaidLeave" isNamed />
      </div>
      <NoteBox {...props} placeholder="Note" />
    </li>
  );
}

/**
 * The first part of a box's spoken name, to which the day is added, as in "Time in on 5 Mon".
 * Without the day, the boxes of a whole month would sound alike.
 */
const LABELS = { timeIn: 'Time in', timeOut: 'Time out', isAbsent: 'Absent', isPaidLeave: 'Paid leave' };

/**
 * Hidden from screen readers, because the box below it already carries its name and its day in
 * `aria-label`.
 */
function Caption({ text }: { text: string }) {
  return (
    <span aria-hidden className="-mb-1.5 text-slate-600 text-xs">
      {text}
    </span>
  );
}

/**
 * Passes the text on as typed, without checking it against HH:MM, since a half-typed "9:" has to
 * survive until the rest follows. An emptied box sends null, not an empty text, and null is drawn
 * as an empty box again.
 */
function TimeBox({ day, onEdit, field }: DayProps & { field: 'timeIn' | 'timeOut' }) {
  return (
    <input
      aria-label={`${LABELS[field]} on ${nameOf(day)}`}
      placeholder="HH:MM"
      inputMode="numeric"
      className="field-box"
      value={day[field] ?? ''}
      onChange={({ target }) => onEdit({ [field]: target.value || null })}
    />
  );
}

/**
 * Emptying the box counts as 0 hours, because `hours ?? 0` replaces a missing number; a typed 0
 * passes unchanged. The step is a quarter of an hour, so 7.75 stands for 7 hours and 45 minutes.
 */
function HoursBox({ day, onEdit }: DayProps) {
  return (
    <NumberInput
      aria-label={`Hours on ${nameOf(day)}`}
      step={0.25}
      className="field-box"
      value={day.hoursWorked}
      onChange={(hours) => onEdit({ hoursWorked: hours ?? 0 })}
    />
  );
}

/**
 * `isNamed` adds visible words on the card, which has no column headings. Each tick reports only
 * its own field, so setting one doesn't clear the other here.
 */
function Tick({ day, onEdit, field, isNamed }: DayProps & { field: 'isAbsent' | 'isPaidLeave'; isNamed?: boolean }) {
  return (
    <label className="flex items-center gap-2 phone:min-h-11">
      <input
        type="checkbox"
        aria-label={`${LABELS[field]} on ${nameOf(day)}`}
        className="size-4 phone:size-5"
        checked={day[field]}
        onChange={({ target }) => onEdit({ [field]: target.checked })}
      />
      {isNamed && (field === 'isAbsent' ? 'Absent' : 'Paid Leave')}
    </label>
  );
}

/**
 * A cleared note goes up as null, as with the times. Only the card passes a placeholder, as it has
 * no heading for the note.
 */
function NoteBox({ day, onEdit, placeholder }: DayProps & { placeholder?: string }) {
  return (
    <input
      aria-label={`Note on ${nameOf(day)}`}
      placeholder={placeholder}
      className="field-box"
      value={day.note ?? ''}
      onChange={({ target }) => onEdit({ note: target.value || null })}
    />
  );
}

/**
 * `isEdited` changes nothing but the colour, which points out a day with unsaved changes; it
 * doesn't decide whether `onSave` may be called.
 */
function SaveButton({ day, isEdited, isSaving, onSave }: DayProps) {
  return (
    <IconButton
      label={`Save ${nameOf(day)}`}
      asksBoxes
      aria-busy={isSaving}
      onClick={onSave}
      className={classNames(isEdited && 'bg-brand text-white! hover:bg-brand-dark')}
    >
      <Save className={classNames('size-4', isSaving && 'animate-pulse')} aria-hidden />
    </IconButton>
  );
}

/**
 * Day 5 with `dow` 1 gives "5 Mon". A `dow` outside 0 to 6 leaves the number without a weekday.
 */
function nameOf({ day, dow }: AttendanceDay): string {
  return `${day} ${WEEKDAYS[dow] ?? ''}`;
}
