import type { MasterRates, TieredRates } from '#app/catalog/rate-calculator/records.ts';
import type { QuoteForm } from './quote-form.ts';

/**
 * Each preview takes the master rates and the admin's own multiplier, null without one. `unitCost` is what one piece
 * costs before the multiplier, `price` what it is quoted at.
 */

const USUAL_TIERS = Array.from({ length: 10 }, (_, index) => (index + 1) * 1000);

/** The largest tier that the quantity reaches, or the smallest of all. */
export function quantityTier(quantity: number, tiers: TieredRates['tiers']): number {
  const falling = (tiers ?? USUAL_TIERS).map(Number).sort((one, other) => other - one);
  return falling.find((tier) => tier <= quantity) ?? falling.at(-1) ?? 1000;
}

export function ppFilePreview(form: QuoteForm, { ppFiles = {} }: MasterRates, own: number | null) {
  const extras = (form.ppFileClip ? (ppFiles.clip ?? 0) : 0) + form.pocketSides * (ppFiles.pocketOneSide ?? 0);
  const combination = `${form.creasing}-${form.sides}-${form.micron}`;
  return tieredPreview(form.quantity, ppFiles, combination, extras, own);
}

export function diagnosticBagPreview(form: QuoteForm, { diagnosticBags = {} }: MasterRates, own: number | null) {
  return tieredPreview(form.quantity, diagnosticBags, form.diagnosticBag, 0, own);
}

function tieredPreview(quantity: number, rates: TieredRates, kind: string, extras: number, own: number | null) {
  const tier = quantityTier(quantity, rates.tiers);
  const base = rates.baseCosts?.[kind]?.[tier] ?? 0;
  const gstPct = rates.gstPct ?? 0;
  return { tier, base, gstPct, ...priced((base + extras) * (1 + gstPct / 100), own ?? rates.multiplier) };
}

export function nonWovenPreview(form: QuoteForm, { nonWovenBag = {} }: MasterRates, own: number | null) {
  const { quantity } = form;
  const bagsPerKg = nonWovenBag.bagsPerKg?.[form.nonWovenSize] ?? 0;
  const ratePerKg = nonWovenBag.ratePerKg ?? 0;
  const kilograms = bagsPerKg ? quantity / bagsPerKg : 0;
  const fabricCost = kilograms * ratePerKg;

  const isMulticolor = form.nonWovenPrinting === 'multicolor';
  const printingPerBag = isMulticolor ? nonWovenBag.multicolorExtraPerBag : nonWovenBag.printingCostPerBag;
  const printingCost = (printingPerBag ?? 0) * quantity;

  const plates = Number(form.nonWovenPlates);
  const plateRate = form.nonWovenPlateRate ?? usualPlateRate(form, { nonWovenBag });
  const plateCost = plates * plateRate;

  const cost = fabricCost + printingCost + plateCost;
  return {
    ...{ bagsPerKg, kilograms, ratePerKg, fabricCost, printingCost, plates, plateRate, plateCost, cost },
    ...priced(quantity ? cost / quantity : 0, own ?? nonWovenBag.multiplier),
  };
}

export function usualPlateRate(form: QuoteForm, { nonWovenBag }: MasterRates): number {
  const { perPlateRate = 0, multicolorPerPlateRate = 0 } = nonWovenBag ?? {};
  return form.nonWovenPrinting === 'multicolor' ? multicolorPerPlateRate : perPlateRate;
}

export function dotMatrixPreview(form: QuoteForm, { dotMatrixBill = {} }: MasterRates, own: number | null) {
  const base = dotMatrixBill.sizeRates?.[form.dotMatrixSize]?.[form.dotMatrixGsm] ?? 0;
  const carbon = form.carbonCopy ? (dotMatrixBill.carbonCopyExtraPerBook ?? 0) : 0;
  return { base, carbon, ...priced(base + carbon, own ?? dotMatrixBill.multiplier) };
}

/** Keychains and pens. */
export function numberedPreview(form: QuoteForm, rates: MasterRates, own: number | null) {
  const [group, number] = form.product === 'pen' ? [rates.pen, form.pen] : [rates.keychain, form.keychain];
  return priced(group?.numberRates?.[number] ?? 0, own ?? group?.multiplier);
}

function priced(unitCost: number, multiplier = 0) {
  return { unitCost, multiplier, price: unitCost * multiplier };
}
