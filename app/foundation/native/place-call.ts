import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { openProgram } from '#app/foundation/ui/page/open-program.ts';
import { loadCallManager } from './load-call-manager.ts';

/** Calls a number that comes from a record. */
export async function callNumber(number: string): Promise<void> {
  if (mayCall(number)) await dialNumber(number);
}

/** Dials whatever the person has typed, also a command to the phone. */
export async function dialNumber(number: string): Promise<void> {
  const phone = await loadCallManager();
  if (phone) await phone.makeCall(number);
  else openProgram(`tel:${number}`);
}

/** Whether a number that comes from a record may be called. Where it may not, the person is told. */
export function mayCall(number: string): boolean {
  if (!isPhoneCommand(number)) return true;
  showMessage(commandRefusal(number));
  return false;
}

/** `*21*…#` forwards the phone's calls, and `%23` is a # by the time it is dialled. */
export function isPhoneCommand(number: string): boolean {
  return /[*#%]/.test(number);
}

export function commandRefusal(number: string): string {
  return `"${number}" isn't called: with *, # or % it can be a command to the phone. Check the number.`;
}
