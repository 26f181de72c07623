/** The headline counts. */
export type MarketingOverview = {
  contacts: number;
  activeCampaigns: number;
  queued: number;
  sentToday: number;
  repliesToday: number;
  hotLeads: number;
};

export type CampaignStep = { templateId: string; stepOrder: number; delayHours: number };

export type MarketingCampaign = {
  id: string;
  name: string;
  /** "ACTIVE", "PAUSED", or another one that the service sets by itself. */
  status: string;
  dailyLimit: number;
  priority: number;
  /** Its audience. Without one it goes to every contact. */
  segmentId?: string | null;
  steps: (CampaignStep & { template?: { name: string } | null })[];
  /** Its messages, and what was heard of them. */
  _count?: { jobs?: number; events?: number };
};

/** A key is there only when it narrows the audience. */
export type AudienceFilters = {
  city?: string;
  state?: string;
  productCategory?: string;
  /** Those created from Monday on, in India. */
  createdThisWeek?: true;
};

export type MarketingSegment = { id: string; name: string; description?: string; filters: AudienceFilters };

export const TEMPLATE_TYPES = ['TEXT', 'IMAGE', 'VIDEO', 'DOCUMENT'] as const;

export type TemplateType = (typeof TEMPLATE_TYPES)[number];

/** A WhatsApp message, as it is set up at the provider. */
export type MarketingTemplate = {
  id: string;
  name: string;
  /** What the provider calls it. */
  aisensyCampaignName: string;
  templateType: TemplateType;
  language: string;
  /** A note for the staff, or what the message says. */
  body: string;
  /** A file that everybody can read. Only texts go without one. */
  mediaUrl?: string;
  /** The fields of a contact that the message is filled with, in its order. */
  variables: string[];
};

export type MarketingContact = {
  id: string;
  mobile: string;
  shopName?: string | null;
  ownerName?: string | null;
  city?: string | null;
  state?: string | null;
  /** "HOT" is the best. */
  leadTemperature?: string | null;
  engagementScore?: number | null;
};

/** How often each thing happened to a message, in the service's order. */
export type EventAnalytics = { events: Record<string, number> };

export type SendFailure = { aisensyCampaignName: string; mobile: string; errorMessage: string };

/** The state of what sends the messages. */
export type QueueDiagnostics = {
  aisensyApiKeyConfigured: boolean;
  dailyRun: string;
  dailyLimit?: number;
  todayAttempts?: number;
  sendBatchSize: number;
  batchIntervalMs?: number;
  batchRunner?: string;
  /** How many messages have each status. */
  jobs: Record<string, number>;
  /** The latest first. */
  recentFailures: SendFailure[];
};

/** How the service sends, for all campaigns. The hours are India's. */
export type BroadcastSettings = {
  dailyLimit: number;
  dailyRunHour: number;
  sendStartHour: number;
  sendEndHour: number;
  batchSize: number;
  batchIntervalSec: number;
};

export type AdSpend = { metaAdSpend: number; aisensySpend: number };

/** What a month's advertising cost, and what its new contacts brought. */
export type RoiMonth = AdSpend & {
  monthKey: string;
  label: string;
  totalSpend: number;
  contactsCreated: number;
  convertedCustomers: number;
  conversionRatioPct: number;
  totalSale: number;
  totalProfit: number;
  /** Orders whose products have no cost, and so no profit. */
  ordersMissingCost: number;
  /** How many times the spend came back. Null where it can't be said, as without any. */
  roiVsSaleX: number | null;
  roiVsProfitX: number | null;
  costPerConversion: number | null;
};

/** A contact at the WhatsApp provider. */
export type RoiContact = {
  id: string;
  name?: string | null;
  phone: string;
  /** The tag at the provider, and the member of staff whose tag it is. */
  tagRaw?: string | null;
  agentName?: string | null;
  createdOnAt?: string | null;
  lastActiveAt?: string | null;
  /** Has become a customer. */
  converted: boolean;
};

/** What the service says of what was done. Any of it can be missing. */
export type ScheduleResult = { queued?: number; contacts?: number };
export type BroadcastRunResult = { processed?: number; sent?: number; failed?: number; skipped?: number };
export type ContactImportResult = { success?: number; updated?: number; skipped?: number };
export type ProviderContactsImportResult = {
  rowsFound?: number;
  /** Those whose day of creation could be read. */
  rowsWithCreatedOnAt?: number;
  created?: number;
  updated?: number;
};
