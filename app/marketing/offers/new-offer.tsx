/*
 * Draws the form that creates an offer. The draft lives in `offers`: each box sends the part that
 * it changes through `type`, and submitting calls `create`. NewOffer draws what the kinds share
 * and takes the component for the kind's own boxes from FIELDS. Those are built from the small
 * fields further down, which add the labels and options. Numbers go into the draft as the text
 * that was typed.
 */
import { Plus, Trash2 } from 'lucide-react';
import { OfferProductsField, ValidityFields } from '#app/business/orders/offer-fields.tsx';
import type { OrderProduct } from '#app/business/products/products.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { inCapitals } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { type ComboRow, comboPrice, type OfferDraft, withRow } from './offer-draft.ts';
import { rupees } from './offer-summary.ts';
import { DISCOUNT_MODES, type DiscountMode, OFFER_TYPES, type OfferType } from './records.ts';
import type { Offers } from './use-offers.ts';

/**
 * Object.entries types its keys as plain strings, so each is cast back to OfferType. The choices
 * and their order follow OFFER_TYPES, but a kind added there also needs its boxes in FIELDS.
 */
const KINDS = Object.entries(OFFER_TYPES).map(([value, { label }]) => ({
  value: value as OfferType,
  label,
  chosenLook: 'border-brand bg-brand text-white',
}));

/**
 * One set of props for the components in FIELDS, since NewOffer draws whichever it picked in the
 * same way. A component that needs more would break that.
 */
type FieldsProps = {
  draft: OfferDraft;
  type: (part: Partial<OfferDraft>) => void;
  products: readonly OrderProduct[];
};

export function NewOffer({ offers, products }: { offers: Offers; products: ServiceLoad<OrderProduct[]> }) {
  // Until the products have loaded, the kind's boxes get an empty list and the submit button is
  // disabled. A loaded list without products still counts as loaded, because an empty array is
  // truthy.
  const { draft, type, create } = offers;
  // Looked up at each draw, but FIELDS holds the same functions every time, so React keeps the
  // boxes and their focus during typing and replaces them only when the kind changes. A component
  // made in here would lose the focus at each key.
  const KindFields = FIELDS[draft.offerType];
  return (
    <FormSection title="Create Offer">
      <Form onSubmit={create} className="grid grid-cols-2 items-start gap-3 phone:grid-cols-1">
        <div className="col-span-full flex flex-col gap-2">
          <ChoiceButtons
            label="Kind"
            hidesLabel
            className="grid-cols-3"
            choices={KINDS}
            value={draft.offerType}
            onChange={(offerType) => type({ offerType })}
          />
          <p className="rounded-lg bg-slate-50 px-3 py-2 text-slate-600">{OFFER_TYPES[draft.offerType].hint}</p>
        </div>
        <TextField
          label="Offer Code *"
          placeholder="e.g. DIWALI10"
          clean={inCapitals}
          value={draft.code}
          onChange={(code) => type({ code })}
        />
        <TextField
          label={
            <>
              Offer Text * <Muted>(shown to agents)</Muted>
            </>
          }
          placeholder="e.g. 10% off all envelopes"
          value={draft.description}
          onChange={(description) => type({ description })}
        />
        <KindFields draft={draft} type={type} products={products.data ?? []} />
        <ValidityFields draft={draft} type={type} endLabel="Valid To (blank = no expiry)" />
        <TextField
          label="Notes for Accounts Team"
          className="col-span-full"
          value={draft.notes}
          onChange={(notes) => type({ notes })}
        />
        {/* With no product to choose, a discount would hold for all of them. */}
        <FailedLoad className="col-span-full" loads={{ 'the products': products }} />
        <Button
          type="submit"
          tone="primary"
          className="justify-self-start"
          disabled={!products.data}
          busyText="Create Offer"
        >
          <Plus className="size-4" aria-hidden /> Create Offer
        </Button>
      </Form>
    </FormSection>
  );
}

/**
 * The keys are the values of `draft.offerType`. It can stand below NewOffer because it is read
 * only when that draws, after the whole module has run.
 */
const FIELDS = { DISCOUNT: DiscountFields, FREE_ON_QTY: FreeItemFields, COMBO: ComboFields };

/**
 * The label of the value follows the mode: 'PERCENT' gives "Discount % *", and any other mode
 * "Discount ₹ *". A change of mode passes on the mode alone, without converting the number, so a
 * typed 10 isn't worked out anew.
 */
function DiscountFields({ draft, type, products }: FieldsProps) {
  return (
    <>
      <Field label="Discount Type *">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            options={DISCOUNT_MODES}
            value={draft.discountMode}
            onChange={(mode) => type({ discountMode: mode as DiscountMode })}
          />
        )}
      </Field>
      <Field label={`Discount ${draft.discountMode === 'PERCENT' ? '%' : '₹'} *`}>
        {(box) => (
          <NumberInput
            {...box}
            className="field-box"
            value={draft.discountValue}
            onChange={(_, discountValue) => type({ discountValue })}
          />
        )}
      </Field>
      <OfferProductsField
        label={
          <>
            Products <Muted>(none selected = all products; Ctrl/Cmd-click to pick several)</Muted>
          </>
        }
        options={products.map(({ id, name, sku }) => ({ value: id, label: `${name} (${sku})` }))}
        value={draft.productIds}
        onChange={(productIds) => type({ productIds })}
      />
    </>
  );
}

