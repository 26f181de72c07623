/*
 * Brings the service's answers into the shapes of the records before the desk uses them. Nested
 * lists and records need readers of their own, named by field. Settings are the exception: they
 * are checked and passed on untouched.
 */
import { isRecord, readPlain, readPlainList, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { asList, asPlainList } from '#app/foundation/service/use-service-data.ts';
import type {
  BroadcastSettings,
  EventAnalytics,
  MarketingCampaign,
  MarketingContact,
  MarketingOverview,
  MarketingTemplate,
  QueueDiagnostics,
  RoiContact,
  RoiMonth,
} from './records.ts';

/** Read the service's answers, whatever a field of them holds. */

export const readOverview = (overview: MarketingOverview): MarketingOverview => readPlain(overview);

export const readCampaigns = (campaigns: MarketingCampaign[]): MarketingCampaign[] =>
  asList(campaigns).map((campaign) =>
    readPlain(campaign, {
      _count: readPlain,
      // Steps are read as records first, then each with its template, which is one level deeper
      // still.
      steps: (steps) => readRecords(steps).map((step) => readPlain(step, { template: readPlain })),
    }),
  );

export const readTemplates = (templates: MarketingTemplate[]): MarketingTemplate[] =>
  asPlainList(templates).map((template) => ({ ...template, id: readText(template.id) }));

/**
 * The contacts come wrapped in an answer, and a null answer is read like one without items.
 */
export const readContacts = (answer: { items?: MarketingContact[] } | null): MarketingContact[] =>
  readPlainList(answer?.items);

export const readAnalytics = (analytics: EventAnalytics | null): EventAnalytics => ({
  events: readPlain(analytics?.events ?? {}),
});

export const readDiagnostics = (diagnostics: QueueDiagnostics): QueueDiagnostics =>
  readPlain(diagnostics, { jobs: readPlain, recentFailures: readPlainList });

export const readRoiMonths = asPlainList<RoiMonth>;
export const readRoiContacts = asPlainList<RoiContact>;

/** It is written back whole, so also what is unknown here stays in it. */
export function readSettings(settings: BroadcastSettings | null): BroadcastSettings {
  // Throwing keeps a broken answer from passing as settings that could then be saved over the real
  // ones.
  if (!isRecord(settings)) throw new TypeError('The answer is no record.');
  return settings;
}
