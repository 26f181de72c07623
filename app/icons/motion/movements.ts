import type { CSSProperties } from 'react';
import { drawnPart } from './outlines.ts';
import type { Movement, Part, Timing } from './part.ts';
import { spring } from './spring.ts';

// What several icons do alike.

/** A stroke vanishes and grows anew from its first point on. */
export const DRAW_IN: Movement = { length: [0, 1], opacity: [0, 1] };
export const QUICK_DRAW_IN: Movement = { length: [0, 1], opacity: { to: [0, 1], duration: 0.1 } };
export const QUICK_RETURN: Movement = { opacity: { duration: 0.1 } };

export const CHECK_MARK: Part = {
  animate: { ...QUICK_DRAW_IN, scale: [0.5, 1], duration: 0.4 },
  normal: { ...QUICK_RETURN, duration: 0.3 },
};

/** The check mark beside an envelope or a person. */
export const SLOW_CHECK_MARK: Part = { animate: { ...DRAW_IN, duration: 0.4 }, normal: { duration: 0.3 } };

/** The S of a currency sign. */
export const CURRENCY_STROKE: Part = {
  animate: { ...QUICK_DRAW_IN, duration: 0.6 },
  normal: { ...QUICK_RETURN, duration: 0.4 },
};

/** The bar of a currency sign, which comes after the S. */
export const LATE_BAR: Part = {
  animate: { ...QUICK_DRAW_IN, delay: 0.5, duration: 0.4 },
  normal: { ...QUICK_RETURN, delay: 0.3, duration: 0.3 },
};

/** The whole icon follows the trend for a moment, to its end whatever comes. */
export const followTrend = (y: number): Part => ({
  animate: { x: [0, 2, 0], y: [0, y, 0], duration: 0.5 },
  normal: false,
});

/** The zigzag of a trend. */
export const TREND_LINE: Part = {
  animate: { ...QUICK_DRAW_IN, duration: 0.4 },
  normal: { ...QUICK_RETURN, duration: 0.4 },
};

/** The arrow head of a trend, which grows outwards from its corner when the line arrives. */
export const TREND_HEAD: Part = {
  timing: { delay: 0.3, duration: 0.3 },
  animate: { ...QUICK_DRAW_IN, offset: [0.5, 0] },
  normal: QUICK_RETURN,
};

/** A speech bubble swells and shakes its head. */
export const SPEAK: Part = {
  animate: { scale: { to: 1.05, ...spring(400, 10) }, turn: [0, -7, 7, 0], duration: 0.5 },
};

/** The handset of a telephone call beats once, to its end whatever comes. */
export const beat = (scale: number): Part => ({ animate: { scale: [1, scale, 1], duration: 0.9 }, normal: false });

/** The arrow of a circle is wound to an angle and stays there. */
export const windTo = (turn: number): Part => ({ timing: spring(250, 25), animate: { turn } });

export const nudge = (x: number, y: number): Part => ({
  timing: { times: [0, 0.4, 1], duration: 0.5 },
  animate: { x: [0, x, 0], y: [0, y, 0] },
});

/** The shaft of an arrow, 14 long, draws back the end under the head. */
export const SHAFT: Part = { animate: { length: [1, 9 / 14, 1], duration: 0.4 } };
export const recoil = (x: number, y: number): Part => ({ animate: { x: [0, x, 0], y: [0, y, 0], duration: 0.4 } });

/** The arrow of a tray moves in or out, and stays there. */
export const moveArrow = (y: number): Part => ({ animate: { y, ...spring(200, 10) } });

/** How much of a stroke is drawn at rest. */
export const drawn = (length: number): CSSProperties => ({ strokeDasharray: drawnPart(length) });

/** The lines of a text take new lengths. */
export const ALIGN: Timing = spring(150, 15, 0.3);

/** Every step of a hop goes a little too far. */
export const HOP: Timing = { ...spring(100, 14), duration: 1 };

export const SOFT_RETURN: Timing = { duration: 0.3, ease: 'ease-out' };
export const EVEN_SWING = 'cubic-bezier(0.4, 0, 0.2, 1)';
