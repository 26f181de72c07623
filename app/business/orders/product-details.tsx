import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';

/** One chosen detail of an order item, ready to show. */
export type ItemVariation = { label: string; value: string };

/** What any record of an order item can carry. */
export type ProductDetailsItem = {
  categoryName?: string | null;
  productName?: string | null;
  variations?: readonly ItemVariation[] | null;
  quantity?: number | null;
  /** The customer's instructions. */
  artworkNotes?: string | null;
};

type ProductDetailsProps = {
  item: ProductDetailsItem;
  showQuantity?: boolean;
  showProductName?: boolean;
  showNotes?: boolean;
  /** One step smaller. */
  compact?: boolean;
};

/** The block of text that an order item is everywhere: what it is, its details, the customer's instructions. */
export function ProductDetails({
  item,
  showQuantity = true,
  showProductName = true,
  showNotes = true,
  compact = false,
}: ProductDetailsProps) {
  const { categoryName, productName, variations, quantity, artworkNotes } = item;
  const headline = (categoryName || productName || 'Product').toUpperCase();
  const hasOwnName = showProductName && categoryName && productName && productName.toUpperCase() !== headline;
  const hasQuantity = showQuantity && typeof quantity === 'number' && quantity > 0;
  const details = variations ?? [];
  return (
    <div className={classNames('min-w-0 break-words text-slate-600', compact ? 'text-[11px]/4' : 'text-xs')}>
      <p>
        <strong className="font-bold text-slate-900">{headline}</strong>
        {hasOwnName && ` · ${productName}`}
      </p>
      {(details.length > 0 || hasQuantity) && (
        <p className="flex flex-wrap gap-x-3">
          {details.map(({ label, value }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two details may have the same label, and none has an identity.
            <span key={index}>{`${label}: ${value}`}</span>
          ))}
          {hasQuantity && (
            <span>
              Qty: <span className="font-semibold text-slate-900">{formatNumber(quantity)}</span>
            </span>
          )}
        </p>
      )}
      {showNotes && <Instructions notes={artworkNotes} />}
    </div>
  );
}

/** What the customer wants of an item. It stands wherever the item does, also where that has no other details. */
export function Instructions({ notes }: { notes: ProductDetailsItem['artworkNotes'] }) {
  return notes?.trim() && <p className="whitespace-pre-line break-words">Instructions: {notes}</p>;
}
