/*
 * Writes a priced quote out as plain text for the customer, and brings older texts into the same
 * shape. buildQuotationText joins paragraphs of lines; the details come from the DETAILS entry of
 * the requested product, or from sheetDetails where there is none. cleanQuotationText knows only
 * the finished string: it drops outdated lines and replaces everything from the notes heading on.
 * Both end in STANDARD_NOTE, so a fresh text comes through the clean-up with the same note.
 */
import { A_SIZE_INCHES, CALC_PRODUCTS } from '#app/catalog/rate-calculator/calc-products.ts';
import {
  bagSizeLabel,
  formatCount,
  formatRupees,
  laminationLabel,
  paperLabel,
  yesNo,
} from '#app/catalog/rate-calculator/formulas.ts';
import type { QuoteResult } from '#app/catalog/rate-calculator/records.ts';
import type { QuoteRequest } from '#app/catalog/rate-calculator/reverse/quote-request.ts';
import { formatDate } from '#app/foundation/text/dates.ts';

/**
 * Any field may be absent, so the formatters below either drop its line or fall back to 0, an
 * empty text or the plain option.
 */
export type QuoteParams = Partial<QuoteRequest> & { job?: string };

type Quote = { inputParams: QuoteParams; result: QuoteResult; product: string; qty: number };

/** What is false, 0 or empty gives no line. */
type Lines = (string | false | 0 | null | undefined)[];

const STANDARD_NOTE = ['Notes:', '- Shipping Charges Extra'];

/** The message that the customer gets. */
export function buildQuotationText(number: string, { inputParams, result, product, qty }: Quote): string {
  const { customer, job } = inputParams;
  // Only null or undefined falls through to perSticker. A perPiece of 0 is kept, and its line then
  // drops out as falsy.
  const perPiece = result.perPiece ?? result.perSticker;
  // The product inside the request picks the details; the separate product value is only printed.
  // DETAILS stands further down, which works because it is read when this is called, not while the
  // module loads.
  const detailsOf = DETAILS[inputParams.product ?? ''] ?? sheetDetails;
  const paragraphs: Lines[] = [
    [
      `Quotation No: ${number}`,
      `Date: ${formatDate(new Date(), 'day month year')}`,
      customer && `Customer: ${customer}`,
      product && `Product: ${product}`,
      job && `Job: ${job}`,
      qty && `Quantity: ${formatCount(qty)}`,
    ],
    ['Product Details:', ...detailsOf(inputParams, result)],
    [`Total Quote: ${formatRupees(result.total)}`, perPiece && `Per Piece: ${formatRupees(perPiece)}`],
    STANDARD_NOTE,
  ];
  // Falsy lines have to go before the join, or a missing customer would leave an empty line and
  // split the paragraph in two.
  return paragraphs.map((lines) => lines.filter(Boolean).join('\n')).join('\n\n');
}

/** Products with details of their own; all others are printed on press sheets. */
const DETAILS: Record<string, (params: QuoteParams, result: QuoteResult) => Lines> = {
  // Percentage and die size follow only a Yes. The last three lines come from the worked-out
  // layout, so a result without a sticker leaves them out.
  sticker: (params, { sticker }) => [
    `Sticker Size: ${params.stickerW ?? 0} x ${params.stickerH ?? 0} inch`,
    `Sticker Type: ${params.stickerType === 'nontearable' ? 'Non Tearable' : 'Plain'}`,
    `Half Cutting: ${yesNo(params.halfCut)}${params.halfCut && sticker?.halfCutPct ? ` (${sticker.halfCutPct}%)` : ''}`,
    `Die Cutting: ${yesNo(params.dieCutting)}${params.dieCutting ? dieSize(sticker) : ''}`,
    ...(sticker
      ? [
          `Area: ${sticker.area.toFixed(2)} sq inch each`,
          `Sheet Layout: ${sticker.columns} x ${sticker.rows} = ${sticker.stickersPerSheet} stickers per sheet`,
          `Sheets Required: ${formatCount(sticker.sheetsNeeded)} sheets`,
        ]
      : []),
  ],
  calendar: (_, { calendar }) =>
    calendar
      ? [
          `Calendar Size: ${calendar.sizeLabel}`,
          `Paper: ${calendar.paperLabel}`,
          `Pages: ${calendar.pages}`,
          'Printing: 4 color',
          `Tinning: ${calendar.tinningLabel}`,
        ]
      : [],
  ppfile: (params) => [
    `Micron: ${params.micron ?? ''}`,
    `Printing Side: ${printingSide(params.sides)}`,
    `Creasing: ${params.creasing === 'double' ? 'Double Creasing' : 'Single Creasing'}`,
    `Clip: ${yesNo(params.clip)}`,
    `Pocket: ${params.pocketSides ? `${params.pocketSides} side` : 'No Pocket'}`,
  ],
  diagnosticbag: ({ bagSize }) => [
    `Bag Type: ${bagSize === 'big' ? 'Big CT Scan Bag (16x21 inch)' : 'Small X-ray Bag (10.5x16 inch)'}`,
  ],
  nonwovenbag: (params) => [
    `Bag Size: ${bagSizeLabel(params.nonWovenSize ?? '')}`,
    `Printing: ${printMode(params.nonWovenPrintMode)}`,
    `Plate Design: ${params.nonWovenPlateMode === '2' ? 'Both sides different design (2 Plates)' : 'Both sides same design (1 Plate)'}`,
  ],
  // A gusset of 0 reads No, and the same 0 makes the Wall GSM line falsy, so it is dropped. With a
  // gusset of 4 both lines appear.
  handlebag: (params) => [
    `Bag Size: ${params.handleBagLength ?? 0}×${params.handleBagHeight ?? 0}"`,
    `Gazzette: ${params.handleBagGusset ? `${params.handleBagGusset}"` : 'No'}`,
    `GSM: ${params.handleBagGsm ?? ''}`,
    params.handleBagGusset && `Wall GSM: ${params.handleBagWallGsm ?? ''}`,
    `Printing: ${printMode(params.handleBagPrintMode)}`,
  ],
  dotmatrixbill: (params) => [
    `Size: ${bagSizeLabel(params.dotMatrixSize ?? '')}`,
    `GSM: ${params.dotMatrixGsm ?? ''}`,
    `Carbon Copy: ${yesNo(params.carbonCopy)}`,
  ],
  keychain: ({ keychainNumber = '' }) => [`Keychain Number: ${keychainNumber}`],
  pen: ({ penNumber = '' }) => [`Pen Number: ${penNumber}`],
  file: (params) => [
    `File Clip: ${yesNo(params.clip)}`,
    `Pocket: ${yesNo(params.filePocket)}`,
    ...sheetDetails(params),
  ],
};

