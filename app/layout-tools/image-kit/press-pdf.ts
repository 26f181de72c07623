import { jsPDF } from 'jspdf';

/** A PDF that is printed as large as it is. Its first page has this size in points, and so has each that is added. */
export function newPressPdf(width: number, height: number): jsPDF {
  const orientation = width > height ? 'landscape' : 'portrait';
  const pdf = new jsPDF({ unit: 'pt', format: [width, height], orientation, compress: true });
  // Else the print dialog fits the page to its paper, and no design meets its cut.
  return pdf.viewerPreferences({ PrintScaling: 'None' });
}
