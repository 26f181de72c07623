/*
 * Draws one phase of the flow as a single button, from the record that `flowCardInfo` prepared.
 * The card keeps no state: selection, dimming and dragging come in through `state`, and presses,
 * keys and drags go out through the handlers. Which handlers are given decides what can be
 * dragged, while `editing` sets the look and the spoken help.
 */
import { GripVertical, Lock, ShieldCheck, Zap } from 'lucide-react';
import { type CSSProperties, type KeyboardEvent, memo, type PointerEvent } from 'react';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { type FlowCardInfo, flowCardName } from './flow-card-info.ts';

export type FlowCardState = 'selected' | 'next' | 'dragging' | 'dim' | 'plain';

type FlowCardProps = {
  /**
   * Handed back as it is to the pointer and key handlers. `memo` compares by identity, so a newly
   * built record draws the card again even when its content is equal.
   */
  info: FlowCardInfo;
  editing: boolean;
  /**
   * One look at a time; the caller has to decide which wins when several would apply.
   */
  state: FlowCardState;
  /** Something of the phase must be mended before the pipe can be saved. */
  needsFix: boolean;
  /**
   * Enter and Space reach this too, since the browser turns them into a click on a button.
   */
  onOpen: (id: string) => void;
  /** Only where the card can be dragged. */
  onPointerDown?: (event: PointerEvent, info: FlowCardInfo) => void;
  /** Makes the shown automatic actions draggable. */
  onChipPointerDown?: (event: PointerEvent, ruleId: string, text: string) => void;
  /**
   * Runs before the click that a key causes, so preventing the default of Enter here would keep
   * the card from opening.
   */
  onKeyDown?: (event: KeyboardEvent, info: FlowCardInfo) => void;
  style?: CSSProperties;
  className?: string;
};

/**
 * Further actions are only counted: 5 of them show as three chips and "+2".
 */
const SHOWN_CHIPS = 3;

/**
 * Being a full `Record`, it fails the type check when a state is added without its classes.
 */
const STATES: Record<FlowCardState, string> = {
  selected: 'ring-4 ring-brand/70',
  next: 'ring-2 ring-slate-500',
  dragging: 'opacity-40',
  dim: 'opacity-40',
  plain: '',
};

/** A phase in the flow. It opens on a press and is what the drags of the flow take hold of, by its `data-flow-id`. */
export const FlowCard = memo(function FlowCard(props: FlowCardProps) {
  // A press on a chip bubbles up to the button, so `onChipPointerDown` runs first and
  // `onPointerDown` follows unless the event is stopped.
  const { info, editing, state, needsFix, onOpen, onPointerDown, onChipPointerDown, onKeyDown, style } = props;
  const { id, name, builtIn, own, hidden, count, facts, approval, chips } = info;
  // Governs only the grip, the cursor and the touch styles. Built-in stages never get them, and
  // without `onPointerDown` the card looks movable but starts no drag.
  const isMovable = editing && !builtIn;
  return (
    <button
      type="button"
      data-flow-id={id}
      aria-label={flowCardName(info, editing)}
      onClick={() => onOpen(id)}
      onPointerDown={onPointerDown && ((event) => onPointerDown(event, info))}
      onKeyDown={onKeyDown && ((event) => onKeyDown(event, info))}
      style={style}
      className={classNames(
        'relative flex flex-col gap-1 rounded-lg border px-3 py-2 text-left text-slate-700 text-xs',
        hidden ? 'border-slate-400 border-dashed' : 'border-slate-300 bg-white shadow-xs hover:border-slate-400',
        !hidden && builtIn && 'border-l-4 border-l-slate-700',
        own && 'border-l-4 border-l-brand',
        isMovable && 'cursor-grab! select-none pr-5 [-webkit-touch-callout:none]',
        STATES[state],
        props.className,
      )}
    >
      <span className="flex w-full items-start gap-1.5">
        {builtIn && <Lock className="mt-0.5 size-3.5 shrink-0 text-slate-500" aria-hidden />}
        <strong
          className={classNames(
            'min-w-0 flex-1 font-semibold text-sm leading-5 [overflow-wrap:anywhere]',
            hidden ? 'text-slate-500' : 'text-slate-900',
          )}
        >
          {name}
        </strong>
        {!hidden && <Badge tone="slate">{count}</Badge>}
      </span>
      {hidden ? <span>Hidden from the board</span> : facts.map((fact) => <span key={fact}>{fact}</span>)}
      {approval && (
        <span className="flex items-center gap-1 font-medium text-indigo-800">
          <ShieldCheck className="size-3.5 shrink-0" aria-hidden />
          Approval by {approval}
        </span>
      )}
      {chips.length > 0 && (
        <span className="flex flex-wrap gap-1">
          {chips.slice(0, SHOWN_CHIPS).map(({ ruleId, text }) => (
            <span
              key={ruleId}
              title={onChipPointerDown && 'Drag onto another stage or step to move this action'}
              onPointerDown={onChipPointerDown && ((event) => onChipPointerDown(event, ruleId, text))}
              className={classNames(
                'inline-flex max-w-full items-center gap-1 rounded-full border bg-amber-50 px-2 text-amber-900',
                onChipPointerDown ? 'min-h-7 cursor-grab border-amber-500 border-dashed' : 'border-amber-200 py-0.5',
              )}
            >
              <Zap className="size-3 shrink-0" aria-hidden />
              <span className="truncate">{text}</span>
            </span>
          ))}
          {chips.length > SHOWN_CHIPS && <span className="self-center">+{chips.length - SHOWN_CHIPS}</span>}
        </span>
      )}
      {needsFix && <span className="font-semibold text-red-700">Needs a fix</span>}
      {isMovable && <GripVertical className="absolute right-1 bottom-1.5 size-3.5 text-slate-400" aria-hidden />}
    </button>
  );
});
