/*
 * Sends two kinds of edit to the setups service: the details a category asks for, and one
 * product's values for them. Both hand saveWhole the state before the edit, the edited state and
 * an accept function that cuts the same shape out of the loaded setups. The write itself is a PUT
 * to an address below SETUPS_PATH.
 */
import { readSetups } from '#app/business/products/read-catalogue.ts';
import type { OwnFieldValues, ProductCategory, VariationSetups } from '#app/business/products/records.ts';
import { SETUPS_PATH } from '#app/business/products/use-variation-setups.ts';
import { request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { type SetupDraft, setupBody, setupDraftOf } from './category-setup.ts';
import { ownFieldValues } from './new-product.ts';

const WORDS = { joinMessages: '\n' };

/** Saves which details a category asks for. */
export function saveSetup({ id, config }: ProductCategory, draft: SetupDraft) {
  // A stored config goes through a draft and back, so that setupBody shapes it just as it shapes
  // the edited draft.
  const stored = (setup: ProductCategory['config']) => setupBody(setupDraftOf(setup));
  return saveWhole({
    path: SETUPS_PATH,
    accept: (loaded: VariationSetups) =>
      stored(readSetups(loaded).categories.find((category) => category.id === id)?.config ?? config),
    before: stored(config),
    edited: setupBody(draft),
    write: (json) => request(`${SETUPS_PATH}/categories/${encodeURIComponent(id)}`, { method: 'PUT', json, ...WORDS }),
    ...WORDS,
  });
}

/** Saves a product's values of the details that only its category has. */
export function saveOwnValues(
  productId: string,
  category: ProductCategory,
  before: OwnFieldValues | undefined,
  edited: OwnFieldValues,
) {
  const { fields } = category.config;
  return saveWhole({
    path: SETUPS_PATH,
    // Of the details that the category asks for by now, and of no others that the product once had.
    accept: (loaded: VariationSetups) => {
      const { categories, productValues } = readSetups(loaded);
      // A category that is gone from the loaded setups falls back to the caller's copy, and a
      // product without an entry counts as having no values.
      const { config } = categories.find(({ id }) => id === category.id) ?? category;
      return ownFieldValues(config.fields, productValues[productId] ?? {});
    },
    before: ownFieldValues(fields, before ?? {}),
    edited: ownFieldValues(fields, edited),
    write: (values) =>
      request(`${SETUPS_PATH}/products/${encodeURIComponent(productId)}`, {
        method: 'PUT',
        json: { values },
        ...WORDS,
      }),
    ...WORDS,
  });
}
