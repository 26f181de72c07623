const A4 = { width: 595, height: 842 };
const MARGIN = 56;

/**
 * The answer to a request for a PDF: a page for each list of lines, the first of them as its title.
 *
 *     on('GET', '/billing/estimates/:id/pdf', ({ params }) => printPdf([['Estimate EST-101', 'Lotus Dental Care']]));
 */
export function printPdf(pages: readonly (readonly string[])[]): Response {
  // Objects 1 to 3 are the catalogue, the list of pages and the font; then come each page and what stands on it.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Count ${pages.length}/Kids[${pages.map((_, index) => `${4 + 2 * index} 0 R`).join(' ')}]>>`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica/Encoding/WinAnsiEncoding>>',
    ...pages.flatMap((lines, index) => {
      const content = drawLines(lines);
      return [
        `<</Type/Page/Parent 2 0 R/MediaBox[0 0 ${A4.width} ${A4.height}]/Resources<</Font<</F 3 0 R>>>>/Contents ${5 + 2 * index} 0 R>>`,
        `<</Length ${content.length}>>stream\n${content}\nendstream`,
      ];
    }),
  ];

  let file = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const size = objects.length + 1;
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${offsets.join('')}`;
  file += `${table}trailer\n<</Size ${size}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`;
  return new Response(Buffer.from(file, 'latin1'), { headers: { 'Content-Type': 'application/pdf' } });
}

function drawLines(lines: readonly string[]): string {
  const texts = lines.map((line, index) => `/F ${index === 0 ? 18 : 11} Tf (${toFontText(line)}) Tj 0 -24 Td`);
  return `BT ${MARGIN} ${A4.height - 2 * MARGIN} Td ${texts.join('\n')} ET`;
}

/** The font has one byte a character, and no rupee sign. */
function toFontText(line: string): string {
  return line
    .replaceAll('₹', 'Rs. ')
    .replace(/[^\x20-\xff]/g, '-')
    .replace(/[\\()]/g, '\\$&');
}
