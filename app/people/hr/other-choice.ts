/** The last choice of a list: who takes it types instead. */
export const OTHER = '__OTHER__';

/** After a switch between the list and typing, which share one id: the focus would be lost with the one that leaves. */
export function goToBox(id: string): void {
  setTimeout(() => document.getElementById(id)?.focus());
}

export function choicesWithOther(texts: readonly string[], none: string) {
  return [
    { value: '', label: none },
    ...texts.map((text) => ({ value: text, label: text })),
    { value: OTHER, label: 'Other (type manually)' },
  ];
}
