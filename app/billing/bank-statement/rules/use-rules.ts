/*
 * Loads the keyword rules for vendors and employees, the targets they can point to, and the
 * expense categories. Each list has its own reader, which reduces the rows of the service to the
 * few fields used here. The two keyword lists come out in one common shape and are paired with
 * their targets under a `kind`, so that one component can show either pair.
 */
import { OPENS_LOGIN } from '#app/billing/bank-statement/bank-fetch.ts';
import { type Named, readNamedList } from '#app/billing/bank-statement/records.ts';
import type { ExpenseCategory } from '#app/business/money/bank-transactions.ts';
import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';

export type Rules = ReturnType<typeof useRules>;

/** Debits with this word go to this vendor or employee. */
export type KeywordRule = { id: string; keyword: string; name: string };

/** The words by which the service explains debits, and whom and what they can lead to. */
export function useRules() {
  const vendors = useServiceData('/vendors', { ...OPENS_LOGIN, accept: readNamedList });
  const vendorRules = useServiceData('/bank-statement/vendor-keywords', { ...OPENS_LOGIN, accept: readVendorRules });
  const employees = useServiceData('/bank-statement/users', { ...OPENS_LOGIN, accept: readUsers });
  const employeeRules = useServiceData('/bank-statement/user-keywords', { ...OPENS_LOGIN, accept: readUserRules });
  const categories = useServiceData('/bank-statement/expense-categories', {
    ...OPENS_LOGIN,
    accept: readCategories,
  });
  // `as const` keeps each `kind` a literal. As a plain string it could not pick an entry from the
  // table of texts in `RuleMapTab`.
  return {
    vendors,
    categories,
    ofVendors: { kind: 'vendor', targets: vendors, rules: vendorRules },
    ofEmployees: { kind: 'employee', targets: employees, rules: employeeRules },
  } as const;
}

/** Whether the service takes both for one, however it writes them. */
export function isSameWord(one: string, other: string): boolean {
  // Only case is ignored: "Offset" equals "OFFSET", but "OFFSET " with a blank at its end does
  // not.
  return one.toLowerCase() === other.toLowerCase();
}

/**
 * The joined vendor or user may be null or absent, so the readers below reach for its name with
 * `?.`.
 */
type VendorKeyword = { id: string; keyword: string; vendor?: { name: string } | null };
type UserKeyword = { id: string; keyword: string; userId: string; user?: { id: string; fullName: string } | null };

/**
 * The name lies in `vendor.name` here and in `user.fullName` for employees; `readRule` gets it
 * separately and needn't know which.
 */
const readVendorRules = (rows: VendorKeyword[]) => asList(rows).map((row) => readRule(row, row.vendor?.name));
const readUserRules = (rows: UserKeyword[]) => asList(rows).map((row) => readRule(row, row.user?.fullName));

function readRule({ id, keyword }: { id: string; keyword: string }, name: string | undefined): KeywordRule {
  return { id: readText(id), keyword: readText(keyword), name: readText(name) };
}

/**
 * `fullName` becomes `name`, which gives employees the same shape as vendors in the target list.
 */
const readUsers = (rows: { id: string; fullName: string }[]): Named[] =>
  asList(rows).map(({ id, fullName }) => ({ id: readText(id), name: readText(fullName) }));

/**
 * The keywords nested in each category are cut down as well, to id and keyword.
 */
const readCategories = (rows: ExpenseCategory[]) =>
  asList(rows).map(({ id, name, keywords }) => ({
    id: readText(id),
    name: readText(name),
    keywords: readRecords(keywords).map((rule) => ({ id: readText(rule.id), keyword: readText(rule.keyword) })),
  }));
