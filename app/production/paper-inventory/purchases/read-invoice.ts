/*
 * Sends the picture of an invoice to the service and turns the answer into rows the purchase form
 * can take over. The answer is treated as unchecked: each field passes through a reader and
 * becomes text, blank where nothing usable came. Failures of the request come back as a `problem`
 * beside empty lines, so the caller handles one shape for both outcomes.
 */
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { thrownText } from '#app/foundation/text/thrown-text.ts';
import { SHEETS_PER_REAM } from '#app/production/paper-inventory/records.ts';
import { newLine, type PurchaseLine } from './purchase-entry.ts';

/** What the service made out on the picture of an invoice. Any of it can be missing. */
export type InvoiceReading = {
  invoiceNumber?: string;
  items?: {
    paperName?: string;
    gsm?: number;
    quality?: string;
    sizeInches?: string;
    unit?: string;
    unitQuantity?: number;
    sheetsPerUnit?: number;
  }[];
  /** Why there are no items. */
  error?: string;
};

/**
 * An empty `invoiceNumber` or empty `lines` means nothing was found; `problem` is null only when
 * there is at least one line.
 */
export type ReadInvoice = { invoiceNumber: string; lines: PurchaseLine[]; problem: string | null };

const NOTHING_FOUND = 'AI could not find any paper items on this invoice. Please enter them manually.';

/** Lets the service read an invoice. Its lines still lack their rates and presses. */
export async function readInvoice(image: File, signal: AbortSignal): Promise<ReadInvoice> {
  const form = new FormData();
  form.set('invoice', image);
  const answer = await request<InvoiceReading | null>('/paper-inventory/extract-invoice', {
    form,
    signal,
    isForAnswer: true,
    on401: 'refuse',
  });
  if (!answer.ok) {
    return { invoiceNumber: '', lines: [], problem: `Extraction failed: ${describeFailure(answer)}` };
  }
  const lines = readRecords(answer.body?.items).map(lineOfItem);
  // The number is kept even when no lines were found. The service's own reason comes before the
  // general sentence.
  return {
    invoiceNumber: readText(answer.body?.invoiceNumber),
    lines,
    problem: lines.length > 0 ? null : readText(answer.body?.error) || NOTHING_FOUND,
  };
}

function describeFailure(answer: { status: number | null; body: unknown; text?: string; failure?: unknown }): string {
  // A `failure` is told by itself, since it may come without any HTTP status to report.
  if (answer.failure !== undefined) return thrownText(answer.failure);
  const text = (answer.text ?? JSON.stringify(answer.body)).slice(0, 300);
  return text ? `HTTP ${answer.status}: ${text}` : `HTTP ${answer.status}`;
}

function lineOfItem(item: NonNullable<InvoiceReading['items']>[number]): PurchaseLine {
  // Anything but exactly 'PACKET' counts as a ream, including a missing unit.
  const unit = item.unit === 'PACKET' ? 'PACKET' : 'REAM';
  // Zero stays '0', because `??` replaces only null and undefined.
  const amountText = (value: unknown) => String(readAmount(value) ?? '');
  // A packet of unknown size is left blank on purpose: passing '' overrides the default of
  // `newLine`, and `findFault` then asks for the number. A ream gets the standard count instead.
  return newLine({
    paperName: readText(item.paperName),
    gsm: amountText(item.gsm),
    quality: readText(item.quality),
    sizeInches: readText(item.sizeInches),
    unit,
    unitQuantity: amountText(item.unitQuantity),
    sheetsPerUnit: amountText(item.sheetsPerUnit) || (unit === 'REAM' ? String(SHEETS_PER_REAM) : ''),
  });
}
