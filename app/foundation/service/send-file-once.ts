import type { Answer } from './request.ts';
import { type Evidence, type SentOnce, sendOnce } from './send-once.ts';
import { type KeptTries, triesOf } from './use-tries.ts';

export type FileFacts = Pick<File, 'name' | 'size' | 'lastModified'>;

/**
 * Adds a file to a record, once: picked again after a lost answer, it is looked for first. One with another size or date is
 * another file, whatever its name.
 */
export function sendFileOnce<Before, Row, Body>(
  tries: KeptTries,
  recordId: string,
  { name, size, lastModified }: File,
  evidence: Evidence<FileFacts, Before, Row>,
  send: () => Promise<Answer<Body>>,
): Promise<SentOnce<Body, Row>> {
  const facts = { name, size, lastModified };
  return sendOnce(triesOf<FileFacts, Before>(tries, JSON.stringify([recordId, facts])), evidence, facts, send);
}
