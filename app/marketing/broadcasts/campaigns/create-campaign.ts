/*
 * Stores a campaign in up to two steps: its audience as a segment, if the draft has filters, then
 * the campaign that names the segment. The id of a saved segment is remembered until a campaign
 * has used it, so a retry after a failed second step skips the first.
 */
import { useRef } from 'react';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { isSame } from '#app/foundation/service/save-whole.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { AudienceFilters, MarketingCampaign, MarketingSegment } from '#app/marketing/broadcasts/records.ts';
import type { Marketing } from '#app/marketing/broadcasts/use-marketing.ts';
import { audienceOf, type CampaignDraft, campaignBody } from './campaign-draft.ts';

type SentCampaign = ReturnType<typeof campaignBody>;

/** Creates campaigns. Each call gives why one isn't stored, or null once it is. */
export function useNewCampaign({ campaigns, reload }: Marketing) {
  const sendNew = useSendNew<MarketingCampaign, SentCampaign>({
    list: campaigns,
    // Tells whether a listed campaign is the one that was sent, by name, limit, priority and first
    // template. Cooldown and audience play no part in the match.
    isSent: ({ name, dailyLimit, priority, steps }, sent) =>
      holdsSent(sent, { name, dailyLimit, priority }) && steps[0]?.templateId === sent.steps[0]?.templateId,
  });
  /** Was saved for a campaign that wasn't created then. The next try takes it, instead of saving a second one. */
  const unused = useRef<{ filters: AudienceFilters; id: string }>(null);

  return async (draft: CampaignDraft): Promise<string | null> => {
    const audience = audienceOf(draft);
    // Only the filters are compared. After a failure with city "Pune", a retry under another name
    // takes the same segment, while a change to another city saves a new one.
    if (audience && !isSame(unused.current?.filters, audience.filters)) {
      const answer = await request<MarketingSegment | null>('/marketing/segments', {
        json: audience,
        on401: 'refuse',
        isForAnswer: true,
      });
      const id = answer.ok ? readText(answer.body?.id) : '';
      // Without its audience it would go to everybody.
      if (!id) {
        const why = answer.ok ? '' : failureText(answer, '');
        return `The campaign wasn't created, since its audience couldn't be saved. ${why}`.trim();
      }
      unused.current = { filters: audience.filters, id };
    }
    // A remembered id is passed only if this draft has an audience, so filters that were cleared
    // after a failed try don't come back.
    const json = campaignBody(draft, audience ? unused.current?.id : undefined);
    const sent = await sendNew(json, () => request('/marketing/campaigns', { json, on401: 'refuse' }));
    if (!sent.ok) return failureText(sent, "The campaign wasn't created.");
    // Cleared once used, so the next campaign gets a segment of its own, even with equal filters.
    unused.current = null;
    reload();
    return null;
  };
}