/**
 * Both product boxes offer the full list, and neither is narrowed by the other's choice, so the
 * same product can be picked to buy and as the free one.
 */
function FreeItemFields({ draft, type, products }: FieldsProps) {
  return (
    <>
      <ProductField
        label="Product to Buy *"
        products={products}
        value={draft.buyProductId}
        onChange={(buyProductId) => type({ buyProductId })}
      />
      <QuantityField label="Buy Qty *" value={draft.buyQuantity} onChange={(buyQuantity) => type({ buyQuantity })} />
      <ProductField
        label="Free Product *"
        products={products}
        value={draft.freeProductId}
        onChange={(freeProductId) => type({ freeProductId })}
      />
      <QuantityField
        label="Free Qty *"
        value={draft.freeQuantity}
        onChange={(freeQuantity) => type({ freeQuantity })}
      />
    </>
  );
}

/**
 * Rows are told apart by `key` and not by their place. With the keys 1, 2 and 3, removing 2 leaves
 * 1 and 3, and React keeps the boxes of row 3 though it moves up. The labels show only above the
 * first row, whichever that is by then. A single row can't be removed, so this list isn't emptied
 * here.
 */
function ComboFields({ draft: { comboItems }, type, products }: FieldsProps) {
  // Passes on the whole list, with the part laid over a copy of the one row and the others as they
  // are. The draft is state, so no row is changed in place. change(2, { quantity: '5' }) keeps the
  // product and the amount of row 2.
  const change = (key: number, part: Partial<ComboRow>) =>
    type({ comboItems: comboItems.map((row) => (row.key === key ? { ...row, ...part } : row)) });
  return (
    <div className="col-span-full flex flex-col gap-2">
      {comboItems.map(({ key, productId, quantity, lineTotal }, index) => (
        <div
          key={key}
          className="grid grid-cols-[minmax(0,1fr)_6rem_8rem_auto] items-end gap-2 phone:grid-cols-[minmax(0,1fr)_minmax(0,1fr)_auto]"
        >
          <ProductField
            label="Product *"
            hidesLabel={index > 0}
            className="phone:col-span-full"
            products={products}
            value={productId}
            onChange={(id) => change(key, { productId: id })}
          />
          <QuantityField
            label="Qty *"
            hidesLabel={index > 0}
            value={quantity}
            onChange={(text) => change(key, { quantity: text })}
          />
          <Field label={<Label text="Amount ₹ *" isHidden={index > 0} />}>
            {(box) => (
              <NumberInput
                {...box}
                className="field-box"
                value={lineTotal}
                onChange={(_, text) => change(key, { lineTotal: text })}
              />
            )}
          </Field>
          <IconButton
            label="Remove this product"
            disabled={comboItems.length === 1}
            onClick={() => type({ comboItems: comboItems.filter((row) => row.key !== key) })}
          >
            <Trash2 className="size-4" aria-hidden />
          </IconButton>
        </div>
      ))}
      <div className="flex flex-wrap items-center justify-between gap-2">
        <Button small onClick={() => type({ comboItems: withRow(comboItems) })}>
          <Plus className="size-3.5" aria-hidden /> Add product
        </Button>
        <span className="font-medium">Combo price: {rupees(comboPrice(comboItems))}</span>
      </div>
    </div>
  );
}

type TypedFieldProps = {
  label: string;
  /** Leaves it to screen readers, under a first row that shows it. */
  hidesLabel?: boolean;
  className?: string;
  /**
   * For a product this is its id, and an empty text means that none is chosen.
   */
  value: string;
  onChange: (value: string) => void;
};

/**
 * `label`, `hidesLabel` and `className` are taken out for the Field around the box. `rest` then
 * holds `value` and `onChange`, which come after `box` and so win over anything of the same name
 * in it. The first option has an empty value, so that a row without a product has something to
 * show and a choice can be taken back.
 */
function ProductField({
  label,
  hidesLabel,
  className,
  products,
  ...rest
}: TypedFieldProps & { products: readonly OrderProduct[] }) {
  return (
    <Field label={<Label text={label} isHidden={hidesLabel} />} className={className}>
      {(box) => (
        <MobileSelect
          {...box}
          {...rest}
          className="field-box"
          placeholder="Select product…"
          options={[
            { value: '', label: 'Select product…' },
            ...products.map(({ id, name, sku }) => ({ value: id, label: `${name} (${sku})` })),
          ]}
        />
      )}
    </Field>
  );
}

/**
 * Drops the first argument of NumberInput's onChange and passes on the text alone, which is the
 * form that TypedFieldProps asks for and the draft keeps.
 */
function QuantityField({ label, hidesLabel, value, onChange }: TypedFieldProps) {
  return (
    <Field label={<Label text={label} isHidden={hidesLabel} />}>
      {(box) => (
        <NumberInput {...box} whole className="field-box" value={value} onChange={(_, text) => onChange(text)} />
      )}
    </Field>
  );
}

function Label({ text, isHidden = false }: { text: string; isHidden?: boolean }) {
  // `sr-only` hides the text from the eye but not from screen readers. Leaving it out altogether
  // would take the name from the boxes in the lower combo rows.
  return isHidden ? <span className="sr-only">{text}</span> : text;
}

function Muted({ children }: { children: string }) {
  return <span className="font-normal text-slate-500">{children}</span>;
}
