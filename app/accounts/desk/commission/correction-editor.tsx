import { Check, X } from 'lucide-react';
import { type MouseEvent, useState } from 'react';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { getMessageBoxes } from '#app/foundation/ui/messages/message-box.ts';
import { tellWrongBox } from '#app/foundation/ui/presses/wrong-boxes.ts';
import { type CorrectionMode, convertText, correctedCommission, firstText } from './correction.ts';
import type { CommissionRow } from './records.ts';

type CorrectionEditorProps = {
  row: CommissionRow;
  /** A commission that was typed before and couldn't be saved. */
  refused: number | undefined;
  mode: CorrectionMode;
  onModeChange: (mode: CorrectionMode) => void;
  onClose: () => void;
  /** What was typed is given up. Called before `onClose`. */
  onCancel: () => void;
  /** Gets the commission in rupees. */
  onSave: (amount: number) => void;
};

/**
 * Takes a line's commission in rupees or in percent. Going elsewhere on the page saves what was typed; where nothing
 * was, it only closes.
 */
export function CorrectionEditor(props: CorrectionEditorProps) {
  const { row, refused, mode, onModeChange, onClose, onCancel, onSave } = props;
  const [text, setText] = useState(() => firstText(row, mode, refused));
  const [isTyped, setIsTyped] = useState(false);
  const save = () => {
    const amount = correctedCommission(text, row, mode);
    onClose();
    if (amount !== null) onSave(amount);
  };
  const cancel = () => {
    onCancel();
    onClose();
  };
  const switchMode = () => {
    const next = mode === 'amount' ? 'percent' : 'amount';
    setText(convertText(text, row, next));
    onModeChange(next);
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only notes that the focus leaves.
    <span
      // In the table it lies over the cells beside it, so that no column moves under the pointer.
      className="inline-flex items-center gap-1 whitespace-nowrap rounded-lg bg-white desk:[td_&]:absolute desk:[td_&]:right-1 desk:[td_&]:inset-y-1 desk:[td_&]:px-1 desk:[td_&]:shadow-lg"
      onBlur={({ currentTarget, relatedTarget, target }) => {
        // With another window before it the page keeps its focus.
        if (currentTarget.contains(relatedTarget) || target === document.activeElement) return;
        // A message takes it in the middle of a figure, and gives it back.
        if (getMessageBoxes().length > 0) return;
        // What the box doesn't take stays in it, marked.
        if (currentTarget.querySelector('input')?.validity.customError) return;
        if (isTyped) save();
        // What was refused stays in sight until the person has decided about it.
        else if (refused === undefined) onClose();
      }}
    >
      <button
        type="button"
        title="Switch between ₹ amount and % of Amount"
        onMouseDown={keepFocus}
        onClick={switchMode}
        className="inline-flex overflow-hidden rounded-lg border border-slate-300 phone:min-h-11"
      >
        {(['amount', 'percent'] as const).map((side) => (
          <span
            key={side}
            className={classNames(
              'grid min-h-7 w-7 place-items-center phone:w-9',
              side === mode ? 'bg-indigo-600 text-white' : 'bg-white text-slate-600',
            )}
          >
            {side === 'amount' ? '₹' : '%'}
          </span>
        ))}
      </button>
      <NumberInput
        // The box would keep what was typed in the other mode.
        key={mode}
        autoFocus
        className="field-box w-24! min-h-7! px-2! py-0.5! phone:min-h-11!"
        aria-label={mode === 'amount' ? 'Commission in ₹' : 'Commission in %'}
        step={0.01}
        value={text}
        onChange={(_, typed) => {
          setText(typed);
          setIsTyped(true);
        }}
        onKeyDown={({ key, currentTarget }) => {
          if (key === 'Enter' && !tellWrongBox(currentTarget)) save();
          if (key === 'Escape') cancel();
        }}
      />
      <IconButton
        label="Save"
        asksBoxes
        className="desk:pointer-fine:size-7"
        onMouseDown={keepFocus}
        onClick={onFirstPress(save)}
      >
        <Check className="size-4" />
      </IconButton>
      <IconButton
        label="Cancel"
        className="desk:pointer-fine:size-7"
        onMouseDown={keepFocus}
        onClick={onFirstPress(cancel)}
      >
        <X className="size-4" />
      </IconButton>
    </span>
  );
}

/** A press on a button leaves the focus in the box. */
function keepFocus(event: MouseEvent) {
  event.preventDefault();
}

/** The second half of a double press on the pencil, whose place the editor takes, presses nothing here. */
function onFirstPress(action: () => void) {
  return ({ detail }: MouseEvent) => {
    if (detail < 2) action();
  };
}
