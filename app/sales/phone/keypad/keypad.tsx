/*
 * Shows a floating button that opens a keypad for typing, pasting or picking a number and dialling
 * it. The typed text is the one state that the parts share: the keys, the box and the suggestions
 * change it, and what lies below the box is worked out from it at each render. Keys type when the
 * pointer goes down, and a held 0 turns into a plus, which takes a flag that outlives the single
 * event. Dialling itself is left to the caller.
 */
import { Delete, Grip, Phone, X } from 'lucide-react';
import { type PointerEvent, useEffect, useRef, useState } from 'react';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { CleanedInput } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { noteStroke } from '#app/foundation/ui/page/typing.ts';
import type { ContactRow } from '#app/sales/phone/contacts/contact-rows.ts';
import type { LeadTools } from '#app/sales/phone/leads/lead-action.tsx';
import type { Matches } from '#app/sales/phone/records.ts';
import { addKey, cleanDialText, holdZero, suggestContacts } from './dial-text.ts';
import { NumberOwner } from './number-owner.tsx';
import { useHold } from './use-hold.ts';

export type KeypadProps = LeadTools & {
  isNativeApp: boolean;
  /**
   * Gets the cleaned text and never an empty one: Enter checks for it and the call button is
   * disabled. The text may still be no whole number, for example "*" alone.
   */
  onDial: (number: string) => void;
  /** What the screen's search leaves of the phone's contacts. */
  contactRows: readonly ContactRow[];
  matches: Matches;
  /**
   * Passed on with the matches and the lead tools to the owner of a whole number; the keypad
   * itself uses none of them.
   */
  lookup: (numbers: readonly string[]) => Promise<Matches>;
};

