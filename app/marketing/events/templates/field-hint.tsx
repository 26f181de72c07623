/*
 * Renders a small grey paragraph that tells the person placing fields on a flyer where each
 * field's content comes from. It keeps no state: the occasion alone picks one of two fixed texts.
 */
import { DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import type { OccasionType } from '#app/marketing/events/records.ts';

/** What each kind of field is filled with. */
export function FieldHint({ occasion }: { occasion: OccasionType }) {
  // CLIENT_FESTIVAL is also the occasion for which kindsFor offers the client fields, so this text
  // and those buttons have to change together. Each other occasion gets the text about keys, where
  // name, date and years must be spelled just as shown.
  return (
    <p className="text-slate-500 text-xs">
      {occasion === 'CLIENT_FESTIVAL' ? (
        <>
          This is a "Client Wish Card" template: it is made once for each active client business of the "Client
          Businesses" tab, not for each person. Client logo and text fields place that business's own logo, name, phone,
          address and tagline, never a person's name or photo. Brand fields ({DEFAULT_BRAND_NAME}'s own identity) may
          still be added, for example for a small credit "Wish card by {DEFAULT_BRAND_NAME}".
        </>
      ) : (
        <>
          Use the key <code>name</code> for the person's name, <code>date</code> for the birthday, anniversary or
          festival date, and <code>years</code> for years old or married (blank when the year is missing). A photo field
          uses the person's stored photo. Brand logo and text fields take what is set on the "Brand" tab (logo, firm
          name, address, phone, email, website, products): one firm identity for every template.
        </>
      )}
    </p>
  );
}
