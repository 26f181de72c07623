/*
 * Keeps contacts, templates, audiences, campaigns and a queue of jobs in memory, and imitates
 * sending them. Scheduling a campaign adds a QUEUED job for each chosen contact; a later process
 * or test-one call turns waiting jobs into SENT or FAILED, judged by the contact's number alone.
 * The overview, the analytics and the diagnostics are counted from that same job list. The
 * handlers share these arrays and the settings object, so changes are made in place and never by
 * putting a new array in their stead.
 */
import { randomUUID } from 'node:crypto';
import { readText } from '#app/foundation/service/read-fields.ts';
import { addDays, indiaDay, indiaToday, weekdayOf } from '#app/foundation/text/dates.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import {
  type BroadcastRunResult,
  type BroadcastSettings,
  type ContactImportResult,
  type EventAnalytics,
  type MarketingCampaign,
  type MarketingOverview,
  type QueueDiagnostics,
  type ScheduleResult,
  TEMPLATE_TYPES,
} from '#app/marketing/broadcasts/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { type StoredCampaign, type StoredJob, sampleBroadcasts, UNREACHABLE } from './samples-of-broadcasts.ts';

const MOST_ROWS = 1000;

/**
 * Both ends are allowed values. The Record type demands an entry for every setting, so a new one
 * without limits does not compile.
 */
const LIMITS: Record<keyof BroadcastSettings, [least: number, most: number]> = {
  dailyLimit: [1, 100_000],
  dailyRunHour: [0, 23],
  sendStartHour: [0, 23],
  sendEndHour: [0, 23],
  batchSize: [1, 1000],
  batchIntervalSec: [30, 3600],
};

