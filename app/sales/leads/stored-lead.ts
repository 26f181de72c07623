import { type FullLead, type LeadActivity, type LeadCallOutcome, leadPath } from '#app/business/leads/leads.ts';
import { readFullLead } from '#app/business/leads/read-leads.ts';
import { request } from '#app/foundation/service/request.ts';
import { type IsOwn, type Reading, readingOf } from '#app/foundation/service/send-once.ts';
import type { ListOf } from '#app/foundation/service/use-send-new.ts';
import { getStoredUser } from '#app/foundation/session/session.ts';

/** A lead as it is stored now; null once it has gone, and undefined where the service can't say. */
export async function readStoredLead(id: string): Promise<FullLead | null | undefined> {
  return (await askForLead(id)).data;
}

/** What has been done about a lead, as it is stored now. */
export function historyOf(id: string): ListOf<LeadActivity> {
  return { reload: async () => readingOf(await askForLead(id), ({ activities }) => activities) };
}

/** The same with the reason where the service can't say. */
export async function askForLead(id: string): Promise<Reading<FullLead>> {
  const answer = await request<FullLead | null>(leadPath(id), { on401: 'refuse' });
  if (answer.ok) return answer.body ? { data: readFullLead(answer.body) } : { error: answer };
  return { data: answer.status === 404 ? null : undefined, error: answer };
}

export type CallLog = { outcome: LeadCallOutcome; note: string };

/** The step that a logged call leaves in the history. */
const CALL_STEPS: Record<LeadCallOutcome, string> = {
  ANSWERED: 'CALL_MADE',
  BUSY: 'CALL_BUSY',
  NO_ANSWER: 'CALL_MISSED',
};

/** Whether a step of a lead's history is the call that the user has logged. */
export function isOwnCall(step: LeadActivity, { outcome, note }: CallLog): IsOwn {
  if (!isOwnStep(step, 'CALL_', note)) return false;
  return step.type === CALL_STEPS[outcome] || `This has just been logged: "${step.description}". Is it your call?`;
}

/** Whether a step of a lead's history is the user's own call or note with this text. */
export function isOwnStep(step: LeadActivity, kind: 'CALL_' | 'NOTE_', text: string): boolean {
  const { type, description, createdBy } = step;
  const isOwn = !createdBy || createdBy.fullName === getStoredUser()?.fullName;
  return type.startsWith(kind) && isOwn && description.includes(text.trim());
}
