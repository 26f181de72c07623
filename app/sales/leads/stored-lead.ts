import { type FullLead, leadPath } from '#app/business/leads/leads.ts';
import { readFullLead } from '#app/business/leads/read-leads.ts';
import { request } from '#app/foundation/service/request.ts';

/** A lead as it is stored now; null once it has gone, and undefined where the service can't say. */
export async function readStoredLead(id: string): Promise<FullLead | null | undefined> {
  const answer = await request<FullLead | null>(leadPath(id), { on401: 'refuse' });
  if (answer.ok) return answer.body ? readFullLead(answer.body) : undefined;
  return answer.status === 404 ? null : undefined;
}
