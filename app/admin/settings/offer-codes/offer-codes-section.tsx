/*
 * Lists the existing offer codes as cards and puts a form for a new one below them. Both halves
 * work on the same codes object: the cards call its switch and delete, while the form shows its
 * draft, sends each edit back as a part and submits through its create. The products serve both as
 * well, giving names for the ids on the cards and choices for the form. The draft lives with the
 * owner of codes, not in these components.
 */
import { Plus, Ticket } from 'lucide-react';
import { SettingsPanel, SettingsSection } from '#app/admin/settings/settings-section.tsx';
import type { SettingsProducts } from '#app/admin/settings/use-products.ts';
import { OfferProductsField, ValidityFields } from '#app/business/orders/offer-fields.tsx';
import { OFFER_CODE_TYPES } from '#app/business/orders/vocabularies.ts';
import { inCapitals } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { OfferCodeCard } from './offer-code-card.tsx';
import { CODE_KINDS } from './records.ts';
import type { OfferCodes } from './use-offer-codes.ts';

/**
 * The list and the form take the same props, so the section passes on what it was given.
 */
type OfferCodesSectionProps = { codes: OfferCodes; products: SettingsProducts };

/**
 * "No offers yet." needs a list that was read and turned out empty. Without data, neither that
 * text nor a card is drawn, so a failed load isn't mistaken for an empty list. The form for a new
 * code doesn't wait for the list.
 */
export function OfferCodesSection({ codes, products }: OfferCodesSectionProps) {
  // isBusy is asked with a code's id, the name under which both switching and deleting run. So a
  // request marks its own card alone, and the two actions of a card share one mark.
  const { load, isBusy, switchOnOrOff, remove } = codes;
  return (
    <SettingsSection
      Glyph={Ticket}
      title="Offers & Combos"
      text="Define free-item offers and combo discounts. Agents apply these codes when creating orders — items with a code skip the margin check in accounts approval. Order-level offers with locked prices are managed in the Offers tab."
    >
      <FailedLoad loads={{ 'the offers': load }} />
      {load.data?.length === 0 && <p className="text-slate-500">No offers yet.</p>}
      <ul className="flex flex-col gap-2">
        {load.data?.map((code) => (
          <OfferCodeCard
            key={code.id}
            code={code}
            nameOf={products.nameOf}
            isBusy={isBusy(code.id)}
            onSwitch={() => switchOnOrOff(code)}
            onDelete={() => remove(code)}
          />
        ))}
      </ul>
      <NewOfferCode codes={codes} products={products} />
    </SettingsSection>
  );
}

/**
 * Made once when the module loads, as it is built from constants alone. The buttons keep the order
 * of OFFER_CODE_TYPES, and each label is looked up by its value, so a kind needs an entry in
 * CODE_KINDS before it can be offered.
 */
const KIND_CHOICES = OFFER_CODE_TYPES.map(({ value }) => ({
  value,
  label: CODE_KINDS[value].choice,
  chosenLook: 'border-indigo-700 bg-indigo-700 text-white',
}));

/**
 * The discount box is drawn for a combo alone, but an amount typed there stays in the draft when
 * the kind is switched: 2500 is back on returning to the combo, and codeBody leaves it out for a
 * free item. The box reports two values, and the second is kept because the draft holds the amount
 * as text. Submitting needs a code that isn't blank and a loaded product list; create checks the
 * code again but not the products, so that second condition is kept by the button here.
 */
function NewOfferCode({ codes: { draft, type, create, failure }, products }: OfferCodesSectionProps) {
  // A change of kind swaps the explanation and the example placeholders. What was typed into the
  // boxes stays.
  const kind = CODE_KINDS[draft.offerType];
  return (
    <SettingsPanel title="Create New Offer / Combo">
      <Form onSubmit={create} className="grid grid-cols-2 items-start gap-3 phone:grid-cols-1">
        <div className="col-span-full flex flex-col gap-2">
          <ChoiceButtons
            label="Kind"
            hidesLabel
            className="grid-cols-2"
            choices={KIND_CHOICES}
            value={draft.offerType}
            onChange={(offerType) => type({ offerType })}
          />
          <p className="rounded-lg bg-slate-50 px-3 py-2 text-slate-600">
            <strong>{kind.name}</strong>
            {kind.explanation}
          </p>
        </div>
        <TextField
          label={
            <>
              Code * <span className="font-normal text-slate-500">(auto UPPERCASE)</span>
            </>
          }
          placeholder={kind.code}
          clean={inCapitals}
          value={draft.code}
          onChange={(code) => type({ code })}
        />
        <TextField
          label="Short Description"
          placeholder={kind.description}
          value={draft.description}
          onChange={(description) => type({ description })}
        />
        {draft.offerType === 'COMBO_DISCOUNT' && (
          <Field label="Total Discount Amount (₹)">
            {(box) => (
              <NumberInput
                {...box}
                className="field-box"
                placeholder="e.g. 2500"
                value={draft.discountAmount}
                onChange={(_, discountAmount) => type({ discountAmount })}
              />
            )}
          </Field>
        )}
        <TextField
          label="Notes for Accounts Team"
          className="col-span-full"
          placeholder="e.g. Approved by Ivander — valid for June 2026 campaign"
          value={draft.notes}
          onChange={(notes) => type({ notes })}
        />
        <ValidityFields draft={draft} type={type} endLabel="Valid To (leave blank = no expiry)" />
        <OfferProductsField
          label={
            <>
              Applicable Products <span className="font-normal text-slate-500">(leave empty = all products)</span>
            </>
          }
          hint="Hold Ctrl/Cmd to select multiple"
          options={products.options}
          value={draft.productIds}
          onChange={(productIds) => type({ productIds })}
        />
        {/* With no product to choose, the offer would hold for all of them. */}
        <FailedLoad className="col-span-full" loads={{ 'the products': products.load }} />
        {failure && (
          <Notice tone="error" className="col-span-full">
            {failure}
          </Notice>
        )}
        <Button
          type="submit"
          tone="primary"
          className="justify-self-start"
          busyText="Saving..."
          disabled={draft.code.trim() === '' || !products.load.data}
        >
          <Plus className="size-4" aria-hidden /> Create Offer
        </Button>
      </Form>
    </SettingsPanel>
  );
}
