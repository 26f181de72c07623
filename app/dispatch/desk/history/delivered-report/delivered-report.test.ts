/*
 * Checks how the starting ticks and later picks turn a read report into shipment ids, with one
 * matched row and two ambiguous rows that share the candidates a and b.
 */
import { expect, test } from 'vitest';
import { chosenShipments, type DeliveredReportPreview, readPreview, startChoices } from './delivered-report.ts';

const candidate = (shipmentId: string) => ({ shipmentId, orderNo: '', customerName: '' });
const PREVIEW = readPreview({
  rows: [
    { rowNumber: 2, matchStatus: 'MATCHED', matched: candidate('matched') },
    { rowNumber: 3, matchStatus: 'AMBIGUOUS', candidates: [candidate('a'), candidate('b')] },
    { rowNumber: 4, matchStatus: 'AMBIGUOUS', candidates: [candidate('a'), candidate('b')] },
  ] as DeliveredReportPreview['rows'],
});

test('a shipment needs its tick, and among several its pick', () => {
  const { ticks } = startChoices(PREVIEW);
  expect(ticks).toEqual({ 2: true, 3: false, 4: false });
  // Row 3 is ticked without a pick and row 4 picked without a tick, so both drop out and the
  // matched row alone remains.
  expect(chosenShipments(PREVIEW, { ticks: { ...ticks, 3: true }, picks: { 4: 'b' } })).toEqual(['matched']);
  expect(chosenShipments(PREVIEW, { ticks: { 3: true, 4: true }, picks: { 3: 'a', 4: 'a' } })).toEqual(['a', 'a']);
});
