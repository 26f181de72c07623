/*
 * Lets the user choose the sales agent named under the stickers, and the size, colour and font of
 * that line. It keeps no state: choices go up through `onSeller` and `onLook`, and the laid out
 * `line` comes back down. Its text and size decide which notices show, so the size that is asked
 * for and the size that fits are compared here.
 */
import { loadProblem } from '#app/foundation/service/load-problem.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { ColorBox } from './color-box.tsx';
import { PanelBox, SettingRow } from './panel-box.tsx';
import {
  LARGEST_SIZE,
  PRINTED_BY_FONTS,
  type PrintedByFont,
  type PrintedLine,
  requestedSize,
  SMALLEST_SIZE,
} from './printed-line.ts';
import type { StickerSeller } from './records.ts';
import type { StickerSettings } from './sheet.ts';

type Look = StickerSettings['printedBy'];
type PrintedByBoxProps = {
  sellers: Pick<ServiceLoad<StickerSeller[]>, 'data' | 'error' | 'reload'>;
  seller: StickerSeller | undefined;
  onSeller: (id: string) => void;
  look: Look;
  onLook: (changed: Partial<Look>) => void;
  /**
   * Its `size` is what fits, which can be less than `look` asks for. With a margin of 0.1 inch,
   * 5.7 pt fit where 7 are asked for, and the amber notice says so; below 4 pt the red one takes
   * its place.
   */
  line: PrintedLine;
  /**
   * While there are no stickers, the notice about missing room is held back.
   */
  hasStickers: boolean;
};

/** Whose number stands under the stickers, and how. */
export function PrintedByBox({ sellers, seller, onSeller, look, onLook, line, hasStickers }: PrintedByBoxProps) {
  const { data, error, reload } = sellers;
  // Doubles as the state of the list. Data is looked at before the error, so agents that are
  // already there stay selectable when an error comes with them.
  const nobody = data ? 'Select sales agent' : error ? 'Could not load sales agents' : 'Loading sales agents...';
  // The number that the text in the box stands for, kept within 4 and 24. An empty box counts as
  // 7, so "Bigger" then gives 7.5.
  const size = requestedSize(look.size);
  // Steps from the size within limits, not from the raw text: after typing 30, "Smaller" gives
  // 23.5. The result is stored as text, like a typed one.
  const stepSize = (step: number) =>
    onLook({ size: String(Math.min(LARGEST_SIZE, Math.max(SMALLEST_SIZE, size + step))) });

  return (
    <PanelBox
      label="Printed By"
      title={
        <>
          Printed By <span className="text-red-600">*</span>
        </>
      }
      isWrong={!line.text}
    >
      <MobileSelect
        ariaLabel="Sales agent"
        placeholder={nobody}
        disabled={!data}
        className="field-box"
        value={seller ? String(seller.id) : ''}
        options={[
          { value: '', label: nobody },
          ...(data ?? []).map(({ id, fullName, mobile }) => ({
            value: String(id),
            label: `${fullName} — ${mobile || 'no mobile saved'}`,
          })),
        ]}
        onChange={onSeller}
      />
      {line.text ? (
        <p className="truncate text-slate-600 text-xs" title={line.text}>
          {line.text}
        </p>
      ) : error && !data ? (
        <RetryNotice onRetry={reload}>{loadProblem(error) ?? error.message}</RetryNotice>
      ) : (
        <p className="text-red-700 text-xs">{whyNoText(seller)}</p>
      )}
      <SettingRow label="Size">
        <Button boxes="unused" small title="Smaller" aria-label="Smaller" onClick={() => stepSize(-0.5)}>
          −
        </Button>
        <NumberInput
          aria-label="Font size (pt)"
          title="Font size (pt)"
          step={0.5}
          value={look.size}
          onChange={(_, typed) => onLook({ size: typed })}
          className="field-box min-w-0 text-center"
        />
        <Button boxes="unused" small title="Bigger" aria-label="Bigger" onClick={() => stepSize(0.5)}>
          +
        </Button>
        <span className="text-slate-500 text-xs">pt</span>
        <ColorBox label="Line colour" value={look.color} onChange={(color) => onLook({ color })} />
      </SettingRow>
      <SettingRow label="Font">
        <MobileSelect
          ariaLabel="Font"
          className="field-box"
          value={look.font}
          options={PRINTED_BY_FONTS}
          onChange={(font) => onLook({ font: font as PrintedByFont })}
        />
      </SettingRow>
      {hasStickers && line.size < SMALLEST_SIZE && (
        <p className="text-red-700 text-xs">No room for the line below the stickers — increase the margin.</p>
      )}
      {line.size >= SMALLEST_SIZE && line.size < size && (
        <p className="text-amber-800 text-xs">Printing at {line.size} pt — bigger won't fit below the stickers.</p>
      )}
    </PanelBox>
  );
}

/**
 * Is asked only when the line has no text. With an agent chosen, the number is what's lacking;
 * without one, the choice itself is, which also covers the time while the agents load.
 */
function whyNoText(seller: StickerSeller | undefined): string {
  if (seller) {
    return `No mobile number saved for ${seller.fullName}. Add it to their HR employee record (Mobile) or user phone, then reload.`;
  }
  return 'Required — prints at the bottom of the sheet.';
}
