/** The last choice of a list: who takes it types instead. */
export const OTHER = '__OTHER__';

export function choicesWithOther(texts: readonly string[], none: string) {
  return [
    { value: '', label: none },
    ...texts.map((text) => ({ value: text, label: text })),
    { value: OTHER, label: 'Other (type manually)' },
  ];
}
