import { useEffect } from 'react';
import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { PlaceableItem } from '#app/production/board/sheets/placing/placing.ts';
import type { Board } from '#app/production/board/use-board.ts';

export type PlaceableItems = ReturnType<typeof usePlaceableItems>;

/** The items that may still go on the open sheet. Only those of its paper ever show, and none once it is complete. */
export function usePlaceableItems({ orders, sheets }: Board, sheetId: string | null) {
  const sheet = sheets.data?.find(({ id, status }) => id === sheetId && status === 'INCOMPLETE');
  const load = useServiceData<Partial<PlaceableItem>[], PlaceableItem[]>(
    sheet ? `/production/sheets/placeable-items?gsm=${sheet.gsm}` : null,
    { accept: readItems, on401: 'refuse', key: [sheet?.id] },
  );
  // Any change on the board can free an item, or bring a new one.
  const { reload } = load;
  useEffect(() => {
    if (orders.data || sheets.data) reload();
  }, [orders.data, sheets.data, reload]);
  return load;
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
