/*
 * Shows the company profile as one form whose boxes read from and write to the profile held by
 * `useCompanyProfile`. `box` ties a text field of the profile to a box, and submitting calls
 * `save`. Pictures take another path: picking one calls `upload` at once, without the save button.
 * The address is also passed up to the parent whenever it changes.
 */
import { Check, Save } from 'lucide-react';
import { type ComponentProps, type ReactNode, useEffect } from 'react';
import { inCapitals } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { PictureBox } from './picture-box.tsx';
import type { ProfileText } from './records.ts';
import { useCompanyProfile } from './use-company-profile.ts';

/** Calls `onAddress` with the address as it stands in its box, as soon as there is a profile. */
export function CompanyProfileTab({ onAddress }: { onAddress: (address: string) => void }) {
  const { load, profile, change, save, isJustSaved, upload, isUploading } = useCompanyProfile();
  // Undefined until there is a profile, but '' for a profile without an address. The effect below
  // depends on the difference: it reports '' and stays silent on undefined.
  const address = profile && (profile.companyAddress ?? '');
  // It must stand before the early return below, since React needs the same hooks in each render.
  // `onAddress` should keep its identity between renders, as a function made anew each time would
  // run the effect each time.
  useEffect(() => {
    if (address !== undefined) onAddress(address);
  }, [address, onAddress]);

  const failure = <FailedLoad loads={{ 'the company profile': load }} />;
  // A failed load takes the whole tab only while there is no profile. Once there is one, the
  // failure stands above the form and the boxes stay.
  if (!profile) return load.error ? failure : <Loading />;

  // Gives the two props that tie a box to one key, ready to be spread. A null field becomes '',
  // because React would treat a null value as an uncontrolled box and not clear what stands in it.
  const box = (key: ProfileText) => ({
    value: profile[key] ?? '',
    onChange: (text: string) => change(key, text),
  });
  return (
    <Form onSubmit={save} className="flex flex-col gap-4">
      {failure}
      <FormSection title="Company Details">
        <Columns>
          <TextField label="Business Name" {...box('companyName')} />
          <TextField label="GSTIN" clean={inCapitals} {...box('companyGstin')} />
          <Field label="Address" className="col-span-full">
            {(attributes) => <Lines {...attributes} rows={2} {...box('companyAddress')} />}
          </Field>
          <TextField label="Phone" type="tel" {...box('companyPhone')} />
          <TextField label="Email" inputMode="email" {...box('companyEmail')} />
          <TextField label="State" {...box('companyState')} />
          <TextField
            label="Invoice Number Prefix"
            placeholder="e.g. QV → QV/2026-27/1723"
            clean={inCapitals}
            {...box('invoicePrefix')}
          />
        </Columns>
      </FormSection>
      <FormSection title="Bank Details">
        <Columns>
          <TextField label="Bank Name" {...box('bankName')} />
          <TextField label="Account Holder's Name" {...box('bankAccountHolderName')} />
          <TextField label="Account Number" inputMode="numeric" {...box('bankAccountNumber')} />
          <TextField label="IFSC Code" clean={inCapitals} {...box('bankIfsc')} />
        </Columns>
      </FormSection>
      <FormSection title="Terms & Conditions (default, editable per invoice)">
        <Lines
          aria-label="Terms & Conditions"
          rows={6}
          placeholder={TERMS_PLACEHOLDER}
          {...box('defaultTermsAndConditions')}
        />
        <p className="text-slate-500 text-xs">
          Printed on every invoice, one line per term. The reverse-charge declaration is printed automatically.
        </p>
      </FormSection>
      <FormSection title="Logo & Signature">
        <Columns>
          <PictureBox
            label="Logo"
            button="Upload logo"
            address={profile.logoUrl}
            look="size-16 rounded-full object-cover"
            isUploading={isUploading('logo')}
            onPick={(file) => upload('logo', file)}
          />
          <PictureBox
            label="Signature"
            button="Upload signature"
            address={profile.signatureUrl}
            look="h-16 w-32 object-contain"
            isUploading={isUploading('signature')}
            onPick={(file) => upload('signature', file)}
          />
        </Columns>
      </FormSection>
      <Button type="submit" tone="primary" className="self-start" busyText="Save Company Profile">
        {isJustSaved ? (
          <>
            <Check className="size-4" aria-hidden /> Saved
          </>
        ) : (
          <>
            <Save className="size-4" aria-hidden /> Save Company Profile
          </>
        )}
      </Button>
    </Form>
  );
}

/**
 * The line breaks are part of the text, so the empty box shows an example of three lines. It is
 * read only when the component renders, by which time the whole module has run; that is why it can
 * stand below.
 */
const TERMS_PLACEHOLDER = `One term per line, e.g.
1. Goods once sold will not be taken back.
2. Subject to Mumbai jurisdiction only.`;

/**
 * A child with `col-span-full` takes a whole row, as the address does. `items-start` keeps a low
 * field from being stretched to the height of its neighbour.
 */
function Columns({ children }: { children: ReactNode }) {
  return <div className="grid grid-cols-2 items-start gap-3 phone:grid-cols-1">{children}</div>;
}

/**
 * `onChange` takes the text and not the event, so what `box` returns fits this textarea as well as
 * a `TextField`.
 */
type LinesProps = Omit<ComponentProps<'textarea'>, 'onChange'> & { onChange: (text: string) => void };

function Lines({ onChange, ...rest }: LinesProps) {
  // `className` and `onChange` come after the spread and so win over it: a class passed in by a
  // caller has no effect.
  return <textarea {...rest} className="field-box" onChange={({ target }) => onChange(target.value)} />;
}
