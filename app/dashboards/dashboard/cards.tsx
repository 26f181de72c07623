/*
 * Lays out the dashboard and decides which cards a user gets. The data comes in ready from
 * `useDashboard` and is passed down, while some panels, such as the birthdays and the call
 * statistics, get no data from here. Roles are checked in this one place for the owner's cards,
 * the visitors, the parcels and the WhatsApp alert; the compliance section gets the user instead.
 * Most of the cards that draw from the summary stand in a `Boundary` of their own, which names the
 * part in words.
 */
import { AgentCallStats } from '#app/business/calls/agent-call-stats.tsx';
import { canManageParcels } from '#app/business/parcels/parcel-status.ts';
import { useBranding } from '#app/foundation/branding/branding.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LatePlace } from '#app/foundation/ui/loading/late-place.tsx';
import { AppOnboardingCard } from '#app/frame/get-app/app-onboarding-card.tsx';
import { ComplianceSection } from './compliance/compliance-section.tsx';
import { KeyFigures } from './key-figures.tsx';
import { OwnerCards } from './owner/owner-cards.tsx';
import { CustomerBirthdaysPanel } from './panels/customer-birthdays-panel.tsx';
import { ParcelReportCard } from './panels/parcel-report-card.tsx';
import { WebsiteVisitorsPanel } from './panels/website-visitors-panel.tsx';
import { PipelineCards } from './pipeline-cards.tsx';
import { ProductionKpis } from './production-kpis.tsx';
import type { DashboardSummary } from './records.ts';
import { SalesCharts } from './sales-charts.tsx';
import { TeamCards } from './team-cards.tsx';
import type { useDashboard } from './use-dashboard.ts';
import { WhatsAppAlert } from './whatsapp-alert.tsx';

/**
 * `summary` holds the figures themselves and must be there before the cards are drawn.
 * `dashboard.summary` is the load they came from, used here to report a failure.
 */
type CardsProps = { user: StoredUser; dashboard: ReturnType<typeof useDashboard>; summary: DashboardSummary };

/** The cards of the page from top to bottom, as far as the user's role has them. */
export function Cards({ user, dashboard, summary }: CardsProps) {
  // `isOwner` is decided by `useDashboard`, not here. It opens the owner's cards and, among the
  // website visitors, the link to the details.
  const { isOwner, whatsApp, compliance } = dashboard;
  // Exactly the role `ADMIN`, so an owner with another role doesn't count. The two flags are
  // therefore asked separately: the visitors show for either, the WhatsApp alert for an
  // administrator alone, and then only if its status carries an alert.
  const isAdmin = user.role === 'ADMIN';
  const brand = useBranding();
  // In the failed load of today's figures `reload` stands after the spread, so `readAnew` replaces
  // the load's own; in the other order it would be overwritten. Production times missing from the
  // summary are passed on as an empty list.
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header className="flex flex-wrap items-baseline gap-x-3">
        <h1 className="font-semibold text-xl">Dashboard</h1>
        <p className="text-slate-500 phone:w-full">{brand.name} ERP — Operations Overview</p>
      </header>
      <FailedLoad loads={{ "today's figures": { ...dashboard.summary, reload: dashboard.readAnew } }} />
      <AppOnboardingCard isAdmin={isAdmin} />
      <LatePlace name="dashboard alert" isComing={whatsApp.isLoading}>
        {isAdmin && whatsApp.data?.alert && <WhatsAppAlert status={whatsApp.data} />}
      </LatePlace>
      <Boundary what="The figures">
        <KeyFigures stats={summary.stats} />
      </Boundary>
      {(isOwner || isAdmin) && <WebsiteVisitorsPanel showDetailsLink={isOwner} />}
      {canManageParcels(user.role) && <ParcelReportCard />}
      <CustomerBirthdaysPanel />
      {isOwner && (
        <Boundary what="The owner's figures">
          <OwnerCards dashboard={dashboard} summary={summary} />
        </Boundary>
      )}
      <Boundary what="The sales charts">
        <SalesCharts summary={summary} />
      </Boundary>
      <Boundary what="The production times">
        <ProductionKpis metrics={summary.productionKpis?.metrics ?? []} />
      </Boundary>
      <Boundary what="The order pipeline">
        <PipelineCards summary={summary} />
      </Boundary>
      <Boundary what="The leaderboard">
        <TeamCards summary={summary} leaderboard={dashboard.leaderboard} />
      </Boundary>
      <AgentCallStats />
      <Boundary what="The call compliance">
        <ComplianceSection user={user} compliance={compliance} />
      </Boundary>
    </div>
  );
}
