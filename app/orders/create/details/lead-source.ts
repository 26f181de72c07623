import { LEAD_SOURCES } from '#app/business/orders/vocabularies.ts';

export type LeadSource = {
  /** One of `LEAD_SOURCES`, or empty. */
  source: string;
  /** "1" to "12". Counts only for campaigns, and stays when another source is looked at. */
  month: string;
  year: string;
};

export const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

export function isCampaign(source: string): boolean {
  return LEAD_SOURCES.some((known) => known.value === source && 'isCampaign' in known);
}

/** As orders carry it: "WALK_IN", or "FB_AD_Mar_2026". */
export function leadSourceCode({ source, month, year }: LeadSource): string {
  return isCampaign(source) ? [source, MONTHS[Number(month) - 1], year].join('_') : source;
}
