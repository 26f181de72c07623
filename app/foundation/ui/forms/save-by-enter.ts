import type { KeyboardEvent } from 'react';
import { tellWrongBox } from '#app/foundation/ui/presses/wrong-boxes.ts';

/** For a row whose boxes are saved together, since no form can stand around it: `<tr onKeyDown={saveByEnter(save)}>`. */
export function saveByEnter(save: () => void) {
  return (event: KeyboardEvent) => {
    const isBox = event.target instanceof HTMLInputElement && event.target.type !== 'checkbox';
    if (event.key === 'Enter' && isBox && !event.repeat && !tellWrongBox(event.currentTarget)) save();
  };
}
