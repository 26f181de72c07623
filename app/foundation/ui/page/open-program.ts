const OPENING_MS = 500;

let isOpening = false;

/** Calls or writes with another program of the device: "tel:…", "whatsapp://…". */
export function openProgram(address: string): void {
  isOpening = true;
  window.location.href = address;
  setTimeout(() => {
    isOpening = false;
  }, OPENING_MS);
}

/** The page stays then, although the browser announces it as a way out. */
export function isOpeningProgram(): boolean {
  return isOpening;
}
