type Facts = { category?: string | null; gsm: number; sizeInches?: string; sides?: string };

/** "Stickers · 90gsm · 3*2 · SINGLE_SIDE", with only what there is. */
export function productFacts({ category, gsm, sizeInches, sides }: Facts): string {
  return [category, `${gsm}gsm`, sizeInches, sides].filter(Boolean).join(' · ');
}
