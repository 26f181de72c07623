/** How many digits stand after the point; `none-or-two` writes "₹1,500" and "₹1,500.50". */
export type MoneyDecimals = 'two' | 'none' | 'up-to-two' | 'up-to-three' | 'two-or-three' | 'none-or-two';

/** Records carry amounts as numbers; some of the service's sums arrive as text, and any of them can be missing. */
export type Amount = number | string | null | undefined;

const FRACTION_DIGITS = {
  two: [2, 2],
  none: [0, 0],
  'up-to-two': [0, 2],
  'up-to-three': [0, 3],
  'two-or-three': [2, 3],
} as const;

/** "₹1,25,000.00", and with the minus before the sign: "-₹12.50". What is missing or no number counts as 0. */
export function formatMoney(amount: Amount, decimals: MoneyDecimals = 'two'): string {
  const { minus, digits } = write(amount, decimals);
  return `${minus}₹${digits}`;
}

/** As `formatMoney`, with the minus after the sign: "₹-12.50". */
export function formatMoneySignFirst(amount: Amount, decimals: MoneyDecimals = 'two'): string {
  const { minus, digits } = write(amount, decimals);
  return `₹${minus}${digits}`;
}

/** A plain number in Indian grouping, "1,25,000.5", with at most `maxDecimals` digits after the point. */
export function formatNumber(value: Amount, maxDecimals = 3): string {
  return numberWriter(0, maxDecimals).format(toNumber(value));
}

function write(amount: Amount, decimals: MoneyDecimals): { minus: string; digits: string } {
  const number = toNumber(amount);
  const [min, max] = FRACTION_DIGITS[decimals !== 'none-or-two' ? decimals : Number.isInteger(number) ? 'none' : 'two'];
  const text = numberWriter(min, max).format(number);
  return text.startsWith('-') ? { minus: '-', digits: text.slice(1) } : { minus: '', digits: text };
}

function toNumber(value: Amount): number {
  const number = Number(value ?? 0);
  return Number.isFinite(number) ? number : 0;
}

const writers = new Map<string, Intl.NumberFormat>();

// Making a writer costs far more than using it, and long tables write thousands of amounts.
function numberWriter(minimumFractionDigits: number, maximumFractionDigits: number): Intl.NumberFormat {
  const key = `${minimumFractionDigits}-${maximumFractionDigits}`;
  let writer = writers.get(key);
  if (!writer) {
    // "negative" leaves the minus off an amount that rounds to 0.
    writer = new Intl.NumberFormat('en-IN', { minimumFractionDigits, maximumFractionDigits, signDisplay: 'negative' });
    writers.set(key, writer);
  }
  return writer;
}
