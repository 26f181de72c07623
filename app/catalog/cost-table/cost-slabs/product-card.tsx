import { memo, type ReactNode } from 'react';
import { ProductSummary, productFacts } from '#app/catalog/cost-table/product-summary.tsx';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { FoldingCard } from '#app/foundation/ui/lists/folding-card.tsx';

type ProductCardProps = {
  product: CostTableProduct;
  onToggle: (id: string) => void;
  /** What the open card shows; a closed one has nothing. */
  children?: ReactNode;
};

/** A product in one line. Closed cards are drawn again only when their product has changed. */
export const ProductCard = memo(function ProductCard({ product, onToggle, children }: ProductCardProps) {
  const { id, sku, name, category, costSlabs } = product;
  return (
    <FoldingCard
      isOpen={Boolean(children)}
      onToggle={() => onToggle(id)}
      summary={
        <>
          <ProductSummary sku={sku} name={name}>
            {productFacts({ ...product, category: category?.name })}
          </ProductSummary>
          <Badge tone={costSlabs.length > 0 ? 'green' : 'grey'}>
            {costSlabs.length} slab{costSlabs.length === 1 ? '' : 's'}
          </Badge>
        </>
      }
    >
      {children}
    </FoldingCard>
  );
});
