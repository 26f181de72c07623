/*
 * Draws the form for the firm's logo, name, contact details and products. It holds no state
 * itself: `useBrandProfile` loads the profile, keeps the draft and saves it, and each box writes
 * its changes back through `type`. The logo goes a way of its own, through `PictureField` and the
 * hook's `logo`, because it is a file and not a text. Submitting the form calls `save`.
 */
import { Building2, Check } from 'lucide-react';
import { DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { LoadProblem } from '#app/marketing/events/load-problem.tsx';
import { PictureField } from '#app/marketing/events/register/picture-field.tsx';
import type { News } from '#app/marketing/events/use-news.tsx';
import { useBrandProfile } from './use-brand-profile.ts';

/** Who the firm is, for the brand fields of all flyers. */
export function BrandTab({ isOpen, news }: { isOpen: boolean; news: News }) {
  // `isOpen` switches the loading on, so the profile isn't requested before the tab is opened.
  // `news` is where a failed save is told, which is why this component shows only load problems
  // and the "Saved" mark. `type` takes just the fields that changed, as in `type({ phone })`, so a
  // box needn't know about the others.
  const { load, profile, logo, type, save, isSaved } = useBrandProfile(isOpen, news);
  // The form waits for a profile, so nobody can type into empty boxes and save them over values
  // that haven't been read. The `role="status"` element stays in place while only its content
  // comes and goes, since screen readers announce changes inside a live region they already know.
  // The mark vanishes with the next edit, because `isSaved` also requires that nothing is changed.
  return (
    <div className="flex max-w-2xl flex-col gap-4">
      <p className="text-slate-600">
        Your firm's identity is set once here: its logo, name, address, phone, email, website and products. Every flyer
        template can place "Brand" fields, which take these values, so the branding needn't be drawn into each
        background that you upload.
      </p>
      {load.isLoading && <Loading />}
      <LoadProblem loads={[[load, 'Could not load brand profile']]} />
      {profile && (
        <Form
          aria-label="Brand"
          onSubmit={save}
          className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
        >
          <PictureField picture={logo} Glyph={Building2} action="Upload logo" />
          <TextField
            label="Firm name"
            placeholder={DEFAULT_BRAND_NAME.toUpperCase()}
            value={profile.firmName}
            onChange={(firmName) => type({ firmName })}
          />
          <div className="grid grid-cols-2 items-end gap-3">
            <TextField label="Phone" type="tel" value={profile.phone} onChange={(phone) => type({ phone })} />
            <TextField label="Email" inputMode="email" value={profile.email} onChange={(email) => type({ email })} />
          </div>
          <Field label="Address">
            {(box) => (
              <textarea
                {...box}
                rows={2}
                className="field-box"
                value={profile.address}
                onChange={({ target }) => type({ address: target.value })}
              />
            )}
          </Field>
          <TextField
            label="Website"
            inputMode="url"
            value={profile.website}
            onChange={(website) => type({ website })}
          />
          <Field label="Available products (optional)">
            {(box) => (
              <textarea
                {...box}
                rows={2}
                className="field-box"
                placeholder="e.g. Visiting cards, Banners, Flex printing"
                value={profile.products}
                onChange={({ target }) => type({ products: target.value })}
              />
            )}
          </Field>
          <div className="flex items-center gap-3">
            <Button type="submit" tone="primary">
              <Check className="size-4" aria-hidden /> Save
            </Button>
            <span role="status" className="text-green-800">
              {isSaved && (
                <span className="inline-flex items-center gap-1">
                  <Check className="size-4" aria-hidden /> Saved
                </span>
              )}
            </span>
          </div>
        </Form>
      )}
    </div>
  );
}
