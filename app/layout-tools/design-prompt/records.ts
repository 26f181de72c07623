/*
 * Holds the shapes of products, sizes and prompt details, the values they start with, and the
 * check that stored lists pass before use. Products and sizes are flat lists joined by
 * `productId`, and `PromptDetails` refers to both by id. `usePromptLists` hands the default lists
 * to `readStoredList`, which uses them twice: as the pattern for what a stored record must hold,
 * and as the replacement when a record doesn't fit.
 */
import {
  AVOID_DIRECTIONS,
  BACKGROUND_DESCRIPTIONS,
  DESIGN_PRIORITIES,
  EXPERT_FACTOR_PRESETS,
  TARGET_AUDIENCES,
  VISUAL_ELEMENTS,
} from './choices.ts';

export type PromptProduct = { id: string; name: string; category: string; description: string };

/** A size in which a product is printed, in inches. */
export type PromptSize = {
  id: string;
  productId: string;
  label: string;
  /**
   * Width and height are texts like the other fields, so `readStoredList` can check a whole record
   * by one rule.
   */
  width: string;
  height: string;
  unit: 'in';
  notes: string;
};

/** These can't be deleted. */
export const DEFAULT_PROMPT_PRODUCTS: readonly PromptProduct[] = [
  {
    id: 'envelope',
    name: 'Center Pasting Envelope',
    category: 'Packaging',
    description: 'Open layout for product or retail counter envelope.',
  },
  {
    id: 'leaflet',
    name: 'Leaflet / Flyer',
    category: 'Marketing',
    description: 'Single sheet promotional design.',
  },
  {
    id: 'sticker',
    name: 'Sticker Label',
    category: 'Label',
    description: 'Product label, bottle label, or seal sticker.',
  },
  { id: 'visiting-card', name: 'Visiting Card', category: 'Stationery', description: 'Business identity card.' },
];

/**
 * Stands alone because it is used twice: as a preset and, with its ids and unit added, as a
 * default size.
 */
const OPEN_ENVELOPE = {
  label: 'Open 8.5 x 6.5',
  width: '8.5',
  height: '6.5',
  notes: 'Includes flap and pasting area if needed.',
};
const CLOSED_ENVELOPE = {
  label: 'Closed 4.25 x 5.5',
  width: '4.25',
  height: '5.5',
  notes: 'Final folded envelope size.',
};
const A5 = { label: 'A5 approx 5.83 x 8.27', width: '5.83', height: '8.27', notes: 'Vertical flyer.' };

/** The sizes that can be added to a product. */
export const SIZE_PRESETS = [
  OPEN_ENVELOPE,
  CLOSED_ENVELOPE,
  A5,
  { label: 'A4 approx 8.27 x 11.69', width: '8.27', height: '11.69', notes: 'Full page print.' },
  { label: '3.5 x 2 Visiting Card', width: '3.5', height: '2', notes: 'Standard visiting card.' },
  { label: '4 x 6 Sticker', width: '4', height: '6', notes: 'Product sticker or label.' },
] as const;

/**
 * "sticker" has no entry here, so it starts without a size. The order counts: choosing a product
 * selects the first size found for it.
 */
export const DEFAULT_PROMPT_SIZES: readonly PromptSize[] = [
  { id: 'env-8-5x6-5', productId: 'envelope', unit: 'in', ...OPEN_ENVELOPE },
  { id: 'env-4-25x5-5', productId: 'envelope', unit: 'in', ...CLOSED_ENVELOPE },
  { id: 'a5', productId: 'leaflet', unit: 'in', ...A5 },
  {
    id: 'vc-3-5x2',
    productId: 'visiting-card',
    unit: 'in',
    label: '3.5 x 2',
    width: '3.5',
    height: '2',
    notes: 'Standard visiting card.',
  },
];

export type ExtraField = { id: string; label: string; value: string };

/** What is to stand on the print, word for word. */
export type BusinessData = {
  header: string;
  subheader: string;
  mobiles: readonly string[];
  addresses: readonly string[];
  bulletHeading: string;
  bullets: readonly string[];
  body: string;
  backsideHeading: string;
  backsideBullets: readonly string[];
  extraFields: readonly ExtraField[];
};

export const SAMPLE_BUSINESS_DATA: BusinessData = {
  header: 'नवजीवन मेडिकल स्टोर',
  subheader: 'संपूर्ण स्वास्थ्य सेवा केंद्र',
  mobiles: ['+91 98000 12345'],
  addresses: ['मेन रोड, सिटी सेंटर के पास', 'सूर्यपुर, महाराष्ट्र'],
  bulletHeading: 'हमें क्यों चुनें',
  bullets: ['असली दवायें', 'उचित कीमतें', 'परिवार जैसी देखभाल'],
  body: 'आधुनिक सुविधाओं और व्यक्तिगत देखभाल के साथ भरोसेमंद स्वास्थ्य सेवाएं।',
  backsideHeading: 'हमारी प्रमुख श्रेणियां',
  backsideBullets: ['दवायें', 'व्यक्तिगत देखभाल', 'मेडिकल उपकरण', 'सर्जिकल सामग्री'],
  extraFields: [],
};

export type PromptDetails = {
  productId: string;
  /** Empty while the product has none. */
  sizeId: string;
  businessField: string;
  /** Holds while the field is "Other". */
  customField: string;
  language: string;
  colorCombination: string;
  /** Hold while the combination is "Custom". */
  customColors: string;
  templateStyle: string;
  backgroundType: string;
  backgroundDescription: string;
  audience: string;
  priority: string;
  visualElements: string;
  avoid: string;
  extraFactors: string;
};

/**
 * The two ids must agree: "env-8-5x6-5" is a default size whose `productId` is "envelope".
 */
export const DEFAULT_PROMPT_DETAILS: PromptDetails = {
  productId: 'envelope',
  sizeId: 'env-8-5x6-5',
  businessField: 'Medical Store',
  customField: '',
  language: 'Hindi / Marathi / English mixed',
  colorCombination: 'Medical teal + deep navy + clean white',
  customColors: '',
  templateStyle: 'Medical trust and hygiene style',
  backgroundType: 'Soft gradient background',
  backgroundDescription: BACKGROUND_DESCRIPTIONS[0],
  audience: TARGET_AUDIENCES[0],
  priority: DESIGN_PRIORITIES[0],
  visualElements: VISUAL_ELEMENTS[0],
  avoid: AVOID_DIRECTIONS[0],
  extraFactors: EXPERT_FACTOR_PRESETS[0].text,
};

/**
 * Writes a random fraction in base 36 and drops the leading "0.": 0.5 is "0.i" and gives "i".
 * Longer fractions are cut to eight characters.
 */
export function makeLocalId(): string {
  return Math.random().toString(36).slice(2, 10);
}

/** The stored list, or the default one when any of it is no such record. */
export function readStoredList<Item extends object>(stored: unknown, defaults: readonly Item[]): readonly Item[] {
  // The first default record is the pattern: every field it has must be a text in each stored
  // record. A field that is to hold anything but text would make all stored lists fail. Without
  // defaults there are no fields to check, and any object passes.
  const fields = Object.keys(defaults[0] ?? {});
  const isItem = (item: unknown): item is Item =>
    typeof item === 'object' &&
    item !== null &&
    fields.every((field) => typeof (item as Record<string, unknown>)[field] === 'string');
  // One bad record rejects the whole list, while an empty stored list passes, since `every` holds
  // for it. The defaults come back as the same array, not a copy: `useStoredList` compares by
  // identity to tell that the stored text must be replaced.
  return Array.isArray(stored) && stored.every(isItem) ? stored : defaults;
}
