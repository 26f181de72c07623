/*
 * Turns what the service sends of products and setups into records whose texts and lists follow
 * their types. Both readers build new objects: the sent record is spread first, and the fields
 * named after it replace its values.
 */
import { readPlain, readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { Product, VariationSetups } from './records.ts';

/** A product of which texts are searched and written, whatever the service left out. */
export function readProduct<Item extends Pick<Product, 'id' | 'sku' | 'name' | 'sizeInches' | 'category'>>(
  item: Item,
): Item {
  // A category without an id becomes null, even if it has a name.
  return {
    ...readPlain(item),
    id: readText(item.id),
    sku: readText(item.sku),
    name: readText(item.name),
    sizeInches: readText(item.sizeInches),
    category: item.category?.id ? { id: readText(item.category.id), name: readText(item.category.name) } : null,
  };
}

/** The setups as their type says, whatever the service left out. */
export function readSetups({ categories, productValues }: VariationSetups): VariationSetups {
  // Only a literal true counts as configured, so a missing flag reads as false.
  return {
    categories: asList(categories).map((category) => ({
      ...category,
      id: readText(category.id),
      name: readText(category.name),
      configured: category.configured === true,
      config: {
        ...category.config,
        code: readText(category.config?.code),
        fields: readRecords(category.config?.fields).map((field) => ({
          ...field,
          id: readText(field.id),
          label: readText(field.label),
          options: readTexts(field.options),
        })),
      },
    })),
    productValues: mapValues(productValues, (values) => mapValues(values, readText)),
  };
}

/**
 * Used at both levels of `productValues`: a missing record becomes {}, so { p1: null } reads as {
 * p1: {} }.
 */
function mapValues<Value, Result>(record: Record<string, Value>, read: (value: Value) => Result) {
  return Object.fromEntries(Object.entries(record ?? {}).map(([key, value]) => [key, read(value)]));
}
