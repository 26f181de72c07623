/*
 * Holds the campaign form's state and turns it into what is sent: first the audience, then the
 * campaign that may point to it. Both are plain functions that leave the draft unchanged.
 */
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import type { AudienceFilters, CampaignStep, MarketingSegment } from '#app/marketing/broadcasts/records.ts';

/** A campaign as it is typed. */
export type CampaignDraft = {
  name: string;
  templateId: string;
  /**
   * Numbers stay texts while typed, so a box can be empty or half-written; they are read when the
   * body is built.
   */
  dailyLimit: string;
  cooldownDays: string;
  priority: string;
  city: string;
  state: string;
  productCategory: string;
  createdThisWeek: boolean;
};

export const EMPTY_CAMPAIGN: CampaignDraft = {
  name: '',
  templateId: '',
  dailyLimit: '10000',
  cooldownDays: '30',
  priority: '0',
  city: '',
  state: '',
  productCategory: '',
  createdThisWeek: true,
};

/** Whom it goes to; null for everybody. */
export function audienceOf(draft: CampaignDraft): Omit<MarketingSegment, 'id'> | null {
  const { name, city, state, productCategory, createdThisWeek } = draft;
  // An empty text or an unticked box adds no key at all, which is what lets the count of keys tell
  // whether there is any filter.
  const filters: AudienceFilters = {
    ...(city && { city }),
    ...(state && { state }),
    ...(productCategory && { productCategory }),
    ...(createdThisWeek && { createdThisWeek }),
  };
  if (Object.keys(filters).length === 0) return null;
  return {
    name: `${name} Audience`,
    ...(createdThisWeek && { description: 'Contacts created from Monday 12:00 AM IST onwards' }),
    filters,
  };
}

/**
 * Without a segment id the key is left out instead of being sent empty.
 */
export function campaignBody(
  { name, templateId, dailyLimit, cooldownDays, priority }: CampaignDraft,
  segmentId?: string,
) {
  const step: CampaignStep = { templateId, stepOrder: 1, delayHours: 0 };
  return {
    name,
    dailyLimit: readNumber(dailyLimit) ?? 0,
    cooldownDays: readNumber(cooldownDays) ?? 0,
    priority: readNumber(priority) ?? 0,
    ...(segmentId && { segmentId }),
    steps: [step],
  };
}