/**
 * Lamination is the one line that is there in every case; the others need a value. Pages also need
 * a product that is marked for them in CALC_PRODUCTS, so a sheetsPerUnit carried by another
 * product stays hidden.
 */
function sheetDetails(params: QuoteParams): Lines {
  const { product = '', sheetsPerUnit, fsize, paper, colors, sides } = params;
  return [
    CALC_PRODUCTS[product]?.hasSheetsPerUnit && sheetsPerUnit && `Pages per Pad / Book: ${sheetsPerUnit}`,
    fsize && `Final Size: ${finalSizeLabel(product, fsize)}`,
    paper && `Paper: ${paperLabel(paper)}`,
    colors && `Printing Colors: ${colors} color${colors > 1 ? 's' : ''}`,
    sides && `Printing Side: ${printingSide(sides)}`,
    `Lamination: ${laminationLabel(params.lam)}`,
  ];
}

/** "A4 (8.27×11.69")" for pads, "1/3 A4 (DL size)" for pamphlets. */
export function finalSizeLabel(product: string, size: string): string {
  const { fixedSize, fixedSizeLabel, sizes } = CALC_PRODUCTS[product] ?? {};
  // The fixed label comes first, so it wins over the size list and gets no inches added.
  if (size && size === fixedSize && fixedSizeLabel) return fixedSizeLabel;
  const label = sizes?.find(({ value }) => value === size)?.label ?? size;
  // Inches are looked up by the label, not by the value: A5 becomes A5 (5.83×8.27"), while a label
  // that isn't in the table stays as it is.
  const inches = A_SIZE_INCHES[label];
  return inches ? `${label} (${inches})` : label;
}

/**
 * The leading space sets it off from the Yes before it. Sides of 8.25 and 3 give (die 8.3x3.0 in);
 * if either is missing or 0, nothing is added.
 */
function dieSize(sticker: QuoteResult['sticker']): string {
  const { dieW, dieH } = sticker ?? {};
  return dieW && dieH ? ` (die ${dieW.toFixed(1)}x${dieH.toFixed(1)} in)` : '';
}

function printingSide(sides: string | undefined): string {
  return sides === 'double' ? 'Double Side' : 'Single Side';
}

function printMode(mode: string | undefined): string {
  return mode === 'multicolor' ? 'Multicolor' : 'Single Color';
}

/** What older texts told the customer and no longer should. */
const OUTDATED_LINES = [
  /^(parent sheet|calculation note|pricing multiplier):/i,
  /^-\s*final amount includes margin and gst as calculated\.?$/i,
  /^-\s*artwork\/design, delivery or special finishing can be confirmed separately if applicable\.?$/i,
];

/** A quotation as it may be sent today, however old its text is: without inner figures, and with the one note. */
export function cleanQuotationText(text: string): string {
  // Trimming serves the match only, so a kept line keeps its indentation. The split also turns
  // Windows line ends into plain ones.
  const lines = text.split(/\r?\n/).filter((line) => !OUTDATED_LINES.some((outdated) => outdated.test(line.trim())));
  const notesAt = lines.findIndex((line) => line.trim().toLowerCase() === 'notes:');
  // From the heading on, everything goes, whatever it says. Without a heading, the added empty
  // line gives the note a paragraph of its own.
  const kept = notesAt === -1 ? [...lines, ''] : lines.slice(0, notesAt);
  // A text that ended in a newline has two empty lines before the note by now; the replace brings
  // such runs down to one. The trim leaves the note alone when the text was empty.
  return [...kept, ...STANDARD_NOTE]
    .join('\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
}
