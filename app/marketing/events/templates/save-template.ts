/*
 * Turns a stored template into an editable draft and saves that draft. After the checks, a new
 * template goes out as a form with its picture through addRecord, while an existing one goes
 * through saveWhole, which works with the draft as opened, as edited and as last stored. Both ways
 * end in a fresh read of the list, and the caller gets a text to show or null.
 */
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { asList, type ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { withFreeKeys } from '#app/marketing/box-editor/boxes.ts';
import type { FlyerField, FlyerTemplate, OccasionType } from '#app/marketing/events/records.ts';
import { formOf, REFUSAL, type useAddRecord } from '#app/marketing/events/service.ts';
import { readFlyerFields } from './flyer-fields.ts';

export const TEMPLATES_PATH = '/events/templates';

/** What the editor changes of a template. */
export type TemplateDraft = { name: string; fields: FlyerField[] };

/**
 * Shared by all new drafts, so it must not be changed in place; the editor replaces the draft and
 * its fields with copies.
 */
const NEW_TEMPLATE: TemplateDraft = { name: '', fields: [] };

/** Throws on a template without its list of fields, which would be saved empty. */
export function draftOf(template: FlyerTemplate | null): TemplateDraft {
  return template ? { name: readText(template.name), fields: readFlyerFields(asList(template.fields)) } : NEW_TEMPLATE;
}

type SaveOptions = {
  /** As it was opened; null for a new one. */
  template: FlyerTemplate | null;
  occasion: OccasionType;
  draft: TemplateDraft;
  /** The background of a new one. */
  image: File | null;
  /**
   * Reloaded here only after a change to an existing template; addRecord reloads the list it was
   * given itself.
   */
  templates: ServiceLoad<FlyerTemplate[]>;
  /** Adds one to them. */
  addRecord: ReturnType<typeof useAddRecord>;
};

/** Gives what is missing or went wrong, or null. */
export async function saveTemplate({
  template,
  occasion,
  draft,
  image,
  templates,
  addRecord,
}: SaveOptions): Promise<string | null> {
  const { name, fields } = draft;
  if (!name.trim()) return 'Please name this template';
  if (fields.length === 0) return 'Add at least one field';
  if (!template) {
    if (!image) return 'Please upload a template image';
    // The fields are made JSON first because formOf puts each value through String, which would
    // leave only "[object Object]" of them. The picture stands in "typed" by occasion, file name
    // and size.
    return addRecord({
      typed: { name, fields, image: [occasion, image.name, image.size] },
      form: formOf({ name, occasionType: occasion, fields: JSON.stringify(fields) }, 'file', image),
      refused: NOT_SAVED,
    });
  }
  const path = `${TEMPLATES_PATH}/${encodeURIComponent(template.id)}`;
  const saved = await saveWhole<FlyerTemplate | null, TemplateDraft>({
    ...REFUSAL,
    path,
    // Brings the latest version into the same form as the other two, name and fields. If the
    // answer has no body, the template as it was opened takes its place.
    accept: (latest) => draftOf(latest ?? template),
    before: draftOf(template),
    edited: draft,
    // Someone else may have added fields since this one was opened, and the editor tells fields
    // apart by key alone, so keys have to stay distinct across both.
    adapt: (edited, before, latest) => ({
      ...edited,
      fields: withFreeKeys(edited.fields, before.fields, latest.fields),
    }),
    // Only name and fields are sent: the occasion and the background stay as they were when the
    // template was made.
    write: (whole) => request(path, { method: 'PATCH', json: whole, ...REFUSAL }),
  });
  if (!saved.ok) return failureText(saved, NOT_SAVED);
  await templates.reload();
  return null;
}

const NOT_SAVED = 'Could not save template';
