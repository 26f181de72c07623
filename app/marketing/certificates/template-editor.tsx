/*
 * Edits one certificate template as a draft until it is saved or left. The size boxes, the canvas
 * and the fields panel all write to the same draft, and the canvas and the panel share the key of
 * the selected field. Saving first checks the draft, then either changes the stored template or
 * sends a new one together with its image. A saved template goes to `onSaved`; a refusal is told
 * through `failure`, and the draft stays as it was.
 */
import { ArrowRight, Plus, Upload } from 'lucide-react';
import { useRef, useState } from 'react';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { failureText } from '#app/foundation/service/request.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FileChooser } from '#app/foundation/ui/files/file-chooser.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { mayLeave, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { FieldsPanel } from '../box-editor/fields-panel.tsx';
import { TextProperties } from '../box-editor/text-properties.tsx';
import { holdEnter } from '../hold-enter.ts';
import { usePicture } from '../use-picture.ts';
import { CertificateCanvas } from './certificate-canvas.tsx';
import type { PageFailure } from './problem-banner.tsx';
import type { CertificateField, CertificateTemplate } from './records.ts';
import { changeTemplate, makeTemplate } from './save-template.ts';
import { SizeBoxes } from './size-boxes.tsx';
import {
  CERTIFICATE_FONTS,
  draftOf,
  drawnSize,
  findMissing,
  newField,
  type TemplateDraft,
  withFieldsInside,
} from './template-draft.ts';

type CertificateTemplateEditorProps = {
  /** Null for a new one. */
  template: CertificateTemplate | null;
  /**
   * Cleared at the start of each save, then told what is missing or why the service refused.
   */
  failure: PageFailure;
  /** The stored ones. */
  templates: ServiceLoad<CertificateTemplate[]>;
  /**
   * Called after a change as well as after a first save, with the template as stored.
   */
  onSaved: (template: CertificateTemplate) => void;
  /**
   * Called only once `mayLeave` has agreed, so the caller needn't ask about unsaved work again.
   */
  onCancel: () => void;
};

