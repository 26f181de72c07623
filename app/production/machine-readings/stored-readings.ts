import { readRows } from '#app/foundation/service/use-send-new.ts';
import { type MachineReading, readReadings, type SentReading } from './records.ts';

export const READINGS = '/machine-readings';

/** The readings as they stand now, beside the page's own load. */
export const STORED_READINGS = { reload: () => readRows<SentReading[], MachineReading>(READINGS, readReadings) };
