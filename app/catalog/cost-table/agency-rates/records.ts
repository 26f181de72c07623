/** Exact order quantities across, products down. */
export type AgencyRatesTable = { columns: AgencyRateColumn[]; rows: AgencyRateRow[] };

export type AgencyRateColumn = { id: string; quantity: number };

/** Figures by the column's quantity; null or absent where there is none. */
type ByQuantity<Value> = Partial<Record<string, Value | null>>;

export type AgencyRateRow = {
  id: string;
  productId: string;
  sku: string;
  name: string;
  /** More about the product, under its name. */
  details?: string | null;
  /** The agency rates, in rupees for the whole quantity. */
  cells: ByQuantity<number>;
  /** What the quantity costs the business now. */
  costs?: ByQuantity<number>;
  /** Percent on the cost, where the rate was calculated from it. */
  margins?: ByQuantity<number>;
  /** Where the cost has changed since the rate was calculated. */
  stale?: ByQuantity<boolean>;
};
