/*
 * Shows the form for adding or editing one client business. The fixed settings for this kind of
 * record, such as its path, its reader and its required fields, sit in one object that goes to
 * RegisterForm together with the chosen entry and the loaded list. RegisterForm hands back a draft
 * and a change function, and the boxes drawn here show that draft and report their edits through
 * change.
 */
import { Building2 } from 'lucide-react';
import { useEffect } from 'react';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { beginAt } from '#app/foundation/ui/forms/use-next-box.ts';
import type { ClientBusiness } from '#app/marketing/events/records.ts';
import { type Register, RegisterForm } from '#app/marketing/events/register/register-form.tsx';
import type { News } from '#app/marketing/events/use-news.tsx';
import { CLIENTS_PATH, readBusiness } from './clients.ts';

/**
 * Built once outside the component, as nothing in it depends on props. The second type argument is
 * taken from readBusiness, so a field added there is known to findMissing without a second
 * declaration.
 */
const CLIENT_BUSINESSES: Register<ClientBusiness, ReturnType<typeof readBusiness>> = {
  path: CLIENTS_PATH,
  read: readBusiness,
  nameOf: ({ businessName }) => businessName,
  // Gives the first problem as text, or null when both fields are filled. Blanks count as empty: a
  // name of two spaces trims to '' and is refused before the number is looked at.
  findMissing: ({ businessName, whatsappNumber }) => {
    if (!businessName.trim()) return 'Business name is required';
    return whatsappNumber.trim() ? null : 'WhatsApp number is required';
  },
  deleteRefused: 'Could not delete — try pausing this business instead',
};

type ClientBusinessFormProps = {
  /** Null for a new one. */
  business: ClientBusiness | null;
  businesses: ServiceLoad<ClientBusiness[]>;
  news: News;
  onClose: () => void;
};

export function ClientBusinessForm({ business, businesses, news, onClose }: ClientBusinessFormProps) {
  // Runs after mounting, because the box marked with data-entry "business-name" has to exist by
  // then. The two texts must stay the same.
  useEffect(() => beginAt('business-name'), []);
  return (
    <RegisterForm
      register={CLIENT_BUSINESSES}
      title={business ? 'Edit client business' : 'Add a client business'}
      entry={business}
      list={businesses}
      news={news}
      onClose={onClose}
      picture={{ Glyph: Building2, action: 'Upload logo' }}
      activeText="Active (paused businesses don't receive automatic wish cards)"
    >
      {(draft, change) => (
        <>
          <TextField
            label="Business name"
            data-entry="business-name"
            value={draft.businessName}
            onChange={(businessName) => change({ businessName })}
          />
          <div className="grid grid-cols-2 items-end gap-3 phone:grid-cols-1">
            <TextField
              label="WhatsApp number (wish card delivered here)"
              type="tel"
              placeholder="9XXXXXXXXX"
              value={draft.whatsappNumber}
              onChange={(whatsappNumber) => change({ whatsappNumber })}
            />
            <TextField
              label="Phone (shown on the card, optional)"
              type="tel"
              value={draft.phone}
              onChange={(phone) => change({ phone })}
            />
          </div>
          <Field label="Address (optional)">
            {(box) => (
              <textarea
                {...box}
                rows={2}
                className="field-box"
                value={draft.address}
                onChange={({ target }) => change({ address: target.value })}
              />
            )}
          </Field>
          <TextField label="Tagline (optional)" value={draft.tagline} onChange={(tagline) => change({ tagline })} />
        </>
      )}
    </RegisterForm>
  );
}
