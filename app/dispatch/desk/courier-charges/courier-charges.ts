import { shipmentItemLine } from '#app/dispatch/desk/history/item-line.ts';
import type { CourierChargeRow } from '#app/dispatch/records/shipments.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { formatMoneySignFirst } from '#app/foundation/text/money.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/** Rupees of a month: what couriers charged, what customers were charged for it, and what is left. */
export type CourierChargeTotals = { actual: number; taken: number; net: number };

/** The answer of GET /dispatch/courier-charges. */
export type CourierCharges = { rows: CourierChargeRow[]; totals: CourierChargeTotals };

export type ChargedShipment = ReturnType<typeof readRow>;

/** What the service leaves out is an empty text here, and a sum of 0. */
export function readCharges(answer: Partial<CourierCharges>) {
  const { actual, taken, net } = answer.totals ?? {};
  return {
    rows: readRecords(answer.rows).map(readRow),
    totals: { actual: readAmount(actual) ?? 0, taken: readAmount(taken) ?? 0, net: readAmount(net) ?? 0 },
  };
}

function readRow(row: Partial<CourierChargeRow>) {
  return {
    shipmentId: readText(row.shipmentId),
    orderNo: readText(row.orderNo),
    customerName: readText(row.customerName),
    salesAgentName: readText(row.salesAgentName),
    dispatchDate: readText(row.dispatchDate),
    itemLines: readRecords(row.items).map(shipmentItemLine).join(', '),
    dispatchType: readText(row.dispatchType),
    awbNumber: readText(row.awbNumber),
    courierOrderStatus: readText(row.courierOrderStatus),
    parcelStatus: readText(row.parcelStatus),
    actual: readAmount(row.actual),
    taken: readAmount(row.taken),
    net: readAmount(row.net),
  };
}

export function chargeText(amount: number | null): string {
  return amount === null ? '—' : formatMoneySignFirst(amount, 'up-to-three');
}

/** "+₹20" is left of what the customer paid, "₹-35" was lost. */
export function netText(net: number | null): string {
  return net !== null && net >= 0 ? `+${chargeText(net)}` : chargeText(net);
}

export function netColour(net: number | null): string {
  if (net === null) return '';
  return net >= 0 ? 'text-green-700' : 'text-red-700';
}

/** What to send of an amount that was typed: nothing when it is blank or stored already, and never less than 0. */
export function readTakenAmount(text: string, stored: number | null): number | 'nothing' | 'invalid' {
  if (text.trim() === '') return 'nothing';
  const amount = readNumber(text);
  if (amount === null || amount < 0) return 'invalid';
  return amount === stored ? 'nothing' : amount;
}
