import { isOpeningProgram } from './open-program.ts';

/** Lets the browser ask before a reload or a closed window ends a long run. The product's own links leave it running. */
export async function holdWindowDuring<Result>(run: () => Promise<Result>): Promise<Result> {
  window.addEventListener('beforeunload', holdWindow);
  try {
    return await run();
  } finally {
    window.removeEventListener('beforeunload', holdWindow);
  }
}

/** For a `beforeunload` listener that has found something to lose. */
export function holdWindow(event: BeforeUnloadEvent): void {
  if (!isOpeningProgram()) event.preventDefault();
}
