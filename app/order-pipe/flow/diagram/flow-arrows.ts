/*
 * Works out which arrows the diagram shows and the SVG path of each. flowArrows joins four lists:
 * the line through the lanes, arcs for moves between stages, the pipe's own moves and the drops to
 * Cancelled. All of them read the same scene, in which the focus, the selected move and showAll
 * decide what is visible and what is highlighted. Coordinates come from the layout, so it has to
 * be built from the same pipe. An arrow whose cards are not in the layout is left out.
 */
import type { PipeMove } from '#app/order-pipe/records/board.ts';
import { moveTargets, stageOf } from '#app/order-pipe/records/phases.ts';
import { CANCELLED, type PipeConfig } from '#app/order-pipe/records/pipe.ts';
import { type Box, bottomOf, type FlowLaneBox, type FlowLayout, LINE_Y, rightOf, START } from './layout-flow.ts';

export type FlowArrow = {
  key: string;
  /** The path of an SVG. */
  d: string;
  /** "on" leads away from the focused phase, "back" is a return. */
  kind: 'line' | 'on' | 'back' | 'dash';
  from: string;
  to: string;
  /** A move of the pipe's own. */
  editable: boolean;
  /** Where a move within a lane ends. */
  end?: Point;
};

export type Point = { x: number; y: number };
/** A move of the pipe's own, by its ends. */
export type OwnMove = { from: string; to: string };

type FlowScene = {
  config: PipeConfig;
  layout: FlowLayout;
  systemMoves: readonly PipeMove[];
  /** The phase that the person looks at. */
  focus: string | null;
  /**
   * Brings in arcs, own moves and cancel lines that otherwise need the focus or a selection.
   */
  showAll: boolean;
  selected: OwnMove | null;
};

/** Where orders can go next from the focused phase. */
export function nextPhases(config: PipeConfig, moves: readonly PipeMove[], focus: string | null): Set<string> {
  // Cancelled leads nowhere, so it gets the same empty answer as no focus.
  if (focus === null || focus === CANCELLED) return new Set();
  const stage = stageOf(config, focus);
  // System moves are stored by stage, so a step inherits those of the stage it counts as, on top
  // of its own targets. The set drops a phase that both lists name.
  return new Set([...moveTargets(config, focus), ...moves.filter(({ from }) => from === stage).map(({ to }) => to)]);
}

/** The arrows that are worth showing now, in the order in which they are drawn. */
export function flowArrows(scene: FlowScene): FlowArrow[] {
  return [...spine(scene), ...statusArcs(scene), ...ownArrows(scene), ...cancelDrops(scene)];
}

/** One line from lane to lane, for what goes on to the next. */
function spine({ config, layout: { lanes, nodes }, systemMoves, focus }: FlowScene): FlowArrow[] {
  const next = nextPhases(config, systemMoves, focus);
  // A lane without a card for its stage falls back to its own edges, so the line still has
  // somewhere to start and end.
  const cardOf = ({ key, x, w }: FlowLaneBox): Box => nodes.get(key) ?? { x, w, y: LINE_Y, h: 0 };
  const line = (from: string, to: string, x: number, lane: FlowLaneBox, kind: FlowArrow['kind']): FlowArrow => ({
    key: `spine ${to}`,
    d: `M${x} ${LINE_Y}H${cardOf(lane).x - 2}`,
    kind,
    from,
    to,
    editable: false,
  });
  return lanes.map((lane, index) => {
    // The first lane has no lane before it, so its line starts at the "New order" box and lights
    // up when the stage itself is focused.
    const before = lanes[index - 1];
    if (!before) return line('START', lane.key, rightOf(START), lane, focus === lane.key ? 'on' : 'line');
    // Being reachable is not enough; the focus must also be in the lane just before. With the
    // focus on a step of In Production and an own stage behind it, the line from that own stage to
    // Dispatched stays unlit.
    const isOn = focus !== null && before.members.includes(focus) && next.has(lane.key);
    const isOpen = !before.hidden && !lane.hidden;
    return line(before.key, lane.key, rightOf(cardOf(before)), lane, isOn ? 'on' : isOpen ? 'line' : 'dash');
  });
}

/** What the statuses allow beside the way along the lanes. */
function statusArcs({ config, layout: { lanes, nodes }, systemMoves, focus, showAll }: FlowScene): FlowArrow[] {
  const focusStage = focus && stageOf(config, focus);
  return systemMoves.flatMap(({ from, to, isReturn }, index) => {
    const [fromLane, toLane] = [from, to].map((key) => lanes.findIndex((lane) => lane.key === key));
    const [fromCard, toCard] = [nodes.get(from), nodes.get(to)];
    // START and Cancelled have no lane, so findIndex gives -1 and their moves are skipped here;
    // spine and cancelDrops draw those.
    if (fromLane === undefined || toLane === undefined || fromLane < 0 || toLane < 0 || !fromCard || !toCard) return [];
    const between = lanes.slice(Math.min(fromLane, toLane) + 1, Math.max(fromLane, toLane));
    // A forward move is already told by the line through the lanes when each lane it passes counts
    // as the stage it leaves. In Production to Dispatched past an own stage of In Production gets
    // no arc, but Approved to Dispatched past In Production does. Neighbouring lanes have nothing
    // between them, which also counts.
    const isOnSpine = !isReturn && between.every(({ parent }) => parent === from);
    const isFocused = focusStage === from;
    if (isOnSpine || !(showAll || isFocused)) return [];
    // A return stays "back" even when its stage is focused, unlike the pipe's own moves, where the
    // highlight wins. The index in the key keeps two moves with the same ends apart.
    return {
      key: `status ${index}`,
      d: flowArcPath(fromCard, toCard, toLane - fromLane, isReturn),
      kind: isReturn ? 'back' : isFocused ? 'on' : 'line',
      from,
      to,
      editable: false,
    };
  });
}

