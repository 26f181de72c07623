import type { KeyboardEvent } from 'react';

/** For a form that is a whole step of work: who presses Enter after a size or a label means that box, and not the next step. */
export function holdEnter(event: KeyboardEvent): void {
  const isInBox = event.target instanceof Element && event.target.matches('input:not([type=color])');
  if (event.key === 'Enter' && isInBox) event.preventDefault();
}
