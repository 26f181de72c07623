/*
 * Builds expense categories numbered by position, which makes 'Bank Charges' expense-1, the id
 * that the earlier bank lines carry; keep it first.
 */
import type { ExpenseCategory } from '#app/business/money/bank-transactions.ts';

const KEYWORDS: Record<string, string[]> = { 'Bank Charges': ['BANK CHARGES'], Rent: ['SHOP RENT'] };

export const sampleExpenseCategories = (): ExpenseCategory[] =>
  ['Bank Charges', 'Electricity', 'Rent', 'Travel'].map((name, index) => ({
    id: `expense-${index + 1}`,
    name,
    keywords: (KEYWORDS[name] ?? []).map((keyword) => ({ id: `expense-keyword-${index + 1}`, keyword })),
  }));
