import type { CSSProperties } from 'react';

/** In seconds. What a property leaves out holds from its movement, then from its part. */
export type Timing = {
  duration?: number;
  /** Meanwhile a part already shows the first of its key values. */
  delay?: number;
  /** In CSS's words, for each step from one key value to the next. */
  ease?: string;
  /** Where the key values fall, from 0 to 1; evenly without it. */
  times?: number[];
  /** How often it plays again after the first time. */
  repeat?: number;
};

export type Value = number | string;

/** One value is reached from wherever the part stands; a list is run through from its first. */
export type Target = Value | Value[];

/** With a timing of its own, or just that. */
export type Property = Target | (Timing & { to?: Target });

/** Lengths are units of the drawing, which is 24 wide and 24 high. */
export type Movement = Timing & {
  x?: Target;
  y?: Target;
  /** Degrees, clockwise. */
  turn?: Property;
  /** A factor, or two in one text: horizontal and vertical. */
  scale?: Property;
  opacity?: Property;
  /** How solid the fill is. */
  fill?: Property;
  /** How much of a stroke is drawn, from its first point on: 1 is all of it. As a text: its dashes and gaps. */
  length?: Property;
  /** How far along the stroke the drawn piece begins. */
  offset?: Property;
};

/** `start` leads to `animate`, `stop` to `normal`. The others belong to icons with a sequence of their own. */
export type State = 'animate' | 'normal' | 'fadeOut' | 'fadeIn' | 'together' | 'apart' | 'hidden' | 'visible' | 'blink';

/** What moves by itself: a stroke, or a group of strokes and parts. */
export type Part = { [Name in Exclude<State, 'normal'>]?: Movement } & {
  path?: string;
  /** A text is the path of a plain stroke, which moves only with its group. */
  parts?: readonly (Part | string)[];
  /** Every part finds back to rest by itself; this says how, or `false` that it ends what it does instead. */
  normal?: Movement | false;
  /** For all its movements, there and back. */
  timing?: Timing;
  /** The point that it turns and grows about, if not its own centre. */
  pivot?: readonly [x: number, y: number];
  /** How it differs from other strokes at rest. */
  style?: CSSProperties;
};
