import { Upload } from 'lucide-react';
import { type CSSProperties, type PointerEvent, type ReactNode, useRef } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { type Box, dragBox, type PlacedField, type Size } from './boxes.ts';

type Drag = { grip: 'move' | 'resize'; x: number; y: number; start: Box };

type BoxCanvasProps<Field extends PlacedField> = {
  /** On the screen, in pixels. */
  width: number;
  height: number;
  /** The same in the unit of the fields. */
  area: Size;
  /** A field can't be made smaller than this. */
  smallest: Size;
  fields: readonly Field[];
  selectedKey: string | null;
  onSelect: (key: string | null) => void;
  onDrag: (key: string, place: Box) => void;
  /** Without it a finger scrolls the page also where a field is. */
  byTouch?: boolean;
  /** The background: an address, or null while there is none. */
  image: string | null;
  /** Its own size, in pixels. */
  onImageLoad?: (width: number, height: number) => void;
  /** Asks for the background, where one can still be chosen. */
  onUpload?: () => void;
  /** Stands there while there is no background. */
  emptyText: string;
  /** The tint lets the background through. */
  fieldLook: (field: Field, isSelected: boolean) => { className?: string; style?: CSSProperties; tint: string };
  /** What stands in a field. */
  children: (field: Field) => ReactNode;
};

/** The background of a template with its fields, which are moved and resized by hand. */
export function BoxCanvas<Field extends PlacedField>(props: BoxCanvasProps<Field>) {
  const { width, height, fields, selectedKey, onSelect, image, onImageLoad, onUpload, emptyText } = props;
  return (
    <div
      style={{ width, height }}
      className={classNames('relative bg-slate-50', !image && onUpload && 'hover:outline-2 hover:outline-amber-500')}
    >
      {image && (
        <img
          src={image}
          alt=""
          draggable={false}
          onLoad={({ currentTarget }) => onImageLoad?.(currentTarget.naturalWidth, currentTarget.naturalHeight)}
          className="size-full object-cover"
        />
      )}
      {/* All that no field covers. */}
      <button
        type="button"
        tabIndex={image || !onUpload ? -1 : undefined}
        aria-label={image ? 'Select no field' : undefined}
        onClick={() => (image || !onUpload ? onSelect(null) : onUpload())}
        className={classNames(
          'absolute inset-0 flex flex-col items-center justify-center gap-2 text-slate-500',
          (image || !onUpload) && 'cursor-default!',
        )}
      >
        {!image && (
          <>
            {onUpload && <Upload className="size-7" aria-hidden />} {emptyText}
          </>
        )}
      </button>
      {fields.map((field) => (
        <FieldBox key={field.key} {...props} field={field} isSelected={field.key === selectedKey} />
      ))}
    </div>
  );
}

function FieldBox<Field extends PlacedField>(props: BoxCanvasProps<Field> & { field: Field; isSelected: boolean }) {
  const { field, isSelected, width, height, area, smallest, onSelect, onDrag, byTouch, image, fieldLook, children } =
    props;
  const drag = useRef<Drag | null>(null);
  const look = fieldLook(field, isSelected);

  const press = (event: PointerEvent<HTMLButtonElement>) => {
    const { button, isPrimary, pointerType, target, currentTarget, pointerId, clientX: x, clientY: y } = event;
    // What is being saved stays as it was sent.
    if (button !== 0 || !isPrimary || currentTarget.closest('[data-resting]')) return;
    onSelect(field.key);
    if (pointerType === 'touch' && !byTouch) return;
    const grip = target instanceof HTMLElement && target.dataset.grip ? 'resize' : 'move';
    drag.current = { grip, x, y, start: { x: field.x, y: field.y, w: field.w, h: field.h } };
    currentTarget.setPointerCapture(pointerId);
  };
  const move = ({ clientX, clientY }: PointerEvent) => {
    if (!drag.current) return;
    const { grip, x, y, start } = drag.current;
    const by = [((clientX - x) / width) * area.w, ((clientY - y) / height) * area.h] as const;
    onDrag(field.key, dragBox(start, grip, by, { area, smallest }));
  };
  const release = () => {
    drag.current = null;
  };

  const across = (length: number) => (length / area.w) * width;
  const down = (length: number) => (length / area.h) * height;
  return (
    <button
      type="button"
      aria-label={field.label}
      aria-pressed={isSelected}
      onClick={() => onSelect(field.key)}
      onPointerDown={press}
      onPointerMove={move}
      onPointerUp={release}
      onLostPointerCapture={release}
      style={{
        left: across(field.x),
        top: down(field.y),
        width: across(field.w),
        height: down(field.h),
        backgroundImage: `linear-gradient(${look.tint} 0 0)`,
        ...look.style,
      }}
      className={classNames(
        'absolute flex cursor-move! select-none',
        isSelected ? 'border-2 border-amber-600' : 'border border-slate-500 border-dashed',
        byTouch && 'touch-none',
        // What asks for a background isn't read through a field.
        !image && 'bg-slate-50',
        look.className,
      )}
    >
      <span className="flex size-full overflow-hidden [align-items:inherit] [justify-content:inherit]">
        {children(field)}
      </span>
      <span
        data-grip
        className={classNames(
          'absolute -right-1 -bottom-1 size-3 cursor-nwse-resize rounded-xs bg-amber-600',
          byTouch && 'touch:size-5',
        )}
      />
    </button>
  );
}
