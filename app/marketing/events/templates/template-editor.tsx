/*
 * Lets a person name a template, place fields on its background and set their properties, all in
 * one local draft that reaches the service only on saving. The canvas, the list of fields and the
 * property controls share that draft and the selected key, so a field picked in one shows in the
 * others. Each change replaces the draft with a copy, which is compared with the opened state to
 * tell whether anything would be lost on leaving. A successful save closes the editor, while a
 * failed one keeps it open with the draft as it was.
 */
import { Check, Plus, Upload } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { FileChooser } from '#app/foundation/ui/files/file-chooser.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { beginAt } from '#app/foundation/ui/forms/use-next-box.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { BoxCanvas } from '#app/marketing/box-editor/box-canvas.tsx';
import { FieldsPanel } from '#app/marketing/box-editor/fields-panel.tsx';
import { useWidth } from '#app/marketing/box-editor/use-width.ts';
import type { FlyerField, FlyerFieldType, FlyerTemplate, OccasionType } from '#app/marketing/events/records.ts';
import { useAddRecord } from '#app/marketing/events/service.ts';
import type { News } from '#app/marketing/events/use-news.tsx';
import { holdEnter } from '#app/marketing/hold-enter.ts';
import { usePicture } from '#app/marketing/use-picture.ts';
import { FieldHint } from './field-hint.tsx';
import { FieldProperties } from './field-properties.tsx';
import { addFlyerField, canvasSize, FIELD_KINDS, keysOf, kindsFor } from './flyer-fields.ts';
import { draftOf, saveTemplate, TEMPLATES_PATH } from './save-template.ts';

const UNSAVED = "The template hasn't been saved yet.";

/** Fractions of the background. */
const AREA = { w: 1, h: 1 };
/**
 * Keeps a box large enough to take hold of: on a canvas of 480 by 600 px this is 14.4 by 12 px.
 */
const SMALLEST = { w: 0.03, h: 0.02 };

type TemplateEditorProps = {
  /** Null for a new one. Only that gets a background. */
  template: FlyerTemplate | null;
  /** Of a new one. */
  occasion: OccasionType;
  /**
   * The list that is read anew after saving, whether a template was added or changed.
   */
  templates: ServiceLoad<FlyerTemplate[]>;
  news: News;
  onClose: () => void;
};

