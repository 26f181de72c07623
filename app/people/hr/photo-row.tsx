/*
 * Shows an employee's photo and uploads a new one in two steps, choosing and then sending. The
 * chosen file is held here until the upload succeeds, while the photo itself comes from the
 * parent, so a new one appears once the parent's record has been reloaded.
 */
import { Camera, Image } from 'lucide-react';
import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { FileChooser } from '#app/foundation/ui/files/file-chooser.tsx';
import type { Employee } from '#app/people/employees/records.ts';
import type { OnError } from '#app/people/employees/settle-change.ts';

type PhotoRowProps = {
  /** The path of the employee. */
  path: string;
  photoUrl: string | null | undefined;
  /**
   * Must give back the fresh record, because the upload compares its photo address with the one
   * shown before.
   */
  reload: () => Promise<{ data?: Employee; isSuccess: boolean }>;
  onError: OnError;
};

export function PhotoRow({ path, photoUrl, reload, onError }: PhotoRowProps) {
  const [file, setFile] = useState<File | null>(null);
  const { run, isBusy } = useBusy();

  const upload = async () => {
    if (!file) return;
    onError(null);
    const form = new FormData();
    form.append('file', file);
    // Counts the upload as done if the reloaded record has another photo address than at the
    // start. A reload that failed proves nothing, so it counts as not done.
    const wasDone = async () => {
      const { data, isSuccess } = await reload();
      return isSuccess && data?.photoUrl !== photoUrl;
    };
    const answer = await request(`${path}/photo`, { form, wasDone });
    // Reloads before the file is dropped, so the chosen name stays until the new record is in.
    // After a failure the file is kept and can be sent again.
    if (answer.ok) await reload();
    if (answer.ok) setFile(null);
    else onError(failureText(answer, answer.statusText || 'Photo upload failed'), 'Photo');
  };

  return (
    <div className="mb-4 flex flex-wrap items-center gap-3">
      <span className="flex size-16 shrink-0 items-center justify-center overflow-hidden rounded-xl border border-slate-200 bg-slate-50 text-slate-400">
        {photoUrl ? <img src={photoUrl} alt="" className="size-full object-cover" /> : <Camera aria-hidden />}
      </span>
      <div className="flex min-w-0 flex-1 flex-col gap-1.5">
        <span className="truncate text-slate-600 text-sm">{file?.name ?? 'No photo chosen'}</span>
        <div className="flex flex-wrap gap-2">
          <FileChooser
            file={file}
            onChange={setFile}
            accept="image/*"
            buttonLabel="Choose photo"
            hideName
            icon={<Image className="size-4" aria-hidden />}
            disabled={isBusy()}
          />
          <Button disabled={!file} busy={isBusy()} onClick={() => run('upload', upload)}>
            <Camera className="size-4" aria-hidden /> Upload<span className="phone:hidden">photo</span>
          </Button>
        </div>
      </div>
    </div>
  );
}
