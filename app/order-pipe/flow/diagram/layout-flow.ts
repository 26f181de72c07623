import type { AddRequest } from '#app/order-pipe/flow/add/add-phase.ts';
import type { PipeLane } from '#app/order-pipe/records/phases.ts';

/** Where everything in the picture of the flow stands. One unit is one pixel while the picture isn't scaled. */
export type FlowLayout = {
  lanes: FlowLaneBox[];
  /** By phase, lane by lane and from the top. */
  nodes: Map<string, FlowNodeBox>;
  /** Cancelled orders: a side exit under the lanes. */
  rail: Box | null;
  width: number;
  height: number;
};

export type Box = { x: number; y: number; w: number; h: number };
export type FlowNodeBox = Box & { lane: string };
export type FlowLaneBox = Box & {
  key: string;
  parent: string;
  own: boolean;
  hidden: boolean;
  /** Its own card, then its steps; a hidden one has no steps. */
  members: string[];
  /** The button that adds a step at its end. */
  addSlot: Box | null;
};

/** The "New order" pill. */
export const START: Box = { x: 28, y: 136, w: 104, h: 40 };
/** The height of the line that joins the lanes. */
export const LINE_Y = 156;
export const LANE_GAP = 76;
export const CARD_GAP = 44;
/** From a lane's edge to its cards. */
export const LANE_PADDING = 12;
const LANE_TOP = 120;
const FIRST_LANE_X = 180;
/** Of a card that was never drawn. */
const CARD_HEIGHT = 92;

type FlowParts = {
  lanes: readonly PipeLane[];
  removedPhases: readonly string[];
  hasRail: boolean;
  /** Of the cards, as they were drawn. */
  heights: ReadonlyMap<string, number>;
  editing: boolean;
};

export function layoutFlow({ lanes, removedPhases, hasRail, heights, editing }: FlowParts): FlowLayout {
  const nodes = new Map<string, FlowNodeBox>();
  let x = FIRST_LANE_X;
  const boxes = lanes.map(({ key, parent, own, steps }): FlowLaneBox => {
    const hidden = !own && removedPhases.includes(key);
    const members = hidden ? [key] : [key, ...steps];
    const lane = { x, y: LANE_TOP, w: hidden ? 156 : 256 };
    const inside = { x: x + LANE_PADDING, w: lane.w - 2 * LANE_PADDING };
    let bottom = LANE_TOP + LANE_PADDING - CARD_GAP;
    for (const id of members) {
      const card = { ...inside, y: bottom + CARD_GAP, h: heights.get(id) ?? CARD_HEIGHT, lane: key };
      nodes.set(id, card);
      bottom = card.y + card.h;
    }
    const addSlot = editing && !hidden ? { ...inside, y: bottom + 28, h: 44 } : null;
    if (addSlot) bottom = addSlot.y + addSlot.h;
    x += lane.w + LANE_GAP;
    return { ...lane, h: bottom + LANE_PADDING - LANE_TOP, key, parent, own, hidden, members, addSlot };
  });

  const lowest = Math.max(LANE_TOP, ...boxes.map(bottomOf));
  const [first] = boxes;
  const last = boxes.at(-1);
  const lastSent = boxes.findLast(({ parent }) => parent === 'DISPATCHED') ?? last;
  const rail =
    hasRail && first && lastSent ? { x: first.x, y: lowest + 72, w: rightOf(lastSent) - first.x, h: 64 } : null;
  return {
    lanes: boxes,
    nodes,
    rail,
    width: last ? rightOf(last) + 28 : rightOf(START),
    height: (rail ? bottomOf(rail) : lowest) + 32,
  };
}

export function rightOf({ x, w }: Box): number {
  return x + w;
}

export function bottomOf({ y, h }: Box): number {
  return y + h;
}

/** The lane at or beside which this point is. */
export function laneAt({ lanes }: FlowLayout, x: number): FlowLaneBox | undefined {
  return lanes.find((lane) => x >= lane.x - LANE_GAP / 2 && x <= rightOf(lane) + LANE_GAP / 2);
}

export function isOnRail({ rail }: FlowLayout, x: number, y: number): boolean {
  return rail !== null && x >= rail.x && x <= rightOf(rail) && y >= rail.y - 8 && y <= bottomOf(rail) + 8;
}

/** The phase whose card is at this point. */
export function cardAt({ nodes }: FlowLayout, x: number, y: number): string | undefined {
  for (const [id, box] of nodes) {
    if (x >= box.x && x <= rightOf(box) && y >= box.y && y <= bottomOf(box)) return id;
  }
  return undefined;
}

/** Where the form for a new phase stands: over the gap behind a lane, or over the place of the step. */
export function formPlace({ lanes, nodes }: FlowLayout, { own, laneKey, afterId }: AddRequest): Omit<Box, 'h'> {
  const lane = lanes.find(({ key }) => key === laneKey);
  if (!lane) return { x: 0, y: 0, w: 264 };
  if (own) return { x: rightOf(lane) + LANE_GAP / 2 - 132, y: LINE_Y + 30, w: 264 };
  const after = nodes.get(afterId);
  const isLast = !after || lane.members.at(-1) === afterId;
  return { x: lane.x + 6, y: isLast ? (lane.addSlot?.y ?? bottomOf(lane)) : bottomOf(after) + 6, w: lane.w - 12 };
}
