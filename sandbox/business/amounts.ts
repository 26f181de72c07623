/**
 * Adds amounts without rounding; an empty list gives 0.
 */
export function sum(amounts: number[]): number {
  return amounts.reduce((total, amount) => total + amount, 0);
}

/** To whole paise. */
export function round(amount: number): number {
  // Halves go up, also below zero: -0.125 becomes -0.12.
  return Math.round(amount * 100) / 100;
}
