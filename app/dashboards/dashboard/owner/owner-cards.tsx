/*
 * Stacks the owner's cards from two sources. Profit, cashflow and admin tasks come out of the
 * summary that is already loaded, and each is left out when the summary lacks it. The agent,
 * marketing and courier cards get loads of their own from the dashboard object, so they are always
 * placed and deal with waiting and failure themselves. The cards drawn here keep no state; the
 * tasks card can also send the user to another page.
 */
import { ShieldCheck } from 'lucide-react';
import { useNavigate } from 'react-router';
import { Card, gainLook } from '#app/dashboards/dashboard/card.tsx';
import { formatChange, formatMoneyShort } from '#app/dashboards/dashboard/figures.ts';
import type { CashflowMonth, DashboardSummary } from '#app/dashboards/dashboard/records.ts';
import type { useDashboard } from '#app/dashboards/dashboard/use-dashboard.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { AgentProfitCard } from './agent-profit-card.tsx';
import { CourierProfitCard } from './courier-profit-card.tsx';
import { MarketingRoiCard } from './marketing-roi-card.tsx';

type OwnerCardsProps = { dashboard: ReturnType<typeof useDashboard>; summary: DashboardSummary };

/** What nobody but the owner is shown. */
export function OwnerCards({ dashboard, summary }: OwnerCardsProps) {
  // These parts are optional, and the checks below are what lets each card declare its part as
  // NonNullable and skip a test for the whole part.
  const { profit, cashflow, superAdminTasks } = summary;
  return (
    <>
      {profit && <ProfitCard profit={profit} />}
      <div className="grid gap-4 2xl:grid-cols-2 phone:gap-3">
        <AgentProfitCard report={dashboard.agentProfit} />
        <MarketingRoiCard load={dashboard.marketing} />
      </div>
      <CourierProfitCard load={dashboard.courier} />
      {cashflow && <CashflowCard cashflow={cashflow} />}
      {superAdminTasks && <SuperAdminTasks tasks={superAdminTasks} />}
    </>
  );
}

function ProfitCard({ profit }: { profit: NonNullable<DashboardSummary['profit']> }) {
  // The label is also the React key, so two tiles must not share one. A period may be missing: its
  // tile stays in place, and the optional chaining below hands undefined to the formatter instead
  // of failing.
  const tiles = [
    { label: "Today's Profit", of: profit.today },
    { label: 'This Month Profit', of: profit.thisMonth },
    { label: 'Last Month Profit', of: profit.lastMonth },
  ];
  return (
    <Card
      title="Profit"
      note="(owner only)"
      aside={
        <span className="flex gap-3 text-xs">
          <span className="text-green-700">● Net profit</span>
          <span className="text-blue-700">● Gross profit</span>
        </span>
      }
    >
      <dl className={TILES}>
        {tiles.map(({ label, of }) => (
          <div key={label} className={TILE}>
            <dt className="text-slate-600 text-xs">{label}</dt>
            <dd className="font-bold text-lg tabular-nums">
              <span className="text-green-700">{formatMoneyShort(of?.net)}</span>
              <span className="mx-1 font-normal text-slate-500">/</span>
              <span className="text-blue-700">{formatMoneyShort(of?.gross)}</span>
            </dd>
            <dd className="text-slate-500 text-xs">net / gross</dd>
          </div>
        ))}
      </dl>
    </Card>
  );
}

function CashflowCard({ cashflow }: { cashflow: NonNullable<DashboardSummary['cashflow']> }) {
  const { thisMonth, lastMonth, deltaVsLastMonth: delta } = cashflow;
  // The colour of the whole card follows this month's net alone, not the comparison. With a net of
  // 5000 and a delta of -3000, the card is green while its third tile says worse than last month.
  // A missing month counts as 0 and so gives green. The trailing ! in the classes makes them
  // important, so they win over ordinary colours on the card.
  const isGain = (thisMonth?.net ?? 0) >= 0;
  return (
    <Card
      title="Cashflow"
      note="(owner only, bank + cash)"
      className={isGain ? 'border-green-200! bg-green-50!' : 'border-red-200! bg-red-50!'}
    >
      <dl className={TILES}>
        <CashflowTile label="This Month" month={thisMonth} />
        <CashflowTile label="Last Month" month={lastMonth} />
        <div className={CASH_TILE}>
          <dt className="text-slate-600 text-xs">Vs Last Month</dt>
          <dd className={`font-bold text-lg tabular-nums ${gainLook(delta)}`}>{formatChange(delta)}</dd>
          <dd className="text-slate-600 text-xs">{delta >= 0 ? 'Better than last month' : 'Worse than last month'}</dd>
        </div>
      </dl>
    </Card>
  );
}

