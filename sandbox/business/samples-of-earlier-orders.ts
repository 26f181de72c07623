import type { Plan } from './samples-of-orders.ts';

/**
 * The big jobs of the half year before this system, taken over from the old books: customer, products, total, and how many
 * days ago it was ordered and paid. What came in lately has paid the wages and the rent of the month.
 */
const EARLIER: [customer: number, products: string[], total: number, daysAgo: number, paidDaysAgo: number][] = [
  [43, ['Saree Box'], 76_000, 31, 1],
  [54, ['Milk Carton Sleeve', 'Price List'], 58_000, 38, 3],
  [55, ['Test Report Folder', 'Window Envelope'], 118_000, 46, 4],
  [59, ['School Diary', 'Report Card'], 84_000, 55, 5],
  [58, ['Jewellery Catalogue'], 62_000, 63, 12],
  [54, ['Milk Carton Sleeve'], 57_000, 72, 20],
  [58, ['Jewellery Box', 'Carry Bag'], 71_000, 80, 35],
  [43, ['Saree Box', 'Shade Card'], 93_000, 89, 44],
  [56, ['Writing Pad'], 48_000, 98, 58],
  [55, ['Patient File', 'Window Envelope'], 66_000, 107, 70],
  [43, ['Carry Bag'], 54_000, 116, 81],
  [59, ['Identity Card', 'Poster'], 39_000, 125, 92],
  [44, ['Prescription Pad', 'File'], 61_000, 134, 99],
  [59, ['Exam Sheet'], 72_000, 143, 110],
  [56, ['Writing Pad', 'File'], 88_000, 155, 121],
];

export const earlierOrders = (): Plan[] =>
  EARLIER.map(([customer, products, total, daysAgo, paidDaysAgo], index) => ({
    orderNo: `OLD-${118 + EARLIER.length - index}`,
    status: 'DELIVERED',
    daysAgo,
    customer,
    lines: [],
    imported: { products, total },
    paid: [{ share: 1, verified: true, daysAgo: paidDaysAgo }],
  }));
