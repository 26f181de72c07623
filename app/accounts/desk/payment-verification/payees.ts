import type { ExpenseCategory } from '#app/business/money/bank-transactions.ts';
import type { Vendor } from '#app/business/vendors/vendors.ts';

/** The names that a debit can be posted to, each once. */
export function payeeNames(vendors: readonly Vendor[], categories: readonly ExpenseCategory[]): string[] {
  const names = [...vendors, ...categories].map(({ name }) => name).filter(Boolean);
  return [...new Set(names)].sort((a, b) => a.localeCompare(b));
}

/** The listed name that was meant, whatever its capitals and blanks. An emptied box means none, an empty text. */
export function findPayee(typed: string, names: readonly string[]): string | undefined {
  const wanted = tidyName(typed).toLowerCase();
  return wanted === '' ? '' : names.find((name) => tidyName(name).toLowerCase() === wanted);
}

export function tidyName(typed: string): string {
  return typed.trim().replace(/\s+/g, ' ');
}
