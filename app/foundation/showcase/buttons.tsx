/*
 * Draws one section with the button-like controls in their variants, to be seen and tried side by
 * side. The state lives in this component: both tab bars share one active id, so a choice in
 * either moves the other, and the chosen file and picked names come back through callbacks.
 */
import { Pencil, Trash2 } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { CopyButton } from '#app/foundation/ui/copy-button.tsx';
import { downloadText } from '#app/foundation/ui/download.ts';
import { FileChooser } from '#app/foundation/ui/file-chooser.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { Tabs } from '#app/foundation/ui/tabs.tsx';
import { UploadButton } from '#app/foundation/ui/upload-button.tsx';
import { Row, Section } from './section.tsx';

/**
 * Drawn once in each size, so a tone added here appears in both rows.
 */
const TONES = ['primary', 'plain', 'quiet', 'danger'] as const;

/**
 * `as const` keeps the ids as literals, from which the type of the active tab is derived. The
 * counts cover a large number, zero and none at all.
 */
const TABS = [
  { id: 'all', label: 'All orders', count: 1284 },
  { id: 'pending', label: 'Pending approval', count: 0 },
  { id: 'ready', label: 'Ready for dispatch', count: 17 },
  { id: 'history', label: 'History' },
] as const;

/**
 * The last file chooser gets a bare object with a name, and its handler ignores a choice, so it
 * needs no state here.
 */
export function Buttons() {
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('all');
  // Null stands for no file; the Clear button sets it from outside the chooser.
  const [file, setFile] = useState<File | null>(null);
  // Holds the names of the picked files joined by commas, as in `a.png,b.png`; while it is empty
  // nothing shows.
  const [picked, setPicked] = useState('');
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
          multiple
          accept="image/*"
          onPick={(files) => setPicked(files.map(({ name }) => name).join())}
        >
          Upload images
        </UploadButton>
        {picked}
        <LinkButton>Change in Settings →</LinkButton>
      </Row>
      <Tabs label="Orders" tabs={TABS} active={tab} onChange={setTab} />
      <Tabs label="Orders, small" tabs={TABS} active={tab} onChange={setTab} small />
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
