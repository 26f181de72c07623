/*
 * Draws the day's usage as one row for each person, with an extra row of app chips under the one
 * that is open. The table holds which person is open and passes each row its own toggle; whether a
 * phone is monitored or being saved comes from the caller. A press on the switch travels up
 * through onMonitor, and the new state comes back down in staff.
 */
import { ChevronDown, ChevronRight } from 'lucide-react';
import { Fragment, useState } from 'react';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { openOnPress } from '#app/foundation/ui/presses/open-on-press.ts';
import { MonitorSwitch } from './monitor-switch.tsx';
import { APP_GROUP_LABELS, type UsageStaff } from './records.ts';
import { formatSeenAt, formatUsageDuration, topAppsText } from './usage-texts.ts';

/** So long on social media in a day stands out. */
const MUCH_SOCIAL_SEC = 1800;

type UsageTableProps = {
  staff: UsageStaff[];
  /**
   * Asked by id, so a save makes only that person's switch busy and the others stay usable.
   */
  isSaving: (id: string) => boolean;
  /**
   * The second argument is the state asked for, not the present one.
   */
  onMonitor: (member: UsageStaff, wanted: boolean) => void;
};

export function UsageTable({ staff, isSaving, onMonitor }: UsageTableProps) {
  // One id rather than a set, so opening a person closes the one before. It is kept by id, not by
  // position, so the same person stays open when a reload reorders the staff; an id no longer in
  // the list simply opens nothing.
  const [openId, setOpenId] = useState<string | null>(null);
  // A person can take two table rows, so the key sits on the Fragment around them. The colSpan of
  // 7 has to match the number of header cells: a new column needs both changed, and a cell in
  // StaffRow too.
  return (
    <TableBox label="Phone usage">
      <table className="data-table mobile-stack [&_.amount]:whitespace-nowrap">
        <thead>
          <tr>
            <th>Staff</th>
            <th className="amount">Total</th>
            <th className="amount">Social</th>
            <th className="amount">Video</th>
            <th className="amount">Games</th>
            <th className="amount">Messaging</th>
            <th>Top apps</th>
          </tr>
        </thead>
        <tbody>
          {staff.map((member) => (
            <Fragment key={member.id}>
              <StaffRow
                member={member}
                isOpen={member.id === openId}
                isSaving={isSaving(member.id)}
                onToggle={() => setOpenId(member.id === openId ? null : member.id)}
                onMonitor={onMonitor}
              />
              {member.id === openId && (
                <tr>
                  <td colSpan={7} className="desk:bg-slate-50">
                    <AppChips apps={member.apps} />
                  </td>
                </tr>
              )}
            </Fragment>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/**
 * onMonitor is picked from the table's props so that the two signatures can't drift apart.
 */
type StaffRowProps = Pick<UsageTableProps, 'onMonitor'> & {
  member: UsageStaff;
  isOpen: boolean;
  isSaving: boolean;
  onToggle: () => void;
};

/**
 * The toggle hangs on the whole row. The button with the name has no handler of its own and relies
 * on its click reaching the row; it is there to give keyboards and screen readers something to
 * focus, with aria-expanded. Work and other apps have no column here and show up only among the
 * top apps and the chips.
 */
function StaffRow({ member, isOpen, isSaving, onToggle, onMonitor }: StaffRowProps) {
  const { byGroup } = member;
  const Arrow = isOpen ? ChevronDown : ChevronRight;
  // A group the phone didn't report counts as 0 and is written "—". The red mark compares seconds,
  // not the rounded text: 1800 s shows "30m" in red, while 1799 s also shows "30m" but stays
  // plain.
  const social = byGroup.SOCIAL ?? 0;
  return (
    <tr {...openOnPress(onToggle)} className="cursor-pointer hover:bg-slate-50">
      <td className="mobile-wide">
        <div className="flex w-full items-center gap-3 font-normal text-sm">
          <div className="min-w-0 flex-1">
            <div className="flex flex-wrap items-center gap-x-2">
              {/* A press on it is one on its row. */}
              <button
                type="button"
                aria-expanded={isOpen}
                className="inline-flex items-center gap-1 text-left font-medium phone:min-h-11 touch:min-h-11"
              >
                <Arrow className="size-4 shrink-0 text-slate-500" aria-hidden /> {member.name}
              </button>
              <UsageSetupBadge setup={member.setup} />
            </div>
            <p className="pl-5 text-slate-500 text-xs">last sent {formatSeenAt(member.lastSyncAt)}</p>
          </div>
          <MonitorSwitch
            isOn={member.monitored}
            isBusy={isSaving}
            name={member.name}
            onChange={(wanted) => onMonitor(member, wanted)}
          />
        </div>
      </td>
      <td className="amount font-bold">{formatUsageDuration(member.totalSec)}</td>
      <td className={classNames('amount', social >= MUCH_SOCIAL_SEC && 'font-bold text-red-700')}>
        {formatUsageDuration(social)}
      </td>
      <td className="amount">{formatUsageDuration(byGroup.VIDEO ?? 0)}</td>
      <td className="amount">{formatUsageDuration(byGroup.GAMES ?? 0)}</td>
      <td className="amount">{formatUsageDuration(byGroup.MESSAGING ?? 0)}</td>
      <td className="mobile-wide text-slate-600">{topAppsText(member)}</td>
    </tr>
  );
}

/**
 * Whatever is neither ON nor OFF ends as "Not set up". The page keeps NOT_SET_UP people out of
 * this table, so its rows normally show one of the first two.
 */
function UsageSetupBadge({ setup }: Pick<UsageStaff, 'setup'>) {
  if (setup === 'ON') return <Badge tone="green">Permission on</Badge>;
  return setup === 'OFF' ? <Badge tone="red">Permission off</Badge> : <Badge>Not set up</Badge>;
}

/**
 * The group is a plain string from the service, so one without a label is shown as OTHER:
 * "FINANCE" would get the grey "Other" badge. Object.hasOwn is used because a plain lookup would
 * also find inherited names such as "toString". Package names serve as keys and so must not repeat
 * within one person.
 */
function AppChips({ apps }: Pick<UsageStaff, 'apps'>) {
  if (apps.length === 0) return <p className="text-slate-600">No app usage recorded for this day.</p>;
  return (
    <ul className="flex flex-wrap gap-2">
      {apps.map(({ packageName, label, group, seconds }) => (
        <li
          key={packageName}
          title={packageName}
          className="flex items-center gap-2 rounded-lg border border-slate-200 bg-white px-2.5 py-1.5"
        >
          {label}
          <CodeBadge code={Object.hasOwn(APP_GROUP_LABELS, group) ? group : 'OTHER'} table={APP_GROUP_LABELS} />
          <span className="font-medium tabular-nums">{formatUsageDuration(seconds)}</span>
        </li>
      ))}
    </ul>
  );
}
