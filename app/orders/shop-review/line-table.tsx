/*
 * Lists the ordered items, each with its amounts and a cell for choosing the product it becomes.
 * The catalogue is turned once into a list of choices shared by all rows, with the generic product
 * first. A failed load adds a notice with a retry but leaves the table usable. Changes in a row go
 * to the decisions under the index of its line.
 */
import { useMemo } from 'react';
import type { LoadError } from '#app/foundation/service/use-service-data.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { isWebAddress } from '#app/foundation/text/web-address.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { GENERIC_PRODUCT, LineChoiceCell } from './line-choice-cell.tsx';
import type { ListedProduct, NamedValue, ShopLine } from './records.ts';
import type { Decisions } from './use-decisions.ts';

/**
 * Data and error can be set together: after a failed reload the earlier products are still there,
 * and the notice words it differently from a first load that failed.
 */
export type ProductsLoad = {
  data: ListedProduct[] | undefined;
  error: LoadError | null;
  isReloading: boolean;
  reload: () => Promise<unknown>;
};

type LineTableProps = {
  lines: ShopLine[];
  genericProductId: string;
  products: ProductsLoad;
  decisions: Decisions;
  isEditable: boolean;
};

/** What was ordered in the shop, and the product that each line becomes. */
export function LineTable({ lines, genericProductId, products, decisions, isEditable }: LineTableProps) {
  const { data, error, isReloading, reload } = products;
  // The memo depends on this flag and not on the error object, so another failure with a new error
  // doesn't rebuild the list.
  const hasFailed = error !== null;
  // The catalogue's own record of the generic product is filtered out, because GENERIC_PRODUCT
  // stands for it with an empty id. With 'p1' and 'p9' loaded and 'p9' the generic one, the
  // choices are '' and 'p1'.
  const choices = useMemo(() => {
    // Without the catalogue the generic product is left.
    const others = data?.filter(({ id }) => id !== genericProductId) ?? (hasFailed ? [] : undefined);
    // Stays undefined while there are neither products nor an error, which tells the cells that
    // the list is still loading. After a failure without data it holds the generic product alone.
    return others && [GENERIC_PRODUCT, ...others];
  }, [data, hasFailed, genericProductId]);
  // A row and its choice are tied by index alone: decisions.lines[2] belongs to lines[2]. Sorting
  // or filtering the lines here would attach choices to the wrong items.
  return (
    <>
      {error && (
        <RetryNotice busy={isReloading} onRetry={reload}>
          {data
            ? "Couldn't reload the products; these are the earlier ones."
            : "Couldn't load the products, so only the generic shop item can be chosen."}{' '}
          {error.message}
        </RetryNotice>
      )}
      <TableBox label="Items of the order">
        <table className="data-table mobile-stack [&>tbody>tr>td]:align-top">
          <thead>
            <tr>
              <th>Shopify item</th>
              <th className="amount">Qty</th>
              <th className="amount">Price</th>
              <th className="amount">Discount</th>
              <th className="amount">Line total</th>
              <th className="w-2/5">ERP product &amp; specs</th>
            </tr>
          </thead>
          <tbody>
            {lines.map((line, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the lines have no ids, and keep their places.
              <tr key={index}>
                <td>
                  <ShopItem line={line} />
                </td>
                <td className="amount">{formatNumber(line.quantity)}</td>
                <td className="amount">{formatMoney(line.unitPrice, 'up-to-two')}</td>
                <td className="amount">{line.lineDiscount ? formatMoney(line.lineDiscount, 'up-to-two') : '—'}</td>
                <td className="amount">{formatMoney(line.lineTotal, 'up-to-two')}</td>
                <td className="mobile-wide">
                  <LineChoiceCell
                    line={line}
                    choice={decisions.lines[index]}
                    products={choices}
                    isEditable={isEditable}
                    onChange={(change) => decisions.changeLine(index, change)}
                  />
                </td>
              </tr>
            ))}
          </tbody>
        </table>
      </TableBox>
    </>
  );
}

/**
 * Weight is left out when it is 0, which is also what the reader gives for a missing one. The
 * customisation box appears only if the line has properties, and an empty SKU shows as a dash.
 */
function ShopItem({ line: { title, variantTitle, sku, grams, properties } }: { line: ShopLine }) {
  return (
    <div className="flex flex-col gap-1 break-words font-normal text-sm">
      <strong className="font-semibold text-slate-900">{title}</strong>
      {variantTitle && <span>{variantTitle}</span>}
      <span className="text-slate-500 text-xs">
        SKU {sku || '—'}
        {grams > 0 && ` · ${formatNumber(grams)} g`}
      </span>
      {properties.length > 0 && (
        <div className="mt-1 rounded-lg border border-amber-200 bg-amber-50 p-2 text-xs">
          <p className="font-semibold text-amber-900">Customisation (for production)</p>
          <ul className="text-slate-800">
            {properties.map((property, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a name can stand twice, and the list never changes.
              <li key={index}>
                {property.name}: <PropertyValue {...property} />
              </li>
            ))}
          </ul>
        </div>
      )}
    </div>
  );
}

/**
 * A property may be text that the customer typed or the address of an upload. Only what
 * isWebAddress accepts becomes a link, opened in a new tab without a referrer; anything else is
 * rendered as plain text.
 */
function PropertyValue({ value }: NamedValue) {
  if (!isWebAddress(value)) return value;
  return (
    <a href={value} target="_blank" rel="noreferrer" className="break-all font-medium text-sky-800 underline">
      {value}
    </a>
  );
}
