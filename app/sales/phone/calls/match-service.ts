import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
import { isRecord, readPlain, readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import type { Matches } from '#app/sales/phone/records.ts';

const MAX_PHONES = 500;

/** Whose numbers they are; null when the service couldn't say. Only whole numbers are asked for, each once. */
export async function findMatches(numbers: readonly string[]): Promise<Matches | null> {
  const phones = [...new Set(numbers)].filter((number) => number.length === 10).slice(0, MAX_PHONES);
  if (phones.length === 0) return new Map();
  const answer = await request<{ matches?: Record<string, CrmMatch> } | null>('/crm/phone/lookup', {
    json: { phones },
    isForAnswer: true,
    // What is typed on the screen stays.
    on401: 'refuse',
  });
  if (!answer.ok) return null;
  const found = Object.entries(answer.body?.matches ?? {}).filter(([, match]) => isRecord(match));
  return new Map(found.map(([phone, match]) => [phone, readMatch(match)]));
}

export function readMatch(match: CrmMatch): CrmMatch {
  return { ...readPlain(match), name: readText(match.name) };
}

/** The same where a failure counts as nobody in the CRM. */
export async function lookupMatches(numbers: readonly string[]): Promise<Matches> {
  return (await findMatches(numbers)) ?? new Map();
}
