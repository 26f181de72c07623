/*
 * Loads the company profile, lays the typed texts over it, and stores texts and pictures by
 * separate routes. Typed texts wait in the edit until `save` sends them, while `upload` sends a
 * picked file at once and leaves the edit alone. Both routes put their result into the loaded data
 * through `load.change`, and each keeps the fields that belong to the other.
 */
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import { type CompanyProfile, PICTURES, type PictureKind, type ProfileText } from './records.ts';

const PATH = '/billing/company-profile';

/** The stored profile, and over it what is typed until that is saved. */
export function useCompanyProfile() {
  const load = useServiceData<CompanyProfile>(PATH, { on401: 'refuse', accept: readProfile });
  const edit = useEdit<CompanyProfile, CompanyProfile>(textsOf(load.data ?? {}), {
    path: PATH,
    // The latest answer passes the same check and loses its pictures too, so it has the shape of
    // the texts that the edit starts from.
    find: (latest) => textsOf(readProfile(latest)),
    write: (json) => request(PATH, { method: 'PUT', json, on401: 'refuse' }),
    on401: 'refuse',
    unsaved: "Your changes to the company profile haven't been saved yet.",
  });
  const uploads = useBusy();
  const saved = useDoneMark(2500);

  return {
    load,
    /** Undefined until it has come. */
    profile: load.data && { ...load.data, ...edit.form },
    change: (key: ProfileText, text: string) => edit.change({ [key]: text }),
    isJustSaved: saved.isShown,
    save: async () => {
      saved.hide();
      const stored = await edit.save();
      if (!stored.ok) {
        const refused = 'Could not save Company Profile';
        // With a status the fixed sentence is shown; without one `failureText` picks the words.
        showMessage(stored.status === null ? failureText(stored, refused) : refused, { title: 'Company Profile' });
        return;
      }
      // The pictures come from the loaded data and not from the answer, so one uploaded during the
      // save keeps its new address.
      load.change(({ logoUrl, signatureUrl }) => ({ ...stored.whole, logoUrl, signatureUrl }));
      edit.drop();
      saved.show();
    },
    isUploading: uploads.isBusy,
    /** The service stores it at once. What is typed stays as it is. */
    upload: (kind: PictureKind, file: File) =>
      uploads.run(kind, async () => {
        const form = new FormData();
        form.append('file', file);
        const answer = await request<CompanyProfile | null>(`${PATH}/${kind}`, { form, on401: 'refuse' });
        if (!answer.ok) {
          showMessage(failureText(answer, `Could not upload ${kind}`), { title: file.name });
          // A lost answer leaves open whether the picture was stored, so the profile is fetched
          // again.
          if (answer.isLost) await load.reload();
          return;
        }
        const key = PICTURES[kind];
        const address = answer.body?.[key];
        if (address) load.change((now) => ({ ...now, [key]: address }));
        else await load.reload();
      }),
  };
}

/** All but the pictures, which are stored by themselves. */
function textsOf({ logoUrl: _, signatureUrl: __, ...texts }: CompanyProfile): CompanyProfile {
  return texts;
}

function readProfile(profile: CompanyProfile): CompanyProfile {
  // The type of null is 'object' as well, so it needs a test of its own.
  if (profile === null || typeof profile !== 'object') throw new TypeError('The answer is no profile.');
  return profile;
}
