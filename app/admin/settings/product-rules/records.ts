/** The least that an order may hold of a product. */
export type ProductRule = {
  id: string;
  productId: string;
  minQty: number;
  product?: { id: string; name: string; sku: string } | null;
};
