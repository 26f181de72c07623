/*
 * Lays out the lanes in rounds: the cards are drawn with the heights known so far, measured on the
 * canvas, and laid out again if a height differs. Until the first measurement isMeasured is false
 * and the heights are a default.
 */
import { type RefObject, useLayoutEffect, useMemo, useState } from 'react';
import { flowCardInfo } from '#app/order-pipe/flow/card/flow-card-info.ts';
import type { FlowViewProps } from '#app/order-pipe/flow/view-props.ts';
import { buildLanes } from '#app/order-pipe/records/phases.ts';
import { CANCELLED } from '#app/order-pipe/records/pipe.ts';
import { layoutFlow } from './layout-flow.ts';

type FlowLayoutProps = Pick<FlowViewProps, 'draft' | 'ctx' | 'stages' | 'people' | 'editing'> & { isShown: boolean };

/** Where everything stands on the picture, by how high the cards of the canvas really are. */
export function useFlowLayout(canvas: RefObject<HTMLElement | null>, props: FlowLayoutProps) {
  const { draft, ctx, stages, people, editing, isShown } = props;
  const { removedPhases } = draft;
  const [heights, setHeights] = useState<ReadonlyMap<string, number>>(new Map());
  const lanes = useMemo(() => {
    const keys = stages.map(({ key }) => key);
    return buildLanes(
      draft,
      keys.filter((key) => key !== CANCELLED),
    );
  }, [draft, stages]);
  const hasRail = stages.some(({ key }) => key === CANCELLED);
  const layout = useMemo(
    () => layoutFlow({ lanes, removedPhases, hasRail, heights, editing }),
    [lanes, removedPhases, hasRail, heights, editing],
  );
  const cards = useMemo(
    () => lanes.flatMap(({ key, steps }) => [key, ...steps]).map((id) => flowCardInfo(draft, ctx, id, people)),
    [lanes, draft, ctx, people],
  );

  // After every drawing, since texts wrap, and facts come and go. Hidden, a card has no height.
  useLayoutEffect(() => {
    // While hidden, the last good heights are kept instead of zeros.
    if (!isShown || !canvas.current) return;
    const drawn = [...canvas.current.querySelectorAll<HTMLElement>('[data-flow-id]')];
    // offsetHeight ignores transforms, so the heights are in picture units at whatever zoom.
    const read = new Map(drawn.map((card) => [card.dataset.flowId ?? '', card.offsetHeight]));
    // This effect runs after each render, and a new Map is never equal to the old one. Without
    // comparing the entries, setting it would cause renders without end.
    const isSame = read.size === heights.size && [...read].every(([id, height]) => heights.get(id) === height);
    if (!isSame) setHeights(read);
  });

  return { layout, cards, isMeasured: heights.size > 0 };
}
