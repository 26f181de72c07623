import { useState } from 'react';
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { BrandProfile } from '#app/marketing/events/records.ts';
import { formOf, REFUSAL } from '#app/marketing/events/service.ts';
import { type News, useUnsavedWork } from '#app/marketing/events/use-news.tsx';
import { usePicture } from '#app/marketing/use-picture.ts';

const PATH = '/events/brand-profile';

/** Null is the profile of a firm that has set nothing yet. */
function readProfile(profile: BrandProfile | null) {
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

/** The firm's profile with what is typed over it, which no reload replaces. It can be saved only after it was read. */
export function useBrandProfile(isOpen: boolean, news: News) {
  const load = useServiceData<BrandProfile | null, Profile>(PATH, { ...REFUSAL, enabled: isOpen, accept: readProfile });
  const [typed, setTyped] = useState<Partial<Profile>>({});
  const logo = usePicture(load.data?.logoDataUrl);
  const [wasSaved, setWasSaved] = useState(false);
  const stored = load.data;
  const profile = stored && { ...stored, ...typed };
  const isChanged =
    logo.file !== null || Object.entries(typed).some(([name, text]) => text !== stored?.[name as keyof Profile]);
  useUnsavedWork(news, PATH, isChanged);

  return {
    load,
    profile,
    logo,
    isSaved: wasSaved && !isChanged,
    type: (part: Partial<Profile>) => setTyped((latest) => ({ ...latest, ...part })),
    save: async () => {
      if (!stored || !profile) return;
      setWasSaved(false);
      news.clearError();
      const { file } = logo;
      const saved = await saveWhole<BrandProfile | null, Profile, BrandProfile | null>({
        ...REFUSAL,
        path: PATH,
        accept: readProfile,
        before: stored,
        // A new logo has no address of the service yet, so that a lost answer never passes for a saved one.
        edited: { ...profile, logoDataUrl: file ? logo.address : stored.logoDataUrl },
        write: ({ logoDataUrl: _, ...texts }) =>
          request(PATH, { method: 'PATCH', form: formOf(texts, 'logo', file), ...REFUSAL }),
      });
      if (!saved.ok) return news.fail(failureText(saved, 'Could not save brand profile'));
      const { whole, body } = saved;
      const isRecord = typeof body === 'object' && body !== null && 'firmName' in body;
      load.change(() => (isRecord ? body : whole));
      if (!isRecord) load.reload();
      setTyped({});
      logo.settle(file);
      setWasSaved(true);
    },
  };
}
