import { readAmount, readPlain, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { type Box, fieldKeyFrom, type Size } from '#app/marketing/box-editor/boxes.ts';
import type { TextLook } from '#app/marketing/box-editor/text-properties.tsx';
import type { FlyerField, FlyerFieldType, OccasionType } from '#app/marketing/events/records.ts';

export const FLYER_FONTS = ['DejaVu Sans', 'Segoe UI', 'Noto Sans Devanagari'];

/** What the brand fields can hold: see the tab "Brand". */
export const BRAND_FIELD_LABELS = [
  { value: 'firmName', label: 'Firm name' },
  { value: 'address', label: 'Address' },
  { value: 'phone', label: 'Phone' },
  { value: 'email', label: 'Email' },
  { value: 'website', label: 'Website' },
  { value: 'products', label: 'Products' },
] as const;

export const CLIENT_FIELD_LABELS = [
  { value: 'businessName', label: 'Business name' },
  { value: 'phone', label: 'Phone' },
  { value: 'address', label: 'Address' },
  { value: 'tagline', label: 'Tagline' },
] as const;

const TEXT_LOOK: TextLook = {
  fontFamily: 'DejaVu Sans',
  fontSizePt: 36,
  bold: true,
  color: '#111111',
  align: 'center',
  verticalAlign: 'middle',
};

const SMALL_TEXT: TextLook = { ...TEXT_LOOK, fontSizePt: 20, bold: false };

const PICTURE_BOX: Box = { x: 0.3, y: 0.1, w: 0.4, h: 0.3 };
const TEXT_BOX: Box = { x: 0.1, y: 0.6, w: 0.8, h: 0.12 };
const LINE_BOX: Box = { x: 0.1, y: 0.85, w: 0.8, h: 0.08 };

type FieldKind = {
  /** On the button that adds one. */
  action: string;
  /** Its label is this word and a number. */
  word: string;
  /** Its key, where that doesn't come from the label. */
  key?: string;
  /** What a new one is like. */
  start: Omit<FlyerField, 'key' | 'label' | 'type'>;
  /** How the editor tints its box. */
  tint: string;
  /** What stands in the box, and in grey after the label in the list. */
  boxText: (field: FlyerField) => string;
  mark?: (field: FlyerField) => string;
  /** Only for wish cards, which are about a client business. */
  isForClients?: boolean;
};

const BLUE = 'rgba(37,99,235,0.12)';

const brandKeyOf = ({ brandKey }: FlyerField) => brandKey || 'firmName';
const clientKeyOf = ({ clientKey }: FlyerField) => clientKey || 'businessName';
const labelIn = (labels: readonly { value: string; label: string }[], key: string) =>
  labels.find(({ value }) => value === key)?.label ?? key;

/** In the order of their buttons. */
export const FIELD_KINDS: Record<FlyerFieldType, FieldKind> = {
  TEXT: {
    action: 'Add text field',
    word: 'Field',
    start: { ...TEXT_BOX, ...TEXT_LOOK },
    tint: 'rgba(100,116,139,0.08)',
    boxText: ({ key }) => `{{${key}}}`,
  },
  PHOTO: {
    action: 'Add photo field',
    word: 'Photo',
    key: 'photo',
    start: { ...PICTURE_BOX, circle: true },
    tint: BLUE,
    boxText: () => '📷 photo',
    mark: () => '(photo)',
  },
  BRAND_LOGO: {
    action: 'Add brand logo field',
    word: 'Logo',
    key: 'brand_logo',
    start: { ...PICTURE_BOX, circle: false },
    tint: BLUE,
    boxText: () => '🏢 logo',
    mark: () => '(brand logo)',
  },
  BRAND_TEXT: {
    action: 'Add brand text field',
    word: 'Brand text',
    start: { ...LINE_BOX, ...SMALL_TEXT, brandKey: 'firmName' },
    tint: 'rgba(21,128,61,0.12)',
    boxText: (field) => `{{brand:${brandKeyOf(field)}}}`,
    mark: (field) => `(brand: ${labelIn(BRAND_FIELD_LABELS, brandKeyOf(field))})`,
  },
  CLIENT_LOGO: {
    action: 'Add client logo field',
    word: 'Client logo',
    key: 'client_logo',
    start: { ...PICTURE_BOX, circle: false },
    tint: BLUE,
    boxText: () => '🏬 client logo',
    mark: () => '(client logo)',
    isForClients: true,
  },
  CLIENT_TEXT: {
    action: 'Add client text field',
    word: 'Client text',
    start: { ...LINE_BOX, ...SMALL_TEXT, clientKey: 'businessName' },
    tint: 'rgba(147,51,234,0.12)',
    boxText: (field) => `{{client:${clientKeyOf(field)}}}`,
    mark: (field) => `(client: ${labelIn(CLIENT_FIELD_LABELS, clientKeyOf(field))})`,
    isForClients: true,
  },
};

/** The kinds that a template can have. */
export function kindsFor(occasion: OccasionType): [FlyerFieldType, FieldKind][] {
  const kinds = Object.entries(FIELD_KINDS) as [FlyerFieldType, FieldKind][];
  return kinds.filter(([, { isForClients }]) => !isForClients || occasion === 'CLIENT_FESTIVAL');
}

export function isPicture({ type }: FlyerField): boolean {
  return 'circle' in FIELD_KINDS[type].start;
}

/** The text properties of a field, also of one that was stored without some of them. */
export function textLookOf(field: FlyerField): TextLook {
  const { fontFamily, fontSizePt, bold, color, align, verticalAlign } = { ...TEXT_LOOK, ...field };
  return { fontFamily, fontSizePt, bold, color, align, verticalAlign };
}

export function addFlyerField(fields: readonly FlyerField[], type: FlyerFieldType): FlyerField {
  const { word, key, start } = FIELD_KINDS[type];
  const label = `${word} ${fields.length + 1}`;
  return { key: fieldKeyFrom(key ?? label, keysOf(fields)), label, type, ...start };
}

export function keysOf(fields: readonly FlyerField[]): string[] {
  return fields.map(({ key }) => key);
}

/** The fields of a stored template. One of an unknown kind shows as a text. */
export function readFlyerFields(fields: readonly FlyerField[] | null | undefined): FlyerField[] {
  const taken: string[] = [];
  return readRecords(fields).map((stored) => {
    const field = readPlain(stored);
    const key = readText(field.key);
    const ownKey = key && !taken.includes(key) ? key : fieldKeyFrom(key, taken);
    taken.push(ownKey);
    return {
      ...field,
      key: ownKey,
      label: readText(field.label),
      type: Object.hasOwn(FIELD_KINDS, field.type) ? field.type : 'TEXT',
      x: readAmount(field.x) ?? TEXT_BOX.x,
      y: readAmount(field.y) ?? TEXT_BOX.y,
      w: readAmount(field.w) ?? TEXT_BOX.w,
      h: readAmount(field.h) ?? TEXT_BOX.h,
    };
  });
}

const WIDEST_CANVAS = 480;

/** While there is no background, or none that tells its size. */
const USUAL_IMAGE: Size = { w: 800, h: 1000 };

/** How large the editor draws a flyer, in a column so wide. */
export function canvasSize(columnWidth: number, image: Size): Size {
  const w = Math.min(WIDEST_CANVAS, Math.floor(columnWidth)) || WIDEST_CANVAS;
  return { w, h: Math.round((w * (image.h || USUAL_IMAGE.h)) / (image.w || USUAL_IMAGE.w)) };
}
