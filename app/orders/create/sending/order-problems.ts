/*
 * Gathers what still keeps an order from being sent into one flat list. The customer is checked
 * first, then the product and quantity of the lines, then the required fields of the order and of
 * its lines, and last the details that a line's category asks for. The checks return arrays that
 * are empty when nothing is wrong, so their results can simply be spread together. The sending
 * hook tells only the first problem and focuses its box, so the order of this list decides what
 * the user is asked to mend first. Nothing is stored or changed here.
 */
import type { CustomFieldDef, CustomValues } from '#app/business/orders/custom-fields.ts';
import { isGstin } from '#app/foundation/text/gstin.ts';
import type { Catalogue } from '#app/orders/create/lines/catalogue.ts';
import { categoryOf, variationsOf } from '#app/orders/create/lines/line-variation.ts';
import { lineEntry, type OrderEntryLine } from '#app/orders/create/lines/order-line.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';

/** Something that keeps an order from being sent. */
export type OrderProblem = {
  message: string;
  /** The box that mends it: its `data-entry`. */
  entry: string;
  /** What is still to do, in a word or two. */
  todo: string;
};

export type OrderRules = { catalogue: Catalogue; orderFields: CustomFieldDef[]; itemFields: CustomFieldDef[] };

/** All that is missing or wrong, in the order in which it is told. */
export function orderProblems(order: OrderEntry, { catalogue, orderFields, itemFields }: OrderRules): OrderProblem[] {
  const { lines } = order;
  // Lines are counted from one for the reader: the line at index 0 is told as "Item 1: ". A line
  // without problems gives an empty array, which flatMap drops.
  const eachLine = (check: (line: OrderEntryLine, item: string) => OrderProblem[]) =>
    lines.flatMap((line, index) => check(line, `Item ${index + 1}: `));
  return [
    ...customerProblems(order),
    ...eachLine(lineProblems),
    ...missingFields(orderFields, order.customFields).map(({ id, label }) => ({
      message: `${label} is required`,
      entry: `order-${id}`,
      todo: label,
    })),
    ...eachLine((line, item) =>
      missingFields(itemFields, line.customFields).map(({ id, label }) => ({
        message: `${item}${label} is required`,
        entry: lineEntry(line, `custom-${id}`),
        todo: item + label,
      })),
    ),
    ...eachLine((line, item) =>
      missingVariations(line, catalogue).map(({ id, label }) => ({
        message: `${item}${label} is required`,
        entry: lineEntry(line, id),
        todo: item + label,
      })),
    ),
  ];
}

function customerProblems({ customer, leadSource }: OrderEntry): OrderProblem[] {
  const { name, phone, phone2, contactPerson, gstNumber } = customer;
  // One problem or none, as an array, so that the list below needs no filtering.
  const problem = (isWrong: boolean, message: string, entry: string, todo: string) =>
    isWrong ? [{ message, entry, todo }] : [];
  // The length checks skip an empty text, so a missing phone is told once, as required, and not
  // also as too short. The second phone and the GST number may stay empty and are checked only
  // when something is typed.
  return [
    ...problem(!name.trim(), 'Customer name is required', 'name', 'Party name'),
    ...problem(!phone, 'Phone number is required', 'phone', 'Phone'),
    ...problem(phone !== '' && phone.length !== 10, 'Phone number must be exactly 10 digits', 'phone', 'Phone'),
    ...problem(phone2 !== '' && phone2.length !== 10, 'Phone 2 number must be exactly 10 digits', 'phone2', 'Phone 2'),
    ...problem(!contactPerson.trim(), 'Contact Person Name is required', 'contactPerson', 'Contact person'),
    ...problem(
      gstNumber !== '' && !isGstin(gstNumber),
      "GST Number doesn't match a valid GSTIN format (e.g. 27AAAAA0000A1Z5)",
      'gstNumber',
      'GST number',
    ),
    ...problem(!leadSource.source, 'Lead source is required', 'leadSource', 'Lead source'),
  ];
}

/**
 * Gives at most one problem for a line, the earliest step first: without a product, nothing is
 * said of the quantity.
 */
function lineProblems(line: OrderEntryLine, item: string): OrderProblem[] {
  // A category without a product means that the choice has begun but fits no single product yet,
  // so the variant box is the one to go to. With neither, the check below leads to the category
  // box.
  if (!line.productId && line.categoryId) {
    const message = `${item}choose Size / GSM / Paper / Sides (or the exact variant) so it matches a product before submitting.`;
    return [{ message, entry: lineEntry(line, 'variant'), todo: `${item}variant` }];
  }
  const pickFirst = (reason: string) =>
    `${item}${reason}. Click a product from the dropdown list (don't just type the name) before submitting.`;
  if (!line.productId) {
    return [{ message: pickFirst('no product selected'), entry: lineEntry(line, 'category'), todo: `${item}product` }];
  }
  // Zero is refused as well; a quantity of 1 passes.
  if (line.quantity <= 0) {
    const message = pickFirst('quantity must be greater than 0');
    return [{ message, entry: lineEntry(line, 'quantity'), todo: `${item}quantity` }];
  }
  return [];
}

function missingFields(fields: readonly CustomFieldDef[], values: CustomValues): CustomFieldDef[] {
  // A value that is absent and one of nothing but spaces both count as missing.
  return fields.filter(({ id, required }) => required && !values[id]?.trim());
}

/**
 * Details that the business asks of the line's category. Most of them come with the product, and what an offer brings is
 * complete as it is.
 */
function missingVariations(line: OrderEntryLine, catalogue: Catalogue) {
  const category = categoryOf(line, catalogue);
  // A line without a product is already told by lineProblems and would otherwise be reported
  // twice.
  if (!category?.isConfigured || !line.productId || line.fromOffer) return [];
  // Labels are compared in small letters on both sides, so a filled "Size" answers a required
  // "size".
  const filled = variationsOf(line, catalogue).map(({ label }) => label.toLowerCase());
  return category.fields.filter(({ required, label }) => required && !filled.includes(label.toLowerCase()));
}
