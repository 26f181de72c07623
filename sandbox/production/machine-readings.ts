/*
 * Keeps the readings of a meter and works out from them the units made and the money due. The list
 * runs from oldest to newest, and its order carries meaning: units are not stored but found by
 * comparing a reading with its neighbour, so the helpers work with indexes. A payment sits on one
 * reading and settles the units up to it; what comes after the last paid reading is pending.
 * Readings are added and removed only at the end, which leaves the earlier differences unchanged.
 */
import { randomUUID } from 'node:crypto';
import { addDays, formatDate, indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import type { MonthlyProduction, SentReading, SentSummary } from '#app/production/machine-readings/records.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

type StoredReading = {
  id: string;
  readingDate: string;
  readingValue: number;
  wasReset: boolean;
  notes: string | null;
  recordedBy: string;
  payment?: { amount: number; at: string; by: string; note: string | null };
};

const ROLLS_OVER_AT = 1_000_000;
/**
 * The first sample payment follows this rate: from 811,200 to 938,900 are 127,700 units, which
 * cost 6,385 rupees.
 */
const RUPEES_PER_UNIT = 50 / 1000;

/** The oldest first. The counter has rolled over once. */
export const sampleReadings = (): StoredReading[] => {
  const reading = (daysAgo: number, readingValue: number, more: Partial<StoredReading> = {}): StoredReading => ({
    id: randomUUID(),
    readingDate: addDays(indiaToday(), -daysAgo),
    readingValue,
    wasReset: false,
    notes: null,
    recordedBy: 'Joseph Dsouza',
    ...more,
  });
  const paid = (daysAgo: number, amount: number, note: string | null) => ({
    payment: { amount, at: instant(daysAgo, 12), by: 'Asha Menon', note },
  });
  return [
    reading(75, 811_200, { notes: 'First reading of the new machine' }),
    reading(61, 874_350),
    reading(46, 938_900, paid(45, 6385, 'Cash received, bill #1187')),
    reading(33, 12_400, { wasReset: true, recordedBy: 'Asha Menon' }),
    reading(19, 86_050, paid(18, 7300, null)),
    reading(8, 141_700),
    reading(1, 176_644, { notes: 'Read after the evening shift' }),
  ];
};

/** The meter of the envelope machine, and what its operator pays for the units that it made. */
export const machineReadings: Family = (on, store) => {
  const readings = store.use(sampleReadings);

  // show needs the index in stored order, so the reversal comes last. It turns the new array that
  // map made, not the stored one.
  on('GET', '/machine-readings', () => readings.map((_, index) => show(index)).reverse());

  on('GET', '/machine-readings/pending-summary', (): SentSummary => {
    // This is -1 while nothing is paid, and then the units of all readings are pending.
    const lastPaid = readings.findLastIndex(({ payment }) => payment);
    const units = sum(readings.map((_, index) => (index > lastPaid ? unitsBefore(index) : 0)));
    return {
      hasReadings: readings.length > 0,
      unitsProduced: units,
      amountDue: round(units * RUPEES_PER_UNIT),
      latestReading: readings.length > 0 ? show(readings.length - 1) : null,
      lastPaidReading: lastPaid >= 0 ? show(lastPaid) : null,
    };
  });

  on('GET', '/machine-readings/monthly', (): MonthlyProduction[] => {
    if (readings.length < 2) return [];
    const monthOf = ({ readingDate }: StoredReading) => readingDate.slice(0, 7);
    const months = [...new Set(readings.map(monthOf))].sort().reverse();
    return months.map((monthKey) => {
      // Collects indexes, because unitsBefore needs the neighbour, which may lie in another month.
      // Units count wholly for the month of the later reading: 100,000 on 30 June and 160,000 on 2
      // July give July 60,000.
      const ofMonth = readings.flatMap((reading, index) => (monthOf(reading) === monthKey ? index : []));
      const unitsProduced = sum(ofMonth.map(unitsBefore));
      return {
        monthKey,
        label: formatDate(`${monthKey}-01`, 'month year'),
        unitsProduced,
        readingsCount: ofMonth.length,
        estimatedAmount: round(unitsProduced * RUPEES_PER_UNIT),
      };
    });
  });

  on('POST', '/machine-readings', ({ body, user }) => {
    const { readingDate, readingValue, wasReset, notes } = body ?? {};
    if (typeof readingDate !== 'string' || !readingDate || indiaDay(readingDate) !== readingDate) {
      throw new Refusal(400, 'Choose the date of the reading.');
    }
    if (readingDate > indiaToday()) throw new Refusal(400, 'The date of the reading is in the future.');
    if (typeof readingValue !== 'number' || readingValue < 0 || readingValue > ROLLS_OVER_AT) {
      throw new Refusal(400, 'The meter shows 0 to 10,00,000.');
    }
    readings.push({
      id: randomUUID(),
      readingDate,
      readingValue,
      wasReset: wasReset === true,
      notes: notes || null,
      recordedBy: user.fullName,
    });
    return show(readings.length - 1);
  });

  on('POST', '/machine-readings/:id/mark-paid', ({ params, body, user }) => {
    const index = find(params.id);
    const reading = readings[index] as StoredReading;
    if (reading.payment) throw new Refusal(409, 'This reading is already paid.');
    const lastPaid = readings.findLastIndex(({ payment }) => payment);
    // Counts what was made after the last payment, up to and including this reading. In the
    // samples, marking the 141,700 reading covers 55,650 units, or 2,782.50 rupees before
    // rounding. An amount sent by the client takes precedence, even 0.
    const units = sum(readings.map((_, at) => (at > lastPaid && at <= index ? unitsBefore(at) : 0)));
    reading.payment = {
      amount: typeof body?.paidAmount === 'number' ? body.paidAmount : round(units * RUPEES_PER_UNIT),
      at: new Date().toISOString(),
      by: user.fullName,
      note: body?.paidNote || null,
    };
    return show(index);
  });

  on('POST', '/machine-readings/:id/unmark-paid', ({ params }) => {
    const index = find(params.id);
    // Pending units are counted from the last paid reading, so undoing an older payment would not
    // make its units due again. With no payment at all the index is -1 and the request is refused
    // too.
    if (readings.findLastIndex(({ payment }) => payment) !== index) {
      throw new Refusal(409, 'Only the latest payment can be undone.');
    }
    delete (readings[index] as StoredReading).payment;
    return show(index);
  });

  on('DELETE', '/machine-readings/:id', ({ params }) => {
    const index = find(params.id);
    // Removing a reading from the middle would change what the next one is measured against. The
    // check also ensures that pop removes the reading that was asked for.
    if (index !== readings.length - 1 || readings[index]?.payment) {
      throw new Refusal(409, 'Only the latest reading can be deleted, and only while it is unpaid.');
    }
    readings.pop();
  });

  function find(id: unknown): number {
    const index = readings.findIndex((reading) => reading.id === id);
    if (index < 0) throw new Refusal(404, 'This reading no longer exists.');
    return index;
  }

  /** What the machine made since the reading before. */
  function unitsBefore(index: number): number {
    const [previous, reading] = [readings[index - 1], readings[index]];
    if (!previous || !reading) return 0;
    const difference = reading.readingValue - previous.readingValue;
    // A lower value counts as a rollover even without the flag: 938,900 to 12,400 is -926,500,
    // plus 1,000,000 makes 73,500 units. The first reading has nothing to compare with and
    // returned 0 above.
    return reading.wasReset || difference < 0 ? difference + ROLLS_OVER_AT : difference;
  }

  function show(index: number): SentReading {
    const { payment, recordedBy, notes, ...reading } = readings[index] as StoredReading;
    const previous = readings[index - 1];
    const units = unitsBefore(index);
    // The first reading shows null for its differences, to tell it from one that made 0 units.
    // suspiciousReset marks a drop that was not declared as a reset; its units are still counted
    // as a rollover.
    return {
      ...reading,
      notes: notes ?? undefined,
      suspiciousReset: Boolean(previous && !reading.wasReset && reading.readingValue < previous.readingValue),
      diffFromPrevious: previous ? units : null,
      amountFromPrevious: previous ? round(units * RUPEES_PER_UNIT) : null,
      recordedBy: { fullName: recordedBy },
      isPaid: Boolean(payment),
      ...(payment && {
        paidAmount: payment.amount,
        paidAt: payment.at,
        paidBy: { fullName: payment.by },
        paidNote: payment.note ?? undefined,
      }),
    };
  }
};
