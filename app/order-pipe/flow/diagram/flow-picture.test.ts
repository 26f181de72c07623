/*
 * Checks the picture without rendering it: where the layout puts things, which arrows are drawn
 * and how the view is scaled and moved. Sample pipes go through buildLanes and layoutFlow, and the
 * result feeds the hit tests and flowArrows. The exact coordinates tie these tests to the layout's
 * constants, so a changed gap or padding shows up in several of them at once.
 */
import { describe, expect, test } from 'vitest';
import type { PipeMove } from '#app/order-pipe/records/board.ts';
import { buildLanes } from '#app/order-pipe/records/phases.ts';
import type { PipeConfig } from '#app/order-pipe/records/pipe.ts';
import { samplePipe } from '#app/order-pipe/records/sample-pipe.ts';
import { flowArrows } from './flow-arrows.ts';
import { firstFlowView, fitFlowView, keepInView, zoomAbout } from './flow-view.ts';
import { cardAt, isOnRail, laneAt, layoutFlow } from './layout-flow.ts';

const STAGES = ['PENDING_APPROVAL', 'APPROVED', 'IN_PRODUCTION', 'DISPATCHED', 'DELIVERED'];

/**
 * Only cut gets a measured height, 120; the other cards take what the layout assumes.
 */
const layOut = (pipe: PipeConfig, { editing = false, hasRail = true, stages = STAGES } = {}) =>
  layoutFlow({
    lanes: buildLanes(pipe, stages),
    removedPhases: pipe.removedPhases,
    hasRail,
    heights: new Map([['cut', 120]]),
    editing,
  });

describe('the layout', () => {
  test('lanes from left to right, their cards under each other, and the way out below', () => {
    const { lanes, nodes, rail, width, height } = layOut(samplePipe(), { editing: true });
    expect(lanes.map(({ key, x, w, h }) => [key, x, w, h])).toEqual([
      ['PENDING_APPROVAL', 180, 256, 324],
      ['APPROVED', 512, 256, 188],
      ['IN_PRODUCTION', 844, 256, 488],
      ['finish', 1176, 256, 324],
      ['DISPATCHED', 1508, 256, 188],
      ['DELIVERED', 1840, 256, 188],
    ]);
    expect(nodes.get('cut')).toEqual({ x: 856, y: 268, w: 232, h: 120, lane: 'IN_PRODUCTION' });
    // Cut ends at 268 + 120 = 388, and a gap of 44 leads to 432.
    expect(nodes.get('fold')?.y).toBe(432);
    expect(lanes[2]?.addSlot).toEqual({ x: 856, y: 552, w: 232, h: 44 });
    // From the first lane to the last one that is sent.
    expect(rail).toEqual({ x: 180, y: 680, w: 1584, h: 64 });
    // The picture ends 28 right of the last lane (1840 + 256 = 2096) and 32 below the rail (680 +
    // 64 = 744).
    expect([width, height]).toEqual([2124, 776]);
  });

  test('a hidden stage is narrow and holds nothing, and without lanes only the start is left', () => {
    const { lanes, nodes } = layOut(samplePipe({ removedPhases: ['PENDING_APPROVAL'] }), { editing: true });
    // Even while editing, a hidden stage offers no slot for a new step, and its steps lose their
    // boxes.
    expect(lanes[0]).toMatchObject({ hidden: true, w: 156, members: ['PENDING_APPROVAL'], addSlot: null });
    expect(nodes.has('proof')).toBe(false);
    expect(layOut(samplePipe(), { stages: [] })).toMatchObject({ rail: null, width: 132, height: 152 });
  });

  test('what is under the pointer', () => {
    const layout = layOut(samplePipe());
    // A lane also catches half of the 76 wide gap on either side. The first one starts at 180, so
    // it answers from about 142, and the change to the next comes at 474. The last ends at 2096
    // and stops answering before 2135.
    expect([141, 143, 474, 475, 2135].map((x) => laneAt(layout, x)?.key)).toEqual([
      undefined,
      'PENDING_APPROVAL',
      'PENDING_APPROVAL',
      'APPROVED',
      undefined,
    ]);
    expect([cardAt(layout, 856, 268), cardAt(layout, 855, 268)]).toEqual(['cut', undefined]);
    const y = layout.rail?.y ?? 0;
    // The rail can be hit from 8 above its top edge.
    expect([isOnRail(layout, 200, y - 8), isOnRail(layout, 200, y - 9)]).toEqual([true, false]);
  });
});

