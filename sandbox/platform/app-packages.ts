/*
 * Holds short texts that serve as the downloadable packages, and a release whose SHA-256 digests
 * are computed from those same texts, so changing a text changes its digest with it and the two
 * keep matching.
 */
import { createHash } from 'node:crypto';
import type { AppRelease } from '#app/foundation/app-release.ts';
import { NEWEST_VERSION_CODE } from '#sandbox/phone/sample-phone.ts';

/** What stands for the Android packages, by file name. */
export const APP_PACKAGES = {
  'quenvale.apk': 'The newest Quenvale app',
  'tollarex.apk': 'The newest Tollarex app',
};

export const SAMPLE_RELEASE: AppRelease = {
  versionCode: NEWEST_VERSION_CODE,
  releaseDate: '2026-12-21',
  sha256: {
    'com.quenvale.crm': digestOf(APP_PACKAGES['quenvale.apk']),
    'com.tollarex.app': digestOf(APP_PACKAGES['tollarex.apk']),
  },
};

function digestOf(content: string): string {
  return createHash('sha256').update(content).digest('hex');
}
