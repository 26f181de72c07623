import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import type { MarketingSegment } from '#app/marketing/broadcasts/records.ts';
import { audienceOf, type CampaignDraft, campaignBody } from './campaign-draft.ts';

/** Gives why it isn't stored, or null once it is. `reload` brings the list that shows it. */
export async function createCampaign(draft: CampaignDraft, reload: () => unknown): Promise<string | null> {
  const audience = audienceOf(draft);
  let segmentId: string | undefined;
  if (audience) {
    const answer = await request<MarketingSegment | null>('/marketing/segments', {
      json: audience,
      on401: 'refuse',
      read: 'json',
    });
    segmentId = answer.ok ? readText(answer.body?.id) : '';
    // Without its audience it would go to everybody.
    if (!segmentId) {
      const why = answer.ok ? '' : failureText(answer, '');
      return `The campaign wasn't created, since its audience couldn't be saved. ${why}`.trim();
    }
  }
  const answer = await request('/marketing/campaigns', { json: campaignBody(draft, segmentId), on401: 'refuse' });
  if (answer.ok || answer.isLost) reload();
  return answer.ok ? null : failureText(answer, "The campaign wasn't created.");
}
