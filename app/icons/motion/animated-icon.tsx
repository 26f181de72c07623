import { type CSSProperties, createElement, Fragment, type ReactElement, useRef, useState } from 'react';
import { drawnPart } from './outlines.ts';
import type { Part, State } from './part.ts';
import { run } from './run.ts';
import { type IconProps, useAnimatedIcon } from './use-animated-icon.ts';

type Sequence = (run: (state: State) => Promise<unknown>) => { start: () => unknown; stop: () => unknown };

const thereAndBack: Sequence = (run) => ({ start: () => run('animate'), stop: () => run('normal') });

/** An icon from its drawing; `sequence` is for those that do more than go to `animate` and back. */
export function animatedIcon(name: string, drawing: Part, sequence = thereAndBack) {
  const strokes = createElement(Fragment, null, ...(drawing.parts ?? []).map(draw));
  const parts = allParts(drawing);

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each icon, never while drawing.
  function AnimatedIcon({ ref, ...props }: IconProps) {
    const group = useRef<SVGGElement>(null);
    const [{ start, stop }] = useState(() =>
      sequence(async (state) => {
        const icon = group.current?.ownerSVGElement;
        if (icon) await run([icon, ...icon.querySelectorAll<SVGElement>('g > *')], parts, state);
      }),
    );
    const rootProps = useAnimatedIcon(props, ref, start, stop);
    return (
      // biome-ignore lint/a11y/noSvgWithoutTitle: it has its caller's `aria-label`, or is hidden from screen readers.
      <svg {...rootProps} style={{ ...props.style, ...pivotOf(drawing), ...drawing.style }}>
        <g ref={group}>{strokes}</g>
      </svg>
    );
  }
  AnimatedIcon.displayName = name;
  return AnimatedIcon;
}

function draw(part: Part | string): ReactElement {
  if (typeof part === 'string') return createElement('path', { d: part });
  const ownBox = { transformBox: 'fill-box', transformOrigin: 'center' } as const;
  if (part.parts) {
    const style = { ...ownBox, ...pivotOf(part), ...part.style };
    return createElement('g', { style }, ...part.parts.map(draw));
  }
  // The dash begins just before the stroke: one of no length would show as a dot where nothing is drawn yet.
  const dash = { strokeDasharray: drawnPart(1), strokeDashoffset: 0.001 };
  const style = { ...ownBox, ...dash, ...pivotOf(part), ...part.style };
  return createElement('path', { d: part.path, pathLength: 1, style });
}

/** In the order of their elements in the page. */
function allParts(part: Part | string): Part[] {
  if (typeof part === 'string') return [{}];
  return [part, ...(part.parts ?? []).flatMap(allParts)];
}

function pivotOf({ pivot }: Part): CSSProperties {
  if (!pivot) return {};
  return { transformBox: 'view-box', transformOrigin: pivot.map((place) => `${(place / 24) * 100}%`).join(' ') };
}
