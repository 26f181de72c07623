/*
 * Draws the note, the offer's badge, the offer code choice and the business's own item fields
 * under a line. Nothing is held here: values are read from the line, and each edit goes up as a
 * function that copies the current line and replaces one part of it. The code choice and the item
 * fields appear only when there is something to offer or ask.
 */
import { useId } from 'react';
import { CustomField } from '#app/business/orders/custom-field.tsx';
import type { CustomFieldDef } from '#app/business/orders/custom-fields.ts';
import type { Offer, OfferCode } from '#app/business/orders/offers.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { codeOf, codesFor, offerText } from '#app/orders/create/offers/offer-codes.ts';
import { lineAmount, lineEntry, type OrderEntryLine } from './order-line.ts';

type LineExtrasProps = {
  line: OrderEntryLine;
  /** From 1. */
  number: number;
  /**
   * The badge needs both this and a line marked fromOffer. It adds FREE when the line's amount is
   * exactly 0.
   */
  offer: Offer | null;
  offerCodes: readonly OfferCode[];
  /**
   * Answers are kept on the line under the field's id, and one not given yet reads as empty text.
   * An edit copies customFields before setting its key, so the other answers stay and the old line
   * is not mutated.
   */
  itemFields: readonly CustomFieldDef[];
  onChange: (update: (line: OrderEntryLine) => OrderEntryLine) => void;
};

/** What a line carries besides its product and price. */
export function LineExtras({ line, number, offer, offerCodes, itemFields, onChange }: LineExtrasProps) {
  // Ties the label to its select. Several lines can be on the page at once, so a fixed id would
  // clash.
  const codeId = useId();
  const description = `Item ${number} — description / note / special instructions (optional)`;
  // Only the codes that codesFor returns for this line are listed. The chosen one is looked up
  // among all offerCodes instead, and the select falls back to "None", the empty value, when the
  // lookup finds nothing.
  const codes = codesFor(line, offerCodes);
  return (
    <>
      <div className="flex items-center gap-3 phone:flex-col phone:items-stretch">
        <input
          aria-label={description}
          placeholder={description}
          autoComplete="off"
          className="field-box flex-1"
          value={line.specialInstructions}
          onChange={({ target }) => onChange((now) => ({ ...now, specialInstructions: target.value }))}
        />
        {line.fromOffer && offer && (
          <Badge tone="violet">
            {offer.code}
            {lineAmount(line) === 0 && ' · FREE'}
          </Badge>
        )}
        {codes.length > 0 && (
          <div className="flex items-center gap-2">
            <label htmlFor={codeId} className="shrink-0 text-slate-700 text-xs">
              Offer Code
            </label>
            <MobileSelect
              id={codeId}
              className="field-box max-w-64"
              placeholder="Offer Code"
              options={[
                { value: '', label: '— None —' },
                ...codes.map((code) => ({ value: code.id, label: offerText(code) })),
              ]}
              value={codeOf(line, offerCodes)?.id ?? ''}
              onChange={(offerCodeId) => onChange((now) => ({ ...now, offerCodeId }))}
            />
          </div>
        )}
      </div>
      {itemFields.length > 0 && (
        <div className="grid grid-cols-3 items-start gap-3 rounded-lg border border-slate-200 bg-slate-50 p-3 phone:grid-cols-1">
          {itemFields.map((field) => (
            <CustomField
              key={field.id}
              field={field}
              entry={lineEntry(line, `custom-${field.id}`)}
              value={line.customFields[field.id] ?? ''}
              onChange={(value) =>
                onChange((now) => ({ ...now, customFields: { ...now.customFields, [field.id]: value } }))
              }
            />
          ))}
        </div>
      )}
    </>
  );
}
