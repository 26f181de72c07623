import { type Answer, request } from '#app/foundation/service/request.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { askQuestion } from '#app/foundation/ui/message-box.ts';
import { actionFailure, LIST_TELLS } from '#app/marketing/broadcasts/action-failure.ts';
import { useLongRuns } from '#app/marketing/broadcasts/long-runs.ts';
import type { MarketingCampaign, ScheduleResult } from '#app/marketing/broadcasts/records.ts';
import { reloadMarketing } from '#app/marketing/broadcasts/use-marketing.ts';
import { lastingOutcome } from '#app/marketing/outcome.tsx';

const PATH = '/marketing/campaigns';

const IF_LOST =
  'The messages may be queued all the same: "Jobs" on the card counts them. Look there before you schedule it again.';

const useCampaignOutcome = lastingOutcome();

/** What is done with campaigns, and how that went. */
export function useCampaigns() {
  const outcome = useCampaignOutcome();
  const { run, isBusy } = useLongRuns();

  /** Whatever came of it, the records tell what stands now: a colleague may have been quicker. */
  const act = <Body>(
    { id }: MarketingCampaign,
    { method, path = '', json, toMany }: { method: string; path?: string; json?: unknown; toMany?: boolean },
    settle: (answer: Answer<Body>) => void,
  ) =>
    run(id, async () => {
      outcome.clear();
      const address = `${PATH}/${encodeURIComponent(id)}${path}`;
      settle(await request<Body>(address, { method, json, toMany, on401: 'refuse' }));
      await reloadMarketing();
    });
  const tellRefusal = (action: string) => (answer: Answer<unknown>) => {
    if (!answer.ok) outcome.fail(actionFailure(answer, action));
  };

  return {
    notice: outcome.notice,
    isBusy,

    schedule: (campaign: MarketingCampaign) =>
      act<ScheduleResult | null>(campaign, { method: 'POST', path: '/schedule', toMany: true }, (answer) => {
        if (!answer.ok) return outcome.fail(actionFailure(answer, 'Schedule', IF_LOST));
        const { queued, contacts } = answer.body ?? {};
        outcome.succeed(`Scheduled ${formatNumber(queued)} messages for ${formatNumber(contacts)} contacts.`);
      }),

    switchOnOrOff: (campaign: MarketingCampaign) => {
      const [status, action] = campaign.status === 'ACTIVE' ? ['PAUSED', 'Pause'] : ['ACTIVE', 'Activate'];
      return act(campaign, { method: 'PATCH', path: '/status', json: { status } }, tellRefusal(action));
    },

    clone: (campaign: MarketingCampaign) => act(campaign, { method: 'POST', path: '/clone' }, tellRefusal('Clone')),

    remove: async (campaign: MarketingCampaign) => {
      const question = `Delete campaign "${campaign.name}"? Queued jobs for this campaign will also be removed.`;
      if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
      await act(campaign, { method: 'DELETE' }, (answer) => {
        if (answer.ok) outcome.succeed(`Deleted "${campaign.name}".`);
        else outcome.fail(actionFailure(answer, 'Delete', LIST_TELLS));
      });
    },
  };
}

export type Campaigns = ReturnType<typeof useCampaigns>;
