import { readRecords, readText } from '#app/foundation/service/read-fields.ts';

/** An item with all that can be corrected until it is dispatched: GET /orders/items/{id}/superadmin-edit. */
export type ItemDetail = {
  orderNo: string;
  /** Who may be the order's sales agent. */
  agentOptions: { id: string; fullName: string }[];
  salesAgentId?: string | null;
  productId: string;
  quantity: number;
  unitPrice: number;
  size?: string | null;
  gsm?: number | string | null;
  paper?: string | null;
  sides?: string | null;
};

export type ItemEditAnswer = {
  /** Only the sales agent has changed, and accounts needn't look at the order again. */
  agentOnly: boolean;
};

/** The item while it is corrected; all but the weight of the paper as typed. */
export type EditedItem = {
  salesAgentId: string;
  productId: string;
  quantity: string;
  unitPrice: string;
  size: string;
  /** Untouched it is sent as it came. */
  gsm: string | number;
  paper: string;
  sides: string;
};

/** The item as its type says, whatever the service left out. */
export function readItemDetail(item: ItemDetail) {
  return {
    orderNo: readText(item.orderNo),
    agents: readRecords(item.agentOptions).map(({ id, fullName }) => ({
      value: readText(id),
      label: readText(fullName),
    })),
    edited: {
      salesAgentId: readText(item.salesAgentId),
      productId: readText(item.productId),
      quantity: readText(item.quantity),
      unitPrice: readText(item.unitPrice),
      size: readText(item.size),
      gsm: typeof item.gsm === 'number' ? item.gsm : readText(item.gsm),
      paper: readText(item.paper),
      sides: readText(item.sides),
    } satisfies EditedItem,
  };
}

export type LoadedItem = ReturnType<typeof readItemDetail>;

/** For an address that names none. */
export const NO_ITEM: LoadedItem = readItemDetail({} as ItemDetail);
