/*
 * Shows the lines of an order with price, cost and margin, as a table or, for phones, as cards.
 * Both layouts share the cell that describes the product, which leaves the details to
 * ProductDetails if the line has variations and otherwise gives name and instructions. The cards
 * also show what specsOf finds out about size and paper. Nothing is calculated here: the figures
 * are those of the line.
 */
import { Instructions, ProductDetails } from '#app/business/orders/product-details.tsx';
import { readProductionNote } from '#app/business/orders/production-notes.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Cost, Margin } from './margins.tsx';
import { OfferBadge } from './offer-badge.tsx';
import type { PendingOrderLine } from './records.ts';

/** What was ordered, with what it costs the house. */
export function OrderLineTable({ lines }: { lines: PendingOrderLine[] }) {
  // Size, GSM, paper and sides of a line without variations are not among the columns; only the
  // cards show them.
  return (
    <table className="data-table">
      <thead>
        <tr>
          <th>Product Category &amp; Details</th>
          <th className="amount">Qty</th>
          <th className="amount">Rate</th>
          <th className="amount">Cost</th>
          <th className="amount">Margin</th>
          <th className="amount">Amount</th>
        </tr>
      </thead>
      <tbody>
        {lines.map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: lines have no identity of their own, and never move.
          <tr key={index}>
            <td className="w-full">
              <LineProduct line={line} />
            </td>
            <td className="amount">{line.quantity}</td>
            <td className="amount">{formatMoney(line.unitPrice)}</td>
            <td className="amount">
              <Cost line={line} />
            </td>
            <td className="amount">
              <Margin line={line} />
            </td>
            <td className="amount">{formatMoney(line.lineTotal)}</td>
          </tr>
        ))}
      </tbody>
    </table>
  );
}

/** The same on phones, where the paper of a line without details of its own stands beside the figures. */
export function OrderLineCards({ lines }: { lines: PendingOrderLine[] }) {
  // The specs are left out for a line with variations, whose details ProductDetails already shows
  // above the figures. The cost per piece is dropped too, so that each figure fits its third of
  // the width.
  return (
    <ul className="flex flex-col gap-2">
      {lines.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: lines have no identity of their own, and never move.
        <li key={index} className="flex flex-col gap-2 rounded-lg border border-slate-200 bg-slate-50 p-3">
          <LineProduct line={line} />
          <dl className="grid grid-cols-3 gap-x-3 gap-y-2">
            {!hasVariations(line) &&
              Object.entries(specsOf(line)).map(([label, value]) => (
                <Figure key={label} label={label}>
                  {value}
                </Figure>
              ))}
            <Figure label="Qty">{line.quantity}</Figure>
            <Figure label="Rate">{formatMoney(line.unitPrice)}</Figure>
            <Figure label="Cost">
              <Cost line={line} perPiece={false} />
            </Figure>
            <Figure label="Margin">
              <Margin line={line} />
            </Figure>
            <Figure label="Amount">{formatMoney(line.lineTotal)}</Figure>
          </dl>
        </li>
      ))}
    </ul>
  );
}

function Figure({ label, children }: { label: string; children: React.ReactNode }) {
  return (
    <div className="min-w-0">
      <dt className="text-slate-500 text-xs">{label}</dt>
      <dd className="break-words text-slate-900 tabular-nums">{children}</dd>
    </div>
  );
}

function LineProduct({ line }: { line: PendingOrderLine }) {
  // The quantity is switched off in ProductDetails because table and cards have a place of their
  // own for it. A long description is cut to one line, with the full text in its title.
  return (
    <div className="flex min-w-0 flex-col items-start gap-0.5">
      {hasVariations(line) ? (
        <ProductDetails item={line} showQuantity={false} />
      ) : (
        <div className="min-w-0 text-slate-600 text-xs">
          <p className="font-medium text-slate-900 text-sm">{line.productName}</p>
          <Instructions notes={line.artworkNotes} />
        </div>
      )}
      {line.productDescription && (
        <p className="line-clamp-1 text-slate-500 text-xs" title={line.productDescription}>
          {line.productDescription}
        </p>
      )}
      {line.sku && <p className="text-slate-500 text-xs">{line.sku}</p>}
      {line.offerCode && <OfferBadge offer={line.offerCode} />}
    </div>
  );
}

function hasVariations({ variations }: PendingOrderLine): boolean {
  // An empty list counts as no variations, just like a missing one.
  return Boolean(variations?.length);
}

/** Old lines carry some of it only in the text for production. */
export function specsOf({ sizeInches, gsm, paper, sides, productionNotes }: PendingOrderLine) {
  // Each value is looked for in the line's own field first, then in the text for production, and
  // ends as a dash. An empty string or a GSM of 0 counts as missing, since || passes over them.
  // Paper never looks into the text: with "Paper: Art Matt" there and no field, it is still a
  // dash. Underscores become blanks after the choice, so DOUBLE_SIDE reads "DOUBLE SIDE" from
  // either source.
  return {
    Size: sizeInches || readProductionNote(productionNotes, 'Size') || '—',
    GSM: gsm || readProductionNote(productionNotes, 'GSM') || '—',
    Paper: paper || '—',
    Sides: (sides || readProductionNote(productionNotes, 'Sides') || '—').replaceAll('_', ' '),
  };
}
