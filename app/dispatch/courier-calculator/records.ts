/*
 * Gives the shapes of the courier calculator's records and turns what the service answers into
 * them. The readers rebuild each record field by field, so a field that isn't named here doesn't
 * reach the screens. Amounts that the calculator needs fall back to 0, while those that may be
 * unknown stay without a value. A history is read by applying the reader of a single calculation
 * to each of its entries.
 */
import type { CourierPaymentType } from '#app/business/parcels/carriers.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { formatMoney } from '#app/foundation/text/money.ts';

/** Weights are kilograms, amounts rupees. */

/** Where couriers are asked for their rates. */
export type CalculatorPlatform = {
  key: string;
  label: string;
  /** The admin lets it be chosen. */
  enabled: boolean;
  /** The business has an account there. */
  configured: boolean;
};

/** What couriers would take for a parcel, with all that they were asked. */
export type CourierCalculation = {
  id: string;
  createdAt: string;
  createdByName?: string;
  platformLabel: string;
  pickupName: string;
  pickupPincode: string;
  deliveryPincode: string;
  paymentMode: CourierPaymentType;
  codAmount?: number | null;
  totalWeightKg: number;
  items: CalculationItem[];
  /** The cheapest first. */
  rates: CalculationRate[];
};

/**
 * The charge is read from the answer like the rest and isn't worked out here from cost and
 * multiplier. A missing `estimatedDays` stays missing, as 0 would promise a delivery on the same
 * day.
 */
export type CalculationRate = {
  carrierName: string;
  estimatedDays?: number | null;
  /** What the platform asks. */
  cost: number;
  /** What the business makes of it. */
  multiplier: number;
  chargeAmount: number;
};

export type CalculationItem = {
  productName: string;
  quantity: number;
  weightKg: number;
  /** It isn't the weight that the catalogue knows. */
  weightEdited: boolean;
  /**
   * Stays empty when the catalogue's weight isn't given, unlike `weightKg`, which becomes 0.
   */
  productWeightKg?: number | null;
};

export const PLATFORMS_PATH = '/courier-calculator/platforms';

/**
 * Both flags must be exactly true: a missing one, or the text "true", counts as false, so a
 * platform isn't offered by mistake.
 */
export function readPlatforms(answer: CalculatorPlatform[]): CalculatorPlatform[] {
  return asList(answer).map(({ key, label, enabled, configured }) => ({
    key: readText(key),
    label: readText(label),
    enabled: enabled === true,
    configured: configured === true,
  }));
}

export function readHistory(answer: CourierCalculation[]): CourierCalculation[] {
  return asList(answer).map(readCalculation);
}

/**
 * `paymentMode` is passed on as it came, without a check against the known payment types.
 */
export function readCalculation(answer: CourierCalculation): CourierCalculation {
  return {
    id: readText(answer.id),
    createdAt: readText(answer.createdAt),
    createdByName: readText(answer.createdByName),
    platformLabel: readText(answer.platformLabel),
    pickupName: readText(answer.pickupName),
    pickupPincode: readText(answer.pickupPincode),
    deliveryPincode: readText(answer.deliveryPincode),
    paymentMode: answer.paymentMode,
    codAmount: readAmount(answer.codAmount),
    totalWeightKg: readAmount(answer.totalWeightKg) ?? 0,
    items: readRecords(answer.items).map((item) => ({
      productName: readText(item.productName),
      quantity: readAmount(item.quantity) ?? 0,
      weightKg: readAmount(item.weightKg) ?? 0,
      weightEdited: item.weightEdited === true,
      productWeightKg: readAmount(item.productWeightKg),
    })),
    rates: readRecords(answer.rates).map((rate) => ({
      carrierName: readText(rate.carrierName),
      estimatedDays: readAmount(rate.estimatedDays),
      cost: readAmount(rate.cost) ?? 0,
      multiplier: readAmount(rate.multiplier) ?? 0,
      chargeAmount: readAmount(rate.chargeAmount) ?? 0,
    })),
  };
}

/**
 * Any mode but COD reads as "Prepaid", even one that isn't known here.
 */
export function paymentText({ paymentMode, codAmount }: CourierCalculation): string {
  return paymentMode === 'COD' ? `COD ${formatMoney(codAmount)}` : 'Prepaid';
}