/**
 * Takes an undefined month, so that the grid keeps its three tiles when the summary lacks one. The
 * comparison tile isn't built with this, since it has no money in or out to list.
 */
function CashflowTile({ label, month }: { label: string; month: CashflowMonth | undefined }) {
  return (
    <div className={CASH_TILE}>
      <dt className="text-slate-600 text-xs">{label}</dt>
      <dd className={`font-bold text-lg tabular-nums ${gainLook(month?.net)}`}>{formatChange(month?.net)}</dd>
      <dd className="flex flex-wrap gap-x-3 text-xs">
        <span className="text-green-700">↓ In {formatMoneyShort(month?.cashIn)}</span>
        <span className="text-red-700">↑ Out {formatMoneyShort(month?.cashOut)}</span>
      </dd>
      <dd className="text-slate-600 text-xs">
        Cash-mode: {formatMoneyShort(month?.cashModeIn)} in / {formatMoneyShort(month?.cashModeOut)} out
      </dd>
    </div>
  );
}

/**
 * A group's status decides its tile. One that is coming soon shows a badge instead of a count.
 * Only an active group with a link becomes a button; an active group without a link, or one with
 * another status, shows its count in a plain box.
 */
function SuperAdminTasks({ tasks }: { tasks: NonNullable<DashboardSummary['superAdminTasks']> }) {
  const navigate = useNavigate();
  // Taken from the service's total, not added up from the tiles. A missing total reads as 0 and
  // gives the green badge.
  const pending = tasks.totalPending ?? 0;
  return (
    <Card
      title="Super Admin Tasks"
      note="(owner only)"
      glyph={<ShieldCheck className="size-4 text-slate-500" aria-hidden />}
      aside={
        <span
          className={classNames(
            'rounded-full px-2 py-0.5 font-semibold text-xs',
            pending > 0 ? 'bg-red-100 text-red-800' : 'bg-green-100 text-green-800',
          )}
        >
          {pending} pending
        </span>
      }
    >
      <ul className="grid grid-cols-5 gap-2 phone:grid-cols-2">
        {(tasks.groups ?? []).map(({ key, label, status, link, count }) => {
          // Built once, because the button and the plain box below show the same inside. A missing
          // count fails the test for above 0, so it appears as a green 0.
          const content = (
            <>
              <span className="block break-words text-slate-600 text-xs">{label}</span>
              {status === 'coming_soon' ? (
                <span className="mt-1 inline-block rounded-full bg-slate-200 px-2 py-0.5 text-slate-700 text-xs">
                  Coming soon
                </span>
              ) : (
                <span className={`font-bold text-lg tabular-nums ${count > 0 ? 'text-red-700' : 'text-green-700'}`}>
                  {count ?? 0}
                </span>
              )}
            </>
          );
          // Both variants carry a transparent border. It keeps them the same size, and it lets the
          // button's border show on hover without shifting the text.
          return (
            <li key={key} className="flex">
              {status === 'active' && link ? (
                <button
                  type="button"
                  onClick={() => navigate(link)}
                  className={`${TILE} w-full border border-transparent text-left hover:border-slate-300 hover:bg-white`}
                >
                  {content}
                </button>
              ) : (
                <div className={`${TILE} w-full border border-transparent`}>{content}</div>
              )}
            </li>
          );
        })}
      </ul>
    </Card>
  );
}

/**
 * These constants may stand below the components because they are read only when a component
 * renders, after the module has run to its end.
 */
const TILES = 'grid grid-cols-3 gap-3 phone:grid-cols-1 phone:gap-2';
const TILE = 'min-w-0 rounded-lg bg-slate-50 px-3 py-2';
/**
 * Like TILE, but with a slightly transparent white, so that the green or red of the cashflow card
 * shines through.
 */
const CASH_TILE = 'min-w-0 rounded-lg bg-white/80 px-3 py-2';
