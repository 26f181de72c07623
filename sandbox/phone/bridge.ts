import type { BridgeAnswer } from './sample-phone.ts';

declare global {
  interface Window {
    /** The phone behind the page. */
    askPhone: (method: string, options: unknown) => Promise<BridgeAnswer>;
    phoneScreen: {
      sendEvent: (name: string, event: unknown) => void;
      /** Another app comes to the front, or the app comes back. */
      show: (visible: boolean) => void;
    };
  }
}

/**
 * Makes a page believe that it runs inside the Android app. It must run in the page before anything else does, and is
 * handed over as text: it can use nothing from outside itself.
 */
export function installBridge(methods: string[]): void {
  const listeners = new Map<string, { eventName: string; callback: (event: unknown) => void }>();
  let callbackCount = 0;

  const shell = {
    // What `@capacitor/core` knows the Android app by.
    androidBridge: { postMessage() {} },
    Capacitor: {
      PluginHeaders: [
        {
          name: 'CallManager',
          methods: [
            { name: 'addListener' },
            { name: 'removeListener' },
            ...methods.map((name) => ({ name, rtype: 'promise' })),
          ],
        },
      ],
      async nativePromise(_plugin: string, method: string, options: unknown) {
        const answer = await window.askPhone(method, options ?? {});
        if ('result' in answer) return answer.result;
        throw Object.assign(new Error(answer.error.message), { code: answer.error.code });
      },
      nativeCallback(
        _plugin: string,
        method: string,
        options: { eventName: string; callbackId?: string },
        callback: (event: unknown) => void,
      ) {
        if (method === 'removeListener') {
          listeners.delete(options.callbackId ?? '');
          return '';
        }
        callbackCount++;
        listeners.set(String(callbackCount), { eventName: options.eventName, callback });
        return String(callbackCount);
      },
    },
  };
  Object.assign(window, shell);

  let isVisible = true;
  // A page that is just being left is hidden, too.
  const readState = () => Reflect.get(Object.getPrototypeOf(document), 'visibilityState', document);
  const state = () => (isVisible ? readState() : 'hidden');
  Object.defineProperty(document, 'visibilityState', { get: state });
  Object.defineProperty(document, 'hidden', { get: () => state() === 'hidden' });

  window.phoneScreen = {
    sendEvent(name, event) {
      for (const { eventName, callback } of [...listeners.values()]) if (eventName === name) callback(event);
    },
    show(visible) {
      isVisible = visible;
      document.dispatchEvent(new Event('visibilitychange'));
      document.dispatchEvent(new Event(visible ? 'resume' : 'pause'));
    },
  };
}
