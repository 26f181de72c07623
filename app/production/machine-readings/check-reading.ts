/** Where the counter rolls over. */
const HIGHEST = 1_000_000;

/** What is wrong with a typed reading, or null. */
export function findReadingFault(reading: number | null): string | null {
  if (reading === null) return 'Enter the meter reading';
  return reading < 0 || reading > HIGHEST ? 'Reading must be between 0 and 10,00,000' : null;
}
