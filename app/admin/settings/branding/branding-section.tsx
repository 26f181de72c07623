/*
 * Draws the settings panel for the app's name and logo. It keeps no values itself: what is stored,
 * what is typed and the ways to save all come in through `brand`. The name waits for its button,
 * while a picked logo is sent at once. Both share one busy state and one outcome line, so while
 * either is being saved the other's buttons rest as well.
 */
import { Image, Save, Trash2, Upload } from 'lucide-react';
import { OutcomeLine } from '#app/admin/settings/outcome-line.tsx';
import { SettingsSection } from '#app/admin/settings/settings-section.tsx';
import { BrandLogo } from '#app/foundation/branding/brand-logo.tsx';
import { DEFAULT_BRAND_LOGO, DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { type BrandSettings, LOGO_IMAGE_TYPES } from './use-brand.ts';

/** The name and logo that everybody sees. */
export function BrandingSection({ brand }: { brand: BrandSettings }) {
  // `stored` is the branding as last read and `name` is what the box holds. Until the first load
  // succeeds `stored` is undefined, and the save button stays disabled, because isChanged would
  // then compare with a name that nobody knows yet.
  const { load, stored, name, type, isChanged, save, saveLogo, removeLogo, isSaving, outcome } = brand;
  // Attached to the row with the name box and its button. The logo's buttons stand outside that
  // row, so they take isSaving through `disabled` instead.
  const nameRow = useRestWhileSending<HTMLDivElement>(isSaving);
  // The preview follows the typing, before anything is saved. A box with only spaces shows the
  // default name, which matches save: it sends null for such a name.
  const shownName = name.trim() || DEFAULT_BRAND_NAME;
  // Comes from the stored record and not from the picked file, so the preview changes once the
  // upload has been stored. Without a logo, or before the load, it shows the default.
  const logoUrl = stored?.logoUrl || DEFAULT_BRAND_LOGO;
  return (
    <SettingsSection
      Glyph={Image}
      title="App Branding"
      text="The name and logo everyone sees in the sidebar, on the login page and in page headers. Invoices use the Company Profile instead."
    >
      <FailedLoad loads={{ 'the current branding': load }} />
      <div className="flex items-center gap-3 rounded-lg bg-slate-50 p-3">
        <BrandLogo branding={{ name: shownName, logoUrl }} size={40} />
        <strong className="min-w-0 flex-1 break-words">{shownName}</strong>
        <span className="text-slate-500 text-xs">Preview</span>
      </div>
      <div ref={nameRow} className="flex flex-wrap items-start gap-2">
        <TextField
          label="Business name"
          className="flex-1 basis-60"
          maxLength={60}
          placeholder={DEFAULT_BRAND_NAME}
          hint={`Leave blank to use the default (${DEFAULT_BRAND_NAME}).`}
          value={name}
          onChange={type}
        />
        <Button
          boxes="unused"
          className="mt-5 phone:mt-6"
          busy={isSaving}
          disabled={!stored || !isChanged}
          onClick={save}
        >
          <Save className="size-4" aria-hidden /> Save name
        </Button>
      </div>
      <div className="flex flex-col gap-1">
        <h3 className="font-medium text-slate-700 text-xs phone:text-sm">Logo</h3>
        <div className="flex flex-wrap gap-2">
          <UploadButton
            accept={LOGO_IMAGE_TYPES.join()}
            disabled={isSaving}
            onPick={([file]) => file && saveLogo(file)}
          >
            <Upload className="size-4" aria-hidden /> {stored?.logoUrl ? 'Replace logo' : 'Upload logo'}
          </UploadButton>
          {stored?.logoUrl && (
            <Button boxes="unused" disabled={isSaving} onClick={removeLogo}>
              <Trash2 className="size-4" aria-hidden /> Remove logo
            </Button>
          )}
        </div>
        <p className="text-slate-500 text-xs">PNG, JPG or WebP, up to 300 KB. A square image looks best.</p>
      </div>
      <OutcomeLine outcome={outcome} />
    </SettingsSection>
  );
}