/** The pipe's own moves. */
function ownArrows(scene: FlowScene): FlowArrow[] {
  const { config, layout, focus, showAll, selected } = scene;
  const { lanes, nodes } = layout;
  return lanes.flatMap((lane, laneIndex) => {
    if (lane.hidden) return [];
    return lane.members.flatMap((from, index) =>
      moveTargets(config, from).flatMap((to): FlowArrow | FlowArrow[] => {
        const [fromCard, toCard] = [nodes.get(from), nodes.get(to)];
        // A target can lack a card, for instance a step of a hidden stage, and then there is
        // nothing to point at.
        if (!fromCard || !toCard) return [];
        const isPicked = from === focus || (selected?.from === from && selected.to === to);
        const arrow = { key: `own ${from} ${to}`, from, to, editable: true };
        const kind = (isBack: boolean) => (isPicked ? 'on' : isBack ? 'back' : 'line');
        const toIndex = lane.members.indexOf(to);
        if (toIndex >= 0) {
          // Without showAll, only the step to the very next card is drawn for phases that are not
          // picked. Other moves within a lane would crowd the picture.
          if (toIndex !== index + 1 && !showAll && !isPicked) return [];
          return { ...arrow, ...laneArrowPath(fromCard, toCard, index, toIndex), kind: kind(toIndex < index) };
        }
        const toLane = lanes.findIndex(({ key }) => key === toCard.lane);
        // From the last card of a lane to the stage of the next lane, the move runs along the line
        // that spine draws, so a second arrow would say the same twice.
        const isOnSpine = index === lane.members.length - 1 && to === lanes[laneIndex + 1]?.key;
        if (isOnSpine || !(showAll || isPicked)) return [];
        const isBack = toLane < laneIndex;
        return { ...arrow, d: flowArcPath(fromCard, toCard, toLane - laneIndex, isBack), kind: kind(isBack) };
      }),
    );
  });
}

function cancelDrops({ config, layout: { lanes, rail }, systemMoves, focus, showAll }: FlowScene): FlowArrow[] {
  if (!rail) return [];
  const focusStage = focus && stageOf(config, focus);
  return lanes.flatMap((lane): FlowArrow | FlowArrow[] => {
    // Looked up by the stage a lane counts as, so an own stage gets its own line to the rail.
    const canCancel = systemMoves.some(({ from, to }) => from === lane.parent && to === CANCELLED);
    const isLit = focusStage === lane.parent || focus === CANCELLED;
    if (lane.hidden || !canCancel || !(isLit || showAll)) return [];
    // With the focus on Cancelled, each lane that can cancel shows its line, but dashed, as
    // nothing leads away from the focus then.
    return {
      key: `cancel ${lane.key}`,
      d: `M${lane.x + lane.w / 2} ${bottomOf(lane)}V${rail.y - 3}`,
      kind: isLit && focus !== CANCELLED ? 'on' : 'dash',
      from: lane.key,
      to: CANCELLED,
      editable: false,
    };
  });
}

/** Over the cards between two lanes, from top to top. */
export function flowArcPath(from: Box, to: Box, distance: number, backward: boolean): string {
  // Both ends sit on the sides that face each other: going forward, 14 right of the first card's
  // middle and 14 left of the second's, and mirrored going back. A card from 524 to 756 has its
  // middle at 640, so a forward arc leaves at 654.
  const aside = backward ? -14 : 14;
  const start = { x: from.x + from.w / 2 + aside, y: from.y - 2 };
  const end = { x: to.x + to.w / 2 - aside, y: to.y - 6 };
  // The control points rise with the number of lanes crossed, so long arcs pass over short ones:
  // 40 above the start for one lane, 54 for two and at most 110 from six on.
  const top = start.y - 26 - 14 * Math.min(Math.abs(distance), 6);
  return `M${start.x} ${start.y}C${start.x} ${top} ${end.x} ${top} ${end.x} ${end.y}`;
}

/** Within a lane: straight to the next card, else beside the cards, down at their right and up at their left. */
export function laneArrowPath(from: Box, to: Box, fromIndex: number, toIndex: number): { d: string; end: Point } {
  if (toIndex === fromIndex + 1) {
    const end = { x: to.x + 26, y: to.y - 3 };
    return { d: `M${from.x + 26} ${bottomOf(from)}V${end.y}`, end };
  }
  // Two cards down bulges by 24, one card back up by 17, and the cap of six keeps it at 52.
  const bulge = 10 + 7 * Math.min(Math.abs(toIndex - fromIndex), 6);
  const isDown = toIndex > fromIndex;
  // Leaving below the middle and arriving above it keeps the start and the end of neighbouring
  // arrows apart on the same edge. On a card 120 high, that is 74.4 and 45.6 from its top.
  const start = isDown ? { x: rightOf(from), y: from.y + 0.62 * from.h } : { x: from.x, y: from.y + 0.38 * from.h };
  const end = isDown ? { x: rightOf(to) + 3, y: to.y + 0.38 * to.h } : { x: to.x - 3, y: to.y + 0.62 * to.h };
  const beside = start.x + (isDown ? bulge : -bulge);
  return { d: `M${start.x} ${start.y}C${beside} ${start.y} ${beside} ${end.y} ${end.x} ${end.y}`, end };
}