/** Mass messages on WhatsApp: whom they go to, what they say, and the queue that they wait in. */
export const broadcasts: Family = (on, store) => {
  const { contacts, templates, segments, campaigns, settings, jobs } = store.use(sampleBroadcasts);

  // Throws instead of returning undefined, so callers use the result unchecked. send() and the
  // diagnostics call it for the campaigns of jobs, which works as long as a job never outlives its
  // campaign.
  const findCampaign = (id: string | undefined): StoredCampaign => {
    const campaign = campaigns.find((candidate) => candidate.id === id);
    if (!campaign) throw new Refusal(404, 'This campaign no longer exists.');
    return campaign;
  };
  const jobsWith = (status: StoredJob['status']) => jobs.filter((job) => job.status === status);
  // Counts by the calendar day in India. Sending overwrites a job's time, so for SENT and FAILED
  // it is the moment of the attempt and not of queueing.
  const doneToday = (status: StoredJob['status']) =>
    jobsWith(status).filter(({ at }) => indiaDay(at) === indiaToday()).length;

  // A stored campaign has one template, which the answer wraps as a single step. The template is
  // null once it has been deleted. Events are the jobs that have left the queue: 5 jobs of which 2
  // still wait give 3 events.
  const show = ({ templateId, segmentId, ...campaign }: StoredCampaign): MarketingCampaign => {
    const own = jobs.filter(({ campaignId }) => campaignId === campaign.id);
    const template = templates.find(({ id }) => id === templateId);
    return {
      ...campaign,
      segmentId,
      steps: [{ templateId, stepOrder: 1, delayHours: 0, template: template ? { name: template.name } : null }],
      _count: { jobs: own.length, events: own.filter(({ status }) => status !== 'QUEUED').length },
    };
  };

  // A campaign without a segment, or whose segment isn't found, gets no filters and so reaches
  // every contact. Filters that are set must all match; an empty one restricts nothing.
  const audienceOf = ({ segmentId }: StoredCampaign) => {
    const { city, state, productCategory, createdThisWeek } =
      segments.find(({ id }) => id === segmentId)?.filters ?? {};
    // The sum turns the weekday into days to go back: weekday 1 gives 0, weekday 3 gives 2 and
    // weekday 0 gives 6. Day 0 therefore closes the week instead of opening it.
    const monday = addDays(indiaToday(), -((weekdayOf(indiaToday()) + 6) % 7));
    return contacts.filter(
      (contact) =>
        (!city || contact.city === city) &&
        (!state || contact.state === state) &&
        (!productCategory || contact.productCategory === productCategory) &&
        (!createdThisWeek || indiaDay(contact.createdAt) >= monday),
    );
  };

  /** Sends what has waited longest, of campaigns that run. */
  const send = (most: number): BroadcastRunResult => {
    // Scheduling pushes jobs at the end, so the front has waited longest. Paused campaigns are
    // filtered out before the cut; the other way round, their jobs could fill the batch and hold
    // up the rest.
    const batch = jobsWith('QUEUED')
      .filter(({ campaignId }) => findCampaign(campaignId).status === 'ACTIVE')
      .slice(0, most);
    // The batch holds the same objects as the queue, so changing a job here changes it there.
    for (const job of batch) {
      const fails = contacts.find(({ id }) => id === job.contactId)?.mobile === UNREACHABLE;
      Object.assign(job, { status: fails ? 'FAILED' : 'SENT', at: new Date().toISOString() });
      if (fails) job.error = 'This number is not on WhatsApp.';
    }
    // Counted after the loop has set the statuses. A batch of 10 with 1 failure answers processed
    // 10, sent 9, failed 1.
    const failed = batch.filter(({ status }) => status === 'FAILED').length;
    return { processed: batch.length, sent: batch.length - failed, failed, skipped: 0 };
  };

  // Replies are not recorded anywhere but derived as one for every 8 messages sent today, rounded
  // down: 20 sent give 2 replies.
  on(
    'GET',
    '/marketing/overview',
    (): MarketingOverview => ({
      contacts: contacts.length,
      activeCampaigns: campaigns.filter(({ status }) => status === 'ACTIVE').length,
      queued: jobsWith('QUEUED').length,
      sentToday: doneToday('SENT'),
      repliesToday: Math.floor(doneToday('SENT') / 8),
      hotLeads: contacts.filter(({ leadTemperature }) => leadTemperature === 'HOT').length,
    }),
  );

  on('GET', '/marketing/campaigns', () => campaigns.map(show));

  on('POST', '/marketing/campaigns', ({ body }) => {
    const { name, dailyLimit, priority, segmentId, steps } = body ?? {};
    // Only the first step is read, because a stored campaign holds a single template.
    const templateId = readText(steps?.[0]?.templateId);
    if (!readText(name).trim()) throw new Refusal(400, 'A campaign needs a name.');
    // The negated form also refuses a missing limit, for which the comparison is false.
    if (!(dailyLimit > 0)) throw new Refusal(400, 'The daily limit must be above 0.');
    if (!templates.some(({ id }) => id === templateId)) throw new Refusal(400, 'This template no longer exists.');
    if (segmentId && !segments.some(({ id }) => id === segmentId)) {
      throw new Refusal(400, 'This audience no longer exists.');
    }
    // A new campaign runs at once, so its jobs can go out with the next batch after it is
    // scheduled. A priority that is no number becomes 0.
    const campaign: StoredCampaign = {
      id: randomUUID(),
      name,
      status: 'ACTIVE',
      dailyLimit,
      priority: Number(priority) || 0,
      segmentId: segmentId ?? null,
      templateId,
    };
    campaigns.unshift(campaign);
    return show(campaign);
  });

  on('PATCH', '/marketing/campaigns/:id/status', ({ params, body }) => {
    // A missing body fails this check too, which is why the next line can read body.status
    // directly.
    if (!['ACTIVE', 'PAUSED'].includes(body?.status)) throw new Refusal(400, 'A campaign runs or is paused.');
    return show(Object.assign(findCampaign(params.id), { status: body.status }));
  });

  on('POST', '/marketing/campaigns/:id/clone', ({ params }) => {
    const campaign = findCampaign(params.id);
    // The copy starts paused: its jobs can be queued, but send() passes over them until somebody
    // activates it. Jobs belong to a campaign id, so the copy starts with none.
    const copy = { ...campaign, id: randomUUID(), name: `${campaign.name} (copy)`, status: 'PAUSED' };
    campaigns.splice(campaigns.indexOf(campaign) + 1, 0, copy);
    return show(copy);
  });

  on('POST', '/marketing/campaigns/:id/schedule', ({ params }): ScheduleResult => {
    const campaign = findCampaign(params.id);
    // Returning an empty list makes flatMap drop the jobs of other campaigns. What remains are the
    // contacts this campaign has a job for, whatever became of it, so nobody is queued twice for
    // one campaign.
    const known = new Set(jobs.flatMap(({ campaignId, contactId }) => (campaignId === campaign.id ? contactId : [])));
    // Known contacts go before the cut, so each call moves on to the next ones. With 250 matching
    // contacts and a lower limit of 100, successive calls queue 100, 100, 50 and then 0.
    const next = audienceOf(campaign)
      .filter(({ id }) => !known.has(id))
      .slice(0, Math.min(campaign.dailyLimit, settings.dailyLimit));
    const at = new Date().toISOString();
    for (const { id } of next) jobs.push({ campaignId: campaign.id, contactId: id, status: 'QUEUED', at });
    return { queued: next.length, contacts: next.length };
  });

  on('DELETE', '/marketing/campaigns/:id', ({ params }) => {
    const campaign = findCampaign(params.id);
    campaigns.splice(campaigns.indexOf(campaign), 1);
    // The jobs must go with their campaign, since send() and the diagnostics look up the campaign
    // of a job and would answer 404. The kept jobs are collected before splice empties the array,
    // which stays the one that the other handlers hold.
    jobs.splice(0, jobs.length, ...jobs.filter(({ campaignId }) => campaignId !== campaign.id));
    return null;
  });

  on('POST', '/marketing/segments', ({ body }) => {
    // The id comes after the spread, so one sent in the body is overwritten.
    const segment = { ...body, id: randomUUID() };
    if (!segment.name || !segment.filters) throw new Refusal(400, 'An audience needs a name and its filters.');
    segments.push(segment);
    return segment;
  });

  on('GET', '/marketing/templates', () => templates);

  on('POST', '/marketing/templates', ({ body }) => {
    const template = { ...body, id: randomUUID() };
    if (!TEMPLATE_TYPES.includes(template.templateType)) throw new Refusal(400, 'There is no such type of message.');
    if (template.templateType !== 'TEXT' && !template.mediaUrl) {
      throw new Refusal(400, ['This type needs a media URL', 'mediaUrl must be a public address']);
    }
    if (templates.some(({ name }) => name === template.name)) {
      throw new Refusal(409, `There is already a template "${template.name}".`);
    }
    templates.push(template);
    return template;
  });

  on('DELETE', '/marketing/templates/:id', ({ params }) => {
    const template = templates.find(({ id }) => id === params.id);
    if (!template) throw new Refusal(404, 'This template no longer exists.');
    // Only running campaigns hold a template back. A paused one keeps the id of the deleted
    // template and shows null in its place.
    if (campaigns.some(({ templateId, status }) => templateId === template.id && status === 'ACTIVE')) {
      throw new Refusal(409, `A running campaign sends "${template.name}". Pause it first.`);
    }
    templates.splice(templates.indexOf(template), 1);
    return null;
  });

  on('GET', '/marketing/contacts', ({ query }) => {
    // Every text includes the empty string, so without a search each contact that has one of the
    // three texts is listed.
    const wanted = (query.get('search') ?? '').trim().toLowerCase();
    return {
      items: contacts.filter(({ mobile, shopName, ownerName }) =>
        [mobile, shopName, ownerName].some((text) => text?.toLowerCase().includes(wanted)),
      ),
    };
  });

  on('POST', '/marketing/contacts/import', ({ body }): ContactImportResult => {
    const rows: Record<string, string>[] = body?.rows;
    if (!Array.isArray(rows)) throw new Refusal(400, 'rows must be a list');
    if (rows.length > MOST_ROWS) throw new Refusal(400, `At most ${MOST_ROWS} rows at once.`);
    // Keyed by the result of lastTenDigits, as are the rows below, so the same number written in
    // two ways can meet the same contact.
    const known = new Map(contacts.map((contact) => [lastTenDigits(contact.mobile), contact]));
    const result = { success: 0, updated: 0, skipped: 0 };
    for (const row of rows) {
      const mobile = lastTenDigits(row.mobile || row.phone);
      const { shopName = '', ownerName = '', city = '', state = '', productCategory = '', tags = '' } = row;
      // Id, creation time, lead temperature and score are left out, so updating a known contact
      // keeps them.
      const given = { mobile, shopName, ownerName, city, state, productCategory, tags };
      const contact = known.get(mobile);
      if (mobile.length !== 10) {
        result.skipped++;
      } else if (contact) {
        Object.assign(contact, given);
        result.updated++;
      } else {
        const added = {
          ...given,
          id: randomUUID(),
          leadTemperature: 'COLD',
          engagementScore: 0,
          createdAt: new Date().toISOString(),
        };
        contacts.unshift(added);
        // Without this, a number that appears twice in one upload would be added twice. With it,
        // the second row updates the first: success 1, updated 1.
        known.set(mobile, added);
        result.success++;
      }
    }
    return result;
  });

  // Only SENT and FAILED are counted from jobs; the others are derived from SENT. With 20 sent,
  // DELIVERED is 20, READ 14 and REPLIED 2.
  on('GET', '/marketing/analytics', (): EventAnalytics => {
    const sent = jobsWith('SENT').length;
    return {
      events: {
        SENT: sent,
        DELIVERED: sent,
        READ: Math.floor(sent * 0.7),
        REPLIED: Math.floor(sent / 8),
        FAILED: jobsWith('FAILED').length,
      },
    };
  });

  // The run hour is padded to two digits, so 9 reads 09:00 IST. For the failures, jobsWith()
  // returns a new array, and reversing it to put the last queued first leaves the queue itself as
  // it was.
  on(
    'GET',
    '/marketing/broadcasts/diagnostics',
    (): QueueDiagnostics => ({
      aisensyApiKeyConfigured: true,
      dailyRun: `${String(settings.dailyRunHour).padStart(2, '0')}:00 IST`,
      dailyLimit: settings.dailyLimit,
      todayAttempts: doneToday('SENT') + doneToday('FAILED'),
      sendBatchSize: settings.batchSize,
      batchIntervalMs: settings.batchIntervalSec * 1000,
      batchRunner: 'Every 2 minutes',
      jobs: Object.fromEntries(
        (['QUEUED', 'SENT', 'FAILED'] as const).map((status) => [status, jobsWith(status).length]),
      ),
      recentFailures: jobsWith('FAILED')
        .reverse()
        .map(({ campaignId, contactId, error = '' }) => {
          const { templateId } = findCampaign(campaignId);
          return {
            aisensyCampaignName: templates.find(({ id }) => id === templateId)?.aisensyCampaignName ?? '',
            mobile: contacts.find(({ id }) => id === contactId)?.mobile ?? '',
            errorMessage: error,
          };
        }),
    }),
  );

  on('POST', '/marketing/broadcasts/process', () => send(settings.batchSize));
  on('POST', '/marketing/broadcasts/test-one', () => send(1));

  on('GET', '/marketing/settings', () => settings);

  on('PATCH', '/marketing/settings', ({ body }) => {
    // A missing setting fails both comparisons, so the body has to carry every setting named in
    // LIMITS. All problems are gathered before refusing: an hour of 24 gives "dailyRunHour must be
    // between 0 and 23" beside any others.
    const problems = Object.entries(LIMITS).flatMap(([name, [least, most]]) =>
      body?.[name] >= least && body?.[name] <= most ? [] : `${name} must be between ${least} and ${most}`,
    );
    if (problems.length > 0) throw new Refusal(400, problems);
    // Reached only when every limit holds, so a refused change leaves the settings untouched. They
    // are changed in place because scheduling and sending read this same object.
    return Object.assign(settings, body);
  });
};
