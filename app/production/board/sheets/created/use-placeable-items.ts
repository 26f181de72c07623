import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { PlaceableItem } from '#app/production/board/sheets/placing/placing.ts';

export type PlaceableItems = ReturnType<typeof usePlaceableItems>;

/** The items that may still go on a sheet of this paper; null loads none. Those of another paper never show. */
export function usePlaceableItems(gsm: number | null) {
  return useServiceData<Partial<PlaceableItem>[], PlaceableItem[]>(
    gsm === null ? null : `/production/sheets/placeable-items?gsm=${gsm}`,
    { accept: readItems, on401: 'refuse' },
  );
}

function readItems(answer: Partial<PlaceableItem>[]): PlaceableItem[] {
  return asList(answer).map((item) => ({
    id: readText(item.id),
    productName: readText(item.productName),
    orderNo: readText(item.orderNo),
    customerName: readText(item.customerName),
    openSizeInches: readText(item.openSizeInches),
    quantity: readAmount(item.quantity) ?? 0,
  }));
}
