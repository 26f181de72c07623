const MAX_PDF_BYTES = 1_572_864;

/** Why a file can't go along with a booking, or an empty text. */
export function findPdfProblem({ name, type, size }: Pick<File, 'name' | 'type' | 'size'>): string {
  if (type !== 'application/pdf' && !name.toLowerCase().endsWith('.pdf')) return 'Please choose a PDF file.';
  return size > MAX_PDF_BYTES ? 'PDF must be 1.5 MB or smaller.' : '';
}