/** The artwork of a certificate, and the texts that are printed on it. */
export function CertificateTemplateEditor(props: CertificateTemplateEditorProps) {
  const { template, failure, templates, onSaved, onCancel } = props;
  // Decides three things together: whether the size can be typed, whether an image can be chosen,
  // and which way `save` takes.
  const isNew = template === null;
  // The draft is taken from the template on the first render only. A different `template` handed
  // to the mounted editor wouldn't replace it, so another template needs a fresh mount.
  const [draft, setDraft] = useState(() => draftOf(template));
  const [selectedKey, select] = useState<string | null>(null);
  const image = usePicture(template?.imageDataUrl);
  const sendNew = useSendNew<CertificateTemplate, object>({
    list: templates,
    isSent: holdsSent,
  });
  // Lets the canvas open the same file dialog as the button. The chooser is rendered only for a
  // new template, which is why `onUpload` is left undefined for a stored one.
  const chooser = useRef<HTMLInputElement>(null);
  useLeaveGuard(
    image.file !== null || JSON.stringify(draft) !== JSON.stringify(draftOf(template)),
    "The template hasn't been saved yet.",
  );

  // Merges into the latest draft rather than the one of this render, so two changes in a row both
  // last. `fields` is replaced as a whole; to change one field, use `changeField`.
  const change = (part: Partial<TemplateDraft>) => setDraft((latest) => ({ ...latest, ...part }));
  // Finds the field by its key, not by its place in the list. A key that is no longer there
  // changes nothing.
  const changeField = (key: string, part: Partial<CertificateField>) =>
    setDraft((latest) => ({
      ...latest,
      fields: latest.fields.map((field) => (field.key === key ? { ...field, ...part } : field)),
    }));
  // Looked up anew at each render, so the panel shows the field as just dragged or typed.
  // Undefined without a selection, which hides the label and text boxes.
  const selected = draft.fields.find(({ key }) => key === selectedKey);

  const save = async () => {
    // Only the first thing missing is told. For a stored template, image and size aren't checked,
    // since neither can be changed here.
    const missing = findMissing(draft, isNew, image.file);
    failure.clear();
    const fail = (text: string) => failure.tell(`Template "${draft.name}"`, text);
    if (missing) return fail(missing);
    const refused = 'Could not save template';
    if (template) {
      // No image goes along: the stored template is passed with the draft, and the answer brings
      // back the template for `onSaved`.
      const saved = await changeTemplate(template, draft);
      return saved.ok ? onSaved(saved.template) : fail(failureText(saved, refused));
    }
    const { name, widthIn, heightIn, dpi, fields } = draft;
    // What is changed after a lost answer is told apart by all of it, also by what the list doesn't hold.
    const sent = { name, widthIn, heightIn, dpi, fields, image: [image.file?.name, image.file?.size] };
    // The cast holds because `findMissing` has already turned away a new template without an
    // image, and only a new one gets this far.
    const made = await sendNew(sent, () => makeTemplate(draft, image.file as File));
    if (!made.ok) return fail(failureText(made, refused));
    // The list doesn't tell the fields.
    const stored = made.body ?? (made.row && { ...made.row, fields });
    if (stored) onSaved(stored);
  };

  return (
    <Form onSubmit={save} onKeyDown={holdEnter} className="grid gap-4 lg:grid-cols-[minmax(0,1fr)_320px]">
      <div className="flex min-w-0 flex-col items-start gap-3">
        <TextField
          label="Template name"
          placeholder="Template name"
          className="w-full"
          value={draft.name}
          onChange={(name) => change({ name })}
        />
        <SizeBoxes draft={draft} onChange={change} onSized={() => setDraft(withFieldsInside)} disabled={!isNew} />
        {isNew && (
          <FileChooser
            inputRef={chooser}
            file={image.file}
            onChange={(file) => file && image.choose(file)}
            accept="image/*"
            buttonLabel="Choose template image"
            emptyText=""
            icon={<Upload className="size-4" aria-hidden />}
          />
        )}
        <CertificateCanvas
          size={drawnSize(draft)}
          fields={draft.fields}
          selectedKey={selectedKey}
          onSelect={select}
          onDrag={changeField}
          image={image.address}
          onUpload={isNew ? () => chooser.current?.click() : undefined}
        />
        <Button
          onClick={() => {
            // Placed by the drawn size, so an empty size box doesn't lead to a field of no width.
            // On 11.5 by 8.5 inches it starts at 2.3 and 3.4 and is 6.9 wide and 1.02 high.
            const field = newField(draft.fields, drawnSize(draft));
            change({ fields: [...draft.fields, field] });
            // Selected in the same update that adds it, so its label and text boxes open at once.
            select(field.key);
          }}
        >
          <Plus className="size-4" aria-hidden /> Add field
        </Button>
      </div>

      <FieldsPanel
        fields={draft.fields}
        selectedKey={selectedKey}
        onSelect={select}
        onRemove={(key) => {
          change({ fields: draft.fields.filter((field) => field.key !== key) });
          // Removing another field leaves the selection, and the boxes open for it, as they are.
          if (key === selectedKey) select(null);
        }}
        mark={({ key }) => `{{${key}}}`}
      >
        {selected && (
          <div key={selected.key} className="flex flex-col gap-3 border-slate-200 border-t pt-3">
            <TextField
              label="Label"
              value={selected.label}
              onChange={(label) => changeField(selected.key, { label })}
            />
            <TextProperties
              value={selected}
              onChange={(look) => changeField(selected.key, look)}
              fonts={CERTIFICATE_FONTS}
              sizeLabel="Size (pt)"
            />
          </div>
        )}
        <div className="flex flex-wrap justify-end gap-2 border-slate-200 border-t pt-3">
          <Button onClick={async () => (await mayLeave('Discard')) && onCancel()}>Cancel</Button>
          <Button type="submit" tone="primary">
            Save & Continue <ArrowRight className="size-4" aria-hidden />
          </Button>
        </div>
      </FieldsPanel>
    </Form>
  );
}
