/*
 * Builds the marketing samples of the sandbox: contacts, message templates, one segment,
 * campaigns, settings and sent messages. The contacts come from the leads of the sales desk, and
 * what a lead lacks is filled in from its position in the list. Records refer to one another by
 * id, so an id that changes in one list must change in the others. sampleBroadcasts puts the parts
 * together and derives the sent messages from the contacts it has just built.
 */
import type {
  BroadcastSettings,
  MarketingCampaign,
  MarketingContact,
  MarketingSegment,
  MarketingTemplate,
} from '#app/marketing/broadcasts/records.ts';
import { CITIES } from '#sandbox/business/samples-of-customers.ts';
import { sampleImportedContacts, sampleLeads } from '#sandbox/business/samples-of-leads.ts';
import { instant } from '#sandbox/sample-times.ts';

/**
 * Text that is not known is an empty string here and not null, as with a contact that has no city
 * or shop.
 */
export type StoredMarketingContact = Omit<MarketingContact, 'leadTemperature' | 'engagementScore'> & {
  productCategory: string;
  tags: string;
  leadTemperature: string;
  /**
   * From 0 to 99 in the samples: (index * 37) % 100 gives 0, 37, 74, 11 and repeats itself after
   * 100 contacts.
   */
  engagementScore: number;
  createdAt: string;
};

/**
 * Names its segment and template by id alone, so a campaign can outlast its template, as the
 * Diwali sample does.
 */
export type StoredCampaign = Pick<MarketingCampaign, 'id' | 'name' | 'status' | 'dailyLimit' | 'priority'> & {
  segmentId: string | null;
  templateId: string;
};

/** A message to one contact of a campaign. */
export type StoredJob = {
  campaignId: string;
  contactId: string;
  status: 'QUEUED' | 'SENT' | 'FAILED';
  /** When it was queued, and later when it was sent. */
  at: string;
  error?: string;
};

/** No message ever reaches this one. */
export const UNREACHABLE = '9900000086';

const CATEGORIES = ['Visiting cards', 'Stickers', 'Packaging'];
const TEMPERATURES = ['WARM', 'COLD', 'HOT', 'COLD'];

/** The contacts of the sales desk, as marketing knows them. */
const sampleContacts = (): StoredMarketingContact[] =>
  sampleImportedContacts(sampleLeads()).map(({ name, phone, tagRaw, createdOnAt }, index) => {
    // The first word is the owner, and the whole name is the shop if more words follow. "Asha
    // Cards" gives the owner "Asha" and the shop "Asha Cards", while "Asha" alone gives no shop.
    const [ownerName = '', ...shop] = name.split(' ');
    // The contacts at index 5, 11, 17 and so on have no city or state, and the others take the
    // cities in turn.
    const place = index % 6 === 5 ? undefined : CITIES[index % CITIES.length];
    return {
      id: `marketing-contact-${index + 1}`,
      mobile: phone,
      shopName: shop.length > 0 ? name : '',
      ownerName,
      city: place?.city ?? '',
      state: place?.state ?? '',
      productCategory: CATEGORIES[index % CATEGORIES.length] ?? '',
      tags: tagRaw ?? '',
      leadTemperature: TEMPERATURES[index % TEMPERATURES.length] ?? '',
      engagementScore: (index * 37) % 100,
      createdAt: createdOnAt ?? instant(90, 12),
    };
  });

/**
 * The order of the variables is that of the numbers in the body: {{1}} is the ownerName and {{2}}
 * the shopName.
 */
const sampleTemplates = (): MarketingTemplate[] => [
  {
    id: 'template-wedding',
    name: 'Wedding season',
    aisensyCampaignName: 'wedding_cards_2027',
    templateType: 'IMAGE',
    language: 'en',
    body: 'Namaste {{1}}, foil cards for the wedding season from ₹9 a piece.',
    mediaUrl: 'https://files.quenvale.test/wedding.jpg',
    variables: ['ownerName'],
  },
  {
    id: 'template-reorder',
    name: 'Time to reorder',
    aisensyCampaignName: 'reorder_reminder',
    templateType: 'TEXT',
    language: 'en',
    body: 'Hello {{1}}, are the cards of {{2}} running out? Reply YES for the same again.',
    variables: ['ownerName', 'shopName'],
  },
];

const sampleSegments = (): MarketingSegment[] => [
  { id: 'segment-pune', name: 'Wedding cards, Pune Audience', filters: { city: 'Pune' } },
];

const sampleCampaigns = (): StoredCampaign[] => [
  {
    id: 'campaign-wedding',
    name: 'Wedding cards, Pune',
    status: 'ACTIVE',
    dailyLimit: 10_000,
    priority: 5,
    segmentId: 'segment-pune',
    templateId: 'template-wedding',
  },
  {
    id: 'campaign-reorder',
    name: 'Reorder reminder',
    status: 'PAUSED',
    dailyLimit: 500,
    priority: 0,
    segmentId: null,
    templateId: 'template-reorder',
  },
  {
    id: 'campaign-diwali',
    name: 'Diwali boxes',
    status: 'COMPLETED',
    dailyLimit: 2000,
    priority: 1,
    segmentId: null,
    templateId: 'template-deleted',
  },
];

/**
 * At 200 messages every 120 seconds, 10,000 messages take 50 batches, or about 100 minutes of the
 * eight hours from 10 to 18.
 */
const sampleSettings = (): BroadcastSettings => ({
  dailyLimit: 10_000,
  dailyRunHour: 10,
  sendStartHour: 10,
  sendEndHour: 18,
  batchSize: 200,
  batchIntervalSec: 120,
});

/** Of the running campaign a few messages went out yesterday. */
export const sampleBroadcasts = () => {
  // Built once, so that the jobs below carry the ids of the very contacts that are returned. Their
  // filter repeats the city of the segment.
  const contacts = sampleContacts();
  return {
    contacts,
    templates: sampleTemplates(),
    segments: sampleSegments(),
    campaigns: sampleCampaigns(),
    settings: sampleSettings(),
    jobs: contacts
      .filter(({ city }) => city === 'Pune')
      .slice(0, 12)
      .map(
        ({ id }): StoredJob => ({ campaignId: 'campaign-wedding', contactId: id, status: 'SENT', at: instant(1, 11) }),
      ),
  };
};
