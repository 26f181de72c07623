/*
 * Checks how raw logs become journey entries and which step comes next. The log helper builds a
 * complete entry that a test overrides in part, and sheetLogs turns a series of metadata into
 * journey entries.
 */
import { expect, test } from 'vitest';
import { nextStep, readJourney, type StatusLog, type StatusLogDetails } from './status-log.ts';

const log = (details: Partial<StatusLog> = {}): StatusLog => ({
  id: 'log',
  toStatus: 'IN_PRODUCTION',
  changedBy: 'Joseph Dsouza',
  changedAt: '2026-03-07T12:35:00Z',
  ...details,
});

/**
 * The events go through one readJourney call, because the sheets already told of are remembered
 * only within a call.
 */
const sheetLogs = (...events: StatusLogDetails[]) =>
  readJourney(events.map((metadata) => log({ metadata, reason: 'Sheet moved on' })));

test('a sheet is described by the first entry that tells of it', () => {
  const sheet = {
    sheetNo: 12,
    productName: 'Visiting Card',
    quantityOnSheet: 1000,
    sheetGsm: 300,
    itemStage: 'PRINTING',
  };
  // All three entries name sheet 12, so only the first lists its item, quantity and GSM. The item
  // stage comes back each time, as it belongs to the work and not to the sheet's description.
  expect(
    sheetLogs(
      { ...sheet, eventType: 'SHEET_ASSIGNED' },
      { ...sheet, eventType: 'SHEET_STATUS_CHANGED', stage: 'PLATE_MAKING', vendorName: 'Om Offset' },
      { ...sheet, eventType: 'SHEET_STAGE_VENDOR_ASSIGNED', stage: 'CUTTING', vendorInvoiceNo: 'OM/7' },
    ),
  ).toMatchObject([
    {
      line: 'Visiting Card assigned to sheet 12',
      details: ['Item: Visiting Card', 'Qty on sheet: 1000', 'GSM: 300', 'Item stage: PRINTING'],
    },
    { line: 'Sheet moved on', details: ['Item stage: PRINTING', 'Work stage: PLATE MAKING', 'Vendor: Om Offset'] },
    { line: 'CUTTING assigned to vendor', details: ['Item stage: PRINTING', 'Invoice: OM/7'] },
  ]);
});

test('a vendor entry without a vendor names neither stage nor vendor twice', () => {
  const [entry] = sheetLogs({ eventType: 'SHEET_STAGE_VENDOR_ASSIGNED', stage: 'PLATE_MAKING' });
  expect(entry).toMatchObject({ line: 'PLATE MAKING assigned to vendor', details: [] });
});

test('entries of single items are left out, but their approval counts for the next step', () => {
  const approval = log({
    fromStatus: 'PENDING_DISPATCH_APPROVAL',
    toStatus: 'READY_FOR_DISPATCH',
    reason: 'Item: Visiting Card',
  });
  expect(readJourney([approval])).toEqual([]);
  const ready = { status: 'READY_FOR_DISPATCH', isSample: false };
  expect(nextStep(ready, [approval])).toBe('dispatch-books');
  expect(nextStep(ready, [log()])).toBe('submit-for-approval');
  expect(nextStep({ ...ready, isSample: true }, [])).toBe('dispatch-books');
  // The status decides before the logs are looked at, so an approval changes nothing for an order
  // in production.
  expect(nextStep({ status: 'IN_PRODUCTION', isSample: false }, [approval])).toBeNull();
});
