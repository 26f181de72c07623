import type {
  AppInfo,
  CallLogEntry,
  CallManagerPlugin,
  DialerSim,
  InstallResult,
  PhoneContact,
} from '#app/foundation/native/call-manager-plugin.ts';

export type PluginMethod = Exclude<keyof CallManagerPlugin, 'addListener'>;

/** An audio file that the phone's dialer wrote for one call. */
export type PhoneRecording = {
  uri: string;
  name: string;
  mimeType: string;
  /** The other party, and the start of the call. */
  number: string;
  startedAt: number;
  bytes: Uint8Array<ArrayBuffer>;
};

/** One stretch of time in which an app was on the screen. */
export type AppSession = { package: string; label: string; category: string; from: number; to: number };

/** What the service names as kept, from the sync's answer. */
type SavedRecording = { fileName: string; sizeBytes: number; savedAt: string };

const RECORDING_TOLERANCE_MS = 60_000;
const PLACING_TAKES_AT_MOST_MS = 5000;

/** The version code of the newest app, which a phone has at first. */
export const NEWEST_VERSION_CODE = 42;

/**
 * An Android phone with the business's app on it, as far as the pages can tell: the `CallManager` plugin over a small
 * phone in memory. Set its state, let things happen to it, and read `asked`. It uses nothing but what browsers and
 * Node share, so it can live in either.
 */
export class SamplePhone {
  /** Newest first, as the phone lists them. */
  calls: CallLogEntry[] = [];
  recordings: PhoneRecording[] = [];
  contacts: PhoneContact[] = [];
  sims: DialerSim[] = [{ id: 'sim-1', label: 'Jio', slotIndex: 0 }];
  appSessions: AppSession[] = [];

  /** What the user has allowed. */
  permissions = {
    callPhone: true,
    phoneState: true,
    callLog: true,
    notifications: true,
    overlay: true,
    batteryUnrestricted: true,
    recordings: true,
    contacts: true,
    usage: true,
    installUpdates: true,
    /** Null on a phone that lets no app delete recordings. */
    deleteRecordings: true as boolean | null,
    /** Undefined on a phone that doesn't say. */
    endCall: true as boolean | undefined,
  };
  /** What the user answers when the phone asks for a permission. */
  allowsWhenAsked = true;

  brand = 'Samsung';
  app: AppInfo = { appId: 'com.quenvale.crm', versionCode: NEWEST_VERSION_CODE, versionName: '4.2' };
  installResult: InstallResult = { ok: true };
  /** Methods that the installed app is too old to have. */
  missing = new Set<PluginMethod>();
  /** Methods that fail, with their error's text. */
  failing = new Map<PluginMethod, string>();

  /** Everything that the pages asked of the plugin, the oldest first. */
  readonly asked: { method: PluginMethod; options: unknown }[] = [];
  isMonitoringCalls = false;
  isDialerRunning = false;
  /** The card over the phone's call screen. */
  callCard: { leadName: string; phone: string } | null = null;
  ongoingCall: {
    number: string;
    startedAt: number;
    /** Until then it rings. */
    connectedAt?: number;
    simId?: string;
    fromDialer: boolean;
  } | null = null;

  /** How an event reaches the pages. */
  sendEvent: (name: string, event: unknown) => Promise<void> = async () => {};
  /** How the phone itself reaches the service, past the pages. */
  fetch: typeof fetch = (...request) => fetch(...request);

  readonly #plugin: Pick<CallManagerPlugin, PluginMethod> = {
    makeCall: async ({ phone }) => {
      this.#require('callPhone');
      this.ongoingCall = { number: phone, startedAt: Date.now(), fromDialer: false };
    },
    getRecentCallLogs: async ({ limit, since = 0 }) => {
      this.#require('callLog');
      return { calls: this.calls.filter((call) => call.date >= since).slice(0, limit) };
    },
    startCallMonitoring: async () => {
      this.#require('phoneState');
      this.isMonitoringCalls = true;
    },
    stopCallMonitoring: async () => {
      this.isMonitoringCalls = false;
    },
    showCallOverlay: async (card) => {
      this.#require('overlay');
      this.callCard = card;
    },
    hideCallOverlay: async () => {
      this.callCard = null;
    },
    requestOverlayPermission: async () => {
      this.permissions.overlay ||= this.allowsWhenAsked;
    },
    requestCallLogPermission: async () => this.#request('callLog'),

