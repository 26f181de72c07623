/*
 * Shows the foundation's buttons, switches and file choosers in their tones, sizes and conditions.
 * Some are live and keep their result in local state, such as a switch, a chosen file or an
 * uploaded picture; others have fixed props and empty handlers, so that a busy, disabled or filled
 * look stays as it is. Chosen files stay in the browser.
 */
import { Pencil, Trash2 } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { CopyButton } from '#app/foundation/ui/copy-button.tsx';
import { downloadText } from '#app/foundation/ui/files/download.ts';
import { FileChooser } from '#app/foundation/ui/files/file-chooser.tsx';
import { readDataUrl } from '#app/foundation/ui/files/read-file.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { MoveButtons } from '#app/foundation/ui/move-buttons.tsx';
import { Switch } from '#app/foundation/ui/switch.tsx';
import { Row, Section } from './section.tsx';

/**
 * The order here is the order on the page. Each name is also the button's key and its words, so no
 * tone may stand here twice.
 */
const TONES = ['primary', 'plain', 'quiet', 'danger'] as const;

export function Buttons() {
  // Shared by the first two switches, so pressing either turns both; the other two have fixed
  // values.
  const [isOn, setIsOn] = useState(true);
  // Belongs to the chooser with an id, and Clear empties it from outside by setting null. The last
  // chooser instead gets a bare object with a name, as for a file uploaded earlier, and ignores
  // changes.
  const [file, setFile] = useState<File | null>(null);
  // The image as a data URL, which an img element can show without an upload. A pick without a
  // file sets it back to null and takes the image away.
  const [picture, setPicture] = useState<string | null>(null);
  return (
    <Section title="Buttons">
      {[false, true].map((small) => (
        <Row key={String(small)}>
          {TONES.map((tone) => (
            <Button key={tone} tone={tone} small={small}>
              {tone}
            </Button>
          ))}
          <Button small={small} busy>
            Saving…
          </Button>
          <Button small={small} tone="primary" disabled>
            disabled
          </Button>
        </Row>
      ))}
      <Row>
        <IconButton label="Edit">
          <Pencil className="size-4" aria-hidden />
        </IconButton>
        <IconButton label="Delete" disabled>
          <Trash2 className="size-4" aria-hidden />
        </IconButton>
        <CopyButton text="Copied from the showcase" small />
        <Button small onClick={() => downloadText('sample.csv', '"a","b"', 'text/csv;charset=utf-8')}>
          Download
        </Button>
        <UploadButton
          small
          accept="image/*"
          onPick={async ([photo]) => setPicture(photo ? await readDataUrl(photo) : null)}
        >
          Upload an image
        </UploadButton>
        {picture && <img src={picture} alt="What was chosen" className="h-8" />}
        <LinkButton>Change in Settings →</LinkButton>
      </Row>
      <Row>
        <Switch label="A switch" isOn={isOn} onChange={setIsOn} />
        <Switch isOn={isOn} onChange={setIsOn} className="rounded-xl border border-slate-200 px-4">
          One with its words
        </Switch>
        <Switch label="One that is being saved" isOn busy onChange={() => {}} />
        <Switch label="A disabled one" isOn={false} disabled onChange={() => {}} />
        <MoveButtons isFirst isLast={false} onMove={() => {}} />
      </Row>
      <Row>
        <FileChooser id="showcase-file" file={file} onChange={setFile} accept=".csv" />
        <Button small onClick={() => setFile(null)}>
          Clear
        </Button>
      </Row>
      <FileChooser
        file={{ name: 'a very long name of a file that was uploaded before.pdf' }}
        onChange={() => {}}
        small
      />
    </Section>
  );
}
