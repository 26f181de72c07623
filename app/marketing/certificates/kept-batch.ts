import { readText } from '#app/foundation/service/read-fields.ts';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { parseStored, readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';
import { type CertificateJobStatus, readJobStatus } from './records.ts';

/*
 * The service goes on with a batch when its page is left or loaded again, and only the batch's id leads to the PDF. So
 * the browser's tab keeps it for the user who began it, until the PDF was fetched.
 */

export function readKeptBatch(): CertificateJobStatus | null {
  const kept = parseStored(readStored(keyOfUser(), 'sessionStorage')) as CertificateJobStatus | null;
  const id = readText(kept?.id);
  return id ? readJobStatus(id, kept) : null;
}

export function keepBatch(batch: CertificateJobStatus): void {
  writeStored(keyOfUser(), JSON.stringify(batch), 'sessionStorage');
}

export function forgetBatch(): void {
  writeStored(keyOfUser(), '', 'sessionStorage');
}

function keyOfUser(): string {
  return `certificate_batch:${getStoredUser()?.id}`;
}
