import { Upload } from 'lucide-react';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';

type PictureBoxProps = {
  label: string;
  button: string;
  /** Of the stored picture, if there is one. */
  address: string | null | undefined;
  /** Its size and shape. */
  look: string;
  isUploading: boolean;
  onPick: (file: File) => void;
};

/** A picture that is stored as soon as it is picked. */
export function PictureBox({ label, button, address, look, isUploading, onPick }: PictureBoxProps) {
  return (
    <fieldset className="flex flex-col items-start gap-2">
      <legend className="mb-1 font-medium text-slate-700 text-xs phone:text-sm">{label}</legend>
      {address && <img src={address} alt={label} className={`${look} border border-slate-200 bg-white`} />}
      <UploadButton accept="image/*" busy={isUploading} onPick={([file]) => file && onPick(file)}>
        {isUploading ? (
          'Uploading…'
        ) : (
          <>
            <Upload className="size-4" aria-hidden /> {button}
          </>
        )}
      </UploadButton>
    </fieldset>
  );
}
