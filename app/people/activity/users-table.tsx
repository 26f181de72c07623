/*
 * Draws the report's users as a table in which a press on a row opens that user's sessions beneath
 * it. Which rows are open is held by the caller: the table asks `isOpen` for each user and hands
 * presses back through `toggle`, without state of its own. An open user takes up two table rows,
 * the summary and a single cell across all six columns, and the session log is mounted only while
 * its row is open.
 */
import { ChevronDown, ChevronRight } from 'lucide-react';
import { Fragment } from 'react';
import { readText } from '#app/foundation/service/read-fields.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge, type BadgeTone } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { openOnPress } from '#app/foundation/ui/presses/open-on-press.ts';
import { formatActiveDuration } from './active-time.ts';
import type { ActivityUser } from './records.ts';
import { SessionLog } from './session-log.tsx';
import { isDesignated } from './use-activity-report.ts';

type UsersTableProps = {
  users: readonly ActivityUser[];
  isOpen: (id: string) => boolean;
  toggle: (id: string) => void;
};

export function UsersTable({ users, isOpen, toggle }: UsersTableProps) {
  return (
    <TableBox label="Users">
      <table className="data-table mobile-stack">
        <thead>
          <tr>
            <th aria-label="Sessions shown" />
            <th>User</th>
            <th>Role</th>
            <th className="amount">Active Time</th>
            <th className="amount">Sessions</th>
            <th>Last Seen</th>
          </tr>
        </thead>
        <tbody>
          {users.map((user, index) => {
            // Asked once for each user, so that the arrow, `aria-expanded` and the log row agree
            // with each other.
            const hasLog = isOpen(user.userId);
            // The stripes count users, not table rows. Striping by CSS would count the open log
            // rows too and swap the colours of everything below them. Here users 0 and 2 are white
            // and user 1 is slate, whichever of them are open.
            const own = index % 2 === 0 ? 'bg-white' : 'bg-slate-50';
            // Amber takes the place of the stripe. The log row gets the same `look`, so it reads
            // as part of the user above it.
            const look = isDesignated(user) ? 'bg-amber-50' : own;
            return (
              <Fragment key={user.userId}>
                <UserRow user={user} isOpen={hasLog} onToggle={() => toggle(user.userId)} look={look} />
                {hasLog && (
                  <tr className={look}>
                    <td colSpan={6} className="mobile-wide">
                      <SessionLog user={user} />
                    </td>
                  </tr>
                )}
              </Fragment>
            );
          })}
        </tbody>
      </table>
    </TableBox>
  );
}

type UserRowProps = { user: ActivityUser; isOpen: boolean; onToggle: () => void; look: string };

/**
 * The arrow button has no handler of its own: `onToggle` is given only to `openOnPress` on the
 * row, and without that the arrow would do nothing. The name and the role pass through `readText`
 * before string methods are called on them.
 */
function UserRow({ user, isOpen, onToggle, look }: UserRowProps) {
  const { fullName, email, role, totalActiveSeconds, sessionCount, lastSeen } = user;
  const Arrow = isOpen ? ChevronDown : ChevronRight;
  return (
    // The arrow is the button for keyboards and screen readers; the mouse may press anywhere.
    <tr {...openOnPress(onToggle)} className={classNames('cursor-pointer', look)}>
      <td className="w-8">
        <IconButton label={`Sessions of ${fullName}`} aria-expanded={isOpen}>
          <Arrow className="size-4" aria-hidden />
        </IconButton>
      </td>
      <td className="phone:-order-3! phone:basis-full! phone:pr-10!">
        <div className="flex items-center gap-2.5 text-left">
          <span
            aria-hidden
            className="flex size-8 shrink-0 items-center justify-center rounded-full bg-slate-700 font-semibold text-white"
          >
            {readText(fullName).charAt(0).toUpperCase()}
          </span>
          <span className="min-w-0">
            <span className="flex flex-wrap items-center gap-1.5 font-medium">
              {fullName} {isDesignated(user) && <Badge tone="amber">★ SPECIAL</Badge>}
            </span>
            <span className="block break-all text-slate-500 text-xs">{email}</span>
          </span>
        </div>
      </td>
      <td>
        <Badge tone={ROLE_TONES[role] ?? 'slate'}>{readText(role).replace('_', ' ')}</Badge>
      </td>
      <td className="amount">
        <span className="block font-medium">{formatActiveDuration(totalActiveSeconds)}</span>
        <span className="text-slate-500 text-xs">active</span>
      </td>
      <td className="amount">
        <span className="block font-medium">{sessionCount}</span>
        <span className="text-slate-500 text-xs">sessions</span>
      </td>
      <td>{formatDate(lastSeen, 'day month year time', 'device') || '-'}</td>
    </tr>
  );
}

/**
 * Looked up by the raw role; one that isn't listed gets 'slate'. The label is made apart from
 * this, by turning the first underscore into a space, so SALES_AGENT is green and reads "SALES
 * AGENT". The constant may stand below the component that uses it, because it is read at drawing,
 * when the module has already been loaded.
 */
const ROLE_TONES: Record<string, BadgeTone> = {
  ADMIN: 'purple',
  AGENT: 'blue',
  SALES_AGENT: 'green',
  ACCOUNTS: 'yellow',
  PRODUCTION: 'orange',
  DISPATCH: 'grey',
};
