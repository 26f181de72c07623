import { letWindowGo } from './let-window-go.ts';

/** Calls or writes with another program of the device: "tel:…", "whatsapp://…". */
export function openProgram(address: string): void {
  // The page stays then, although the browser announces it as a way out.
  letWindowGo();
  window.location.href = address;
}
