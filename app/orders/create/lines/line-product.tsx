/*
 * Shows under the category which product a line stands for, and lets the user settle it while more
 * than one fits. The candidates and the product are looked up anew from the line and the
 * catalogue; a choice goes through withVariant, which also brings the product's details.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { Catalogue } from './catalogue.ts';
import { candidatesOf, withVariant } from './line-variation.ts';
import { lineEntry, type OrderEntryLine } from './order-line.ts';

type LineProductProps = {
  line: OrderEntryLine;
  catalogue: Catalogue;
  onChange: (update: (line: OrderEntryLine) => OrderEntryLine) => void;
};

/** The product that a line has come to, and the choice while several fit. */
export function LineProduct({ line, catalogue, onChange }: LineProductProps) {
  // Offer lines get no candidates, which hides the choice. One candidate hides it too. The choice
  // stays after a pick while several still fit, so the variant can be changed or taken back with
  // the empty option.
  const candidates = line.fromOffer ? [] : candidatesOf(line, catalogue);
  // Looked up apart from the candidates: a line's product is named even when it is not among them,
  // and the select then shows its empty option.
  const product = catalogue.products.get(line.productId);
  return (
    <div className="flex min-w-0 flex-col gap-1 max-lg:col-span-full lg:col-start-1 lg:row-start-2">
      {candidates.length > 1 && (
        <MobileSelect
          data-entry={lineEntry(line, 'variant')}
          ariaLabel="Exact variant"
          placeholder="Exact variant"
          className={classNames('field-box px-2 lg:text-xs', !line.productId && 'border-red-500')}
          options={[
            { value: '', label: `Choose exact variant (${candidates.length})...` },
            ...candidates.map(({ id, sku, name }) => ({ value: id, label: `[${sku}] ${name}` })),
          ]}
          value={candidates.some(({ id }) => id === line.productId) ? line.productId : ''}
          onChange={(productId) => onChange((now) => withVariant(now, productId, catalogue))}
        />
      )}
      {product && (
        <p className="break-words text-slate-700 text-xs">
          <span className="font-semibold text-brand">[{product.sku}]</span> {product.name}
        </p>
      )}
    </div>
  );
}
