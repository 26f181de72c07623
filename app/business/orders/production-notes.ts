/** What an item is printed on, as one line of text that every order item carries to production, dispatch and accounts. */
export type ItemSpecs = { sizeInches: string; gsm: number; paperType: string; sides: string };

/** "Size: 4x5, GSM: 300, Paper: Art Matt, Sides: DOUBLE_SIDE" */
export function writeProductionNotes({ sizeInches, gsm, paperType, sides }: ItemSpecs): string {
  const paper = paperType ? `, Paper: ${paperType}` : '';
  return `Size: ${sizeInches}, GSM: ${gsm || 0}${paper}, Sides: ${sides}`;
}

/** The text after a key of the line, up to the next comma; an empty text when the line lacks it. */
export function readProductionNote(notes: string | null | undefined, key: 'Size' | 'GSM' | 'Paper' | 'Sides'): string {
  return new RegExp(`${key}:\\s*([^,]*)`).exec(notes ?? '')?.[1]?.trim() ?? '';
}
