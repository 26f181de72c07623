/** The browser asks at once, if at all. A page that stays after all is held again. */
const GOING_MS = 500;

let letGoAt = Number.NEGATIVE_INFINITY;

/** For a way out that loses nothing, or only what is agreed to: the browser doesn't ask. */
export function letWindowGo(): void {
  letGoAt = performance.now();
}

export function isWindowLetGo(): boolean {
  return performance.now() < letGoAt + GOING_MS;
}
