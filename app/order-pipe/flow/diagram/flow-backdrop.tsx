/*
 * Paints what belongs to the picture besides the cards: lane backgrounds, the start box and the
 * arrows. It also holds the two style helpers that place a box and mark a drop target. Positions
 * and paths arrive finished from the layout and flowArrows, and nothing is measured here. Both
 * components are memoised by shallow comparison, so the owner has to pass the same arrays and
 * callbacks again to spare a redraw.
 */
import { memo } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { FlowArrow, OwnMove } from './flow-arrows.ts';
import { type Box, type FlowLaneBox, type FlowLayout, START } from './layout-flow.ts';

export function boxStyle({ x, y, w, h }: Box) {
  return { left: x, top: y, width: w, height: h };
}

/** How what a drag points at is marked, by whether it can be dropped there. */
export function outlineOf(problem: string | null): string {
  // Null alone means that a drop is allowed; any string gives the dashed grey mark. The trailing
  // exclamation marks make the classes important, so they win over an outline the element already
  // has.
  return `outline-2! outline-offset-2! ${problem === null ? 'outline-brand! outline-solid!' : 'outline-slate-500! outline-dashed!'}`;
}

type FlowLanesProps = {
  lanes: readonly FlowLaneBox[];
  /** The lane that a drag points at, and its mark. */
  target: string | null;
  outline: string;
};

/** The lanes under the cards, and where new orders come in. */
export const FlowLanes = memo(function FlowLanes({ lanes, target, outline }: FlowLanesProps) {
  return (
    <>
      {lanes.map((lane) => (
        <div
          key={lane.key}
          style={boxStyle(lane)}
          className={classNames(
            'absolute rounded-xl border',
            lane.hidden && 'border-slate-400 border-dashed',
            !lane.hidden &&
              (lane.own ? 'border-brand/50 border-dashed bg-brand-pale' : 'border-slate-200 bg-slate-100'),
            lane.key === target && outline,
          )}
        />
      ))}
      <div
        style={boxStyle(START)}
        className="absolute flex items-center justify-center rounded-full bg-slate-900 font-semibold text-sm text-white"
      >
        New order
      </div>
    </>
  );
});

const COLOURS = { line: '#94a3b8', dash: '#94a3b8', on: '#c4141c', back: '#b45309' } as const;
/**
 * No head for "dash": it shares the colour of "line" and borrows its head below. A new kind needs
 * a colour, and either a head here or a similar mapping, or its marker reference points to
 * nothing.
 */
const HEADS = ['line', 'on', 'back'] as const;

type FlowArrowsProps = {
  layout: FlowLayout;
  arrows: readonly FlowArrow[];
  /** Makes the pipe's own moves selectable. */
  onPick?: (move: OwnMove) => void;
};

/**
 * The drawing as a whole lets the pointer through to what lies under it. Own moves get a second,
 * transparent path 16 wide that takes clicks, since the visible stroke of about 2 would be hard to
 * hit. It is left out without onPick, which makes the arrows read-only. Marker ids apply to the
 * whole page, so a second drawing would define the same ones again.
 */
export const FlowArrows = memo(function FlowArrows({ layout: { width, height }, arrows, onPick }: FlowArrowsProps) {
  return (
    <svg
      aria-hidden
      width={width}
      height={height}
      className="pointer-events-none absolute top-0 left-0 overflow-visible"
    >
      <defs>
        {HEADS.map((kind) => (
          <marker
            key={kind}
            id={`flow-head-${kind}`}
            viewBox="0 0 7 7"
            refX="7"
            refY="3.5"
            markerWidth="7"
            markerHeight="7"
            markerUnits="userSpaceOnUse"
            orient="auto"
          >
            <path d="M0 0L7 3.5L0 7Z" fill={COLOURS[kind]} />
          </marker>
        ))}
      </defs>
      {arrows.map(({ key, d, kind, from, to, editable }) => (
        <g key={key} fill="none">
          <path
            d={d}
            stroke={COLOURS[kind]}
            strokeWidth={kind === 'on' ? 2.4 : 1.8}
            strokeDasharray={kind === 'back' || kind === 'dash' ? '6 5' : undefined}
            markerEnd={`url(#flow-head-${kind === 'dash' ? 'line' : kind})`}
          />
          {editable && onPick && (
            // biome-ignore lint/a11y/noStaticElementInteractions: the step's sheet has the same moves for the keyboard.
            <path
              d={d}
              data-no-pan
              stroke="transparent"
              strokeWidth={16}
              onClick={() => onPick({ from, to })}
              className="pointer-events-auto cursor-pointer"
            />
          )}
        </g>
      ))}
    </svg>
  );
});
