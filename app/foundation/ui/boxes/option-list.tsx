import {
  type ComponentProps,
  type KeyboardEvent,
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { createPortal } from 'react-dom';
import { letWorkBesideDialogs } from '#app/foundation/ui/windows/beside-dialogs.ts';
import { standBeside } from './stand-beside.ts';

type OptionsProps<Item> = {
  items: readonly Item[];
  itemKey: (item: Item) => string;
  onPick: (item: Item) => void;
  /** A line under the options, or in place of them. Without both there is no list. */
  note?: string;
  /** Marks the first option until another one is, so that Enter takes it. */
  marksFirst?: boolean;
  /** By the focus, a press or an arrow key; typing opens the list without it. */
  onOpen?: () => void;
  onClose?: () => void;
};

/**
 * A text box with options to take by a press, or with the arrow keys and Enter:
 *
 *     const options = useOptions({ items: found, itemKey, onPick });
 *     <input {...options.box({ value, onChange })} />
 *     <OptionList {...options.list}>{(item) => item.name}</OptionList>
 *
 * The focus stays in the box. Only a choice made on purpose is one: leaving the box takes nothing.
 */
export function useOptions<Item>(props: OptionsProps<Item>) {
  const { items, itemKey, onPick, note, marksFirst, onOpen, onClose } = props;
  const id = useId();
  /** The box while its list is open. */
  const [openBox, setOpenBox] = useState<HTMLInputElement | null>(null);
  const [markedKey, setMarkedKey] = useState<string | null>(null);
  const found = items.findIndex((item) => itemKey(item) === markedKey);
  const marked = found < 0 && marksFirst && items.length > 0 ? 0 : found;
  const shownAt = items.length > 0 || note ? openBox : null;

  const open = ({ currentTarget: box }: { currentTarget: HTMLInputElement }) => {
    // A box that rests takes nothing new.
    if (openBox || box.readOnly) return;
    setOpenBox(box);
    onOpen?.();
  };
  const close = () => {
    if (!openBox) return;
    setOpenBox(null);
    setMarkedKey(null);
    onClose?.();
  };
  const pick = (item: Item) => {
    close();
    if (!openBox?.readOnly) onPick(item);
  };

  const onKeyDown = (event: KeyboardEvent<HTMLInputElement>) => {
    const { key, shiftKey, ctrlKey, metaKey, nativeEvent, defaultPrevented } = event;
    // These belong to the text, to the page, to the box itself, or to a word that is still being composed.
    if (shiftKey || ctrlKey || metaKey || defaultPrevented || nativeEvent.isComposing) return;
    if (key === 'Enter' && shownAt) {
      event.preventDefault();
      const item = items[marked];
      return item ? pick(item) : close();
    }
    const next = {
      ArrowDown: marked + 1,
      ArrowUp: marked - 1,
      ...(shownAt && { PageDown: marked + 7, PageUp: Math.max(marked - 7, 0) }),
      // Until one has gone into the list, they go along the text.
      ...(shownAt && marked >= 0 && { Home: 0, End: items.length - 1 }),
    }[key];
    if (next === undefined) return;
    event.preventDefault();
    open(event);
    const item = items[Math.min(next, items.length - 1)];
    setMarkedKey(item ? itemKey(item) : null);
  };

  return {
    /** Gives the box all that it needs, around what the screen gives it. */
    box: (own: ComponentProps<'input'>): ComponentProps<'input'> => ({
      autoComplete: 'off',
      ...own,
      role: 'combobox',
      'aria-autocomplete': 'list',
      'aria-expanded': shownAt !== null && items.length > 0,
      'aria-controls': shownAt && items.length > 0 ? id : undefined,
      'aria-activedescendant': shownAt && marked >= 0 ? `${id}-${marked}` : undefined,
      onFocus: (event) => {
        own.onFocus?.(event);
        open(event);
      },
      onClick: (event) => {
        own.onClick?.(event);
        open(event);
      },
      onInput: (event) => {
        own.onInput?.(event);
        setOpenBox(event.currentTarget);
        setMarkedKey(null);
        document.getElementById(id)?.scrollTo(0, 0);
      },
      onKeyDown: (event) => {
        own.onKeyDown?.(event);
        onKeyDown(event);
      },
      onBlur: (event) => {
        own.onBlur?.(event);
        close();
      },
    }),
    list: { id, box: shownAt, items, itemKey, note, marked, onPick: pick, onClose: close },
  };
}

type OptionListProps<Item> = {
  id: string;
  /** Null while the list is closed. */
  box: HTMLInputElement | null;
  items: readonly Item[];
  itemKey: (item: Item) => string;
  note?: string;
  /** Its place among the items, or -1. */
  marked: number;
  onPick: (item: Item) => void;
  onClose: () => void;
  /** Stands behind the last option, for `useGrowingList`. */
  end?: Ref<HTMLDivElement>;
  /** How an option looks. */
  children: (item: Item) => ReactNode;
};

/** The options of a box, which `useOptions` leads. */
export function OptionList<Item>({ box, ...rest }: OptionListProps<Item>) {
  return box && createPortal(<OpenList box={box} {...rest} />, document.body);
}

function OpenList<Item>(props: OptionListProps<Item> & { box: HTMLInputElement }) {
  const { id, box, items, itemKey, note, marked, onPick, onClose, end, children } = props;
  const list = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    // The box may stand beside an open dialog.
    letWorkBesideDialogs(list.current);
    return list.current ? standBeside(list.current, box) : undefined;
  }, [box]);
  useEffect(() => {
    document.getElementById(`${id}-${marked}`)?.scrollIntoView({ block: 'nearest' });
  }, [id, marked]);

  const close = useEffectEvent(onClose);
  useEffect(() => {
    // Before a dialog around the box hears it, which would close too.
    const onKeyDown = (event: globalThis.KeyboardEvent) => {
      if (event.key !== 'Escape') return;
      event.preventDefault();
      event.stopPropagation();
      close();
    };
    // Most presses take the focus from the box, but not all.
    const onClick = ({ target }: MouseEvent) => {
      if (target !== box && !list.current?.contains(target as Node)) close();
    };
    window.addEventListener('keydown', onKeyDown, { capture: true });
    window.addEventListener('click', onClick, { capture: true });
    return () => {
      window.removeEventListener('keydown', onKeyDown, { capture: true });
      window.removeEventListener('click', onClick, { capture: true });
    };
  }, [box]);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a press here only leaves the focus in the box.
    <div
      ref={list}
      onMouseDown={(event) => event.preventDefault()}
      className="layer-select-sheet pointer-events-auto fixed flex flex-col overflow-hidden rounded-lg border border-slate-200 bg-white shadow-lg"
    >
      {items.length > 0 && (
        <div
          id={id}
          role="listbox"
          aria-label="Choices"
          tabIndex={-1}
          className="min-h-0 overflow-y-auto overscroll-contain py-1"
        >
          {items.map((item, index) => (
            // biome-ignore lint/a11y/useFocusableInteractive lint/a11y/useKeyWithClickEvents: the box has the focus, and hears the keys.
            <div
              key={itemKey(item)}
              id={`${id}-${index}`}
              role="option"
              aria-selected={index === marked}
              onClick={() => onPick(item)}
              className="flex cursor-pointer flex-col justify-center px-3 py-2 text-slate-800 text-sm hover:bg-slate-50 aria-selected:bg-slate-100 phone:min-h-11"
            >
              {children(item)}
            </div>
          ))}
          <div ref={end} />
        </div>
      )}
      {note && <p className="shrink-0 px-3 py-2 text-slate-500 text-sm">{note}</p>}
    </div>
  );
}
