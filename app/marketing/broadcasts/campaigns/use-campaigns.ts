/*
 * Schedules, switches, clones and deletes campaigns, and keeps the notice of how that went. The
 * four actions go through `act`, which marks the campaign busy, sends, settles the answer and
 * reloads the records. As an answer can be lost after the service has acted, each action brings
 * its own way to find out: a job count, a status, a number of like campaigns, or absence from the
 * list. Those checks read the list afresh, because the records on screen may be old.
 */
import { type Answer, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { type Found, readingOf, sendOnce } from '#app/foundation/service/send-once.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { useSendByFigure } from '#app/foundation/service/use-send-by-figure.ts';
import { readRows } from '#app/foundation/service/use-send-new.ts';
import { triesOf, useTries } from '#app/foundation/service/use-tries.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { actionFailure, LIST_TELLS } from '#app/marketing/broadcasts/action-failure.ts';
import { readCampaigns } from '#app/marketing/broadcasts/read-records.ts';
import type { MarketingCampaign, ScheduleResult } from '#app/marketing/broadcasts/records.ts';
import { reloadMarketing } from '#app/marketing/broadcasts/use-marketing.ts';
import { lastingOutcome } from '#app/marketing/outcome.tsx';

const PATH = '/marketing/campaigns';

const IF_LOST =
  'The messages may be queued all the same: "Jobs" on the card counts them. Look there before you schedule it again.';

const useCampaignOutcome = lastingOutcome({ at: 'title' });

/** What is done with campaigns, and how that went. */
export function useCampaigns() {
  const outcome = useCampaignOutcome();
  const { run, isBusy } = useLongRuns('broadcasts');
  // Held outside the single press, so that a second press on the same campaign still knows of a
  // first one that ended in doubt.
  const scheduled = useTries();
  const sendClone = useSendByFigure<MarketingCampaign>({
    name: 'Campaigns like this one',
    read: countAlike,
    keyOf: ({ id }) => id,
  });

  /** Whatever came of it, the records tell what stands now: a colleague may have been quicker. */
  const act = <Body>(
    { id }: MarketingCampaign,
    send: (address: string) => Promise<Answer<Body> | null>,
    settle: (answer: Answer<Body>) => void,
  ) =>
    run(id, async () => {
      outcome.clear();
      const answer = await send(`${PATH}/${encodeURIComponent(id)}`);
      // Null means that nothing was sent, so there is nothing to tell; the records are reloaded
      // all the same.
      if (answer) settle(answer);
      // Awaited inside the run, so the card stays busy until the new records have been asked for
      // and can't be pressed on the strength of the old ones.
      await reloadMarketing();
    });
  // Speaks up on failure only. A switch or a clone that worked shows in the reloaded list.
  const tellRefusal = (campaign: MarketingCampaign, action: string, ifLost?: string) => (answer: Answer<unknown>) => {
    if (!answer.ok) outcome.fail(actionFailure(answer, action, ifLost), titleOf(campaign));
  };

  return {
    notice: outcome.notice,
    isBusy,

    schedule: (campaign: MarketingCampaign) =>
      act<ScheduleResult | null>(
        campaign,
        async (address) => {
          const tries = triesOf<string, number>(scheduled, campaign.id);
          // A colleague may have paused it, and what is sent can't be taken back. New jobs may be those of the own last try.
          const facts = tries.doubtful ? settingsOf : restsOn;
          // The campaign as shown is checked against a fresh reading on the chosen facts, and it
          // is sent only if it still stands.
          const { stand } = await checkRows([campaign], { reloadIfOld: readAnew }, facts, titleOf);
          if (!stand) return null;
          // Sent once more, it would queue the next ones.
          const evidence = { readBefore: async () => jobsOf(campaign), find: findNewJobs };
          return sendOnce(tries, evidence, campaign.id, () =>
            request(`${address}/schedule`, { method: 'POST', toMany: true, on401: 'refuse' }),
          );
        },
        (answer) => {
          if (!answer.ok) return outcome.fail(actionFailure(answer, 'Schedule', IF_LOST), titleOf(campaign));
          // Success without a body has no figures to quote, so the message points to the card
          // instead.
          if (!answer.body) return outcome.succeed('The messages are scheduled: "Jobs" on the card counts them.');
          const { queued, contacts } = answer.body;
          outcome.succeed(`Scheduled ${formatNumber(queued)} messages for ${formatNumber(contacts)} contacts.`);
        },
      ),

    switchOnOrOff: (campaign: MarketingCampaign) => {
      // Whatever isn't ACTIVE is switched to ACTIVE, by the same test that chooses the button's
      // label on the card; change both together.
      const [status, action] = campaign.status === 'ACTIVE' ? ['PAUSED', 'Pause'] : ['ACTIVE', 'Activate'];
      // A list that can't be read gives undefined here, which equals neither status, so it doesn't
      // pass for done.
      const wasDone = async () => (await find(campaign.id))?.status === status;
      return act(
        campaign,
        (address) => sendChoice(`${address}/status`, { json: { status }, on401: 'refuse', wasDone }),
        tellRefusal(campaign, action),
      );
    },

    // A clone gets an id that isn't known beforehand, so the number of like campaigns serves as
    // the sign that one was added.
    clone: (campaign: MarketingCampaign) =>
      act(
        campaign,
        (address) => sendClone(campaign, () => request(`${address}/clone`, { method: 'POST', on401: 'refuse' })),
        tellRefusal(campaign, 'Clone', 'The list shows whether it was cloned.'),
      ),

    remove: async (campaign: MarketingCampaign) => {
      const question = `Delete campaign "${campaign.name}"? Queued jobs for this campaign will also be removed.`;
      // Asked before `act`, so the card isn't busy while the question is open, and a "no" leaves
      // the notice and the records alone.
      if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
      // Strictly null: undefined means that the list couldn't be read, which is no proof that the
      // campaign has gone.
      const wasDone = async () => (await find(campaign.id)) === null;
      await act(
        campaign,
        (address) => request(address, { method: 'DELETE', on401: 'refuse', wasDone }),
        (answer) => {
          if (answer.ok) outcome.succeed(`Deleted "${campaign.name}".`);
          else outcome.fail(actionFailure(answer, 'Delete', LIST_TELLS), titleOf(campaign));
        },
      );
    },
  };
}

const titleOf = ({ name }: MarketingCampaign) => `Campaign "${name}"`;

/** The campaign as it stands now; null once it has gone, undefined where that can't be told. */
async function find(id: string): Promise<MarketingCampaign | null | undefined> {
  const { data } = await readAnew();
  // An empty list is still data, so it leads to null, whereas missing data passes through as
  // undefined.
  return data && (data.find((campaign) => campaign.id === id) ?? null);
}

/** How many send the same as this one, as its clones do, whatever the service calls them. */
async function countAlike({ dailyLimit, steps }: MarketingCampaign) {
  // Limit and first template are compared, the name is not. The campaign itself is counted too:
  // alone it gives 1, with one clone 2.
  const isAlike = (other: MarketingCampaign) =>
    other.dailyLimit === dailyLimit && other.steps[0]?.templateId === steps[0]?.templateId;
  return readingOf(await readRows(PATH, readCampaigns), (all) => all.filter(isAlike).length);
}

async function readAnew(): Promise<{ data?: MarketingCampaign[]; isSuccess: boolean }> {
  const answer = await request<MarketingCampaign[]>(PATH, { on401: 'refuse' });
  // A body that isn't a list counts as a failed reading. Taken for an empty list, it would make
  // `find` report each campaign as gone.
  if (!answer.ok || !Array.isArray(answer.body)) return { isSuccess: false };
  return { data: readCampaigns(answer.body), isSuccess: true };
}

const jobsOf = ({ _count: counts }: MarketingCampaign) => counts?.jobs ?? 0;

/**
 * Only a higher count proves arrival. A campaign that has gone gives 'missing' just like an
 * unchanged count, while a failed reading gives 'unsure'.
 */
async function findNewJobs(id: string, before: number): Promise<Found<never>> {
  const now = await find(id);
  if (now === undefined) return 'unsure';
  return now && jobsOf(now) > before ? { arrived: true } : 'missing';
}

/**
 * The keys are worded for people, as 'daily limit' shows, and the template is compared by name
 * instead of id.
 */
const settingsOf = ({ status, steps, dailyLimit }: MarketingCampaign) => ({
  status,
  template: steps[0]?.template?.name,
  'daily limit': dailyLimit,
});

/**
 * Adds the job count, so jobs queued by somebody else since the last reading count as a change
 * too. After a doubtful try the plain settings are used instead, as the own jobs may have raised
 * it.
 */
const restsOn = (campaign: MarketingCampaign) => ({ ...settingsOf(campaign), jobs: jobsOf(campaign) });

export type Campaigns = ReturnType<typeof useCampaigns>;
