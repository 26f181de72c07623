/*
 * Closes shipments from a courier's delivered report in two calls. The preview matches the lines
 * of the CSV with open shipments and only proposes; the confirmation gets shipment ids and
 * delivers them. Nothing is kept between the two, so the confirmation looks at the shipments
 * afresh. `readFile` also serves the other CSV imports of this folder.
 */
import type {
  DeliveredReportCandidate,
  DeliveredReportPreview,
  DeliveredReportRow,
} from '#app/dispatch/desk/history/delivered-report/delivered-report.ts';
import { parseCsv } from '#app/foundation/text/csv.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { deliver, isOpen, showShipment } from './shipments.ts';

/** A courier's report of delivered parcels: a CSV with AWB, receiver, mobile and order number, under a heading. */
export const deliveredReport: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  on('POST', '/dispatch/delivered-report/preview', async ({ form }): Promise<DeliveredReportPreview> => {
    const [heading, ...lines] = parseCsv(await readFile(form));
    // An empty file has no heading and is refused here too.
    if (!heading?.[0]?.startsWith('AWB')) throw new Refusal(400, 'This is no report of delivered orders.');
    const open = business.shipments.filter(isOpen).map((shipment) => showShipment(business, shipment));
    const rows = lines.map(([awb = '', receiverName, receiverMobile, channelOrderId], index): DeliveredReportRow => {
      // The order of these ways is their rank, from the most exact to the least. An empty AWB cell
      // is kept from matching anything.
      const ways = [
        { matchMethod: 'AWB', found: open.filter(({ awbNumber }) => awb && awbNumber === awb) },
        { matchMethod: 'order number', found: open.filter(({ orderNo }) => orderNo === channelOrderId) },
        { matchMethod: 'phone', found: open.filter(({ customerPhone }) => customerPhone === receiverMobile) },
      ];
      // The first way that finds anything decides, even if it finds several. Two open shipments
      // under one order number stay ambiguous, and the phone is not asked to choose between them.
      const { matchMethod, found } = ways.find((way) => way.found.length > 0) ?? { matchMethod: '', found: [] };
      const candidates = found.map(
        ({ id, orderNo, customerName, customerPhone }): DeliveredReportCandidate => ({
          shipmentId: id,
          orderNo,
          customerName,
          customerPhone,
        }),
      );
      const [only] = candidates;
      // Rows are numbered as in the file, where the heading is row 1, so index 0 becomes row 2.
      const row = { rowNumber: index + 2, matchMethod, awb, receiverName, receiverMobile, channelOrderId };
      if (!only) return { ...row, matchStatus: 'UNMATCHED' };
      if (candidates.length > 1) return { ...row, matchStatus: 'AMBIGUOUS', candidates };
      // A mismatch warns but doesn't undo the match. A report without a mobile never counts as
      // one.
      return {
        ...row,
        matchStatus: 'MATCHED',
        matched: only,
        phoneMismatch: Boolean(receiverMobile) && receiverMobile !== only.customerPhone,
      };
    });
    const count = (status: string) => rows.filter(({ matchStatus }) => matchStatus === status).length;
    return {
      totalRows: rows.length,
      matched: count('MATCHED'),
      ambiguous: count('AMBIGUOUS'),
      unmatched: count('UNMATCHED'),
      rows,
    };
  });

  on('POST', '/dispatch/delivered-report/confirm', ({ body, user }) => {
    // Anything but a list counts as no choice and is refused below.
    const ids: unknown[] = Array.isArray(body?.shipmentIds) ? body.shipmentIds : [];
    if (ids.length === 0) throw new Refusal(400, 'No shipment was chosen.');
    // This filter also does the delivering: it keeps the ids that could not be delivered.
    // Shipments delivered before a failing id stay delivered.
    const failed = ids.filter((id) => {
      const shipment = business.shipments.find((candidate) => candidate.id === id);
      // A shipment can have closed since the preview, so it has to be open still.
      if (!shipment || !isOpen(shipment)) return true;
      deliver(business, shipment, user);
      return false;
    });
    return { succeeded: ids.length - failed.length, total: ids.length, failed };
  });
};

/** The text of a file in a form. */
export async function readFile(form: FormData | null, field = 'file'): Promise<string> {
  const file = form?.get(field);
  // A form field can also hold plain text, and a missing form gives undefined. Both end here.
  if (!(file instanceof File)) throw new Refusal(400, 'Choose a file.');
  if (!file.name.endsWith('.csv')) throw new Refusal(400, 'The sandbox reads CSV files only.');
  return file.text();
}
