/*
 * Saves a template in one of two ways: an existing one by a PATCH of its name and fields, a new
 * one by a form that also carries the picture. Both send fields through `toServiceField` and read
 * what comes back with `readTemplate`. Refusals and lost answers are returned as values, so
 * callers look at `ok`.
 */
import { type Answer, type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { withFreeKeys } from '../box-editor/boxes.ts';
import { type CertificateTemplate, REFUSALS, readTemplate, TEMPLATES_PATH, toServiceField } from './records.ts';
import type { TemplateDraft } from './template-draft.ts';

type Saved = FailedAnswer | { ok: true; template: CertificateTemplate };

/** Writes the name and the fields; a colleague's changes to others of them stay. */
export async function changeTemplate(template: CertificateTemplate, { name, fields }: TemplateDraft): Promise<Saved> {
  const path = `${TEMPLATES_PATH}/${encodeURIComponent(template.id)}`;
  const saved = await saveWhole<CertificateTemplate, Pick<TemplateDraft, 'name' | 'fields'>>({
    ...REFUSALS,
    path,
    // Cuts the loaded template down to the two parts that are edited here. `readTemplate` fills in
    // defaults and throws if there is no id.
    accept: (loaded) => {
      const stored = readTemplate(loaded);
      return { name: stored.name, fields: stored.fields };
    },
    before: { name: template.name, fields: template.fields },
    edited: { name, fields },
    // The name passes unchanged; the fields' keys are settled against both the earlier and the
    // latest stored fields.
    adapt: (edited, before, latest) => ({
      ...edited,
      fields: withFreeKeys(edited.fields, before.fields, latest.fields),
    }),
    write: (whole) =>
      request(path, {
        ...REFUSALS,
        method: 'PATCH',
        json: { name: whole.name, fields: whole.fields.map(toServiceField) },
      }),
  });
  // Id, size, resolution and picture come from the template passed in, name and fields from what
  // was saved.
  return saved.ok ? { ok: true, template: { ...template, ...saved.whole } } : saved;
}

/** Makes a new template of it. An answer without the template counts as lost: then the list tells. */
export async function makeTemplate(draft: TemplateDraft, image: File): Promise<Answer<CertificateTemplate>> {
  const { name, widthIn, heightIn, dpi, fields } = draft;
  const form = new FormData();
  form.append('name', name);
  form.append('widthIn', String(widthIn));
  form.append('heightIn', String(heightIn));
  form.append('dpi', String(dpi));
  // A form carries only texts and files, hence the JSON here and the strings above.
  form.append('fields', JSON.stringify(fields.map(toServiceField)));
  form.append('file', image, image.name);
  const answer = await request<CertificateTemplate>(TEMPLATES_PATH, { ...REFUSALS, form });
  if (!answer.ok) return answer;
  try {
    return { ...answer, body: readTemplate(answer.body) };
  } catch {
    // A null body ends up here as well, since reading its id throws.
    return { ok: false, status: null, body: null, message: '', statusText: '', isLost: true };
  }
}
