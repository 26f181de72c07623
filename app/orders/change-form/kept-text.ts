/**
 * What to say after a save of boxes that were emptied: the service isn't sent them, and keeps what it has. Empty where there
 * are none.
 */
export function keptText<Form extends object>(before: Form, edited: Form, labels: Partial<Record<keyof Form, string>>) {
  const kept = (Object.keys(labels) as (keyof Form)[]).filter((key) => before[key] && !edited[key]);
  if (kept.length === 0) return '';
  return `\n\nStill as before: ${kept.map((key) => labels[key]).join(', ')}. What is there can be replaced here, but not emptied.`;
}
