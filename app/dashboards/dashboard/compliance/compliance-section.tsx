/*
 * Puts the compliance cards together from three loads and one chosen month, all of which the
 * caller holds and passes in. The loads first go through ofChoice, which drops figures whose
 * renewal failed; what is left decides which cards appear. While a new month is being fetched, the
 * earlier figures stay in place, faded. The month box and the notice of failure depend on whether
 * any figures were given at all.
 */
import { ofChoice } from '#app/dashboards/dashboard/last-choice.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { CallingPatternCard } from './calling-pattern-card.tsx';
import { MonthlyCallsCard } from './monthly-calls-card.tsx';
import { NotContactedCard } from './not-contacted-card.tsx';
import { TagsCard } from './tags-card.tsx';
import { TopNumbersCard } from './top-numbers-card.tsx';
import { type Compliance, useComplianceMonths } from './use-compliance.ts';

type ComplianceSectionProps = { user: StoredUser; compliance: Compliance };

/** Who calls whom, how often, and whom nobody has called. */
export function ComplianceSection({ user, compliance }: ComplianceSectionProps) {
  const { month, setMonth } = compliance;
  const months = useComplianceMonths();
  const contacts = ofChoice(compliance.contacts);
  const team = ofChoice(compliance.team);
  // Looks at the loads as they came, not at those cleared by ofChoice. So the month box stays when
  // a chosen month fails, and one can go back to another. The own figures count only here: no card
  // draws them.
  const hasAny = [compliance.contacts, compliance.own, compliance.team].some(({ data }) => data != null);
  // Who isn't given these figures is told nothing of them.
  const isAsked = month !== '' && hasAny;
  // An error without a status counts as 500, so a lost connection is reported. A refusal such as
  // 403 is below 500 and does not make this true.
  const isDown = [team, contacts].some(({ error }) => error && (error.status ?? 500) >= 500);
  const calls = month ? 'the calls of this month' : 'the call compliance';
  // The delay applies only while the figures are outdated: a quick answer comes before the fading
  // starts, and fresh figures return to full strength without waiting.
  const veil = (load: { isOutdated: boolean }) =>
    classNames('transition-opacity', load.isOutdated && 'opacity-50 delay-300');
  // Each card needs at least one row: some take the largest value of their list, and Math.max of
  // nothing is -Infinity.
  return (
    <>
      {months.length > 0 && hasAny && (
        <div className="flex flex-wrap items-center gap-2 font-medium text-slate-700">
          <span>Call compliance for:</span>
          <MobileSelect
            ariaLabel="Month of the call compliance"
            placeholder="All time"
            value={month}
            options={[{ value: '', label: 'All time' }, ...months.map(({ month: value, label }) => ({ value, label }))]}
            onChange={setMonth}
            className="field-box w-auto!"
          />
        </div>
      )}
      {(isAsked || isDown) && <FailedLoad loads={{ [calls]: team, 'its contacts': contacts }} />}
      {team.data && team.data.monthlyCalls.length > 0 && (
        <div className={veil(team)}>
          <MonthlyCallsCard calls={team.data.monthlyCalls} />
        </div>
      )}
      {contacts.data && contacts.data.agents.length > 0 && (
        <div className={classNames(PAIR, veil(contacts))}>
          <NotContactedCard user={user} month={month} contacts={contacts.data} />
          <TagsCard contacts={contacts.data} />
        </div>
      )}
      {team.data && team.data.agents.length > 0 && (
        <div className={classNames(PAIR, veil(team))}>
          <TopNumbersCard agents={team.data.agents} />
          <CallingPatternCard agents={team.data.agents} />
        </div>
      )}
    </>
  );
}

const PAIR = 'grid items-start gap-4 lg:grid-cols-2 phone:gap-3';
