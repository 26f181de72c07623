const GAP = 4;
const TO_EDGE = 8;
const MAX_HEIGHT = 300;
const MIN_WIDTH = 224;

/**
 * Keeps a list at its box wherever that goes: under it, or above where the list finds no room below and more there.
 * Gives what ends it.
 */
export function standBeside(list: HTMLElement, box: HTMLElement): () => void {
  let frame = 0;
  // Boxes don't only scroll. Something above them loads, a dialog grows, a phone's keyboard comes.
  const follow = () => {
    place(list, box);
    frame = requestAnimationFrame(follow);
  };
  follow();
  // Scrolled out of its part of the page, the box takes the list along.
  const watcher = new IntersectionObserver((entries) => {
    // Several at once tell of a box that has just come into sight: the newest stands last.
    list.style.visibility = entries.at(-1)?.isIntersecting ? '' : 'hidden';
  });
  watcher.observe(box);
  return () => {
    cancelAnimationFrame(frame);
    watcher.disconnect();
  };
}

function place(list: HTMLElement, box: HTMLElement): void {
  const { left, top, bottom, width } = box.getBoundingClientRect();
  // What a phone's keyboard leaves of the page.
  const { offsetTop, height } = window.visualViewport ?? { offsetTop: 0, height: window.innerHeight };
  const roomAbove = top - GAP - TO_EDGE - offsetTop;
  const roomBelow = offsetTop + height - TO_EDGE - GAP - bottom;
  const isAbove = Math.min(fullHeight(list), MAX_HEIGHT) > roomBelow && roomAbove > roomBelow;
  const listWidth = Math.max(width, MIN_WIDTH);
  // Without the strip that is kept for a scrollbar.
  const lastLeft = document.body.clientWidth - TO_EDGE - listWidth;
  Object.assign(list.style, {
    width: `${listWidth}px`,
    maxHeight: `${Math.min(isAbove ? roomAbove : roomBelow, MAX_HEIGHT)}px`,
    left: `${Math.max(TO_EDGE, Math.min(left, lastLeft))}px`,
    top: `${isAbove ? top - GAP : bottom + GAP}px`,
    transform: isAbove ? 'translateY(-100%)' : '',
  });
}

/** With all that its first part, which scrolls, doesn't show. */
function fullHeight(list: HTMLElement): number {
  const { scrollHeight = 0, clientHeight = 0 } = list.firstElementChild ?? {};
  return list.offsetHeight + scrollHeight - clientHeight;
}
