import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';

/** What the service made of a courier's report: the parcels that it delivered, beside the shipments still open. */
export type DeliveredReportPreview = {
  totalRows: number;
  matched: number;
  ambiguous: number;
  unmatched: number;
  rows: DeliveredReportRow[];
};

/** One shipment was found, several, or none. */
export const DELIVERED_REPORT_MATCH_STATUSES = ['MATCHED', 'AMBIGUOUS', 'UNMATCHED'] as const;

export type DeliveredReportMatchStatus = (typeof DELIVERED_REPORT_MATCH_STATUSES)[number];

export type DeliveredReportRow = {
  /** In the file. */
  rowNumber: number;
  matchStatus: DeliveredReportMatchStatus;
  matchMethod: string;
  awb: string;
  receiverName?: string | null;
  receiverMobile?: string | null;
  channelOrderId?: string | null;
  /** The report has another mobile than the order's customer. */
  phoneMismatch?: boolean;
  /** The one shipment found. */
  matched?: DeliveredReportCandidate | null;
  /** The possible ones. */
  candidates?: DeliveredReportCandidate[];
};

export type DeliveredReportCandidate = {
  shipmentId: string;
  orderNo: string;
  customerName: string;
  customerPhone?: string | null;
};

/** What the person chose, by the numbers of the rows. */
export type Choices = {
  ticks: Readonly<Record<number, boolean>>;
  /** The ids of the picked shipments. */
  picks: Readonly<Record<number, string>>;
};

export function startChoices({ rows }: DeliveredReportPreview): Choices {
  const ticks = Object.fromEntries(rows.map(({ rowNumber, matchStatus }) => [rowNumber, matchStatus === 'MATCHED']));
  return { ticks, picks: {} };
}

/** A shipment needs its tick, and where several are possible also its pick. One chosen on two rows is in it twice. */
export function chosenShipments({ rows }: DeliveredReportPreview, { ticks, picks }: Choices): string[] {
  return rows
    .filter(({ rowNumber }) => ticks[rowNumber])
    .map(({ rowNumber, matched }) => matched?.shipmentId || picks[rowNumber] || '')
    .filter(Boolean);
}

/** What the service leaves out is an empty text or list here. */
export function readPreview(preview: Partial<DeliveredReportPreview>): DeliveredReportPreview {
  return {
    totalRows: readAmount(preview.totalRows) ?? 0,
    matched: readAmount(preview.matched) ?? 0,
    ambiguous: readAmount(preview.ambiguous) ?? 0,
    unmatched: readAmount(preview.unmatched) ?? 0,
    rows: readRecords(preview.rows).map((row) => ({
      rowNumber: readAmount(row.rowNumber) ?? 0,
      matchStatus: row.matchStatus,
      matchMethod: readText(row.matchMethod),
      awb: readText(row.awb),
      receiverName: readText(row.receiverName),
      receiverMobile: readText(row.receiverMobile),
      channelOrderId: readText(row.channelOrderId),
      phoneMismatch: row.phoneMismatch === true,
      matched: row.matched && readCandidate(row.matched),
      candidates: readRecords(row.candidates).map(readCandidate),
    })),
  };
}

function readCandidate(candidate: Partial<DeliveredReportCandidate>): DeliveredReportCandidate {
  return {
    shipmentId: readText(candidate.shipmentId),
    orderNo: readText(candidate.orderNo),
    customerName: readText(candidate.customerName),
    customerPhone: readText(candidate.customerPhone),
  };
}
