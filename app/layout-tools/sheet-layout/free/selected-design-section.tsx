/*
 * Shows the selected layer's place and size in boxes, with buttons that turn, flip, duplicate,
 * centre or delete it. Nearly every change goes through the layout's `edit` as a function of the
 * layer as it then stands, so it builds on the latest state and not on the rendered one. Typed
 * sizes need more care, because every keystroke already resizes the layer: refs remember the
 * proportions to keep and whether a key is held down.
 */
import { type KeyboardEvent, type ReactNode, useRef } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { shortNumber } from '#app/layout-tools/image-kit/lengths.ts';
import { formatDesignSize, type PrintSize, sizeKey } from '../design-sizes.ts';
import { PanelSection } from '../panel-section.tsx';
import { useDesignSizes } from '../use-design-sizes.ts';
import { centred, type FreeLayer, flippedLayer, isCropped, turnedLayer, withoutCrop, withSize } from './layers.ts';
import type { FreeLayout } from './use-free-layout.ts';

export function SelectedDesignSection({ layout, layer }: { layout: FreeLayout; layer: FreeLayer }) {
  // The layer is addressed by its id from here on, since each edit replaces the layer object.
  const { sheet, edit, duplicate, remove } = layout;
  const { id } = layer;
  const [sizes] = useDesignSizes();
  return (
    <PanelSection title="Selected design">
      <p title={layer.name} className="truncate text-slate-500 text-xs">
        {layer.name}
      </p>
      <PlaceAndSize layout={layout} layer={layer} />
      {sizes.length > 0 && (
        <MobileSelect
          ariaLabel="Set to saved size"
          value=""
          options={[
            { value: '', label: 'Set to saved size…' },
            ...sizes.map((size) => ({ value: sizeKey(size), label: formatDesignSize(size) })),
          ]}
          onChange={(key) => {
            // The drop-down hands back only a key, so the size is looked up again; a key without a
            // size changes nothing.
            const size = sizes.find((kept) => sizeKey(kept) === key);
            // Sets both sides of the visible window, whatever "Keep proportions" says, so the
            // picture may be stretched.
            if (size) edit(id, (now) => withSize(now, size));
          }}
          className="field-box text-xs"
        />
      )}
      <div className="grid grid-cols-2 gap-1">
        <Action onPress={() => edit(id, (now) => turnedLayer(now, false))}>⟲ 90°</Action>
        <Action onPress={() => edit(id, (now) => turnedLayer(now, true))}>⟳ 90°</Action>
        <Action onPress={() => edit(id, (now) => flippedLayer(now, true))}>⇋ Flip H</Action>
        <Action onPress={() => edit(id, (now) => flippedLayer(now, false))}>⇅ Flip V</Action>
        <Action title="Duplicate (Ctrl+D)" onPress={() => duplicate(id)}>
          ⧉ Duplicate
        </Action>
        <Action disabled={!isCropped(layer)} onPress={() => edit(id, withoutCrop)}>
          Reset crop
        </Action>
        <Action onPress={() => edit(id, (now) => centred(now, sheet))}>Centre</Action>
        <Action title="Delete (Del)" onPress={() => remove(id)}>
          ✕ Delete
        </Action>
      </div>
    </PanelSection>
  );
}

type ActionProps = { title?: string; disabled?: boolean; onPress: () => void; children: ReactNode };

function Action({ onPress, ...rest }: ActionProps) {
  return <Button boxes="unused" small onClick={onPress} {...rest} />;
}

