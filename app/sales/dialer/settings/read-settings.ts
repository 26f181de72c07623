/*
 * Builds the lines of the two campaign grids from the shared tables of outcomes and reasons, and
 * brings loaded settings into a shape the form can edit.
 */
import {
  type CampaignKey,
  DIALER_OUTCOMES,
  type DialerSettings,
  NOT_INTERESTED_REASONS,
} from '#app/business/calls/dialer.ts';
import { readRecords, readText } from '#app/foundation/service/read-fields.ts';

type CampaignLine = { key: CampaignKey; label: string; example: string };

/** The outcomes after which a customer can get a message; who was called by mistake gets none. */
export const OUTCOME_CAMPAIGNS: readonly CampaignLine[] = Object.entries(DIALER_OUTCOMES).flatMap(
  ([code, { label }]) =>
    code === 'WRONG_NUMBER' ? [] : [{ key: code as CampaignKey, label, example: 'e.g. dialer_missed_call_erp' }],
);

/**
 * The prefix marks a reason's key in the record it shares with the outcomes: a code `PRICE` would
 * give the key `NI_PRICE` and the example `dialer_ni_price_erp`.
 */
export const REASON_CAMPAIGNS: readonly CampaignLine[] = Object.entries(NOT_INTERESTED_REASONS).map(
  ([code, label]) => ({
    key: `NI_${code}` as CampaignKey,
    label,
    example: `e.g. dialer_ni_${code.toLowerCase()}_erp`,
  }),
);

/** Keys of a newer service stay. */
export function readSettings(settings: DialerSettings | null): DialerSettings {
  // Throws instead of giving empty settings, which would look like a record with nothing filled
  // in.
  if (!settings) throw new TypeError('The answer is no record.');
  return {
    ...settings,
    rateLists: readRecords(settings.rateLists).map((list) => ({
      ...list,
      id: readText(list.id),
      name: readText(list.name),
      message: readText(list.message),
    })),
    outcomeCampaigns: settings.outcomeCampaigns ?? {},
  };
}
