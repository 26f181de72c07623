/*
 * Prints the margin limits and the agent's commission as percentages, with a link that only calls
 * `onChange`; in the cost slabs tab that is `onShowSettings`.
 */
import type { CostTableSettings } from '#app/catalog/cost-table/records.ts';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';

/** The rules that hold now, in one line. */
export function SettingsStrip({ settings, onChange }: { settings: CostTableSettings; onChange: () => void }) {
  // The commission is a share of the margin, not of the sale price: at 10%, a margin of ₹200 gives
  // ₹20.
  return (
    <p className="flex flex-wrap items-center gap-x-2 gap-y-1 rounded-lg bg-slate-100 px-3 py-2 text-slate-600 phone:text-xs">
      <span>
        Min Approval Margin: <strong className="text-slate-900">{settings.minApprovalMarginPct}%</strong>
      </span>
      <span aria-hidden>·</span>
      <span>
        Warning Below: <strong className="text-slate-900">{settings.warningMarginPct}%</strong>
      </span>
      <span aria-hidden>·</span>
      <span>
        Agent Commission: <strong className="text-slate-900">{settings.agentCommissionPct}% of margin</strong>
      </span>
      <LinkButton onClick={onChange} className="ml-auto phone:-my-3">
        Change in Settings →
      </LinkButton>
    </p>
  );
}