describe('the arrows', () => {
  const move = (from: string, to: string, isReturn = false): PipeMove => ({
    ...{ from, to, isReturn },
    label: '',
    isCustom: false,
  });
  const systemMoves = [
    move('START', 'PENDING_APPROVAL'),
    move('APPROVED', 'IN_PRODUCTION'),
    // Past its own stage only, and past another one.
    move('IN_PRODUCTION', 'DISPATCHED'),
    move('APPROVED', 'DISPATCHED'),
    move('IN_PRODUCTION', 'APPROVED', true),
    move('APPROVED', 'CANCELLED'),
  ];
  // Phases left out here, such as gloss, lead to all the others of their stage in the full list
  // below. Cut and fold are limited to what is named.
  const pipe = samplePipe({
    moveTo: { IN_PRODUCTION: ['cut'], cut: ['fold', 'gloss'], fold: ['IN_PRODUCTION', 'finish'] },
  });
  // The spine has its own test, so it is filtered out. The order is kept, which lets the lists
  // below also check that arcs come first, then own moves, then cancel lines.
  const drawn = (focus: string | null, showAll = false, config = pipe) =>
    flowArrows({ config, layout: layOut(config), systemMoves, focus, showAll, selected: null })
      .filter(({ key }) => !key.startsWith('spine'))
      .map(({ from, to, kind }) => `${from} ${kind} ${to}`);

  // Steps to the next card of the same lane, which are shown without any focus.
  const always = ['PENDING_APPROVAL line proof', 'IN_PRODUCTION line cut', 'cut line fold', 'finish line gloss'];

  test.each<[string | null, boolean, string[]]>([
    [null, false, always],
    [
      'cut',
      false,
      [
        'IN_PRODUCTION back APPROVED',
        'PENDING_APPROVAL line proof',
        'IN_PRODUCTION line cut',
        'cut on fold',
        'cut on gloss',
        'finish line gloss',
      ],
    ],
    ['APPROVED', false, ['APPROVED on DISPATCHED', ...always, 'APPROVED on CANCELLED']],
    ['CANCELLED', false, [...always, 'APPROVED dash CANCELLED']],
    [
      null,
      true,
      [
        'APPROVED line DISPATCHED',
        'IN_PRODUCTION back APPROVED',
        'PENDING_APPROVAL line proof',
        'proof back PENDING_APPROVAL',
        'IN_PRODUCTION line cut',
        'cut line fold',
        'cut line gloss',
        'fold back IN_PRODUCTION',
        'finish back IN_PRODUCTION',
        'finish back cut',
        'finish back fold',
        'finish line gloss',
        'gloss back IN_PRODUCTION',
        'gloss back cut',
        'gloss back fold',
        'gloss back finish',
        'APPROVED dash CANCELLED',
      ],
    ],
  ])('with the focus on %s, all of them: %s', (focus, showAll, expected) => {
    // In the full list fold to finish is missing on purpose, because the line between the lanes
    // stands for it. With the focus on cut, the return to Approved stays "back" while cut's own
    // moves turn "on".
    expect(drawn(focus, showAll)).toEqual(expected);
  });

  test('the line through the lanes lights up where the focused phase leads on, and breaks at a hidden one', () => {
    const config = samplePipe({ ...pipe, removedPhases: ['DELIVERED'] });
    const arrows = flowArrows({
      config,
      layout: layOut(config),
      systemMoves,
      focus: 'fold',
      showAll: false,
      selected: null,
    });
    const line = arrows.filter(({ key }) => key.startsWith('spine'));
    expect(line.map(({ kind }) => kind)).toEqual(['line', 'line', 'line', 'on', 'line', 'dash']);
    // From the right edge of the In Production card, 856 + 232 = 1088, to 2 before the next card,
    // 1176 + 12 - 2 = 1186.
    expect(line[3]?.d).toBe('M1088 156H1186');
  });
});

describe('the view', () => {
  test('fits the canvas, but opens where it can be read', () => {
    const canvas = { w: 1000, h: 700 };
    // The scale stops at 1.1, which leaves (1000 - 440) / 2 = 280 on each side. The height would
    // centre at 185, and the picture sits 20 above that.
    expect(fitFlowView({ width: 400, height: 300 }, canvas)).toEqual({ k: 1.1, x: 280, y: 165 });
    expect(fitFlowView({ width: 5000, height: 500 }, canvas)).toEqual({ k: 0.3, x: -250, y: 255 });
    // Fitting a width of 1300 into 1000 would need a scale below 0.77, so the view opens at 0.8
    // and lets the right end run out of sight.
    expect(firstFlowView({ ...layOut(samplePipe()), width: 1300, height: 500 }, canvas)).toEqual({
      k: 0.8,
      x: 8,
      y: 8,
    });
  });

  test('zooms about a point that stays where it is, within its limits', () => {
    const view = { k: 0.8, x: 40, y: -20 };
    const near = zoomAbout(view, 1.5, 300, 200);
    // Converts the canvas point 300, 200 back into the picture, at first (300 - 40) / 0.8 = 325
    // and (200 + 20) / 0.8 = 275. Rounding to six places hides floating-point noise.
    const shown = ({ k, x, y }: typeof view) => [(300 - x) / k, (200 - y) / k].map((value) => value.toFixed(6));
    expect(shown(near)).toEqual(shown(view));
    expect([zoomAbout(view, 100, 0, 0).k, zoomAbout(view, 0.001, 0, 0).k]).toEqual([2, 0.3]);
  });

  test.each([
    ['is in sight', { x: 100, y: 100, w: 200, h: 100 }, [0, 0]],
    ['is right of and below the edge', { x: 900, y: 600, w: 100, h: 100 }, [-72, -64]],
    ['is left of and above it', { x: -50, y: 0, w: 100, h: 100 }, [62, 12]],
    ['is larger than the canvas', { x: 100, y: 100, w: 2000, h: 2000 }, [-88, -88]],
  ])('moves as far as needed for what %s', (_, box, [x, y]) => {
    // The expected shifts leave 12 free at the left and top, 72 at the right and 64 at the bottom:
    // a box ending at 1000 moves by -72 to end at 928. One that is larger than the canvas is lined
    // up by its left and top edges, 100 - 88 = 12.
    expect(keepInView({ k: 1, x: 0, y: 0 }, box, { w: 1000, h: 700 })).toEqual({ k: 1, x, y });
  });
});
