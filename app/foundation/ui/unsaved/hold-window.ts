import { isWindowLetGo } from '#app/foundation/ui/page/let-window-go.ts';

/** What outlives the pages, but no load of the product. Each tells in words what would be lost now; empty for nothing. */
const holders = new Set<() => string>();

/** Lets the browser ask before a reload or a closed window loses something. Gives what ends that. */
export function holdWindowWhile(tellLoss: () => string): () => void {
  holders.add(tellLoss);
  window.addEventListener('beforeunload', holdWindow);
  return () => holders.delete(tellLoss);
}

/** The same for a long run. The product's own links leave it running. */
export async function holdWindowDuring<Result>(run: () => Promise<Result>): Promise<Result> {
  const letGo = holdWindowWhile(() => "A long run hasn't ended yet.");
  try {
    return await run();
  } finally {
    letGo();
  }
}

/** What a load would lose, a line each; empty where nothing would be. */
export function heldTexts(): string {
  return [...holders]
    .map((tellLoss) => tellLoss())
    .filter(Boolean)
    .join('\n');
}

/** Lets the browser ask in its own words before the window goes, where anything would be lost with it. */
export function askBeforeUnload(event: BeforeUnloadEvent, lost: string): void {
  if (lost !== '' && !isWindowLetGo()) event.preventDefault();
}

function holdWindow(event: BeforeUnloadEvent): void {
  askBeforeUnload(event, heldTexts());
}
