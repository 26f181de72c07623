import { bringInside, fieldKeyFrom, type Size } from '../box-editor/boxes.ts';
import type { CertificateField, CertificateTemplate } from './records.ts';

export const CERTIFICATE_FONTS = ['DejaVu Sans', 'Segoe UI'] as const;

/** Print resolutions, in dots an inch. */
export const RESOLUTIONS = [72, 150, 200, 300, 600] as const;

export const UNITS = {
  in: { label: 'inches', perInch: 1 },
  mm: { label: 'mm', perInch: 25.4 },
  cm: { label: 'cm', perInch: 2.54 },
} as const;
export type Unit = keyof typeof UNITS;

/** A template as it stands in the editor, in inches whatever the unit of its boxes. */
export type TemplateDraft = Pick<CertificateTemplate, 'name' | 'widthIn' | 'heightIn' | 'dpi' | 'fields'>;

const NEW_TEMPLATE: TemplateDraft = { name: '', widthIn: 11.5, heightIn: 8.5, dpi: 300, fields: [] };

export function draftOf(template: CertificateTemplate | null): TemplateDraft {
  const { name, widthIn, heightIn, dpi, fields } = template ?? NEW_TEMPLATE;
  return { name, widthIn, heightIn, dpi, fields };
}

/** What the certificate is drawn with: its size, or the usual one while a box is still empty. */
export function drawnSize({ widthIn, heightIn }: TemplateDraft): Size {
  return { w: widthIn || NEW_TEMPLATE.widthIn, h: heightIn || NEW_TEMPLATE.heightIn };
}

/** With all fields on the certificate, which may have become smaller than the place of one. */
export function withFieldsInside(draft: TemplateDraft): TemplateDraft {
  const size = drawnSize(draft);
  return { ...draft, fields: draft.fields.map((field) => ({ ...field, ...bringInside(field, size) })) };
}

/** A field in the middle of the certificate. Its key stays when its label is changed. */
export function newField(fields: readonly CertificateField[], { w, h }: Size): CertificateField {
  const label = `Field ${fields.length + 1}`;
  return {
    key: fieldKeyFrom(
      label,
      fields.map(({ key }) => key),
    ),
    label,
    x: 0.2 * w,
    y: 0.4 * h,
    w: 0.6 * w,
    h: 0.12 * h,
    fontFamily: CERTIFICATE_FONTS[0],
    fontSizePt: 24,
    bold: false,
    color: '#111111',
    align: 'center',
    verticalAlign: 'middle',
  };
}

/** Why a template can't be saved yet. A stored one has its image, and a size that nobody can change. */
export function findMissing({ name, widthIn, heightIn, fields }: TemplateDraft, isNew: boolean, image: File | null) {
  if (!name.trim()) return 'Please name this template';
  if (fields.length === 0) return 'Add at least one field';
  if (isNew && !image) return 'Please upload a template image';
  if (isNew && !(widthIn > 0 && heightIn > 0)) return 'Please enter a width and a height above 0';
  return null;
}
