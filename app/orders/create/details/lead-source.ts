import { LEAD_SOURCES } from '#app/business/orders/vocabularies.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';

export type LeadSource = {
  /** One of `LEAD_SOURCES`, or empty. */
  source: string;
  /** "1" to "12", and empty before a campaign is chosen. Stays when another source is looked at. */
  month: string;
  year: string;
};

export const NO_SOURCE: LeadSource = { source: '', month: '', year: '' };

export const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

export function isCampaign(source: string): boolean {
  return LEAD_SOURCES.some((known) => known.value === source && 'isCampaign' in known);
}

/** A campaign is this month's until another month is chosen. */
export function withSource(now: LeadSource, source: string, today = indiaToday()): LeadSource {
  if (!source) return NO_SOURCE;
  if (now.month || !isCampaign(source)) return { ...now, source };
  const [year = '', month] = today.split('-');
  return { source, month: String(Number(month)), year };
}

/** As orders carry it: "WALK_IN", or "FB_AD_Mar_2026". */
export function leadSourceCode({ source, month, year }: LeadSource): string {
  return isCampaign(source) ? [source, MONTHS[Number(month) - 1], year].join('_') : source;
}
