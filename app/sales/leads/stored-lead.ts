import { type FullLead, leadPath } from '#app/business/leads/leads.ts';
import { readFullLead } from '#app/business/leads/read-leads.ts';
import { request } from '#app/foundation/service/request.ts';
import type { Reading } from '#app/foundation/service/send-once.ts';

/** A lead as it is stored now; null once it has gone, and undefined where the service can't say. */
export async function readStoredLead(id: string): Promise<FullLead | null | undefined> {
  return (await askForLead(id)).data;
}

/** The same with the reason where the service can't say. */
export async function askForLead(id: string): Promise<Reading<FullLead>> {
  const answer = await request<FullLead | null>(leadPath(id), { on401: 'refuse' });
  if (answer.ok) return answer.body ? { data: readFullLead(answer.body) } : { error: answer };
  return { data: answer.status === 404 ? null : undefined, error: answer };
}
