/*
 * Shows a form for picking one spreadsheet file and hands the choice to the caller on submit. The
 * picked file lives in this component's own state, so it is gone once the step is left. Neither
 * reading nor sending happens here: `onUpload` gets the file as it is.
 */
import { ArrowLeft, Upload } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { FileChooser } from '#app/foundation/ui/files/file-chooser.tsx';
import { Form } from '#app/foundation/ui/form.tsx';

type CertificateListUploadProps = {
  /**
   * Takes null because the choice starts out empty. The Upload button stays disabled until then.
   */
  onUpload: (file: File | null) => Promise<void>;
  onBack: () => void;
};

/** Hands the list of names to the service, which reads it. */
export function CertificateListUpload({ onUpload, onBack }: CertificateListUploadProps) {
  // One value drives the chooser, the hint below it and the disabled state of Upload.
  const [file, setFile] = useState<File | null>(null);
  return (
    <Form
      onSubmit={() => onUpload(file)}
      className="flex flex-col gap-4 rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
    >
      <p>
        Upload the list of candidates/names for this batch (.xlsx, .xls, or .csv — first row must be column headers).
      </p>
      <div className="flex flex-col gap-1">
        <FileChooser
          file={file}
          onChange={setFile}
          accept=".xlsx,.xls,.csv"
          emptyText=""
          icon={<Upload className="size-4" aria-hidden />}
        />
        <p className="min-h-5 text-slate-500 text-xs">{!file && 'Choose a file above to enable Upload.'}</p>
      </div>
      <div className="flex flex-wrap gap-2">
        <Button onClick={onBack}>
          <ArrowLeft className="size-4" aria-hidden /> Back
        </Button>
        <Button type="submit" tone="primary" disabled={!file}>
          Upload
        </Button>
      </div>
    </Form>
  );
}
