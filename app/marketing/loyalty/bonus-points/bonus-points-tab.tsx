/*
 * Puts together the bonus points page of a staff member: the own balance, a form for claims, the
 * own claims, and the ranking of the staff. One call of `useBonusPoints` supplies every list, and
 * the parts below get the loads they need as props, so a reload started in one part shows in the
 * others that use the same load. Administrators also get the panel for activities and approvals.
 * Each load draws its own waiting and failure lines, so one that fails leaves the rest readable.
 */
import { Award, Trophy } from 'lucide-react';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { CodeBadge } from '#app/foundation/ui/badge.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';
import { AdminPanel } from './admin-panel.tsx';
import { ClaimForm } from './claim-form.tsx';
import { CLAIM_STATUSES } from './records.ts';
import { type BonusPoints, useBonusPoints } from './use-bonus-points.ts';

/**
 * Without a stored user the role is undefined and the answer is false. It stands outside the
 * component so that the same function is passed at each drawing.
 */
const isStoredAdmin = () => getStoredUser()?.role === 'ADMIN';

/** What staff earn for what the business rewards. */
export function BonusPointsTab({ isOpen }: { isOpen: boolean }) {
  // Decides about the panel below and goes into the hook as well, so what is loaded can follow the
  // role.
  const isAdmin = useBrowserValue(isStoredAdmin, false);
  // Called once here and handed down. A second call in a child would give that child a separate
  // result to keep in step.
  const bonus = useBonusPoints(isOpen, isAdmin);
  // The balance is tested against undefined and not for truth, because 0 is a real balance and has
  // to appear as "0 pts".
  const { wallet, activities, mine } = bonus;
  return (
    <div className="flex flex-col gap-4">
      <FormSection
        title={
          <span className="flex items-center gap-2">
            <Award className="size-5 text-amber-600" aria-hidden /> My Bonus Points
          </span>
        }
      >
        {wallet.isLoading && <LoadingLine />}
        <FailedLoad loads={{ 'your points': wallet }} />
        {wallet.data !== undefined && (
          <p className="font-semibold text-2xl text-slate-900 tabular-nums">{formatNumber(wallet.data)} pts</p>
        )}
      </FormSection>
      <div className="grid grid-cols-2 items-start gap-4 phone:grid-cols-1">
        <ClaimForm activities={activities} mine={mine} />
        <MyClaims mine={mine} />
      </div>
      {/* Above the whole staff, which is long. */}
      {isAdmin && <AdminPanel bonus={bonus} />}
      <Ranks ranks={bonus.ranks} />
    </div>
  );
}

/**
 * Lists the own claims with their status. It gets the same load that the claim form reloads after
 * sending, which is how a new claim appears here. A claim without an activity name is headed
 * "Activity", long details are cut to one line with the full text in the tooltip, and a reviewer's
 * note follows the date when there is one.
 */
function MyClaims({ mine }: Pick<BonusPoints, 'mine'>) {
  return (
    <FormSection title="My claims">
      {mine.isLoading && <LoadingLine />}
      <FailedLoad loads={{ 'your claims': mine }} />
      {mine.data?.length === 0 && <p className="text-slate-500">No claims submitted yet.</p>}
      <ul className="flex flex-col divide-y divide-slate-100">
        {mine.data?.map(({ id, activity, details, points, status, reviewNote, createdAt }) => (
          <li key={id} className="flex items-start justify-between gap-3 py-2">
            <div className="min-w-0">
              <p className="font-medium">{activity?.name || 'Activity'}</p>
              <p className="truncate text-slate-600" title={details}>
                {details}
              </p>
              <p className="break-words text-slate-500 text-xs">
                {formatDate(createdAt, 'day month year time', 'device')}
                {reviewNote && ` · ${reviewNote}`}
              </p>
            </div>
            <div className="flex shrink-0 flex-col items-end gap-1">
              <CodeBadge code={status} table={CLAIM_STATUSES} />
              <span className="tabular-nums">{points} pts</span>
            </div>
          </li>
        ))}
      </ul>
    </FormSection>
  );
}

/**
 * Numbers people by their place in the list as it arrives; nothing is sorted here, so the order
 * has to be right already. Equal points still get successive numbers: 80, 50 and 50 stand as 1, 2
 * and 3.
 */
function Ranks({ ranks }: Pick<BonusPoints, 'ranks'>) {
  return (
    <FormSection
      title={
        <span className="flex items-center gap-2">
          <Trophy className="size-5 text-amber-600" aria-hidden /> Everyone's bonus points
        </span>
      }
    >
      {ranks.isLoading && <LoadingLine />}
      <FailedLoad loads={{ "everyone's points": ranks }} />
      {ranks.data?.length === 0 && <p className="text-slate-500">No staff accounts found.</p>}
      <ol className="flex flex-col divide-y divide-slate-100">
        {ranks.data?.map(({ id, fullName, role, points }, index) => (
          <li key={id} className="flex items-center gap-3 py-2">
            <span className="w-6 text-right text-slate-500 tabular-nums">{index + 1}</span>
            <span className="min-w-0 flex-1 break-words">
              <span className="font-medium">{fullName}</span> <span className="text-slate-500 text-xs">{role}</span>
            </span>
            <span className="shrink-0 font-medium tabular-nums">{formatNumber(points)} pts</span>
          </li>
        ))}
      </ol>
    </FormSection>
  );
}
