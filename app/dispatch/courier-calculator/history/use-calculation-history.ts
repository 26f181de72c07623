import { readHistory } from '#app/dispatch/courier-calculator/records.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

/** What was calculated before. It is asked for whenever its tab is opened. */
export function useCalculationHistory(isOpen: boolean) {
  return useServiceData('/courier-calculator/history?limit=200', {
    enabled: isOpen,
    on401: 'refuse',
    accept: readHistory,
  });
}

export type CalculationHistory = ReturnType<typeof useCalculationHistory>;
