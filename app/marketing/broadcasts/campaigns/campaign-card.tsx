/*
 * Shows one campaign with its status, settings and counts, and four buttons that pass the whole
 * record to the given actions. The card sends nothing and asks nothing itself; questions, requests
 * and messages belong to those actions. `isBusy` covers the campaign as a whole, so one running
 * action rests all four buttons, while "Working" stands on the first whichever of them was
 * pressed.
 */
import { Copy, Pause, Play, Trash2 } from 'lucide-react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge, type BadgeTone } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import type { MarketingCampaign } from '#app/marketing/broadcasts/records.ts';
import type { Campaigns } from './use-campaigns.ts';

/**
 * A status that isn't listed gets an undefined tone and still shows its own text, so a new status
 * needs no entry here to be readable.
 */
const STATUS_TONES: Record<string, BadgeTone | undefined> = { ACTIVE: 'green', PAUSED: 'amber' };

type CampaignCardProps = {
  campaign: MarketingCampaign;
  isBusy: boolean;
  /**
   * Narrowed to what the buttons call, so the card can't depend on the notice or on the busy state
   * of other campaigns.
   */
  actions: Pick<Campaigns, 'schedule' | 'switchOnOrOff' | 'clone' | 'remove'>;
};

export function CampaignCard({ campaign, isBusy, actions }: CampaignCardProps) {
  // `_count` may be missing from a record, hence the fallback to 0 in the figures below.
  const { name, status, dailyLimit, priority, steps, _count: counts } = campaign;
  const card = useRestWhileSending<HTMLLIElement>(isBusy);
  // Undefined leaves the attribute out, where false would be written as `aria-disabled="false"`.
  // Unlike `disabled`, it lets the button keep the focus while the action runs.
  const rests = isBusy || undefined;
  // The keys are the labels on the card, and their order here is the order of the three columns.
  const figures = { Jobs: counts?.jobs ?? 0, Events: counts?.events ?? 0, Priority: priority };
  return (
    <li ref={card} className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <div className="flex flex-wrap items-start justify-between gap-3">
        <div className="min-w-0 flex-1 basis-60">
          <h3 className="flex flex-wrap items-center gap-2 font-semibold">
            <span className="min-w-0 break-words">{name}</span>
            <Badge tone={STATUS_TONES[status]}>{status}</Badge>
          </h3>
          <p className="break-words text-slate-600">
            {steps[0]?.template?.name || 'No template'} · {formatNumber(dailyLimit)} daily · continues daily until
            audience completes
          </p>
        </div>
        <div className="flex flex-wrap gap-2 phone:w-full phone:[&>button]:flex-auto phone:[&>button]:px-1.5">
          <Button small busy={isBusy} busyText="Working" onClick={() => actions.schedule(campaign)}>
            <Play className="size-3.5" aria-hidden /> Schedule
          </Button>
          <Button small aria-disabled={rests} onClick={() => actions.switchOnOrOff(campaign)}>
            <Pause className="size-3.5" aria-hidden /> {status === 'ACTIVE' ? 'Pause' : 'Activate'}
          </Button>
          <Button small aria-disabled={rests} onClick={() => actions.clone(campaign)}>
            <Copy className="size-3.5" aria-hidden /> Clone
          </Button>
          <Button small aria-disabled={rests} className="text-red-700!" onClick={() => actions.remove(campaign)}>
            <Trash2 className="size-3.5" aria-hidden /> Delete
          </Button>
        </div>
      </div>
      <dl className="grid grid-cols-3 gap-2 text-center">
        {Object.entries(figures).map(([label, figure]) => (
          <div key={label} className="flex flex-col-reverse rounded-lg bg-slate-50 p-2">
            <dt className="text-slate-500 text-xs">{label}</dt>
            <dd className="font-semibold tabular-nums">{figure}</dd>
          </div>
        ))}
      </dl>
    </li>
  );
}
