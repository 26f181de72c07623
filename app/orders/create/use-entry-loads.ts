/*
 * Loads what the order form needs from the service and turns the answers into values that can be
 * used at once. The six loads run side by side, and the read functions below tidy the answers of
 * the fields, offers, codes and loyalty settings before they are kept. The hook then joins
 * products and setups into one catalogue and puts an empty list or a default in place of data that
 * isn't there. The loads themselves are handed out too, under names fit for a message about a
 * failure.
 */
import { useMemo } from 'react';
import { type CustomFieldDef, isUnanswerable } from '#app/business/orders/custom-fields.ts';
import type { Offer, OfferCode } from '#app/business/orders/offers.ts';
import { readSetups } from '#app/business/products/read-catalogue.ts';
import type { VariationSetups } from '#app/business/products/records.ts';
import { useProducts } from '#app/business/products/use-products.ts';
import { readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { makeCatalogue } from './lines/catalogue.ts';
import { isOffered, readOffer } from './offers/offer-codes.ts';

/** Points may pay so much of an order, in percent, until the service says otherwise. */
const DEFAULT_CAP_PCT = 50;

/**
 * What the form is filled in with. Each load stands alone: one that fails leaves out its own part and says so. Only the
 * products may end the session, so that a typed order survives all others.
 */
export function useEntryLoads() {
  // The only load without on401: 'refuse'; the others pass it so that a 401 to them is treated as
  // a plain refusal.
  const products = useProducts();
  const setups = useServiceData<VariationSetups, VariationSetups>('/product-variations', {
    on401: 'refuse',
    accept: readSetups,
  });
  const fields = useServiceData<CustomFields, CustomFields>('/erp-config', { on401: 'refuse', accept: readFields });
  const offers = useServiceData<Offer[], Offer[]>('/offers/available', { on401: 'refuse', accept: readOffers });
  const offerCodes = useServiceData<OfferCode[], OfferCode[]>('/erp-config/offer-codes', {
    on401: 'refuse',
    accept: readOfferCodes,
  });
  const loyalty = useServiceData<{ redemptionCapPct?: unknown } | null, number>('/loyalty/config', {
    on401: 'refuse',
    accept: readCap,
  });

  // The catalogue is made anew only when products or setups change, and is empty until products
  // arrive. In areRulesComing a load counts while it has no data and isReloading is set, so one
  // that has given up no longer holds the form back.
  return {
    catalogue: useMemo(() => makeCatalogue(products.data ?? [], setups.data), [products.data, setups.data]),
    areProductsLoaded: products.data !== undefined,
    areFieldsComing: fields.isLoading,
    /** Nobody knows yet what an order must hold. One that failed leaves its part out. */
    areRulesComing: [products, setups, fields].some(({ data, isReloading }) => !data && isReloading),
    orderFields: fields.data?.orderFields ?? NONE,
    itemFields: fields.data?.itemFields ?? NONE,
    offers: offers.data ?? NONE,
    offerCodes: offerCodes.data ?? NONE,
    redemptionCapPct: loyalty.data ?? DEFAULT_CAP_PCT,
    /** For `FailedLoad`. */
    loads: {
      'the products': products,
      'the details of the categories': setups,
      'your own fields': fields,
      'the offers': offers,
      'the offer codes': offerCodes,
      'the loyalty settings': loyalty,
    },
  };
}

export type EntryLoads = ReturnType<typeof useEntryLoads>;

/**
 * One shared array, so that a missing list is the same object at each drawing. A new [] would look
 * like a change to whatever compares it.
 */
const NONE: never[] = [];

type CustomFields = { orderFields: CustomFieldDef[]; itemFields: CustomFieldDef[] };

function readFields({ orderFields, itemFields }: Partial<CustomFields>): CustomFields {
  return { orderFields: readFieldList(orderFields), itemFields: readFieldList(itemFields) };
}

/**
 * Only a true counts as required; a text such as "true" does not.
 */
function readFieldList(fields: CustomFieldDef[] | undefined): CustomFieldDef[] {
  return readRecords(fields).map(({ id, label, type, required, options }) => {
    const field = {
      id: readText(id),
      label: readText(label),
      type,
      required: required === true,
      options: readTexts(options),
    };
    // A required field that can't be answered would keep the order from being sent for good, since
    // orderProblems would go on reporting it.
    return isUnanswerable(field) ? { ...field, required: false } : field;
  });
}

function readOffers(offers: Offer[]): Offer[] {
  return asList(offers).map(readOffer);
}

/**
 * Codes that aren't offered are dropped before they are read. What readOffer gives then replaces
 * the code's own values of the same name, and the rest of the code stays.
 */
function readOfferCodes(codes: OfferCode[]): OfferCode[] {
  return asList(codes)
    .filter(isOffered)
    .map((code) => ({ ...code, ...readOffer(code) }));
}

function readCap(config: { redemptionCapPct?: unknown } | null): number {
  const cap = config?.redemptionCapPct;
  // A cap of 0 is a number and stays 0, while null, a missing setting or a text such as "40" gives
  // 50.
  return typeof cap === 'number' ? cap : DEFAULT_CAP_PCT;
}
