import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

/** The machine's counter, as somebody read it off. */
export type MachineReading = {
  id: string;
  readingDate: string;
  readingValue: number;
  /** The counter rolled over since the reading before. */
  wasReset: boolean;
  /** It fell, and nobody had said that it rolled over. */
  suspiciousReset: boolean;
  notes: string;
  /** Null for the very first reading. */
  diffFromPrevious: number | null;
  amountFromPrevious: number | null;
  recordedBy: string;
  isPaid: boolean;
  paidAmount: number | null;
  paidAt: string;
  paidBy: string;
  /** What the payment was, or its bill number. */
  paidNote: string;
};

/** What the operator owes since he paid last. */
export type ReadingsSummary = {
  hasReadings: boolean;
  unitsProduced: number;
  amountDue: number;
  latestReading: MachineReading | null;
  lastPaidReading: MachineReading | null;
};

export type MonthlyProduction = {
  monthKey: string;
  label: string;
  unitsProduced: number;
  readingsCount: number;
  estimatedAmount: number;
};

/** People come as records of their own. */
export type SentReading = Partial<Omit<MachineReading, 'recordedBy' | 'paidBy'>> & {
  recordedBy?: { fullName: string } | null;
  paidBy?: { fullName: string } | null;
};

export type SentSummary = Partial<Omit<ReadingsSummary, 'latestReading' | 'lastPaidReading'>> & {
  latestReading?: SentReading | null;
  lastPaidReading?: SentReading | null;
};

export function readReadings(answer: SentReading[]): MachineReading[] {
  return asList(answer).map(readReading);
}

export function readSummary(answer: SentSummary): ReadingsSummary {
  // An answer without the record is a failed load. It mustn't pass for "nothing due".
  if (answer === null || typeof answer !== 'object') throw new TypeError('The answer is no summary.');
  return {
    hasReadings: answer.hasReadings === true,
    unitsProduced: readAmount(answer.unitsProduced) ?? 0,
    amountDue: readAmount(answer.amountDue) ?? 0,
    latestReading: answer.latestReading ? readReading(answer.latestReading) : null,
    lastPaidReading: answer.lastPaidReading ? readReading(answer.lastPaidReading) : null,
  };
}

export function readMonths(answer: Partial<MonthlyProduction>[]): MonthlyProduction[] {
  return asList(answer).map((month) => ({
    monthKey: readText(month.monthKey),
    label: readText(month.label),
    unitsProduced: readAmount(month.unitsProduced) ?? 0,
    readingsCount: readAmount(month.readingsCount) ?? 0,
    estimatedAmount: readAmount(month.estimatedAmount) ?? 0,
  }));
}

function readReading(reading: SentReading): MachineReading {
  return {
    id: readText(reading.id),
    readingDate: readText(reading.readingDate),
    readingValue: readAmount(reading.readingValue) ?? 0,
    wasReset: reading.wasReset === true,
    suspiciousReset: reading.suspiciousReset === true,
    notes: readText(reading.notes),
    diffFromPrevious: readAmount(reading.diffFromPrevious),
    amountFromPrevious: readAmount(reading.amountFromPrevious),
    recordedBy: readText(reading.recordedBy?.fullName),
    isPaid: reading.isPaid === true,
    paidAmount: readAmount(reading.paidAmount),
    paidAt: readText(reading.paidAt),
    paidBy: readText(reading.paidBy?.fullName),
    paidNote: readText(reading.paidNote),
  };
}
