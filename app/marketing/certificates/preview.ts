import type { CertificateField, CertificateJob, ColumnMapping } from './records.ts';

/** A cell as it is shown and printed. */
export function cellText(cell: unknown): string {
  return cell === null || cell === undefined ? '' : String(cell);
}

/** What the fields of a trial certificate hold. Each further one takes the next sample row, and after the last the first. */
export function previewValues(
  { sampleRows }: Pick<CertificateJob, 'sampleRows'>,
  fields: readonly CertificateField[],
  mapping: ColumnMapping,
  turn: number,
): Record<string, string> {
  const row = sampleRows[turn % (sampleRows.length || 1)];
  const textIn = (column: string | undefined) => (column ? cellText(row?.[column]) : '');
  return Object.fromEntries(fields.map(({ key }) => [key, textIn(mapping[key])]));
}

/**
 * What may be shown in a frame of the page: a PDF or a picture, whatever it calls itself. Anything else could be markup,
 * whose scripts would read the session.
 */
export async function asShownDocument(answer: Blob): Promise<Blob | null> {
  if (/^image\/(png|jpeg|webp)$/.test(answer.type)) return answer;
  const isPdf = (await answer.slice(0, 1024).text()).includes('%PDF-');
  return isPdf ? new Blob([answer], { type: 'application/pdf' }) : null;
}
