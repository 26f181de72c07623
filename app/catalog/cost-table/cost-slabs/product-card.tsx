import { ChevronDown, ChevronUp } from 'lucide-react';
import { memo, type ReactNode } from 'react';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';

type ProductCardProps = {
  product: CostTableProduct;
  onToggle: (id: string) => void;
  /** What the open card shows; a closed one has nothing. */
  children?: ReactNode;
};

/** A product in one line. Closed cards are drawn again only when their product has changed. */
export const ProductCard = memo(function ProductCard({ product, onToggle, children }: ProductCardProps) {
  const { id, sku, name, category, gsm, sizeInches, printingType, sides, costSlabs } = product;
  const isOpen = Boolean(children);
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <li className="rounded-xl border border-slate-200 bg-white">
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={() => onToggle(id)}
        className="flex w-full items-center gap-3 px-4 py-3 text-left"
      >
        <span className="min-w-0 flex-1">
          <span className="flex flex-wrap items-center gap-x-2 gap-y-1">
            <code className="rounded bg-slate-100 px-1.5 py-0.5 text-slate-700 text-xs">{sku}</code>
            <strong className="font-semibold text-slate-900">{name}</strong>
          </span>
          <span className="mt-0.5 block text-slate-500 text-xs">
            {category && `${category.name} · `}
            {gsm}gsm · {sizeInches} · {printingType} · {sides}
          </span>
        </span>
        <Badge tone={costSlabs.length > 0 ? 'green' : 'grey'}>
          {costSlabs.length} slab{costSlabs.length === 1 ? '' : 's'}
        </Badge>
        <Chevron className="size-4 shrink-0 text-slate-400" aria-hidden />
      </button>
      {isOpen && <div className="flex flex-col gap-3 border-slate-100 border-t p-4">{children}</div>}
    </li>
  );
});
