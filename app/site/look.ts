import { classNames } from '#app/foundation/ui/class-names.ts';

/*
 * Some visitors have the browser write larger. Where so few of its letters fit beside each other (`max-[18rem]`), what
 * stands in one line comes closer together, and headings never grow wider than their longest word has room.
 */

/** The column in which everything stands. */
export const COLUMN = 'mx-auto w-full max-w-6xl px-5 max-[18rem]:px-3';

export const PAGE_HEADING =
  'text-balance font-extrabold text-5xl text-slate-900 leading-[1.1] tracking-tight phone:text-[min(2.25rem,10vw)]';
export const SECTION_HEADING =
  'text-balance font-extrabold text-4xl text-slate-900 leading-tight tracking-tight phone:text-[min(1.875rem,9vw)]';
/** The line under a heading. */
export const LEAD = 'text-pretty text-lg text-slate-600 leading-relaxed';

const BUTTONS = {
  filled: 'bg-brand text-white hover:bg-brand-dark',
  outlined: 'border border-slate-300 bg-white text-slate-900 hover:border-slate-900',
  /** On the dark and the coloured grounds. */
  clear: 'border border-white/60 text-white hover:bg-white/10',
} as const;

/** A link that looks like a button. */
export function buttonLink(look: keyof typeof BUTTONS, small = false): string {
  return classNames(
    'inline-flex shrink-0 items-center justify-center gap-2 rounded-full font-semibold transition-colors',
    small ? 'min-h-11 px-5 text-sm max-[18rem]:px-3' : 'min-h-12 px-6 max-[18rem]:px-3',
    BUTTONS[look],
  );
}

/** A link in the midst of a page, as high as a finger needs. */
export const TEXT_LINK =
  'inline-flex min-h-11 items-center gap-1.5 font-semibold text-brand-dark underline-offset-4 hover:underline';