function PlaceAndSize({ layout, layer }: { layout: FreeLayout; layer: FreeLayer }) {
  const { edit, keepsProportions, setKeepsProportions } = layout;
  /**
   * While a size is typed, its proportions are those from before: "12" begins with "1". No side gets smaller than can be
   * grasped, so they also stay when the box is left and typed into again.
   */
  const before = useRef<PrintSize>(layer);
  // The layer as the last typed size left it, or null if that size was refused. It tells on focus
  // whether the present size still stems from typing.
  const typed = useRef<FreeLayer | null>(null);
  // Whether the latest key press was an automatic repeat. A ref will do, as nothing on screen
  // depends on it.
  const isHeldKey = useRef(false);

  // While a key is held, the repeats join the step its first press began, so one undo takes back
  // the whole run.
  const change = (by: (now: FreeLayer) => FreeLayer | null) => edit(layer.id, by, isHeldKey.current);
  const box = {
    onFocus: () => {
      // Only the sizes are compared, so moving the layer in between does not matter. Say a 4 × 2
      // layer is typed down to 0.1 wide: its height stops at 0.1 instead of 0.05. Coming back and
      // typing 8 still gives a height of 4, as `before` is kept. A size changed by other means is
      // taken as the new start.
      const isTyped = typed.current?.wIn === layer.wIn && typed.current.hIn === layer.hIn;
      if (!isTyped) before.current = layer;
    },
    onKeyDown: ({ repeat }: KeyboardEvent) => {
      isHeldKey.current = repeat;
    },
    step: 0.05,
    className: 'field-box min-w-0 px-2',
  };
  // The result is noted inside the change, because only there is the current layer known. A size
  // that is not above zero gives null, and `edit` then leaves the layer alone.
  const resize = (sizeOf: (now: FreeLayer) => PrintSize) =>
    change((now) => {
      typed.current = withSize(now, sizeOf(now));
      return typed.current;
    });
  // Null leaves the size as it is, whereas X and Y take it as 0. For a layer that was 4 × 2,
  // typing "12" first gives 1 × 0.5 and then 12 × 6, both reckoned from `before` and not from each
  // other.
  const setWidth = (wIn: number | null) => {
    if (wIn === null) return;
    const { current } = before;
    resize((now) => ({ wIn, hIn: keepsProportions ? (wIn * current.hIn) / current.wIn : now.hIn }));
  };
  // The mirror image of `setWidth`: with 4 × 2 before, a height of 3 gives a width of 6. Without
  // kept proportions the other side stays as it is now.
  const setHeight = (hIn: number | null) => {
    if (hIn === null) return;
    const { current } = before;
    resize((now) => ({ wIn: keepsProportions ? (hIn * current.wIn) / current.hIn : now.wIn, hIn }));
  };

  return (
    <>
      <div className="grid grid-cols-2 gap-1.5">
        <Labelled label="X">
          {(id) => (
            <NumberInput
              {...box}
              id={id}
              signed
              value={shortNumber(layer.xIn)}
              onChange={(xIn) => change((now) => ({ ...now, xIn: xIn ?? 0 }))}
            />
          )}
        </Labelled>
        <Labelled label="Y">
          {(id) => (
            <NumberInput
              {...box}
              id={id}
              signed
              value={shortNumber(layer.yIn)}
              onChange={(yIn) => change((now) => ({ ...now, yIn: yIn ?? 0 }))}
            />
          )}
        </Labelled>
        <Labelled label="W">
          {(id) => <NumberInput {...box} id={id} value={shortNumber(layer.wIn)} onChange={setWidth} />}
        </Labelled>
        <Labelled label="H">
          {(id) => <NumberInput {...box} id={id} value={shortNumber(layer.hIn)} onChange={setHeight} />}
        </Labelled>
      </div>
      <label className="flex items-center gap-2 text-slate-700 text-xs phone:min-h-11">
        <input
          type="checkbox"
          checked={keepsProportions}
          onChange={({ target }) => setKeepsProportions(target.checked)}
        />
        Keep proportions
      </label>
    </>
  );
}

/**
 * Passes the id on to its child, so that label and box are tied together. The id comes from the
 * label alone, "X" giving "layer-X", so a label may appear only once on the page.
 */
function Labelled({ label, children }: { label: string; children: (id: string) => ReactNode }) {
  const id = `layer-${label}`;
  return (
    <div className="flex items-center gap-1.5 text-slate-600 text-xs">
      <label htmlFor={id} className="w-3">
        {label}
      </label>
      {children(id)}
    </div>
  );
}
