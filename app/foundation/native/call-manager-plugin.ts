import type { PluginListenerHandle } from '@capacitor/core';

/** What crosses the bridge between the pages and the Android app's `CallManager` plugin. */

export const CALL_DIRECTIONS = ['INCOMING', 'OUTGOING', 'MISSED', 'REJECTED', 'BLOCKED'] as const;

export type CallDirection = (typeof CALL_DIRECTIONS)[number];

/** One entry of the phone's call log. */
export type CallLogEntry = {
  /** As the log holds it: perhaps with a country code, spaces or signs. */
  number: string;
  type: CallDirection;
  /** A finer direction, from some phones; it counts when it is one of `CALL_DIRECTIONS`. */
  kind?: string;
  /** The contact's name on the phone, or an empty text. */
  name: string;
  /** Talk time in seconds. */
  duration: number;
  /** Start of the call, in epoch milliseconds. */
  date: number;
};

export type DialerPermissions = {
  /** Everything that the auto dialer needs is allowed. */
  allGranted: boolean;
  callPhone: boolean;
  /** Detects the end of a call. */
  phoneState: boolean;
  callLog: boolean;
  notifications: boolean;
  /** May draw over other apps. */
  overlay: boolean;
  /** Absent when the phone doesn't say. */
  endCall?: boolean;
  batteryUnrestricted: boolean;
  /** The phone's maker, as the phone reports it. */
  brand: string;
};

export type DialerSim = {
  id: string;
  label: string;
  /** 0 for the first slot, below 0 when unknown. */
  slotIndex: number;
};

export type CallStateEvent = { duration?: number };
export type CallStartedEvent = { number: string };
export type CallEndedEvent = {
  number: string;
  startedAt: number;
  durationSec: number;
  answered: boolean;
  /** False when the call went out on another SIM than the chosen one. */
  simMatched: boolean;
};
/** "stop", or anything else for a pause: the buttons of the dialer's notification. */
export type DialerControlEvent = { action: string };
export type DialerErrorEvent = { message: string };

/** The installed app. It is sent to the service with whatever else the plugin adds. */
export type AppInfo = { appId: string; versionCode: number; versionName: string };

export type InstallResult = {
  ok: boolean;
  error?: 'NOT_ALLOWED' | 'NOT_READY' | 'NOT_NEWER' | 'FAILED';
  message?: string;
};

export type AppUsageEntry = { package: string; label: string; category: string; foregroundMs: number };

/** A recording on the phone; the rest is there only when one was found. */
export type RecordingMatch = { found: boolean; uri?: string; name?: string; size?: number; mimeType?: string };

/** A recording file that belongs to a call already. */
export type RecordingFile = { name: string; size: number };

export type PhoneContact = { id: string; name: string; numbers: string[] };

type Granted = { granted: boolean };
type Listen<Name extends string, Event> = (
  eventName: Name,
  listener: (event: Event) => void,
) => Promise<PluginListenerHandle>;

/** The plugin's methods. An older app lacks some: calling one fails with the code "UNIMPLEMENTED". */
export type CallManagerPlugin = {
  makeCall(options: { phone: string }): Promise<void>;
  getRecentCallLogs(options: { limit: number; since?: number }): Promise<{ calls?: CallLogEntry[] }>;
  startCallMonitoring(): Promise<void>;
  stopCallMonitoring(): Promise<void>;
  showCallOverlay(options: { leadName: string; phone: string }): Promise<void>;
  hideCallOverlay(): Promise<void>;
  requestOverlayPermission(): Promise<void>;
  requestCallLogPermission(): Promise<Granted>;

  getAppInfo(): Promise<AppInfo>;
  canInstallUpdates(): Promise<{ allowed: boolean }>;
  openInstallUpdatesSettings(): Promise<void>;
  installUpdate(options: { url: string; sha256: string }): Promise<InstallResult>;

  checkUsageAccess(): Promise<Granted>;
  openUsageAccessSettings(): Promise<void>;
  getAppUsage(options: { start: number; end: number }): Promise<{ apps?: AppUsageEntry[] }>;

  checkRecordingPermission(): Promise<Granted>;
  requestRecordingPermission(): Promise<Granted>;
  findCallRecording(options: {
    number: string;
    startedAt: number;
    durationSec: number;
    exclude: string[];
    excludeFiles: RecordingFile[];
  }): Promise<RecordingMatch>;
  uploadCallRecording(options: {
    uri: string;
    url: string;
    authorization: string;
    fileName: string;
    mimeType: string;
  }): Promise<{ ok: boolean }>;
  checkRecordingDeletePermission(): Promise<{ supported: boolean; granted?: boolean }>;
  requestRecordingDeletePermission(): Promise<void>;
  cleanUpUploadedRecordings(options: { saved: unknown[]; holdMs: number }): Promise<void>;
  readCallRecording(options: { uri: string }): Promise<{ base64: string; mimeType?: string }>;

  checkPermissions(): Promise<DialerPermissions>;
  requestPermissions(): Promise<DialerPermissions>;
  openAppSettings(): Promise<void>;
  requestIgnoreBatteryOptimizations(): Promise<void>;
  listSims(): Promise<{ sims?: DialerSim[] }>;
  startDialerSession(): Promise<void>;
  stopDialerSession(): Promise<void>;
  startCall(options: { number: string; simId?: string }): Promise<void>;
  endCall(): Promise<void>;

  checkContactsPermission(): Promise<Granted>;
  requestContactsPermission(): Promise<Granted>;
  getContacts(options: { limit: number }): Promise<{ contacts?: PhoneContact[] }>;

  addListener: Listen<'callStateChanged', CallStateEvent> &
    Listen<'callStarted', CallStartedEvent> &
    Listen<'callEnded', CallEndedEvent> &
    Listen<'dialerControl', DialerControlEvent> &
    Listen<'dialerError', DialerErrorEvent>;
};
