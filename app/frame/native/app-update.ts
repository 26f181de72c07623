import { APP_RELEASE } from '#app/foundation/app-release.ts';
import { appUpdater, getAppInfo } from '#app/foundation/native/call-manager.ts';
import type { AppInfo } from '#app/foundation/native/call-manager-plugin.ts';
import { APP_PACKAGES, mobileApp } from '#app/frame/get-app/mobile-app.ts';

/** The installed app, or "legacy" when it is too old to tell its version. */
type InstalledApp = AppInfo | 'legacy';

export type UpdateCheck = { status: 'not-app' } | { status: 'available' | 'latest'; installed: InstalledApp };

export type UpdateOutcome =
  'installing' | 'opened-browser' | 'needs-permission' | 'not-ready' | 'up-to-date' | { failed: string };

export const latestRelease = { versionCode: APP_RELEASE.versionCode, releaseDate: APP_RELEASE.releaseDate };

export async function checkForUpdate(): Promise<UpdateCheck> {
  const installed = await getAppInfo();
  if (installed === null) return { status: 'not-app' };
  const isOld = installed === 'legacy' || installed.versionCode < latestRelease.versionCode;
  return { status: isOld ? 'available' : 'latest', installed };
}

/** Lets the phone download, check and install the newest package; an app that can't do that gets it by the browser. */
export async function startUpdate(installed: InstalledApp): Promise<UpdateOutcome> {
  const appId = installed === 'legacy' ? '' : installed.appId;
  const address = APP_PACKAGES[appId] ?? mobileApp.apkUrl;
  const digest = APP_RELEASE.sha256[appId];

  const canInstall = await appUpdater.canInstall();
  if (canInstall === null || !digest) {
    window.location.href = address;
    return 'opened-browser';
  }
  if (!canInstall) return askForPermission();

  const result = await appUpdater.install(address, digest);
  if (result.ok) return 'installing';
  switch (result.error) {
    case 'NOT_ALLOWED':
      return askForPermission();
    case 'NOT_READY':
      return 'not-ready';
    case 'NOT_NEWER':
      return 'up-to-date';
    default:
      return { failed: result.message || 'the download failed' };
  }
}

async function askForPermission(): Promise<UpdateOutcome> {
  await appUpdater.openSettings();
  return 'needs-permission';
}
