/*
 * Shows the leave balance and the recorded leaves of an employee, with a form to add one. The
 * phone layout gets a list and the other a table, both from the same entries and with the same
 * delete button. The days of the draft follow the type of leave as long as they are the usual
 * number, so that a different number typed on purpose isn't overwritten. An entry is added through
 * useAddition and removed through onRemove; the draft goes back to its start only after a
 * successful addition.
 */
import { CalendarDays, Plus } from 'lucide-react';
import { useState } from 'react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { listIn } from '#app/foundation/service/use-send-new.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { BinButton } from '#app/people/employees/bin-button.tsx';
import { type Employee, LEAVE_TYPES, type LeaveBalance, type LeaveEntry } from '#app/people/employees/records.ts';
import type { Around } from '#app/people/employees/settle-change.ts';
import { useAddition } from '#app/people/employees/use-addition.ts';
import { RecordCard } from './record-card.tsx';

/**
 * The days are a text like the other boxes, so they can be empty while being typed; they become a
 * number for sending only in add.
 */
const NEW_LEAVE = { date: '', type: 'PAID', days: '1', reason: '' };

/** What a leave takes of the pay unless another number is typed. */
const usualDays = (type: string) => (type === 'HALF_DAY' ? 0.5 : 1);

type LeaveCardProps = Around & {
  /** Where an entry is added. */
  path: string;
  record: ServiceLoad<Employee>;
  entries: readonly LeaveEntry[];
  /**
   * While this is undefined the line of totals is left out, and the ledger itself stays usable.
   */
  balance: LeaveBalance | undefined;
  onRemove: (id: string) => Promise<unknown>;
};

export function LeaveCard(props: LeaveCardProps) {
  const { path, record, entries, balance, onRemove, ...around } = props;
  const [draft, setDraft] = useState(NEW_LEAVE);
  // Type and days have starting values, so they can't tell whether something was begun; only a
  // date or a reason counts.
  useLeaveGuard(draft.date + draft.reason !== '', "The new leave hasn't been added yet.");
  const { run, isBusy } = useBusy();
  const addLeave = useAddition(path, {
    list: listIn(record, (employee) => employee.leaveEntries),
    isBegun: draft.date !== '',
    ...around,
    what: 'Leave Ledger',
  });
  const isPhone = usePhoneLayout();
  const add = async () => {
    // The date is the one box without which nothing is sent; the reason may stay empty.
    if (!draft.date) return;
    // An emptied box means the usual number: 0.5 for HALF_DAY, 1 for the other types. The text is
    // tested and not its number, so a typed "0" is sent as 0.
    const days = draft.days.trim() ? Number(draft.days) : usualDays(draft.type);
    // The number takes the place of the draft's text. A falsy result keeps the draft in the boxes.
    if (await addLeave({ ...draft, days })) setDraft(NEW_LEAVE);
  };
  const chooseType = (type: string) => {
    // Judged by the type that is being left. From PAID with "1" to HALF_DAY the days become "0.5",
    // and on the way back "1" again; a typed "3" stays "3" through both changes. A typed number
    // that equals the usual one can't be told from it and follows the type as well.
    const isUsual = !draft.days.trim() || Number(draft.days) === usualDays(draft.type);
    setDraft({ ...draft, type, days: isUsual ? String(usualDays(type)) : draft.days });
  };
  // Made once for both layouts. The busy mark is keyed by the entry's id to tell the rows apart,
  // and the label names the day for the same reason.
  const bin = ({ id, date }: LeaveEntry) => (
    <BinButton
      label={`Delete leave on ${writeDay(date)}`}
      busy={isBusy(id)}
      onClick={() => run(id, () => onRemove(id))}
    />
  );
  // A balance of 0 is already drawn in red, not just one below it.
  return (
    <RecordCard glyph={CalendarDays} title="Leave Ledger">
      {balance && (
        <p className="flex flex-wrap gap-x-5">
          <span>
            Annual quota: <b>{balance.quota}</b>
          </span>
          <span>
            Taken this year: <b>{balance.takenTotal}</b>
          </span>
          <span>
            Balance: <b className={balance.balance <= 0 ? 'text-red-700' : 'text-green-800'}>{balance.balance}</b>
          </span>
        </p>
      )}
      {isPhone ? (
        <ul className="divide-y divide-slate-100">
          {entries.length === 0 && <li className="text-slate-600">No leave recorded.</li>}
          {entries.map((entry) => (
            <li key={entry.id} className="flex items-start gap-2 py-1.5">
              <div className="min-w-0 flex-1 break-words">
                <p className="flex flex-wrap items-center gap-1.5">
                  <b>{writeDay(entry.date)}</b> <Badge tone="sky">{entry.type}</Badge> {entry.days}
                  {entry.days === 1 ? ' day' : ' days'}
                </p>
                <p className="text-slate-600 text-xs">
                  {entry.reason || 'No reason given'} · by {entry.recordedBy?.fullName || '—'}
                </p>
              </div>
              {bin(entry)}
            </li>
          ))}
        </ul>
      ) : (
        <table className="data-table mobile-stack">
          <thead>
            <tr>
              <th>Date</th>
              <th>Type</th>
              <th className="amount">Days</th>
              <th>Reason</th>
              <th>Recorded by</th>
              <th aria-label="Delete" />
            </tr>
          </thead>
          <tbody>
            {entries.length === 0 && (
              <tr>
                <td colSpan={6} className="text-slate-600">
                  No leave recorded.
                </td>
              </tr>
            )}
            {entries.map((entry) => (
              <tr key={entry.id}>
                <td>{writeDay(entry.date)}</td>
                <td>
                  <Badge tone="sky">{entry.type}</Badge>
                </td>
                <td className="amount">{entry.days}</td>
                <td className="break-words">{entry.reason || '—'}</td>
                <td>{entry.recordedBy?.fullName || '—'}</td>
                <td className="w-10">{bin(entry)}</td>
              </tr>
            ))}
          </tbody>
        </table>
      )}
      <Form onSubmit={add} className="grid grid-cols-[10rem_9rem_5rem_1fr_auto] gap-2 phone:grid-cols-2">
        <DateInput
          aria-label="Date"
          className="field-box"
          value={draft.date}
          onChange={({ target }) => setDraft({ ...draft, date: target.value })}
        />
        <MobileSelect
          ariaLabel="Type of leave"
          className="field-box"
          value={draft.type}
          options={LEAVE_TYPES.map((type) => ({ value: type, label: type }))}
          onChange={chooseType}
        />
        <NumberInput
          aria-label="Days"
          title="Days"
          step={0.5}
          className="field-box"
          value={draft.days}
          onChange={(_, days) => setDraft({ ...draft, days })}
        />
        <input
          aria-label="Reason"
          className="field-box phone:order-first phone:col-span-2"
          placeholder='Reason (e.g. "Marriage", "Family function")'
          value={draft.reason}
          onChange={({ target }) => setDraft({ ...draft, reason: target.value })}
        />
        <Button type="submit">
          <Plus className="size-4" aria-hidden /> Add
        </Button>
      </Form>
      <p className="text-slate-600 text-xs">
        Use type "OTHER" for one-off, non-predefined leave (marriage, a family function, etc.) — it's included in the
        salary calculation the same as any other leave.
      </p>
    </RecordCard>
  );
}

/**
 * Puts a dash where formatDate gives an empty text, so neither a row nor the label of its delete
 * button is left with a gap.
 */
function writeDay(day: string): string {
  return formatDate(day, 'day month year') || '—';
}
