/*
 * Loads the firm's brand profile, holds the edits to it and saves texts and logo together in one
 * form request. The loaded data feeds both the draft in `useEdit` and the picture in `usePicture`,
 * so after a save all three have to be brought up to date.
 */
import { useState } from 'react';
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import type { BrandProfile } from '#app/marketing/events/records.ts';
import { formOf, REFUSAL } from '#app/marketing/events/service.ts';
import type { News } from '#app/marketing/events/use-news.tsx';
import { usePicture } from '#app/marketing/use-picture.ts';

const PATH = '/events/brand-profile';

/** Null is the profile of a firm that has set nothing yet. */
function readProfile(profile: BrandProfile | null) {
  // `typeof null` is 'object', so null passes and reads as empty fields, while undefined, texts
  // and lists throw.
  if (typeof profile !== 'object' || Array.isArray(profile)) throw new TypeError('This is no profile.');
  return {
    firmName: readText(profile?.firmName),
    phone: readText(profile?.phone),
    email: readText(profile?.email),
    address: readText(profile?.address),
    website: readText(profile?.website),
    products: readText(profile?.products),
    logoDataUrl: readText(profile?.logoDataUrl) || null,
  };
}

type Profile = ReturnType<typeof readProfile>;

/** The firm's profile, and what is being changed in it. It can be saved only after it was read. */
export function useBrandProfile(isOpen: boolean, news: News) {
  const load = useServiceData<BrandProfile | null, Profile>(PATH, { ...REFUSAL, enabled: isOpen, accept: readProfile });
  const logo = usePicture(load.data?.logoDataUrl);
  const edit = useEdit<BrandProfile | null, Profile | null, BrandProfile | null>(load.data ?? null, {
    ...REFUSAL,
    path: PATH,
    find: readProfile,
    write: (profile) => {
      // The logo's address is left out of the texts; a chosen picture travels as the file itself.
      const { logoDataUrl: _, ...texts } = readProfile(profile);
      return request(PATH, { method: 'PATCH', form: formOf(texts, 'logo', logo.file), ...REFUSAL });
    },
    unsaved: "The brand profile you changed hasn't been saved yet.",
  });
  const [wasSaved, setWasSaved] = useState(false);

  return {
    load,
    profile: edit.form,
    logo: {
      ...logo,
      // Changing the draft as well makes a new logo count as an edit, even when no text was
      // touched.
      choose: (file: File) => {
        logo.choose(file);
        // The service has no address for it yet, so that a lost answer never passes for a saved logo.
        edit.change({ logoDataUrl: file.name });
      },
    },
    isSaved: wasSaved && !edit.isChanged,
    type: (part: Partial<Profile>) => edit.change(part),
    save: async () => {
      setWasSaved(false);
      news.clearError();
      // Kept from before the wait, so that `settle` gets the file that was chosen when saving
      // began.
      const { file } = logo;
      const saved = await edit.save();
      if (!saved.ok) return news.fail(failureText(saved, 'Could not save brand profile'), 'Brand profile');
      const { whole, body } = saved;
      // An answer without a `firmName` isn't taken for the profile. The values from the save then
      // fill in until the reload brings the stored ones.
      const isRecord = typeof body === 'object' && body !== null && 'firmName' in body;
      load.change(() => (isRecord ? body : whole));
      if (!isRecord) load.reload();
      // Dropped only after `load.change` has put the saved values in place, so the form has them
      // to fall back on.
      edit.drop();
      logo.settle(file);
      setWasSaved(true);
    },
  };
}
