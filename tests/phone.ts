import { installBridge } from '#sandbox/phone/bridge.ts';
import { type PluginMethod, SamplePhone } from '#sandbox/phone/sample-phone.ts';
import { test as base } from './fixtures.ts';

/** The phone, and its user's hand on it. */
type TestPhone = SamplePhone & {
  /** Another app comes to the front: settings, or a call. */
  leaveApp: () => Promise<void>;
  returnToApp: () => Promise<void>;
};

type PhoneFixtures = {
  /** Every page of a test that names it runs inside the Android app on this phone. */
  phone: TestPhone;
  /** True: nobody has read the one-time dialer guide, which then covers every page. */
  isNewPhone: boolean;
};

export const test = base.extend<PhoneFixtures>({
  isNewPhone: [false, { option: true }],

  phone: async ({ context, sandboxAddress, isNewPhone }, use) => {
    const onScreen = async (what: 'sendEvent' | 'show', ...details: unknown[]) => {
      for (const page of context.pages()) {
        await page.evaluate(([name, args]) => (window.phoneScreen[name] as (...args: unknown[]) => void)(...args), [
          what,
          details,
        ] as const);
      }
    };
    const phone = Object.assign(new SamplePhone(), {
      leaveApp: () => onScreen('show', false),
      returnToApp: () => onScreen('show', true),
    });
    phone.sendEvent = (name, event) => onScreen('sendEvent', name, event);
    // The product knows the service by a fixed address, which only the browser leads to this worker's sandbox.
    phone.fetch = (address, options) => fetch(sandboxAddress + new URL(String(address)).pathname, options);

    await context.exposeFunction('askPhone', (method: PluginMethod, options: unknown) => phone.answer(method, options));
    await context.addInitScript(installBridge, phone.methods);
    if (!isNewPhone) {
      await context.addInitScript(() => window.localStorage.setItem('quenvale_dialer_setup_guide_done', '1'));
    }
    await use(phone);
  },
});

export { expect } from '@playwright/test';
