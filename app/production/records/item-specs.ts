import { sidesText } from '#app/business/products/records.ts';

/** What an item is printed on and how. An empty text stands for what isn't known. */
export type ItemSpecs = { size: string; gsm: string; sides: string };

/**
 * Reads the line that order entry writes into every item: "Size: 3.5 x 2, GSM: 300, Paper: Art Matt, Sides: DOUBLE_SIDE".
 * People write such lines by hand as well, so that order and letter case don't count.
 */
export function parseProductionNotes(notes: string | null | undefined): ItemSpecs {
  const read = (pattern: RegExp) => pattern.exec(notes ?? '')?.[1]?.trim() ?? '';
  return {
    // Only a size may hold blanks.
    size: read(/size[\s:]+([^,\r\n]*)/i),
    gsm: read(/gsm[\s:]+([^,\s]*)/i),
    sides: read(/sides[\s:]+([^,\s]*)/i),
  };
}

/** For display: what the item itself says, else its production line. Sides read "Single" and "Double". */
export function resolveItemSpecs(item: ItemSpecs & { productionNotes: string }): ItemSpecs {
  const noted = parseProductionNotes(item.productionNotes);
  return {
    size: item.size || noted.size,
    gsm: item.gsm || noted.gsm,
    sides: sidesText(item.sides || noted.sides),
  };
}
