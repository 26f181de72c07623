/*
 * Draws one order line: its category, the detail boxes that category asks for, the product found,
 * the figures and the extras. The boxes hand up functions from the old line to the new one, which
 * are tied to this line's id and passed to the shared view. What is shown comes back down through
 * the line and the catalogue. Lines that an offer added are tinted and locked: their category box
 * is disabled, and a lock stands where the remove button would be.
 */
import { Trash2 } from 'lucide-react';
import { memo } from 'react';
import type { CustomFieldDef } from '#app/business/orders/custom-fields.ts';
import type { Offer, OfferCode } from '#app/business/orders/offers.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import type { Catalogue } from './catalogue.ts';
import { CategoryPicker } from './category-picker.tsx';
import { LineExtras } from './line-extras.tsx';
import { LineFigures } from './line-figures.tsx';
import { LineProduct } from './line-product.tsx';
import { categoryOf, withCategory, withDetail } from './line-variation.ts';
import { lineEntry, type OrderEntryLine } from './order-line.ts';
import { VariationBox } from './variation-box.tsx';

/** What all lines are drawn with. It stays the same object while something is typed into one of them. */
export type LineView = {
  catalogue: Catalogue;
  /**
   * Until this is true the category box gets undefined instead of a list, which keeps "not loaded
   * yet" apart from "there are no categories".
   */
  areProductsLoaded: boolean;
  offer: Offer | null;
  offerCodes: readonly OfferCode[];
  itemFields: readonly CustomFieldDef[];
  /**
   * Takes a function instead of a finished line, so that a change can build on the line as it is
   * when applied and not on the one last drawn.
   */
  change: (lineId: number, update: (line: OrderEntryLine) => OrderEntryLine) => void;
  remove: (lineId: number) => void;
  /** After a choice from a list. */
  goOn: () => void;
};

/** A row under the column heads; where there is no room for them, the figures stand under the rest. */
export const LINE_COLUMNS =
  'grid gap-2 grid-cols-[1fr_1fr_1fr_auto] lg:grid-cols-[13rem_minmax(0,1fr)_5rem_6.5rem_7rem_2rem]';

type LineBlockProps = {
  line: OrderEntryLine;
  /** From 1. */
  number: number;
  canRemove: boolean;
  view: LineView;
};

/**
 * memo compares props by identity. Typing into one line redraws that line alone only as long as
 * view and the other line objects stay the same; a view built anew on each render would redraw
 * them all.
 */
export const LineBlock = memo(function LineBlock({ line, number, canRemove, view }: LineBlockProps) {
  const { catalogue, goOn } = view;
  // Undefined until a category is picked. That differs from a category with an empty fields list:
  // the first asks for a pick, the second says there are no variations.
  const category = categoryOf(line, catalogue);
  // Binds updates to this line's id, so the parts below need not know which line they belong to.
  const change = (update: (line: OrderEntryLine) => OrderEntryLine) => view.change(line.id, update);
  return (
    <li
      aria-label={`Item ${number}`}
      className={classNames(
        'flex flex-col gap-2 border-slate-200 border-b py-3',
        // Where the details have their labels, the other boxes stand level with them.
        category?.fields.length ? '[--label-room:1.25rem]' : '[--label-room:0px]',
        line.fromOffer && '-mx-2 rounded-lg bg-violet-50 px-2 [&_.field-box:disabled]:bg-violet-100',
      )}
    >
      <div className={classNames(LINE_COLUMNS, 'items-start')}>
        <Field label="Product Category" className="max-lg:col-span-full lg:pt-(--label-room) lg:[&>label]:sr-only">
          {(box) => (
            <CategoryPicker
              {...box}
              data-entry={lineEntry(line, 'category')}
              className="field-box"
              disabled={line.fromOffer}
              items={view.areProductsLoaded ? catalogue.categories : undefined}
              value={category?.name ?? ''}
              // The same category once more begins the line anew.
              chosenId={undefined}
              onPick={({ id }) => {
                // The category is set before going on, because the boxes that come next depend on
                // it. withCategory works on the current line, so a quantity typed earlier survives
                // the pick.
                change((now) => withCategory(now, id, catalogue));
                goOn();
              }}
            />
          )}
        </Field>
        <div className="grid grid-cols-2 items-start gap-2 max-lg:col-span-full lg:row-span-2 lg:flex lg:flex-wrap">
          {!category && <p className="col-span-full py-2 text-slate-500">Pick a product category first</p>}
          {category?.fields.length === 0 && (
            <p className="col-span-full py-2 text-slate-500">No variations for this category</p>
          )}
          {category?.fields.map((field) => (
            <VariationBox
              key={field.id}
              field={field}
              line={line}
              catalogue={catalogue}
              onChange={(text) => change((now) => withDetail(now, field, text, catalogue))}
              goOn={goOn}
            />
          ))}
        </div>
        <LineProduct line={line} catalogue={catalogue} onChange={change} />
        <LineFigures line={line} onChange={change} />
        {line.fromOffer ? (
          <span title="Locked by the offer" className="self-end py-2 text-center lg:mt-(--label-room) lg:self-start">
            🔒
          </span>
        ) : (
          canRemove && (
            <IconButton
              label={`Remove item ${number}`}
              className="self-end lg:mt-(--label-room) lg:self-start"
              onClick={() => view.remove(line.id)}
            >
              <Trash2 className="size-4" />
            </IconButton>
          )
        )}
      </div>
      <LineExtras {...view} line={line} number={number} onChange={change} />
    </li>
  );
});
