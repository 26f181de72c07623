/** A question of the business's own, asked of every order or of every item. */
export type CustomFieldDef = {
  /** The answers are kept by it. */
  id: string;
  label: string;
  type: 'text' | 'number' | 'date' | 'select' | 'textarea';
  required?: boolean;
  /** The choices of a "select". */
  options?: string[];
};

/** What was answered, by the id of the question. One that nobody touched has no entry. */
export type CustomValues = Record<string, string>;

/** Must be filled in, but is a list without choices: nobody can. */
export function isUnanswerable({ type, required, options }: CustomFieldDef): boolean {
  return type === 'select' && required === true && !options?.join('').trim();
}
