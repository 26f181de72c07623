export type AppRelease = {
  /** The Android version code of the newest package. */
  versionCode: number;
  /** A day, or a day with its time. */
  releaseDate: string;
  /** The package's digest in lower-case hexadecimals, by application id. */
  sha256: Record<string, string>;
};

/** The newest Android app, written as JSON in the setting. Without one, no app counts as old that tells its version. */
export const APP_RELEASE: AppRelease = import.meta.env.APP_RELEASE
  ? JSON.parse(import.meta.env.APP_RELEASE)
  : { versionCode: 0, releaseDate: '', sha256: {} };
