import type { CalculationItem, CourierCalculation } from '#app/dispatch/courier-calculator/records.ts';

export type HistoryListProps = {
  calculations: readonly CourierCalculation[];
  /** The one whose rates are all shown. */
  openId: string | null;
  onToggle: (id: string) => void;
};

export function productsText({ items }: CourierCalculation): string {
  return items.map(({ productName, quantity }) => `${productName} × ${quantity}`).join(', ');
}

/** What each product was taken to weigh, and where that didn't come from the catalogue. */
export function weightsText({ items }: CourierCalculation): string {
  return items
    .map((item) => `${item.productName} × ${item.quantity}: ${item.weightKg} kg${editedText(item)}`)
    .join(' · ');
}

function editedText({ weightEdited, productWeightKg }: CalculationItem): string {
  if (!weightEdited) return '';
  return typeof productWeightKg === 'number' ? ` (edited, product DB ${productWeightKg} kg)` : ' (entered manually)';
}
