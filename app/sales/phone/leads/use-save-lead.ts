/*
 * Saves a typed lead and settles what follows: its category, or a note where the number is a lead
 * already. The function it gives answers with a SavedLead, or with a string that says why not. The
 * number is looked up before anything is posted; then the path splits by whether a lead was known,
 * the post was accepted, or an earlier try had arrived. A category other than 'NEW' takes a second
 * request, which needs the id of the lead.
 */
import { type FullLead, type LeadStatus, leadPath } from '#app/business/leads/leads.ts';
import { writeFailureText } from '#app/foundation/service/api.ts';
import { type Answer, type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { codeLabel } from '#app/foundation/ui/badge.tsx';
import { readStoredLead } from '#app/sales/leads/stored-lead.ts';
import { LEAD_CATEGORIES } from '#app/sales/phone/records.ts';
import { saveFailure } from '#app/sales/save-failure.ts';
import { findOwnLead, type MadeLead, type NewLead, newMatch } from './make-lead.ts';
import { sendCategory } from './use-lead-tools.ts';

export type SavedLead = {
  /**
   * As it stands after the save: a category that couldn't be set isn't in it.
   */
  lead: MadeLead;
  /** Why the lead hasn't the chosen category, or an empty text. */
  categoryFailure: string;
  /** What became of the typed text instead, where the number was a lead already. */
  notice?: string;
};

const COULD_NOT_SAVE = 'Could not save the lead. Check your connection and tap Save lead again.';

/**
 * Makes a lead of a number with all that was typed, or says why not. Where somebody has made one of it since the sheet was
 * opened, that one keeps its category, and gets the rest as a note.
 */
export function useSaveLead(phone: string, user: StoredUser | null | undefined) {
  const sendNew = useSendNew<MadeLead & { id: string }, NewLead>({
    list: {
      reload: async () => {
        // Nobody is looked up by another number.
        if (phone.length !== 10) return { data: null };
        const lead = await findOwnLead(phone, user);
        // Three cases stay apart: undefined when the service can't say, an empty list when there
        // is no lead this user works with, else a list of one.
        return { data: lead === undefined ? undefined : lead ? [{ ...lead, id: lead.leadId }] : [] };
      },
    },
    isSent: async ({ leadId }, sent) => holdsAll(await readStoredLead(leadId), sent),
  });

  return async (typed: NewLead, status: LeadStatus): Promise<SavedLead | string> => {
    // Filled inside the callback, so that the code after it can tell a lead that was found from
    // one that was made.
    const before: { lead?: MadeLead } = {};
    const sent = await sendNew<{ id?: string } | null>(typed, async () => {
      const known = await findOwnLead(phone, user);
      // Nothing is posted while this is open, as the number may be a lead already and would get a
      // second one.
      if (known === undefined) return UNKNOWN;
      if (!known) return request('/crm/leads', { json: typed, on401: 'refuse' });
      before.lead = known;
      // Nothing was posted and the body holds no lead, so before.lead has to be checked ahead of
      // sent.ok.
      return { ok: true, status: 200, body: null };
    });

    if (before.lead) {
      const { lead } = before;
      const failure = await addAsNote(lead, typed);
      const whose = lead.leadAgentId === user?.id ? 'your lead' : `a lead of ${lead.leadAgentName || 'another agent'}`;
      const category = codeLabel(lead.leadStatus || 'NEW', LEAD_CATEGORIES);
      const notice = `This number is already ${whose}, and stays "${category}".${noteOf(typed) && NOTED}`;
      // A note that couldn't be added makes the whole save a failure, and the sheet keeps the
      // typed texts.
      return failure || { lead, categoryFailure: '', notice };
    }
    if (sent.ok) {
      // A body without an id gives null here, and that is told as a failed save.
      const lead = sent.row ?? newMatch(typed, sent.body, user);
      return lead ? setCategory(lead, status) : COULD_NOT_SAVE;
    }
    if (!sent.arrived) return saveFailure(sent, COULD_NOT_SAVE);
    // The category goes before the note. If the note then fails, its reason is the result, even
    // where the category was stored.
    const saved = await setCategory(sent.arrived, status);
    const notice = `Your first try had arrived: the lead is there as "${saved.lead.name}".${noteOf(typed) && NOTED}`;
    return (await addAsNote(saved.lead, typed)) || { ...saved, notice };
  };
}

const NOTED = ' What you typed was added to it as a note.';

/**
 * Shaped like a failed request, for when the lookup failed and nothing was sent.
 */
const UNKNOWN: FailedAnswer = { ok: false, status: null, body: null, message: '', statusText: '', isLost: false };

const DETAILS = ['businessName', 'city', 'productInterest', 'notes'] as const;

/**
 * A field that wasn't typed counts as an empty text, so a lead sent with just a name matches only
 * if its other details are stored as empty texts. No lead at all gives false.
 */
function holdsAll(lead: FullLead | null | undefined, sent: NewLead): boolean {
  return Boolean(lead) && (['name', ...DETAILS] as const).every((field) => lead?.[field] === (sent[field] ?? ''));
}

async function setCategory(lead: MadeLead, status: LeadStatus): Promise<SavedLead> {
  // 'NEW' sends nothing and leaves the lead as it is.
  if (status === 'NEW') return { lead, categoryFailure: '' };
  const isStored = async () => (await readStoredLead(lead.leadId))?.status === status;
  const answer: Answer<unknown> = await sendCategory(lead.leadId, status, isStored);
  if (!answer.ok) return { lead, categoryFailure: writeFailureText(answer) };
  // An empty answer proves nothing, so the stored lead is read. Whatever comes of it, the lead
  // itself counts as saved.
  const isDone = answer.body !== null || (await isStored());
  return isDone
    ? { lead: { ...lead, leadStatus: status }, categoryFailure: '' }
    : { lead, categoryFailure: 'The lead is saved, but its category may not be. Check it in the list.' };
}

/**
 * One line for each detail: the city "Pune" and the note "Call Monday" give "City: Pune" with
 * "Call Monday" under it. The name is left out, so a name alone makes no note.
 */
function noteOf({ businessName, city, productInterest, notes }: NewLead): string {
  return [
    businessName && `Business: ${businessName}`,
    city && `City: ${city}`,
    productInterest && `Interested in: ${productInterest}`,
    notes,
  ]
    .filter(Boolean)
    .join('\n');
}

/** Gives why it couldn't be added, or an empty text. What an earlier try has added already isn't added again. */
async function addAsNote({ leadId }: MadeLead, typed: NewLead): Promise<string> {
  const note = noteOf(typed);
  if (!note) return '';
  const isThere = async () =>
    (await readStoredLead(leadId))?.activities.some(({ description }) => description.includes(note));
  const wasThere = await isThere();
  // Undefined means that the lead couldn't be read. Then nothing is added, as the note might be
  // there already and would stand twice.
  if (wasThere !== false) return wasThere ? '' : COULD_NOT_SAVE;
  const answer = await request(`${leadPath(leadId)}/note`, { json: { note }, on401: 'refuse', wasDone: isThere });
  return answer.ok ? '' : saveFailure(answer, COULD_NOT_SAVE);
}
