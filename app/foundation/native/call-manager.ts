import { Capacitor, ExceptionCode, type PluginListenerHandle, registerPlugin } from '@capacitor/core';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { thrownText } from '#app/foundation/text/thrown-text.ts';
import { openProgram } from '#app/foundation/ui/page/open-program.ts';
import type {
  AppInfo,
  AppUsageEntry,
  CallEndedEvent,
  CallLogEntry,
  CallManagerPlugin,
  CallStartedEvent,
  CallStateEvent,
  DialerControlEvent,
  DialerErrorEvent,
  DialerPermissions,
  DialerSim,
  InstallResult,
  PhoneContact,
  RecordingFile,
  RecordingMatch,
} from './call-manager-plugin.ts';

/**
 * The one way from the pages to the phone. Everything here may be called in a plain browser too, where it gives a
 * neutral answer; only `dialer` and `appUsage.measure` pass failures on.
 *
 * In a browser each method of the plugin fails as an unknown one does, so most need no test of their own for the app.
 * The plugin must never be the result of an async function: it would be taken for a promise.
 */
const plugin = registerPlugin<CallManagerPlugin>('CallManager');

const RECORDING_TYPE = 'audio/mp4';

async function answerOr<Answer, Fallback>(fallback: Fallback, ask: () => Promise<Answer>): Promise<Answer | Fallback> {
  try {
    return await ask();
  } catch {
    return fallback;
  }
}

const ignoreFailure = (ask: () => Promise<void>): Promise<void> => answerOr(undefined, ask);

/** An older app package lacks the method. */
const isUnimplemented = (failure: unknown) => (failure as { code?: unknown })?.code === ExceptionCode.Unimplemented;

/** Dials anything: see `place-call.ts`, through which the screens call. */
export async function makeCall(phone: string): Promise<void> {
  try {
    await plugin.makeCall({ phone });
  } catch {
    openProgram(`tel:${phone}`);
  }
}

/** The newest calls first, from `since` (epoch milliseconds) on. */
export function getRecentCallLogs(limit = 20, since?: number): Promise<CallLogEntry[]> {
  const options = since === undefined ? { limit } : { limit, since: Math.floor(since) };
  return answerOr([], async () => (await plugin.getRecentCallLogs(options)).calls ?? []);
}

export async function getLastCallForNumber(phone: string): Promise<CallLogEntry | null> {
  const wanted = lastTenDigits(phone);
  const calls = await getRecentCallLogs(50);
  return calls.find((call) => lastTenDigits(call.number) === wanted) ?? null;
}

type CallStateCallback = (event: CallStateEvent) => void;

const callStateCallbacks = new Set<CallStateCallback>();
let callStateListener: PluginListenerHandle | null = null;
let monitoringSettled: Promise<void> = Promise.resolve();

/** Hands every call-state event to `callback`; all callbacks share one native listener. */
export function startCallMonitoring(callback: CallStateCallback): Promise<void> {
  callStateCallbacks.add(callback);
  return settleMonitoring();
}

/** Takes this callback away, or all of them. */
export function stopCallMonitoring(callback?: CallStateCallback): Promise<void> {
  if (callback) callStateCallbacks.delete(callback);
  else callStateCallbacks.clear();
  return settleMonitoring();
}

/**
 * Starts or stops the phone's monitoring as the callbacks need it. The steps run one after the other, and each looks
 * afresh: so two starts make one listener, and a stop during a start takes it away again.
 */
function settleMonitoring(): Promise<void> {
  monitoringSettled = monitoringSettled.then(() =>
    ignoreFailure(async () => {
      const isNeeded = callStateCallbacks.size > 0;
      if (!Capacitor.isNativePlatform() || isNeeded === (callStateListener !== null)) return;
      if (isNeeded) {
        await plugin.startCallMonitoring();
        callStateListener = await plugin.addListener('callStateChanged', (event) => {
          for (const callback of [...callStateCallbacks]) callback(event);
        });
      } else {
        const listener = callStateListener;
        callStateListener = null;
        await listener?.remove();
        await plugin.stopCallMonitoring();
      }
    }),
  );
  return monitoringSettled;
}

/** Shows the floating card over the phone's call screen. */
export const showCallOverlay = (leadName: string, phone: string): Promise<void> =>
  ignoreFailure(() => plugin.showCallOverlay({ leadName, phone }));

export const hideCallOverlay = (): Promise<void> => ignoreFailure(() => plugin.hideCallOverlay());

export const requestOverlayPermission = (): Promise<void> => ignoreFailure(() => plugin.requestOverlayPermission());

export const requestCallLogPermission = (): Promise<boolean> =>
  answerOr(false, async () => Boolean((await plugin.requestCallLogPermission()).granted));

/** Null outside the app; "legacy" for an app too old to tell its version. */
export async function getAppInfo(): Promise<AppInfo | 'legacy' | null> {
  if (!Capacitor.isNativePlatform()) return null;
  try {
    return await plugin.getAppInfo();
  } catch (failure) {
    return isUnimplemented(failure) ? 'legacy' : null;
  }
}

