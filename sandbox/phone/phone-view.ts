import { installBridge } from './bridge.ts';
import { sampleCallLog, sampleContacts } from './sample-calls.ts';
import { type PluginMethod, SamplePhone } from './sample-phone.ts';

/*
 * The development server lets this run before the product. Once an address had `?phone`, the tab is the Android app
 * until it is closed. `phone` in the console is the phone behind it: set its state, then `phoneScreen.show(true)`.
 */
const KEY = 'sandbox-phone';

if (new URLSearchParams(window.location.search).has('phone')) sessionStorage.setItem(KEY, 'on');

if (sessionStorage.getItem(KEY)) {
  const phone = new SamplePhone();
  phone.calls = sampleCallLog();
  phone.contacts = sampleContacts();
  window.askPhone = (method, options) => phone.answer(method as PluginMethod, options);
  installBridge(phone.methods);
  phone.sendEvent = async (name, event) => window.phoneScreen.sendEvent(name, event);
  Object.assign(window, { phone });
}
