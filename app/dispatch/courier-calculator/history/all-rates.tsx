/*
 * Shows a past calculation in full, with the weights it was based on above the rates of its
 * couriers; cards and table rows share it.
 */
import { RatesTable } from '#app/dispatch/courier-calculator/rates-table.tsx';
import type { CourierCalculation } from '#app/dispatch/courier-calculator/records.ts';
import { weightsText } from './history-texts.ts';

export function AllRates({ calculation }: { calculation: CourierCalculation }) {
  return (
    <div className="flex flex-col gap-2">
      <p className="break-words text-slate-600 text-xs">{weightsText(calculation)}</p>
      <RatesTable rates={calculation.rates} />
    </div>
  );
}
