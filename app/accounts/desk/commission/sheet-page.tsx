/*
 * Puts together the page of one agent and month: who the agent is, the months to switch to, the
 * state of the sheet, its lines and the payout dialog. It holds no state itself; the sheet, the
 * corrections, the decisions and the view come in as props and go on to the parts that need them.
 * Heading and month chips don't wait for the sheet, so another month can be opened while one loads
 * or after it failed.
 */
import { ArrowLeft } from 'lucide-react';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import type { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import type { SheetView } from './columns.ts';
import { DownloadButtons } from './download-buttons.tsx';
import { MonthChip } from './month-chip.tsx';
import { PayoutDialog } from './payout-dialog.tsx';
import { categoryRule } from './sales-target.ts';
import { SheetLines } from './sheet-lines.tsx';
import { SheetState } from './sheet-state.tsx';
import type { Commission, SheetChoice } from './use-commission.ts';
import type { Corrections } from './use-corrections.ts';
import type { SheetDecisions } from './use-sheet-decisions.ts';

type SheetPageProps = {
  choice: SheetChoice;
  commission: Commission;
  /**
   * Needed by the lines alone, which combine them with their own editing state.
   */
  corrections: Corrections;
  /**
   * Also tells whether the payout dialog is open: it shows as long as `payout` is set there,
   * whatever the sheet's state.
   */
  decisions: SheetDecisions;
  look: ReturnType<typeof useCompactSwitch>;
  isAdmin: boolean;
  /**
   * The same view goes to the lines and to the downloads, so hidden costs are hidden in both.
   */
  view: SheetView;
  /**
   * The button for it needs accounts staff and a sheet with rows.
   */
  onToggleCosts: () => void;
};

/** One agent's month: what was sold, what the agent gets for it, and whether that is checked and paid. */
export function SheetPage(props: SheetPageProps) {
  const { choice, commission, corrections, decisions, look, isAdmin, view, onToggleCosts } = props;
  // The category and the rule in the heading are the agent's, while the threshold notice goes by
  // the category in the sheet, so the two can differ.
  const { agent, month } = choice;
  const { data: sheet, isLoading } = commission.sheet;
  // False for a sheet that hasn't come as well as for an empty one, and both go without downloads
  // and lines. The text at the end tells them apart: an empty sheet has no sales data, an
  // undefined one couldn't be loaded. An empty sheet still shows its state to accounts staff.
  const hasRows = sheet !== undefined && sheet.rows.length > 0;
  // The key of the lines joins agent and month, so opening June after May mounts them anew, and an
  // open edit or a refused amount of May doesn't turn up in June.
  return (
    <div className="flex flex-col gap-3">
      <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
        <Button boxes="unused" data-way-back onClick={commission.close}>
          <ArrowLeft className="size-4" aria-hidden />
          Back to Agents
        </Button>
        <div className="min-w-0">
          <p className="text-slate-500 text-xs">Sales Agent</p>
          <h2 className="break-words font-semibold text-lg">{agent.name}</h2>
        </div>
        <Badge tone="indigo">{`Category ${agent.category || '—'}`}</Badge>
        <p className="text-slate-600">{`Commission: ${categoryRule(agent.category)}`}</p>
      </div>
      <div className="flex flex-wrap items-center justify-between gap-3">
        <div className="flex flex-wrap gap-1.5">
          {agent.monthsWithData.map((key) => (
            <MonthChip
              key={key}
              agent={agent}
              month={key}
              isMarked={key === month}
              onOpen={() => commission.open(agent, key)}
            />
          ))}
        </div>
        {hasRows && (
          <div className="flex flex-wrap gap-2">
            {view.isAccountsStaff && (
              <Button
                boxes="unused"
                title="Hide or show Cost, Gross Profit and Margin (also applies to PDF/Excel downloads)"
                onClick={onToggleCosts}
              >
                {view.hidesCosts ? 'Show Costs' : 'Hide Costs'}
              </Button>
            )}
            <DownloadButtons sheet={sheet} choice={choice} view={view} />
          </div>
        )}
      </div>
      {sheet && view.isAccountsStaff && (
        <SheetState sheet={sheet} choice={choice} decisions={decisions} isAdmin={isAdmin} />
      )}
      {isLoading ? (
        <Loading />
      ) : sheet && hasRows ? (
        <SheetLines key={`${agent.id} ${month}`} {...{ sheet, choice, corrections, look, view }} />
      ) : (
        <p className="py-12 text-center text-slate-500">
          {sheet ? `No sales data for ${month}` : `Couldn't load the commission sheet for ${month}`}
        </p>
      )}
      {decisions.payout && <PayoutDialog payout={decisions.payout} decisions={decisions} />}
    </div>
  );
}
