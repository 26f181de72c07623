/*
 * Lists the office's days off for one year and lets the user add and remove them. Two years are in
 * play, the one chosen for the list and the one in the draft's date, and they needn't be the same.
 * Adding and removing share one set of callbacks, which tells the caller of the change and then
 * reads the shown list anew. Removal also reads that list to find out whether a row is gone, while
 * an addition looks at the year of its own date.
 */
import { Plus } from 'lucide-react';
import { useState } from 'react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { readRows } from '#app/foundation/service/use-send-new.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatDate, indiaToday } from '#app/foundation/text/dates.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { keepFocus } from '#app/foundation/ui/windows/keep-focus.ts';
import { LoadNotice } from '#app/people/employees/load-notice.tsx';
import { monthOfDay, YearBox } from '#app/people/employees/month-boxes.tsx';
import { type OnError, settleChange } from '#app/people/employees/settle-change.ts';
import { useAddition } from '#app/people/employees/use-addition.ts';
import { asHolidays, HOLIDAY_TYPES, type OfficeHoliday } from './records.ts';

/**
 * The starting draft, and what the form returns to after an addition. `days` is 1 for a whole day
 * and 0.5 for half a day; the tick box switches between just these two.
 */
const NEW_HOLIDAY = { date: '', label: '', type: 'HOLIDAY', days: 1 };

type HolidaysCardProps = {
  /**
   * Governs only the loading of the list. The draft is kept while this is false, as long as the
   * card stays mounted.
   */
  isOpen: boolean;
  /** A day off changes every month's hours. */
  onChanged: () => void;
  onError: OnError;
};

