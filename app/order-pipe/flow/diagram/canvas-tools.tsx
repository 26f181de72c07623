/*
 * Draws the three overlays that belong to the flow diagram: zoom buttons, a legend and a banner
 * for picking the target of a move. All three are stateless. What they show comes in through props
 * and each press goes straight back through a callback, so the owner holds the zoom, the editing
 * flag and the picked phase. The buttons and the legend are positioned absolutely and need a
 * positioned ancestor, while the banner takes its place in the normal flow.
 */
import { Maximize, Minus, Plus, ShieldCheck } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';

type ZoomControlsProps = { onZoomIn: () => void; onZoomOut: () => void; onFit: () => void };

export function ZoomControls({ onZoomIn, onZoomOut, onFit }: ZoomControlsProps) {
  const look = 'size-11 border border-slate-300 bg-white shadow-sm';
  return (
    <div data-no-pan className="absolute right-3 bottom-3 flex flex-col gap-1.5">
      <IconButton label="Zoom in" onClick={onZoomIn} className={look}>
        <Plus className="size-4" aria-hidden />
      </IconButton>
      <IconButton label="Zoom out" onClick={onZoomOut} className={look}>
        <Minus className="size-4" aria-hidden />
      </IconButton>
      <IconButton label="Fit to screen" onClick={onFit} className={look}>
        <Maximize className="size-4" aria-hidden />
      </IconButton>
    </div>
  );
}

/**
 * The samples repeat by hand the colours and dashes that FlowArrows draws for "line" and "back",
 * so a change there has to be made here too. The right margin of 5rem keeps a wrapping legend
 * clear of the zoom buttons, which take 2.75rem plus an offset of 0.75rem.
 */
export function FlowLegend({ editing }: { editing: boolean }) {
  return (
    <div
      data-no-pan
      className="absolute bottom-3 left-3 mr-20 flex flex-wrap items-center gap-x-4 gap-y-1 rounded-lg bg-white/90 px-3 py-1.5 text-slate-600 text-xs"
    >
      <span className="flex items-center gap-1.5">
        <span className="w-6 border-slate-400 border-t-2" aria-hidden />
        moves forward
      </span>
      <span className="flex items-center gap-1.5">
        <span className="w-6 border-amber-700 border-t-2 border-dashed" aria-hidden />
        goes back
      </span>
      <span className="flex items-center gap-1.5">
        <ShieldCheck className="size-3.5 text-indigo-800" aria-hidden />
        needs approval
      </span>
      {editing && (
        <span>
          + under a card adds a step there. + between stages adds a stage. Drag cards, action chips and New step.
        </span>
      )}
    </div>
  );
}

type PickBannerProps = { name: string; stage: string; onStop: () => void };

/** Says what a press on a card does while the target of a move is picked. */
export function PickBanner({ name, stage, onStop }: PickBannerProps) {
  // The status role makes this a polite live region, so a screen reader can announce the picking
  // mode without the focus moving.
  return (
    <div
      role="status"
      className="flex flex-wrap items-center justify-between gap-2 rounded-lg border border-brand/40 bg-brand-pale px-3 py-2 text-sm"
    >
      <p className="min-w-0 flex-1 basis-56">
        Now pick where orders in <strong>{name}</strong> can go. Only stages and steps that count as {stage} can be
        picked.
      </p>
      <Button small onClick={onStop}>
        Stop
      </Button>
    </div>
  );
}
