/*
 * Puts the form for a new campaign beside the list of those that exist. Records come from
 * `marketing` and actions from `actions`, so the form and the cards share one set of loads, and
 * the busy state is looked up by campaign id for each card.
 */
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { FirstLoad } from '#app/marketing/broadcasts/first-load.tsx';
import { ENTRY_BESIDE_LIST } from '#app/marketing/broadcasts/folding-section.tsx';
import type { Marketing } from '#app/marketing/broadcasts/use-marketing.ts';
import { CampaignCard } from './campaign-card.tsx';
import { CampaignForm } from './campaign-form.tsx';
import type { Campaigns } from './use-campaigns.ts';

/**
 * The templates are waited for as well, since the form chooses one from them. "No campaigns yet"
 * needs a loaded list of length 0; while the data is undefined, as after a failed first load, it
 * isn't claimed.
 */
export function CampaignsTab({ marketing, actions }: { marketing: Marketing; actions: Campaigns }) {
  const { campaigns, templates } = marketing;
  return (
    <FirstLoad of={[campaigns, templates]}>
      <div className={ENTRY_BESIDE_LIST}>
        <CampaignForm marketing={marketing} />
        <div className="flex min-w-0 flex-col gap-3">
          <FailedLoad loads={{ 'the campaigns': campaigns }} />
          {campaigns.data?.length === 0 && <p className="py-6 text-center text-slate-500">No campaigns yet.</p>}
          <ul className="flex flex-col gap-3 empty:hidden">
            {campaigns.data?.map((campaign) => (
              <CampaignCard
                key={campaign.id}
                campaign={campaign}
                isBusy={actions.isBusy(campaign.id)}
                actions={actions}
              />
            ))}
          </ul>
        </div>
      </div>
    </FirstLoad>
  );
}
