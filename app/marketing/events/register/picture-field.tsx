/*
 * Shows an entry's picture, large with an upload button in a form and small in a list. The field
 * keeps no state: a chosen file goes to `picture.choose`, and whatever `picture.address` holds is
 * drawn, or the glyph if it is empty.
 */
import { type LucideIcon, Upload } from 'lucide-react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import type { Picture } from '#app/marketing/use-picture.ts';

type PictureFieldProps = {
  picture: Picture;
  /** For a person's photo. A logo shows whole, in a square. */
  isRound?: boolean;
  /** Stands in the frame while there is none. */
  Glyph: LucideIcon;
  action: string;
};

export function PictureField({ picture, isRound = false, Glyph, action }: PictureFieldProps) {
  // `object-cover` crops a photo to fill the circle, while `object-contain` fits a logo in whole.
  // A pick that brings no file changes nothing.
  return (
    <div className="flex items-center gap-3">
      <span
        className={classNames(
          'grid size-16 shrink-0 place-items-center overflow-hidden border border-slate-300 bg-slate-50 text-slate-400',
          isRound ? 'rounded-full' : 'rounded-lg',
        )}
      >
        {picture.address ? (
          <img
            src={picture.address}
            alt=""
            className={classNames('size-full', isRound ? 'object-cover' : 'object-contain')}
          />
        ) : (
          <Glyph className="size-7" aria-hidden />
        )}
      </span>
      <UploadButton accept="image/*" onPick={([file]) => file && picture.choose(file)}>
        <Upload className="size-4" aria-hidden /> {action}
      </UploadButton>
    </div>
  );
}

/** The same picture in a list. */
export function Thumbnail({ address, isRound = false }: { address?: string | null; isRound?: boolean }) {
  const look = classNames('size-8 shrink-0 bg-slate-200', isRound ? 'rounded-full' : 'rounded-md');
  // A plain box of the same size keeps the names of a list in line when some have no picture.
  if (!address) return <span className={look} />;
  return <img src={address} alt="" className={classNames(look, isRound ? 'object-cover' : 'object-contain')} />;
}
