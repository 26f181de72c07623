/*
 * Loads the product categories as options to choose from when they are wanted, and gives an empty
 * list until they are there.
 */
import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { DbTablePage } from './records.ts';

/**
 * A category without a name is labelled with its slug, and without either with its id.
 */
const readOptions = ({ rows }: DbTablePage) =>
  readRecords(rows).map(({ id, name, slug }) => ({
    value: readText(id),
    label: readText(name) || readText(slug) || readText(id),
  }));

/** The categories that a product can have. */
export function useProductCategories(isWanted: boolean) {
  const load = useServiceData(isWanted ? '/admin/db/table/productCategory?page=1&limit=500' : null, {
    accept: readOptions,
    on401: 'refuse',
  });
  return { load, options: load.data ?? [] };
}