/** Places what the service writes and draws on a flyer. */
export function TemplateEditor({ template, occasion: chosenOccasion, templates, news, onClose }: TemplateEditorProps) {
  // The template's own occasion wins over the tab's, as it decides which kinds of field are
  // offered and which hint is shown.
  const occasion = template?.occasionType ?? chosenOccasion;
  // Read once, on opening. It has to stay the same through later renders, since it is what the
  // draft is measured against.
  const [before] = useState(() => draftOf(template));
  const [draft, setDraft] = useState(before);
  const { name, fields } = draft;
  // The key, not the field itself, since each change puts a new object in the field's place.
  const [selectedKey, setSelectedKey] = useState<string | null>(null);
  const picture = usePicture(template?.imageDataUrl);
  // Zero until the background has loaded. Until then canvasSize takes 800 by 1000 as the shape, so
  // a column of 400 px gives a canvas of 400 by 500.
  const [imageSize, setImageSize] = useState({ w: 0, h: 0 });
  // Lets a click on the empty canvas open the same file chooser as the button above it.
  const chooser = useRef<HTMLInputElement>(null);
  const [columnWidth, column] = useWidth();
  const canvas = canvasSize(columnWidth, imageSize);
  // Compares contents, so a name that is typed and then taken back counts as unchanged. A chosen
  // picture counts by itself, as it isn't part of the draft.
  const isChanged = picture.file !== null || JSON.stringify(draft) !== JSON.stringify(before);
  useLeaveGuard(isChanged, UNSAVED);
  const addRecord = useAddRecord(TEMPLATES_PATH, templates);

  // The text must match the data-entry of the name box below. With no dependencies it runs on
  // opening, not on later changes, which would pull the person away from their work.
  useEffect(() => beginAt('template-name'), []);

  // Works on the latest draft rather than the rendered one, so that several changes before the
  // next render, as in a drag, build on each other.
  const changeFields = (change: (fields: FlyerField[]) => FlyerField[]) =>
    setDraft((latest) => ({ ...latest, fields: change(latest.fields) }));
  // Finds the field by its key, which is why keys must be unique: two fields with one key would
  // both move in a drag.
  const changeField = (key: string, part: Partial<FlyerField>) => {
    changeFields((latest) => latest.map((field) => (field.key === key ? { ...field, ...part } : field)));
    // A renamed field would otherwise lose its selection, and its properties would vanish after
    // the first letter typed.
    if (part.key) setSelectedKey(part.key);
  };
  // The field is made before the update because its key is needed twice: in the list and as the
  // new selection.
  const add = (type: FlyerFieldType) => {
    const field = addFlyerField(fields, type);
    changeFields((latest) => [...latest, field]);
    setSelectedKey(field.key);
  };
  const remove = (key: string) => {
    changeFields((latest) => latest.filter((field) => field.key !== key));
    // Removing another field leaves the selection alone.
    if (key === selectedKey) setSelectedKey(null);
  };
  // An earlier error is cleared first, so that what shows afterwards belongs to this attempt.
  // Missing entries come back as a problem in the same way as a refusal by the service.
  const save = async () => {
    news.clearError();
    const problem = await saveTemplate({ template, occasion, draft, image: picture.file, templates, addRecord });
    if (problem) news.fail(problem, `Template "${name}"`);
    else onClose();
  };
  /** "Cancel" stands right beside "Save". */
  const cancel = async () => {
    // Asks only if there is something to lose; an unchanged draft closes at once.
    const answers = { title: 'Leave without saving?', yes: 'Discard', no: 'Keep editing', danger: true };
    if (!isChanged || (await askQuestion(UNSAVED, answers))) onClose();
  };

  // Without a match the index is -1 and the field undefined, which leaves the properties out of
  // the panel.
  const selectedIndex = fields.findIndex(({ key }) => key === selectedKey);
  const selected = fields[selectedIndex];
  return (
    <Form onSubmit={save} onKeyDown={holdEnter} className="grid grid-cols-1 gap-4 lg:grid-cols-[minmax(0,1fr)_320px]">
      <div ref={column} className="flex min-w-0 flex-col gap-3">
        <input
          aria-label="Template name"
          data-entry="template-name"
          placeholder="Template name (e.g. 'Birthday — Balloons')"
          className="field-box"
          value={name}
          onChange={({ target }) => setDraft((latest) => ({ ...latest, name: target.value }))}
        />
        {!template && (
          <FileChooser
            inputRef={chooser}
            accept="image/*"
            buttonLabel="Choose flyer background image"
            icon={<Upload className="size-4" aria-hidden />}
            emptyText=""
            file={picture.file}
            onChange={(file) => file && picture.choose(file)}
          />
        )}
        <div className="w-fit ring-1 ring-slate-300">
          <BoxCanvas
            width={canvas.w}
            height={canvas.h}
            area={AREA}
            smallest={SMALLEST}
            fields={fields}
            selectedKey={selectedKey}
            onSelect={setSelectedKey}
            onDrag={changeField}
            byTouch
            image={picture.address}
            onImageLoad={(w, h) => setImageSize({ w, h })}
            onUpload={template ? undefined : () => chooser.current?.click()}
            emptyText={template ? 'This template has no background' : 'Click to upload the flyer background'}
            fieldLook={(field, isSelected) => ({
              className: `items-center justify-center text-[11px] text-slate-600${field.circle ? ' rounded-full' : ''}`,
              tint: isSelected && field.type === 'TEXT' ? 'rgba(217,119,6,0.12)' : FIELD_KINDS[field.type].tint,
            })}
          >
            {(field) => (
              // Readable on every background.
              <span className="rounded bg-white/80 px-1">{FIELD_KINDS[field.type].boxText(field)}</span>
            )}
          </BoxCanvas>
        </div>
        <div className="flex flex-wrap gap-2">
          {kindsFor(occasion).map(([type, { action }]) => (
            <Button key={type} small onClick={() => add(type)}>
              <Plus className="size-3.5" aria-hidden /> {action}
            </Button>
          ))}
        </div>
        <FieldHint occasion={occasion} />
      </div>
      <FieldsPanel
        fields={fields}
        selectedKey={selectedKey}
        onSelect={setSelectedKey}
        onRemove={remove}
        mark={(field) => FIELD_KINDS[field.type].mark?.(field) ?? `{{${field.key}}}`}
      >
        {selected && (
          // By its place, since its key can be changed there.
          <FieldProperties
            key={selectedIndex}
            field={selected}
            otherKeys={keysOf(fields.filter((field) => field !== selected))}
            onChange={(part) => changeField(selected.key, part)}
          />
        )}
        <div className="flex justify-end gap-2">
          <Button onClick={cancel}>Cancel</Button>
          <Button type="submit" tone="primary">
            <Check className="size-4" aria-hidden /> Save
          </Button>
        </div>
      </FieldsPanel>
    </Form>
  );
}
