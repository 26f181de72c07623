/*
 * Estimates prices from the master rates for products with fixed rate lists. Each exported preview
 * finds the cost of one piece for its product, and `priced` multiplies it. A rate that is missing
 * counts 0, so a preview without rates gives a price of 0 instead of failing.
 */
import type { MasterRates, TieredRates } from '#app/catalog/rate-calculator/records.ts';
import type { QuoteForm } from './quote-form.ts';

/** In each preview `unitCost` is what one piece costs before the multiplier, `price` what it is quoted at. */

const USUAL_TIERS = Array.from({ length: 10 }, (_, index) => (index + 1) * 1000);

/** The largest tier that the quantity reaches, or the smallest of all. */
export function quantityTier(quantity: number, tiers: TieredRates['tiers']): number {
  // Tiers may come as strings, so they are made numbers before sorting; `map` also gives a new
  // array, which keeps the sort off the rates. With 500 and 250, a quantity of 600 gives 500 and
  // one of 100 gives 250. An empty list gives 1000.
  const falling = (tiers ?? USUAL_TIERS).map(Number).sort((one, other) => other - one);
  return falling.find((tier) => tier <= quantity) ?? falling.at(-1) ?? 1000;
}

export function ppFilePreview(form: QuoteForm, { ppFiles = {} }: MasterRates) {
  const extras = (form.ppFileClip ? (ppFiles.clip ?? 0) : 0) + form.pocketSides * (ppFiles.pocketOneSide ?? 0);
  // The order of the parts must match the keys of `baseCosts`, such as `double-single-350`.
  const combination = `${form.creasing}-${form.sides}-${form.micron}`;
  return tieredPreview(form, ppFiles, combination, extras);
}

export function diagnosticBagPreview(form: QuoteForm, { diagnosticBags = {} }: MasterRates) {
  return tieredPreview(form, diagnosticBags, form.diagnosticBag, 0);
}

function tieredPreview(form: QuoteForm, rates: TieredRates, kind: string, extras: number) {
  const tier = quantityTier(form.quantity, rates.tiers);
  const base = rates.baseCosts?.[kind]?.[tier] ?? 0;
  const gstPct = rates.gstPct ?? 0;
  // GST is added to the extras as well, and before the multiplier: (10 + 6) at 10% is 17.6, times
  // 1.5 is 26.4.
  return { tier, base, gstPct, ...priced(form, (base + extras) * (1 + gstPct / 100), rates) };
}

export function nonWovenPreview(form: QuoteForm, { nonWovenBag = {} }: MasterRates) {
  const { quantity } = form;
  const bagsPerKg = nonWovenBag.bagsPerKg?.[form.nonWovenSize] ?? 0;
  const ratePerKg = nonWovenBag.ratePerKg ?? 0;
  // An unknown size has no bags per kilogram; the check keeps the division from giving Infinity.
  const kilograms = bagsPerKg ? quantity / bagsPerKg : 0;
  const fabricCost = kilograms * ratePerKg;

  const isMulticolor = form.nonWovenPrinting === 'multicolor';
  const printingPerBag = isMulticolor ? nonWovenBag.multicolorExtraPerBag : nonWovenBag.printingCostPerBag;
  const printingCost = (printingPerBag ?? 0) * quantity;

  const plates = Number(form.nonWovenPlates);
  // `??` lets a typed rate of 0 stand, for free plates.
  const plateRate = form.nonWovenPlateRate ?? usualPlateRate(form, { nonWovenBag });
  const plateCost = plates * plateRate;

  const cost = fabricCost + printingCost + plateCost;
  // The costs so far are for the whole order, while `priced` takes one bag. No bags cost 0, not
  // NaN.
  return {
    ...{ bagsPerKg, kilograms, ratePerKg, fabricCost, printingCost, plates, plateRate, plateCost, cost },
    ...priced(form, quantity ? cost / quantity : 0, nonWovenBag),
  };
}

export function usualPlateRate(form: QuoteForm, { nonWovenBag }: MasterRates): number {
  const { perPlateRate = 0, multicolorPerPlateRate = 0 } = nonWovenBag ?? {};
  return form.nonWovenPrinting === 'multicolor' ? multicolorPerPlateRate : perPlateRate;
}

export function dotMatrixPreview(form: QuoteForm, { dotMatrixBill = {} }: MasterRates) {
  const base = dotMatrixBill.sizeRates?.[form.dotMatrixSize]?.[form.dotMatrixGsm] ?? 0;
  const carbon = form.carbonCopy ? (dotMatrixBill.carbonCopyExtraPerBook ?? 0) : 0;
  return { base, carbon, ...priced(form, base + carbon, dotMatrixBill) };
}

/** Keychains and pens. */
export function numberedPreview(form: QuoteForm, rates: MasterRates) {
  const [group, number] = form.product === 'pen' ? [rates.pen, form.pen] : [rates.keychain, form.keychain];
  return priced(form, group?.numberRates?.[number] ?? 0, group);
}

/** An admin's own multiplier goes before that of the product. */
function priced(form: QuoteForm, unitCost: number, rates: { multiplier?: number } | undefined) {
  const multiplier = form.multiplier ?? rates?.multiplier ?? 0;
  return { unitCost, multiplier, price: unitCost * multiplier };
}
