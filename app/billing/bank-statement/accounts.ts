import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

/** An account whose statements were imported. */
export type StatementAccount = {
  accountNumber: string;
  label: string;
  /** How many lines it has. */
  count: number;
  /** The business's own current account. */
  isDefault: boolean;
};

export function readAccounts(rows: Partial<StatementAccount>[]): StatementAccount[] {
  return asList(rows).map(({ accountNumber, label, count, isDefault }) => ({
    accountNumber: readText(accountNumber),
    label: readText(label),
    count: readAmount(count) ?? 0,
    isDefault: isDefault === true,
  }));
}

/** The accounts to choose from. The business's own, if its number is set, is always there. */
export function offeredAccounts(accounts: readonly StatementAccount[], ownNumber: string): StatementAccount[] {
  if (!ownNumber || accounts.some(({ accountNumber }) => accountNumber === ownNumber)) return [...accounts];
  return [{ accountNumber: ownNumber, label: OWN_LABEL, count: 0, isDefault: true }, ...accounts];
}

/** The account that the page opens with; null while that isn't known, and an empty text when there is none. */
export function firstAccount(accounts: readonly StatementAccount[] | undefined, ownNumber: string): string | null {
  if (ownNumber) return ownNumber;
  if (!accounts) return null;
  return (accounts.find(({ isDefault }) => isDefault) ?? accounts[0])?.accountNumber ?? '';
}

/** What an account is called, also one that has only just come with an import. */
export function accountLabel(number: string, accounts: readonly StatementAccount[], ownNumber: string): string {
  const listed = accounts.find(({ accountNumber }) => accountNumber === number);
  return listed?.label ?? (number === ownNumber ? OWN_LABEL : `CC Bank ${number.slice(-4)}`);
}

const OWN_LABEL = 'GST Bank';