/** Calls any number. What is typed stays while the screen is shown, open or not. */
export function Keypad({ isNativeApp, onDial, contactRows, ...owner }: KeypadProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [text, setText] = useState('');
  const opener = useRef<HTMLButtonElement>(null);
  const panel = useRef<HTMLElement>(null);
  // Runs after the panel is drawn, when its ref is filled. The first button in it is the one that
  // closes it; outside the app the number box gets the focus instead.
  useEffect(() => {
    // In the app the phone's own keyboard would come up over these keys.
    if (isOpen) panel.current?.querySelector<HTMLElement>(isNativeApp ? 'button' : 'input')?.focus();
  }, [isOpen, isNativeApp]);
  // The focus returns to the opener, which stays on the page, because the focused element
  // disappears with the panel.
  const close = () => {
    setIsOpen(false);
    opener.current?.focus();
  };
  // Takes a function of the earlier text, so presses that come before the next render build on
  // each other: "98" with 1 and then 2 becomes "9812", where the rendered text would lose the 1.
  const press = (change: (before: string) => string) => {
    noteStroke();
    setText(change);
  };
  // Holding the delete button empties the text, while a short press takes off the last character.
  const clearing = useHold(() => press(() => ''));
  // Suggestions and the owner below never show together: these need at least three digits but no
  // whole number, and the owner needs exactly a whole one. Both share the box of fixed height.
  const suggestions = suggestContacts(text, contactRows);
  const phone = lastTenDigits(text);

  return (
    <>
      <button
        ref={opener}
        type="button"
        aria-label="Open keypad"
        title="Keypad"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(true)}
        className="layer-page fixed right-4 bottom-[calc(var(--page-bottom)+1rem)] flex size-14 items-center justify-center rounded-full bg-green-700 text-white shadow-lg hover:bg-green-800"
      >
        <Grip className="size-6" aria-hidden />
      </button>
      {isOpen && (
        <>
          {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: Escape does the same. */}
          <div onClick={close} className="layer-phone-menu fixed inset-0 bg-slate-900/50 desk:hidden" />
          <section
            ref={panel}
            aria-label="Keypad"
            onKeyDown={({ key }) => key === 'Escape' && close()}
            className="layer-phone-menu fixed right-4 bottom-[calc(var(--page-bottom)+1rem)] flex max-h-[calc(100dvh-var(--page-bottom)-1rem)] w-80 flex-col gap-2 overflow-y-auto rounded-xl border border-slate-200 bg-white p-3 shadow-xl phone:inset-x-0 phone:bottom-(--page-bottom) phone:w-auto phone:rounded-b-none"
          >
            <header className="flex items-center justify-between">
              <h2 className="font-semibold text-base">Keypad</h2>
              <IconButton label="Close keypad" data-way-back onClick={close}>
                <X className="size-4" aria-hidden />
              </IconButton>
            </header>
            <div className="flex items-center gap-1">
              <CleanedInput
                type="tel"
                aria-label="Phone number"
                placeholder="Enter number"
                value={text}
                clean={cleanDialText}
                onValue={setText}
                onKeyDown={({ key, repeat }) => key === 'Enter' && !repeat && text && onDial(text)}
                className="field-box min-w-0 flex-1 text-center text-lg tabular-nums"
              />
              <IconButton
                label="Delete digit"
                disabled={text === ''}
                onClick={() => press((before) => before.slice(0, -1))}
                {...clearing}
                className="size-11! disabled:invisible"
              >
                <Delete className="size-5" aria-hidden />
              </IconButton>
            </div>
            {/* As high as it can get, so that neither the box nor the keys move. */}
            <div className="h-29 shrink-0 overflow-y-auto phone:h-33">
              {suggestions.map(({ key, name, number }) => (
                <button
                  key={key}
                  type="button"
                  onClick={() => setText(cleanDialText(number.replace(/[*#]/g, '')))}
                  className="flex min-h-9 w-full items-center justify-between gap-2 rounded-lg px-2 text-left hover:bg-slate-100 phone:min-h-11"
                >
                  <span className="truncate font-medium">{name}</span>
                  <span className="shrink-0 text-slate-600 tabular-nums">{number}</span>
                </button>
              ))}
              {phone.length === 10 && <NumberOwner phone={phone} contactRows={contactRows} {...owner} />}
            </div>
            <Keys text={text} onChange={press} />
            <button
              type="button"
              aria-label="Call"
              disabled={text === ''}
              onClick={() => onDial(text)}
              className="mx-auto flex size-14 shrink-0 items-center justify-center rounded-full bg-green-700 text-white hover:bg-green-800 disabled:opacity-40"
            >
              <Phone className="size-6" aria-hidden />
            </button>
            {!isNativeApp && (
              <p className="text-center text-slate-600 text-xs">
                On a computer this opens your default calling app. Long-press 0 for +.
              </p>
            )}
          </section>
        </>
      )}
    </>
  );
}

/**
 * In reading order for a grid of three columns. The small text under a key is only shown, except
 * that the plus under 0 names what holding it does.
 */
const KEYPAD_KEYS: [key: string, letters: string][] = [
  ['1', ''],
  ['2', 'ABC'],
  ['3', 'DEF'],
  ['4', 'GHI'],
  ['5', 'JKL'],
  ['6', 'MNO'],
  ['7', 'PQRS'],
  ['8', 'TUV'],
  ['9', 'WXYZ'],
  ['*', ''],
  ['0', '+'],
  ['#', ''],
];

/**
 * The rendered text serves to foresee whether a key will fit; the change itself works on the
 * newest text.
 */
type KeysProps = { text: string; onChange: (change: (before: string) => string) => void };

function Keys({ text, onChange }: KeysProps) {
  /** The press that is going on has added a 0. */
  const hasAdded = useRef(false);
  const plus = useHold(() => {
    // Read before the reset and outside the function given to onChange, which React may run later.
    // Read in there, the flag would already be false, and a held 0 would give "0+" instead of "+".
    const isAdded = hasAdded.current;
    // One added 0 can be replaced only once.
    hasAdded.current = false;
    onChange((before) => holdZero(before, isAdded));
  });
  const add = (key: string) => {
    // With 15 characters the key is cut off again and the text stays equal, so the flag is false.
    // A held 0 on "123456789012340" then leaves the number's own last 0 alone.
    hasAdded.current = addKey(text, key) !== text;
    onChange((before) => addKey(before, key));
  };
  // A key is typed by the pointer going down, and the click that follows has a detail of 1 or more
  // and is ignored; otherwise each press would type twice.
  return (
    <div className="grid shrink-0 grid-cols-3 gap-1.5">
      {KEYPAD_KEYS.map(([key, letters]) => (
        <button
          key={key}
          type="button"
          {...(key === '0' && plus)}
          onPointerDown={(event: PointerEvent) => {
            // Each press starts without a claim to a 0. A press with another mouse button adds
            // nothing, and a flag left from before would let a hold replace an older 0.
            hasAdded.current = false;
            // This handler comes after the spread hold handlers and replaces their onPointerDown,
            // so it has to pass the event on itself, or holding 0 would miss its start.
            if (key === '0') plus.onPointerDown(event);
            // At once, as on a phone: who types fast lifts the finger beside the key.
            if (event.button === 0) add(key);
          }}
          // A click that no pointer made comes from the keyboard or a screen reader.
          onClick={({ detail }) => detail === 0 && add(key)}
          className={classNames(
            'flex h-12 touch-manipulation select-none flex-col items-center justify-center rounded-lg bg-slate-100',
            'hover:bg-slate-200 active:bg-slate-300 phone:h-14',
          )}
        >
          <span className="font-semibold text-lg leading-6">{key}</span>
          {letters && <span className="text-slate-600 text-xs leading-3">{letters}</span>}
        </button>
      ))}
    </div>
  );
}
