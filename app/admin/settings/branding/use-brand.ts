/*
 * Loads the app's name and logo, keeps the name that is being typed, and saves either of them.
 * Saving the name, uploading a logo and removing it all go through write, which sends the change,
 * puts the resulting branding into the load and publishes it. All three run under the same "write"
 * key and report to one outcome. BrandingSection gets the whole as a single object.
 */
import { useState } from 'react';
import { useOutcome } from '#app/admin/settings/outcome-line.tsx';
import { type Branding, publishBranding } from '#app/foundation/branding/branding.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { type Answer, failureText, type RequestOptions, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';

/**
 * Also fills the accept list of the file picker in BrandingSection, so that the picker and
 * logoProblem name the same types.
 */
export const LOGO_IMAGE_TYPES = ['image/png', 'image/jpeg', 'image/webp'];
const LARGEST_LOGO = 300 * 1024;

/**
 * Missing and empty texts both become null. The checks in save and removeLogo count on "not set"
 * having this one form.
 */
const readBranding = (branding: Branding | null): Branding => ({
  appName: readText(branding?.appName) || null,
  logoUrl: readText(branding?.logoUrl) || null,
});

/** Why an image can't be the logo; null when it can. */
export function logoProblem({ type, size }: Pick<File, 'type' | 'size'>): string | null {
  // The type is checked first, so a GIF is told about its type whatever its size.
  if (!LOGO_IMAGE_TYPES.includes(type)) return 'Logo must be a PNG, JPG or WebP image.';
  return size > LARGEST_LOGO ? 'Logo must be 300 KB or smaller.' : null;
}

/** The business's name and logo, and the name as it is being typed. */
export function useBrand() {
  const load = useServiceData<Branding | null, Branding>('/branding', {
    accept: readBranding,
    anonymous: true,
    on401: 'refuse',
  });
  // Null means that nobody has typed, and the box follows the stored name. An empty text is a name
  // that somebody has cleared; `??` below keeps it, where `||` would bring the stored name back.
  const [typed, setTyped] = useState<string | null>(null);
  const outcome = useOutcome();
  const { run, isBusy } = useBusy();
  const stored = load.data;
  const name = typed ?? stored?.appName ?? '';

  // Trimmed, as save does it: with "Acme" stored, "Acme " is no change.
  const isChanged = name.trim() !== (stored?.appName ?? '');
  useLeaveGuard(isChanged, "The business name under App Branding hasn't been saved yet.");

  /** Tells whether it was stored. `isStored` knows it by the record, where no answer came. */
  const write = async (
    what: string,
    send: (options: Pick<RequestOptions, 'on401' | 'wasDone'>) => Promise<Answer<Branding | null>>,
    done: string,
    isStored: (latest: Branding) => boolean,
  ): Promise<boolean> => {
    outcome.forget();
    // A reload that fails counts as not stored, because older data would prove nothing about this
    // change.
    const wasDone = async () => {
      const { data, isSuccess } = await load.reload();
      return isSuccess && data !== undefined && isStored(data);
    };
    const answer = await send({ on401: 'refuse', wasDone });
    if (!answer.ok) {
      outcome.fail(what, `Could not save: ${failureText(answer, `HTTP ${answer.status}`)}`);
      return false;
    }
    // The answer's branding comes first, then a fresh reload, then what was loaded before. The
    // reload is made only when the answer has no body.
    const branding = readBranding(answer.body ?? (await load.reload()).data ?? load.data ?? null);
    // The load and publishBranding get the same record, so this panel shows what was stored
    // without asking again.
    load.change(() => branding);
    publishBranding(branding);
    outcome.succeed(done);
    return true;
  };

  return {
    load,
    stored,
    name,
    type: (text: string) => {
      setTyped(text);
      outcome.forget();
    },
    isChanged,
    /** The name; a logo is saved as soon as it is chosen. */
    save: () => {
      // A blank name is sent as null, which resets it to the default.
      const appName = name.trim() || null;
      const done = appName ? 'Name saved for everyone.' : `Name reset to the default (${DEFAULT_BRAND_NAME}).`;
      return run('write', async () => {
        const isDone = await write(
          'Business name',
          (options) => sendChoice('/branding/name', { ...options, method: 'PUT', json: { appName } }),
          done,
          (latest) => latest.appName === appName,
        );
        // Only after a success, so that a failed save keeps what was typed. The box then shows the
        // stored name, which write has just put into the load.
        if (isDone) setTyped(null);
      });
    },
    /** The typed name stays: only the logo is taken from the answer. */
    saveLogo: (file: File) => {
      // Checked before run, so a refused file sends nothing. After an upload without an answer,
      // the logo counts as stored when its address differs from the one known when the file was
      // picked, since the new address can't be known beforehand.
      const problem = logoProblem(file);
      if (problem) return outcome.fail('Logo', problem);
      const form = new FormData();
      form.set('file', file);
      return run('write', () =>
        write(
          'Logo',
          (options) => request('/branding/logo', { ...options, form }),
          'Logo saved for everyone.',
          ({ logoUrl }) => logoUrl !== stored?.logoUrl,
        ),
      );
    },
    // Here the record itself is proof enough: no logo address means that it was removed.
    removeLogo: () =>
      run('write', () =>
        write(
          'Logo',
          (options) => request('/branding/logo', { ...options, method: 'DELETE' }),
          'Logo removed.',
          ({ logoUrl }) => !logoUrl,
        ),
      ),
    isSaving: isBusy(),
    outcome,
  };
}

/**
 * Taken from the hook, so the prop of BrandingSection follows whatever useBrand returns.
 */
export type BrandSettings = ReturnType<typeof useBrand>;
