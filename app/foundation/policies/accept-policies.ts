/*
 * Drops entries whose title or content isn't text; an empty text still passes.
 */
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { Policy } from './records.ts';

export function acceptPolicies(answer: Policy[]): Policy[] {
  return asList(answer).filter(({ title, content }) => typeof title === 'string' && typeof content === 'string');
}
