/** Calls back when the person presses or types the next thing, whatever it is. Gives what ends the watch. */
export function whenGoneOn(action: () => void): () => void {
  const listening = new AbortController();
  const goOn = ({ target }: Event) => {
    // Who presses a busy button again still waits for it.
    if (target instanceof Element && target.closest('[aria-busy="true"]')) return;
    listening.abort();
    action();
  };
  const options = { capture: true, signal: listening.signal };
  window.addEventListener('click', goOn, options);
  const onKeyDown = (event: KeyboardEvent) => {
    if (!event.repeat && !/^(Shift|Control|Alt|Meta)$/.test(event.key)) goOn(event);
  };
  window.addEventListener('keydown', onKeyDown, options);
  return () => listening.abort();
}

/**
 * For a press that opens a window once something has loaded: whether the person still waits for it then.
 *
 *     const isAwaited = watchWaiting();
 *     const lead = await readLead(id);
 *     if (isAwaited()) dialog.open(lead);
 */
export function watchWaiting(): () => boolean {
  let isWaiting = true;
  const stop = whenGoneOn(() => {
    isWaiting = false;
  });
  return () => {
    stop();
    return isWaiting;
  };
}
