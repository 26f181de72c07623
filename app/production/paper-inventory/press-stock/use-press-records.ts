import { useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

export type PressRecords<Item> = ReturnType<typeof usePressRecords<Item>>;

/**
 * What a tab tells of the presses, of all or of the chosen one. The choice outlives the tab, which loads anew each time
 * that it is opened.
 */
export function usePressRecords<Item>(path: string, isOpen: boolean, accept: (answer: Partial<Item>[]) => Item[]) {
  const [pressId, setPressId] = useState('');
  const query = pressId && `?pressId=${encodeURIComponent(pressId)}`;
  return { ...useServiceData(path + query, { enabled: isOpen, accept }), pressId, setPressId };
}
