/*
 * Draws a certificate to scale and lets its fields be selected and dragged. Sizes and places are
 * kept in inches; one scale, computed from the column's width and the largest size, turns them
 * into pixels for the canvas and the text. The fields, the selection and the image belong to the
 * caller, which learns of changes through the callbacks.
 */
import { BoxCanvas } from '../box-editor/box-canvas.tsx';
import type { Box, Size } from '../box-editor/boxes.ts';
import { useWidth } from '../box-editor/use-width.ts';
import type { CertificateField } from './records.ts';

/** In pixels. */
const LARGEST: Size = { w: 640, h: 700 };
/**
 * In pixels, and the same as the "border-2" class below. Both sides are taken off the column, or
 * the framed canvas would be wider than it.
 */
const BORDER = 2;
/**
 * In pixels on the screen; keeps the keys legible when the certificate is drawn small.
 */
const SMALLEST_TEXT = 8;

const POINTS_PER_INCH = 72;
/** In inches. */
const SMALLEST_FIELD: Size = { w: 0.2, h: 0.1 };

/**
 * Turns the alignments of a field, across and down, into the flex values that its style needs.
 */
const PLACES = {
  left: 'start',
  center: 'center',
  right: 'end',
  top: 'start',
  middle: 'center',
  bottom: 'end',
} as const;

type CertificateCanvasProps = {
  /** In inches. */
  size: Size;
  fields: readonly CertificateField[];
  selectedKey: string | null;
  onSelect: (key: string | null) => void;
  onDrag: (key: string, place: Box) => void;
  image: string | null;
  /** Asks for the image of a new template. */
  onUpload?: () => void;
};

/** A picture of the certificate in which the fields are placed. Each shows its key in place of a text. */
export function CertificateCanvas({ size, onUpload, ...rest }: CertificateCanvasProps) {
  const [columnWidth, column] = useWidth();
  // Before the column has been measured its width is taken to be the largest one.
  const room = columnWidth ? columnWidth - 2 * BORDER : LARGEST.w;
  /** Pixels an inch. */
  const scale = Math.min(LARGEST.w / size.w, room / size.w, LARGEST.h / size.h);
  // For 11.5 by 8.5 inches in a column of 504 pixels, the room is 500 and the scale about 43.5,
  // the least of 55.7, 43.5 and 82.4. A text of 18 points then gets about 10.9 pixels; one of 10
  // points would get 6 and is raised to 8.
  return (
    <div ref={column} className="w-full">
      <div className="w-fit border-2 border-slate-300">
        <BoxCanvas
          {...rest}
          width={size.w * scale}
          height={size.h * scale}
          area={size}
          smallest={SMALLEST_FIELD}
          onUpload={onUpload}
          emptyText={onUpload ? 'Click to upload a template image' : 'This template has no image'}
          fieldLook={({ align, verticalAlign, bold, color, fontSizePt }, isSelected) => ({
            className: 'leading-tight whitespace-nowrap',
            style: {
              justifyContent: PLACES[align],
              alignItems: PLACES[verticalAlign],
              color,
              fontWeight: bold ? 700 : 400,
              fontSize: Math.max(SMALLEST_TEXT, (fontSizePt * scale) / POINTS_PER_INCH),
            },
            tint: isSelected ? 'rgb(251 191 36 / 0.2)' : 'rgb(148 163 184 / 0.15)',
          })}
        >
          {({ key }) => `{{${key}}}`}
        </BoxCanvas>
      </div>
    </div>
  );
}
