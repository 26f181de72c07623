import { useState } from 'react';
import type { Outcome } from '#app/admin/settings/outcome-line.tsx';
import { type Branding, publishBranding } from '#app/foundation/branding/branding.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import {
  type Answer,
  failureText,
  type RequestOptions,
  request,
  settleLostWrite,
} from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';

export const LOGO_IMAGE_TYPES = ['image/png', 'image/jpeg', 'image/webp'];
const LARGEST_LOGO = 300 * 1024;

const readBranding = (branding: Branding | null): Branding => ({
  appName: readText(branding?.appName) || null,
  logoUrl: readText(branding?.logoUrl) || null,
});

/** Why an image can't be the logo; null when it can. */
export function logoProblem({ type, size }: Pick<File, 'type' | 'size'>): string | null {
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
  const [typed, setTyped] = useState<string | null>(null);
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  const { run, isBusy } = useBusy();
  const stored = load.data;
  const name = typed ?? stored?.appName ?? '';

  /** Gives what the service stored, or null when it failed. `isDone` tells it by the record, where no answer came. */
  const write = async (
    path: string,
    options: RequestOptions,
    done: string,
    isDone: (latest: Branding) => boolean,
  ): Promise<Branding | null> => {
    setOutcome(null);
    const answer: Answer<Branding | null> = await request(path, { ...options, on401: 'refuse' });
    const answered = answer.ok ? answer.body : null;
    const latest = answered ?? (answer.ok || answer.isLost ? (await load.reload()).data : undefined);
    if (!answer.ok && !(answer.isLost && latest && isDone(latest))) {
      setOutcome({ isDone: false, text: `Could not save: ${failureText(answer, answer.statusText)}` });
      return null;
    }
    if (!answer.ok) settleLostWrite();
    const branding = readBranding(latest ?? null);
    load.change(() => branding);
    publishBranding(branding);
    setOutcome({ isDone: true, text: done });
    return branding;
  };

  return {
    load,
    stored,
    name,
    type: (text: string) => {
      setTyped(text);
      setOutcome(null);
    },
    isNameChanged: name.trim() !== (stored?.appName ?? ''),
    saveName: () => {
      const appName = name.trim() || null;
      const done = appName ? 'Name saved for everyone.' : `Name reset to the default (${DEFAULT_BRAND_NAME}).`;
      return run('write', async () => {
        const isStored = (latest: Branding) => latest.appName === appName;
        if (await write('/branding/name', { method: 'PUT', json: { appName } }, done, isStored)) setTyped(null);
      });
    },
    /** The typed name stays: only the logo is taken from the answer. */
    saveLogo: (file: File) => {
      const problem = logoProblem(file);
      if (problem) {
        setOutcome({ isDone: false, text: problem });
        return;
      }
      const form = new FormData();
      form.set('file', file);
      return run('write', () =>
        write('/branding/logo', { form }, 'Logo saved for everyone.', ({ logoUrl }) => logoUrl !== stored?.logoUrl),
      );
    },
    removeLogo: () =>
      run('write', () => write('/branding/logo', { method: 'DELETE' }, 'Logo removed.', ({ logoUrl }) => !logoUrl)),
    isWriting: isBusy(),
    outcome,
  };
}

export type BrandSettings = ReturnType<typeof useBrand>;
