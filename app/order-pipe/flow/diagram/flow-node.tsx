/*
 * Places one phase card on the diagram and adds what editing needs: drag handlers, a handle for
 * drawing moves and a button that brings a hidden stage back. It keeps no state and sends presses,
 * clicks and keys to one shared set of actions along with the card's info or id. The memo compares
 * props shallowly, so a new actions object or box for each render would redraw all the cards.
 */
import { Eye, Plus } from 'lucide-react';
import { type KeyboardEvent, memo, type PointerEvent } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FlowCard, type FlowCardState } from '#app/order-pipe/flow/card/flow-card.tsx';
import type { FlowCardInfo } from '#app/order-pipe/flow/card/flow-card-info.ts';
import type { FlowNodeBox } from './layout-flow.ts';

export type FlowNodeActions = {
  onOpen: (id: string) => void;
  onCardPress: (event: PointerEvent, info: FlowCardInfo) => void;
  onChipPress: (event: PointerEvent, ruleId: string, text: string) => void;
  /**
   * A tap on the handle calls this first and onHandleClick after it, while the keyboard gives just
   * the click. Picking therefore has to work without a press before it.
   */
  onHandlePress: (event: PointerEvent, info: FlowCardInfo) => void;
  onHandleClick: (id: string) => void;
  onCardKey: (event: KeyboardEvent, info: FlowCardInfo) => void;
  onShowAgain: (id: string) => void;
};

type FlowNodeProps = {
  info: FlowCardInfo;
  box: FlowNodeBox;
  state: FlowCardState;
  needsFix: boolean;
  /**
   * Turned off, it withholds the press and key handlers and the button for hidden stages. The
   * handle does not look at it and follows hasHandle alone.
   */
  editing: boolean;
  /** Orders can be moved from here to another phase of its stage. */
  hasHandle: boolean;
  /** Its handle is in sight, not only under the pointer. */
  showsHandle: boolean;
  isPicking: boolean;
  /** Of a drag that points at it. */
  outline: string | false;
  actions: FlowNodeActions;
};

/** A card in its place on the picture, with what editing adds to it. */
export const FlowNode = memo(function FlowNode(props: FlowNodeProps) {
  const { info, box, state, needsFix, editing, hasHandle, showsHandle, isPicking, outline, actions } = props;
  const { id, name, builtIn, hidden } = info;
  // Position and width come from the box, but its height is not applied, so a card grows with its
  // content. The handle and the lower button are absolute and add nothing to that height. The
  // handle is 22 wide and set 11 outside, which centres it on the card's edge. Built-in cards
  // can't be dragged, though their chips can.
  return (
    <div data-node={id} className="group absolute" style={{ left: box.x, top: box.y, width: box.w }}>
      <FlowCard
        info={info}
        editing={editing}
        state={state}
        needsFix={needsFix}
        onOpen={actions.onOpen}
        onPointerDown={editing && !builtIn ? actions.onCardPress : undefined}
        onChipPointerDown={editing ? actions.onChipPress : undefined}
        onKeyDown={editing && info.step ? actions.onCardKey : undefined}
        className={classNames('w-full', outline)}
      />
      {hasHandle && (
        <button
          type="button"
          data-no-pan
          aria-label={`Draw a move from ${name}: pick where its orders can go next`}
          title="Add a move: drag to a card, or tap then pick one"
          aria-pressed={isPicking}
          onPointerDown={(event) => actions.onHandlePress(event, info)}
          onClick={() => actions.onHandleClick(id)}
          className={classNames(
            'absolute top-1/2 -right-[11px] flex size-[22px] -translate-y-1/2 items-center justify-center rounded-full border-2 border-brand text-white',
            isPicking ? 'bg-brand-dark' : 'bg-brand',
            !showsHandle &&
              'opacity-0 focus-visible:opacity-100 group-hover:opacity-100 [@media(hover:none)]:opacity-100',
          )}
        >
          <Plus className="size-3" aria-hidden />
        </button>
      )}
      {editing && hidden && (
        <Button small onClick={() => actions.onShowAgain(id)} className="absolute top-full left-0 mt-6 w-full">
          <Eye className="size-4" aria-hidden />
          Show again
        </Button>
      )}
    </div>
  );
});
