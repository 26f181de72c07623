import type { ReactNode } from 'react';
import { formatAmount } from '#app/catalog/cost-table/amounts.ts';
import { ProductSummary, productFacts } from '#app/catalog/cost-table/product-summary.tsx';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import type { AuditedItem, ItemWithoutSlab } from './records.ts';

type ItemLineProps = {
  item: AuditedItem;
  /** Short texts under the name. */
  facts: (string | false | null | undefined)[];
  /** What stands at the right. */
  children: ReactNode;
};

/** A product of an order that an audit has found. */
export function ItemLine({ item, facts, children }: ItemLineProps) {
  return (
    <div className="flex flex-wrap items-center justify-end gap-x-3 gap-y-2 py-2.5">
      <div className="min-w-0 flex-1 basis-60">
        <ProductSummary sku={item.sku} name={item.productName}>
          {facts.map((fact) => fact && <span key={fact}>{fact}</span>)}
        </ProductSummary>
      </div>
      {children}
    </div>
  );
}

type ItemWithoutSlabLineProps = { item: ItemWithoutSlab; action: string; onAdd: () => void };

/** A product that lacks a slab, with the button that adds one. */
export function ItemWithoutSlabLine({ item, action, onAdd }: ItemWithoutSlabLineProps) {
  const facts = [productFacts(item), `Qty: ${formatNumber(item.quantity)}`, `@ ${formatAmount(item.unitPrice)}`];
  return (
    <ItemLine item={item} facts={facts}>
      <Button small onClick={onAdd}>
        {action}
      </Button>
    </ItemLine>
  );
}
