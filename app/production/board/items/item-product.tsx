import { Instructions, ProductDetails } from '#app/business/orders/product-details.tsx';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { type ItemSpecs, resolveItemSpecs } from '#app/production/records/item-specs.ts';
import type { ProductionItem } from '#app/production/records/orders.ts';

type ItemProductProps = {
  item: ProductionItem;
  /** What of its paper stands under the name, in this order. */
  paper?: readonly (keyof ItemSpecs)[];
  /** Where size, GSM and sides come from, if not from all that is known of the item. */
  specs?: ItemSpecs;
  showQuantity?: boolean;
  /** For table rows. */
  compact?: boolean;
};

/** What an item is, in every list of the board: by its variations, or for one of an older order by name and paper. */
export function ItemProduct({ item, showQuantity = false, compact = false, ...rest }: ItemProductProps) {
  const { paper = [], specs = resolveItemSpecs(item) } = rest;
  if (item.variations) return <ProductDetails item={item} showQuantity={showQuantity} compact={compact} />;
  const line = paper.map((part) => specText(specs, part));
  if (showQuantity) line.push(`Qty ${formatNumber(item.quantity)}`);
  return (
    <div className="min-w-0 text-slate-600 text-xs">
      <p className="break-words font-bold text-slate-900">{item.productName}</p>
      {line.length > 0 && <p>{line.join(' · ')}</p>}
      <Instructions notes={item.artworkNotes} />
    </div>
  );
}

/** Size, GSM and sides, for cards. */
export function SpecBadges({ specs, namesSize = false }: { specs: ItemSpecs; namesSize?: boolean }) {
  return (
    <>
      <Badge>
        {namesSize && 'Size '}
        {specText(specs, 'size')}
      </Badge>
      <Badge>{specText(specs, 'gsm')}</Badge>
      <Badge>{specText(specs, 'sides')}</Badge>
    </>
  );
}

function specText(specs: ItemSpecs, part: keyof ItemSpecs): string {
  return `${specs[part] || '—'}${part === 'gsm' ? ' GSM' : ''}`;
}