    getAppInfo: async () => this.app,
    canInstallUpdates: async () => ({ allowed: this.permissions.installUpdates }),
    openInstallUpdatesSettings: async () => {},
    installUpdate: async () => this.installResult,

    checkUsageAccess: async () => ({ granted: this.permissions.usage }),
    openUsageAccessSettings: async () => {},
    getAppUsage: async ({ start, end }) => {
      this.#require('usage');
      return { apps: usageBetween(this.appSessions, start, end) };
    },

    checkRecordingPermission: async () => ({ granted: this.permissions.recordings }),
    requestRecordingPermission: async () => this.#request('recordings'),
    findCallRecording: async ({ number, startedAt, exclude, excludeFiles }) => {
      this.#require('recordings');
      const distance = (file: PhoneRecording) => Math.abs(file.startedAt - startedAt);
      const [match] = this.recordings
        .filter((file) => file.number.slice(-10) === number.slice(-10) && distance(file) <= RECORDING_TOLERANCE_MS)
        .filter((file) => !exclude.includes(file.uri))
        .filter((file) => !excludeFiles.some(({ name, size }) => name === file.name && size === file.bytes.length))
        .sort((one, other) => distance(one) - distance(other));
      if (!match) return { found: false };
      return { found: true, uri: match.uri, name: match.name, size: match.bytes.length, mimeType: match.mimeType };
    },
    uploadCallRecording: async ({ uri, url, authorization, fileName, mimeType }) => {
      const form = new FormData();
      form.append('file', new Blob([this.#recording(uri).bytes], { type: mimeType }), fileName);
      const response = await this.fetch(url, {
        method: 'POST',
        headers: authorization ? { Authorization: authorization } : {},
        body: form,
      });
      return { ok: response.ok };
    },
    checkRecordingDeletePermission: async () => {
      const { deleteRecordings } = this.permissions;
      return deleteRecordings === null ? { supported: false } : { supported: true, granted: deleteRecordings };
    },
    requestRecordingDeletePermission: async () => {},
    cleanUpUploadedRecordings: async ({ saved, holdMs }) => {
      if (!this.permissions.deleteRecordings) return;
      const old = (saved as SavedRecording[]).filter(({ savedAt }) => Date.parse(savedAt) <= Date.now() - holdMs);
      this.recordings = this.recordings.filter(
        (file) => !old.some(({ fileName, sizeBytes }) => fileName === file.name && sizeBytes === file.bytes.length),
      );
    },
    readCallRecording: async ({ uri }) => {
      const { bytes, mimeType } = this.#recording(uri);
      return { base64: btoa(String.fromCharCode(...bytes)), mimeType };
    },

    checkPermissions: async () => this.#dialerPermissions(),
    requestPermissions: async () => {
      for (const name of ['callPhone', 'phoneState', 'callLog', 'notifications'] as const) this.#request(name);
      if (this.permissions.endCall === false) this.permissions.endCall = this.allowsWhenAsked;
      return this.#dialerPermissions();
    },
    openAppSettings: async () => {},
    requestIgnoreBatteryOptimizations: async () => {
      this.#request('batteryUnrestricted');
    },
    listSims: async () => {
      this.#require('phoneState');
      return { sims: this.sims };
    },
    startDialerSession: async () => {
      this.isDialerRunning = true;
    },
    stopDialerSession: async () => {
      this.isDialerRunning = false;
    },
    startCall: async ({ number, simId }) => {
      this.#require('callPhone');
      if (simId !== undefined && !this.sims.some(({ id }) => id === simId)) {
        throw new Error('The SIM chosen for the dialer is not in this phone');
      }
      this.ongoingCall = { number, startedAt: Date.now(), simId, fromDialer: true };
    },
    endCall: async () => {
      if (this.permissions.endCall === false) throw new Error('The app may not end calls');
      const connectedAt = this.ongoingCall?.connectedAt;
      const talked = connectedAt === undefined ? 0 : Math.max(1, Math.round((Date.now() - connectedAt) / 1000));
      if (this.ongoingCall) await this.finishCall({ durationSec: talked });
    },

    checkContactsPermission: async () => ({ granted: this.permissions.contacts }),
    requestContactsPermission: async () => this.#request('contacts'),
    getContacts: async ({ limit }) => {
      this.#require('contacts');
      return { contacts: this.contacts.slice(0, limit) };
    },
  };

  get methods(): string[] {
    return Object.keys(this.#plugin);
  }

  /** What the plugin answers to a page: a result, or an error with the bridge's code. */
  async answer(method: PluginMethod, options: unknown): Promise<BridgeAnswer> {
    if (this.missing.has(method)) {
      return { error: { message: `"CallManager.${method}()" is not implemented on android`, code: 'UNIMPLEMENTED' } };
    }
    this.asked.push({ method, options });
    try {
      const failure = this.failing.get(method);
      if (failure !== undefined) throw new Error(failure);
      const call = this.#plugin[method] as (options: unknown) => Promise<unknown>;
      return { result: await call(options) };
    } catch (failure) {
      return { error: { message: failure instanceof Error ? failure.message : String(failure) } };
    }
  }

  /** The arguments of each call of one method. */
  askedFor(method: PluginMethod): unknown[] {
    return this.asked.filter((call) => call.method === method).map((call) => call.options);
  }

  /** The other party picks up. The pages hear of it when the dialer placed the call. */
  async connectCall(): Promise<void> {
    const call = await this.#placedCall();
    call.connectedAt = Date.now();
    if (call.fromDialer) await this.sendEvent('callStarted', { number: call.number });
  }

  /** The call that a page placed ends; without talk time nobody answered. */
  async finishCall({ durationSec = 0, simMatched = true } = {}): Promise<void> {
    const call = await this.#placedCall();
    const { number, startedAt } = call;
    this.ongoingCall = null;
    this.calls.unshift({ number, type: 'OUTGOING', name: '', duration: durationSec, date: startedAt });
    if (this.isMonitoringCalls) await this.sendEvent('callStateChanged', { duration: durationSec });
    if (call.fromDialer) {
      const answered = durationSec > 0;
      await this.sendEvent('callEnded', { number, startedAt, durationSec, answered, simMatched });
    }
  }

  /** The ongoing call. A press in the page takes a moment to place it. */
  async #placedCall() {
    for (let waitedMs = 0; !this.ongoingCall; waitedMs += 20) {
      if (waitedMs >= PLACING_TAKES_AT_MOST_MS) throw new Error('No page has placed a call.');
      await new Promise((resolve) => setTimeout(resolve, 20));
    }
    return this.ongoingCall;
  }

  #require(permission: keyof SamplePhone['permissions']): void {
    if (!this.permissions[permission]) throw new Error(`Permission missing: ${permission}`);
  }

  #request(permission: Exclude<keyof SamplePhone['permissions'], 'deleteRecordings' | 'endCall'>) {
    this.permissions[permission] ||= this.allowsWhenAsked;
    return { granted: this.permissions[permission] };
  }

  #recording(uri: string): PhoneRecording {
    const recording = this.recordings.find((file) => file.uri === uri);
    if (!recording) throw new Error(`No such file: ${uri}`);
    return recording;
  }

  #dialerPermissions() {
    const { callPhone, phoneState, callLog, notifications, overlay, endCall, batteryUnrestricted } = this.permissions;
    return {
      allGranted: callPhone && phoneState && callLog && notifications && overlay,
      callPhone,
      phoneState,
      callLog,
      notifications,
      overlay,
      endCall,
      batteryUnrestricted,
      brand: this.brand,
    };
  }
}

export type BridgeAnswer = { result: unknown } | { error: { message: string; code?: string } };

function usageBetween(sessions: AppSession[], start: number, end: number) {
  const apps = new Map<string, { package: string; label: string; category: string; foregroundMs: number }>();
  for (const { from, to, ...app } of sessions) {
    const foregroundMs = Math.min(to, end) - Math.max(from, start);
    if (foregroundMs <= 0) continue;
    const known = apps.get(app.package);
    if (known) known.foregroundMs += foregroundMs;
    else apps.set(app.package, { ...app, foregroundMs });
  }
  return [...apps.values()];
}