export function HolidaysCard({ isOpen, onChanged, onError }: HolidaysCardProps) {
  // Given as a function, so it is worked out on mounting and later drawings don't set the year
  // back. The date in India can differ from the device's around New Year: at 20:00 UTC on 31
  // December it is already 01:30 on 1 January there.
  const [year, setYear] = useState(() => monthOfDay(indiaToday()).year);
  const [draft, setDraft] = useState(NEW_HOLIDAY);
  // Joins the two texts the user has to fill in, so either of them counts as unsaved work. A
  // changed type or a half-day tick alone doesn't.
  useLeaveGuard(draft.date + draft.label !== '', "The new holiday hasn't been added yet.");
  // Each opening of the tab asks anew.
  const holidays = useServiceData(`/attendance/holidays?year=${year}`, {
    enabled: isOpen,
    accept: asHolidays,
  });
  // Removals are keyed by the holiday's id, so only the button of the row being removed shows as
  // busy.
  const { run, isBusy } = useBusy();

  // Shared by adding and removing. `onChanged` comes first and isn't awaited, so the caller hears
  // of the change without waiting for the list, even if reading that list takes long or fails.
  const around = {
    reload: async () => {
      onChanged();
      await holidays.reload();
    },
    onError,
    what: 'Holidays & Extra Leaves',
  };
  // Two different `reload` functions are handed over: the one in `list` reads the rows of the
  // draft's year, the one from `around` refreshes the screen. With the list on 2025 and a draft
  // for 2026-01-26, `slice(0, 4)` makes the first ask for 2026, while the second reads 2025 again.
  const addHoliday = useAddition('/attendance/holidays', {
    // The list on the screen may be that of another year.
    list: { reload: () => readRows(`/attendance/holidays?year=${draft.date.slice(0, 4)}`, asHolidays) },
    // Until it is sent, the date can become that of yet another one.
    isBegun: false,
    ...around,
  });
  const add = async () => {
    // The condition that also disables the button. A label of spaces alone counts as empty.
    if (!draft.date || !draft.label.trim()) return;
    // Emptied only after success, so a failed addition leaves the fields filled for another try.
    // Emptying them also ends the unsaved state for the leave guard. The chosen year stays, so an
    // entry for another year doesn't appear in the list until that year is picked.
    if (await addHoliday(draft)) setDraft(NEW_HOLIDAY);
  };
  const remove = async ({ id, label }: OfficeHoliday) => {
    // The row was drawn from the list on the screen, so that is the list to look in, unlike with
    // an addition. The check reads it afresh, because the loaded one still holds the row.
    const wasDone = async () => hasGone(await holidays.reload(), id);
    const answer = await request(`/attendance/holidays/${encodeURIComponent(id)}`, { method: 'DELETE', wasDone });
    // `what` has to follow the spread: it replaces the card's general title by one with the
    // holiday's label, and placed before it, would itself be overwritten.
    await settleChange(answer, { ...around, what: `Remove ${label}` });
  };

  // In the table, a row without `days` counts as a whole day, and a type other than HOLIDAY is
  // shown as extra leave. A year without entries keeps the table's head and gets one line saying
  // so, which differs from a list that hasn't loaded, where no table is drawn.
  return (
    <section className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <h2 className="font-semibold text-base">Office holidays &amp; extra leaves</h2>
      <p className="text-slate-600">
        Predefine dates the whole office is off (festivals, declared extra leaves). These apply to every employee
        automatically — working days and required hours on the Monthly Grid (and Salary) recalculate to exclude them. A
        date that falls on the weekly off (Sunday) has no extra effect since it's already excluded.
      </p>
      <Form onSubmit={add} className="grid grid-cols-[10rem_1fr_9rem_auto_auto] items-end gap-3 phone:grid-cols-2">
        <Field label="Date">
          {(box) => (
            <DateInput
              {...box}
              className="field-box"
              value={draft.date}
              onChange={({ target }) => setDraft({ ...draft, date: target.value })}
            />
          )}
        </Field>
        <TextField
          label="Label"
          className="phone:order-first phone:col-span-2"
          placeholder='e.g. "Diwali", "Extra leave — Ivander approved"'
          value={draft.label}
          onChange={(label) => setDraft({ ...draft, label })}
        />
        <Field label="Type">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              value={draft.type}
              options={HOLIDAY_TYPES}
              onChange={(type) => setDraft({ ...draft, type })}
            />
          )}
        </Field>
        <label className="flex min-h-9 items-center gap-2 phone:min-h-11">
          <input
            type="checkbox"
            className="size-4"
            checked={draft.days === 0.5}
            onChange={({ target }) => setDraft({ ...draft, days: target.checked ? 0.5 : 1 })}
          />
          Half day
        </label>
        <Button type="submit" tone="primary" disabled={!draft.date || !draft.label.trim()}>
          <Plus className="size-4" aria-hidden /> Add
        </Button>
      </Form>
      <Field label="Year" className="w-28">
        {({ id }) => <YearBox id={id} value={year} onChange={setYear} />}
      </Field>
      <LoadNotice load={holidays} />
      {holidays.isLoading && <Loading />}
      {holidays.data && (
        <div ref={keepFocus}>
          <TableBox label="Holidays">
            <table className="data-table mobile-stack">
              <thead>
                <tr>
                  <th>Date</th>
                  <th>Label</th>
                  <th>Type</th>
                  <th>Added by</th>
                  <th aria-label="Remove" />
                </tr>
              </thead>
              <tbody>
                {holidays.data.length === 0 && (
                  <tr>
                    <td colSpan={5} className="text-slate-600">
                      No holidays/extra leaves recorded for {year}.
                    </td>
                  </tr>
                )}
                {holidays.data.map((holiday) => (
                  <tr key={holiday.id}>
                    <td className="whitespace-nowrap">{formatDate(holiday.date, 'weekday day month year') || '—'}</td>
                    <td className="break-words">{holiday.label}</td>
                    <td>
                      <span className="flex flex-wrap gap-1">
                        {holiday.type === 'HOLIDAY' ? (
                          <Badge tone="blue">Holiday</Badge>
                        ) : (
                          <Badge tone="purple">Extra leave</Badge>
                        )}
                        {(holiday.days ?? 1) === 0.5 && <Badge tone="amber">Half day</Badge>}
                      </span>
                    </td>
                    <td>{holiday.createdBy?.fullName || '—'}</td>
                    <td>
                      <Button
                        small
                        busy={isBusy(holiday.id)}
                        aria-label={`Remove ${holiday.label}`}
                        onClick={() => run(holiday.id, () => remove(holiday))}
                      >
                        {!isBusy(holiday.id) && 'Remove'}
                      </Button>
                    </td>
                  </tr>
                ))}
              </tbody>
            </table>
          </TableBox>
        </div>
      )}
    </section>
  );
}