export const appUpdater = {
  /** Null when the phone can't tell. */
  canInstall: (): Promise<boolean | null> =>
    answerOr(null, async () => (await plugin.canInstallUpdates()).allowed ?? null),

  openSettings: (): Promise<void> => ignoreFailure(() => plugin.openInstallUpdatesSettings()),

  async install(address: string, sha256: string): Promise<InstallResult> {
    try {
      return await plugin.installUpdate({ url: address, sha256 });
    } catch (failure) {
      return { ok: false, error: 'FAILED', message: thrownText(failure) };
    }
  },
};

/** How long each app of the phone was open. */
export const appUsage = {
  /** Null outside the app; false while the user hasn't granted it. */
  access: (): Promise<boolean | null> => answerOr(null, async () => Boolean((await plugin.checkUsageAccess()).granted)),

  openSettings: (): Promise<void> => ignoreFailure(() => plugin.openUsageAccessSettings()),

  /** Fails when the phone can't measure. */
  async measure(startMs: number, endMs: number): Promise<AppUsageEntry[]> {
    return (await plugin.getAppUsage({ start: startMs, end: endMs })).apps ?? [];
  },
};

export const callRecordings = {
  /** Null outside the app, or when the phone can't tell. */
  permission: (): Promise<boolean | null> =>
    answerOr(null, async () => Boolean((await plugin.checkRecordingPermission()).granted)),

  requestPermission: (): Promise<boolean> =>
    answerOr(false, async () => Boolean((await plugin.requestRecordingPermission()).granted)),

  /** Looks for the recording of one call, passing over addresses and files that belong to other calls. */
  find: (
    number: string,
    startedAt: number,
    durationSec: number,
    exclude: string[] = [],
    excludeFiles: RecordingFile[] = [],
  ): Promise<RecordingMatch> =>
    answerOr({ found: false }, () =>
      plugin.findCallRecording({ number, startedAt, durationSec, exclude, excludeFiles }),
    ),

  /** Whether the service took the file; null when the app is too old to send it by itself. */
  async upload(
    uri: string,
    url: string,
    authorization: string,
    fileName: string,
    mimeType = RECORDING_TYPE,
  ): Promise<boolean | null> {
    try {
      return (await plugin.uploadCallRecording({ uri, url, authorization, fileName, mimeType })).ok;
    } catch (failure) {
      return isUnimplemented(failure) ? null : false;
    }
  },

  /** Null where the phone lets no app delete recordings. */
  deletePermission: (): Promise<boolean | null> =>
    answerOr(null, async () => {
      const { supported, granted } = await plugin.checkRecordingDeletePermission();
      return supported === true ? Boolean(granted) : null;
    }),

  requestDeletePermission: (): Promise<void> => ignoreFailure(() => plugin.requestRecordingDeletePermission()),

  /** Lets the phone delete those of the service's saved recordings that were saved at least `holdMs` ago. */
  cleanUp: (saved: unknown[], holdMs: number): Promise<void> =>
    ignoreFailure(() => plugin.cleanUpUploadedRecordings({ saved, holdMs })),

  read: (uri: string, mimeType = RECORDING_TYPE): Promise<Blob | null> =>
    answerOr(null, async () => {
      const recording = await plugin.readCallRecording({ uri });
      const bytes = Uint8Array.from(atob(recording.base64), (character) => character.charCodeAt(0));
      return new Blob([bytes], { type: recording.mimeType || mimeType });
    }),
};

/** The auto dialer's session on the phone. Each of these fails outside the app and when the phone refuses. */
export const dialer = {
  isAvailable: (): boolean => Capacitor.isNativePlatform(),

  checkPermissions: (): Promise<DialerPermissions> => plugin.checkPermissions(),
  requestPermissions: (): Promise<DialerPermissions> => plugin.requestPermissions(),
  openAppSettings: (): Promise<void> => plugin.openAppSettings(),
  requestIgnoreBatteryOptimizations: (): Promise<void> => plugin.requestIgnoreBatteryOptimizations(),

  async listSims(): Promise<DialerSim[]> {
    return (await plugin.listSims()).sims ?? [];
  },

  startSession: (): Promise<void> => plugin.startDialerSession(),
  stopSession: (): Promise<void> => plugin.stopDialerSession(),
  startCall: (number: string, simId?: string): Promise<void> => plugin.startCall({ number, simId }),
  endCall: (): Promise<void> => plugin.endCall(),

  onCallStarted: (callback: (event: CallStartedEvent) => void): Promise<PluginListenerHandle> =>
    plugin.addListener('callStarted', callback),
  onCallEnded: (callback: (event: CallEndedEvent) => void): Promise<PluginListenerHandle> =>
    plugin.addListener('callEnded', callback),
  onControl: (callback: (event: DialerControlEvent) => void): Promise<PluginListenerHandle> =>
    plugin.addListener('dialerControl', callback),
  onError: (callback: (event: DialerErrorEvent) => void): Promise<PluginListenerHandle> =>
    plugin.addListener('dialerError', callback),
};

export const phoneContacts = {
  /** Null outside the app, or when the phone can't tell. */
  permission: (): Promise<boolean | null> =>
    answerOr(null, async () => Boolean((await plugin.checkContactsPermission()).granted)),

  requestPermission: (): Promise<boolean> =>
    answerOr(false, async () => Boolean((await plugin.requestContactsPermission()).granted)),

  list: (limit = 5000): Promise<PhoneContact[]> =>
    answerOr([], async () => (await plugin.getContacts({ limit })).contacts ?? []),
};
