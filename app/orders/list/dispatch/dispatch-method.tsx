/*
 * Lets the person choose how goods leave and shows the boxes that belong to that choice. No state
 * is held here: every value is read from `form`, and an edit goes out through `change` as a patch
 * with the one field that differs. Boxes that disappear on a switch leave their values in `form`,
 * and `writeRequest` sends those too.
 */
import type { ComponentProps } from 'react';
import { TRANSPORT_CHARGES_TYPES, type TransportChargesType } from '#app/business/orders/vocabularies.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import type { DispatchForm } from './dispatch-form.ts';
import { DISPATCH_METHODS } from './dispatch-methods.ts';
import type { ChangeForm } from './use-dispatch-form.ts';

type FormProps = { form: DispatchForm; change: ChangeForm };

/** How the goods leave, and by whom. What was typed for another way stays. */
export function DispatchMethod({ form, change }: FormProps) {
  return (
    <section className="flex flex-col gap-3">
      <ChoiceButtons
        label="Dispatch Method"
        choices={DISPATCH_METHODS}
        value={form.dispatchType}
        onChange={(dispatchType) => change({ dispatchType })}
        className="grid-cols-4 sheet:grid-cols-2"
      />
      <div className="grid grid-cols-3 gap-3 sheet:grid-cols-2">
        <MethodFields form={form} change={change} />
      </div>
    </section>
  );
}

function MethodFields({ form, change }: FormProps) {
  const common = { form, change };
  // There is no default, so a further dispatch type needs its own case here besides its entry in
  // `DISPATCH_METHODS`.
  switch (form.dispatchType) {
    // `transportName` is shared with the transport case: "DTDC" typed as the courier's name stands
    // under "Transport Name" after a switch.
    case 'COURIER':
      return (
        <>
          <FormField {...common} name="transportName" label="Courier Name" placeholder="Delhivery, DTDC..." />
          <FormField {...common} name="awbNumber" label="AWB Number" placeholder="Tracking No" />
          <FormField {...common} name="courierBy" label="Booked By" placeholder="Staff name" />
        </>
      );
    case 'TRANSPORT':
      return (
        <>
          <FormField {...common} name="transportName" label="Transport Name" placeholder="Company" />
          <FormField {...common} name="lrNumber" label="LR Number" placeholder="LR No" />
          <Field label="Charges">
            {(box) => (
              <MobileSelect
                {...box}
                className="field-box"
                placeholder="Charges"
                options={TRANSPORT_CHARGES_TYPES}
                value={form.transportChargesType}
                onChange={(type) => change({ transportChargesType: type as TransportChargesType })}
              />
            )}
          </Field>
          <FormField {...common} name="transportBy" label="By" placeholder="Staff" />
        </>
      );
    case 'BY_HAND':
      return <FormField {...common} name="deliveryBoyName" label="Delivery Person Name" placeholder="Name" />;
    case 'SELF_COLLECTED':
      return (
        <>
          <FormField {...common} name="collectedByName" label="Collected By" placeholder="Name" />
          <FormField {...common} name="collectedByPhone" label="Phone" placeholder="Number" type="tel" />
        </>
      );
  }
}

type FormFieldProps = FormProps &
  Pick<ComponentProps<'input'>, 'placeholder' | 'type'> & {
    /**
     * Only fields that hold plain text may be listed, since `form[name]` goes straight into a text
     * box; a flag such as `isCod` would not fit.
     */
    name:
      | 'transportName'
      | 'awbNumber'
      | 'courierBy'
      | 'lrNumber'
      | 'transportBy'
      | 'deliveryBoyName'
      | 'collectedByName'
      | 'collectedByPhone';
    label: string;
  };

/**
 * Builds the patch from the field's name: `awbNumber` with the text "77" becomes `change({
 * awbNumber: '77' })`. TypeScript widens such a computed key to any string, so the union on `name`
 * is what keeps wrong keys out.
 */
function FormField({ form, change, name, ...rest }: FormFieldProps) {
  return <TextField {...rest} value={form[name]} onChange={(text) => change({ [name]: text })} />;
}
