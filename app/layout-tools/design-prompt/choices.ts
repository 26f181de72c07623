/*
 * Holds the texts offered in the select boxes of the design prompt, and `optionsOf`, which turns
 * such a list into options. A chosen text is kept as the value itself and is written into the
 * prompt word for word, so rewording an entry changes both the label on the page and the request
 * to the assistant. The expert factors differ: there a short name is shown and a longer text of
 * several lines is the value.
 */
import type { SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';

/** What can be chosen for a prompt. The first entry of a list is its default, unless `records.ts` names another. */

export const PRODUCT_CATEGORIES = [
  'Packaging',
  'Marketing',
  'Label',
  'Stationery',
  'Medical Print',
  'Retail Print',
  'Other',
] as const;

/**
 * Not paired with the categories by place: there are seven categories and six descriptions, so an
 * index from one list means nothing in the other.
 */
export const PRODUCT_DESCRIPTIONS = [
  'Open layout for product or retail counter envelope.',
  'Single sheet promotional design.',
  'Product label, bottle label, or seal sticker.',
  'Business identity card.',
  'Medical counter, pharmacy, clinic, or diagnostic print design.',
  'Premium retail packaging with service and contact information.',
] as const;

/**
 * 'Other' is more than a label. `DetailsSection` compares with this exact text to show a box for
 * an own field, and `buildDesignPrompt` to take what was typed there. Rewording it here means
 * changing both.
 */
export const BUSINESS_FIELDS = [
  'Path Lab',
  'Medical Store',
  'Doctor / Clinic',
  'Hospital',
  'Education / Classes',
  'Restaurant / Cafe',
  'Real Estate',
  'Beauty / Salon',
  'Retail Shop',
  'Other',
] as const;

/**
 * Describes the texts to the assistant and translates nothing: business data in Hindi goes into
 * the prompt as typed even when 'English only' is chosen.
 */
export const PROMPT_LANGUAGES = [
  'Hindi / Marathi / English mixed',
  'Hindi only',
  'Marathi only',
  'English only',
  'Hindi + English',
  'Marathi + English',
] as const;

/**
 * 'Custom' is compared by its exact text, like 'Other' among the business fields. It opens the box
 * for own colors, and the word itself doesn't reach the color line of the prompt: the typed colors
 * stand there, or a sentence that leaves the choice to the designer.
 */
export const COLOR_COMBINATIONS = [
  'Medical teal + deep navy + clean white',
  'Premium black + gold + warm white',
  'Fresh green + white + charcoal',
  'Corporate blue + light grey + white',
  'Festive red + saffron + cream',
  'Elegant maroon + beige + dark brown',
  'Custom',
] as const;

export const TEMPLATE_STYLES = [
  'Modern clean professional',
  'Premium luxury minimal',
  'Bold retail counter style',
  'Medical trust and hygiene style',
  'Information-heavy but neat',
  'Elegant traditional Indian',
  'Children friendly playful',
] as const;

/**
 * Chosen apart from the background description. Both go into the prompt on lines of their own, so
 * a plain type can stand beside a description with waves.
 */
export const BACKGROUND_TYPES = [
  'Plain clean background',
  'Soft gradient background',
  'Subtle pattern background',
  'Photo-based background',
  'Abstract wave background',
  'Icon watermark background',
  'Premium texture background',
] as const;

export const BACKGROUND_DESCRIPTIONS = [
  'White base, subtle teal and navy wave accents, light medical cross watermark, clean spacing.',
  'Soft gradient base with faint professional pattern and high readability.',
  'Premium textured background with minimal decorative borders.',
  'Clean white space with small icon watermark and balanced accent shapes.',
  'Photo-inspired background kept light enough so all text remains readable.',
  'Abstract wave background with clear central content area.',
] as const;

export const TARGET_AUDIENCES = [
  'Families, patients, local walk-in customers',
  'Premium retail customers',
  'Students and parents',
  'Business owners and professionals',
  'Local shop visitors',
  'Doctors, clinics, and lab customers',
] as const;

export const DESIGN_PRIORITIES = [
  'Trust, readability, clean medical look, premium retail finish',
  'Premium look with strong brand recall',
  'Maximum readability from distance',
  'Offer/service clarity with contact focus',
  'Elegant traditional feel with modern spacing',
  'Information-heavy but neat and uncrowded',
] as const;

/**
 * Each entry is one choice, commas included. It follows 'Suggested visual elements: ' on a single
 * line, so an entry with a line break would split that line of the prompt.
 */
export const VISUAL_ELEMENTS = [
  'Medical cross, leaf, shield/check icon, medicine category icons, phone and location icons',
  'Doctor stethoscope, lab test tube, report icon, clean medical symbols',
  'Product category icons, badge shapes, phone and location icons',
  'Minimal geometric shapes, premium border, subtle watermark',
  'Education icons, book, badge, achievement symbols',
  'No extra icons, only typography and clean background',
] as const;

/**
 * Stands alone below the heading 'Avoid:' in the prompt. The entries are therefore whole sentences
 * that carry their own 'Avoid'.
 */
export const AVOID_DIRECTIONS = [
  'Avoid changing Devanagari text style, avoid crowded small text, avoid unnecessary fold/dividing guide lines in final artwork.',
  'Avoid spelling changes, transliteration, low contrast, and text near edges.',
  'Avoid heavy decoration, dark photo overlays, and unreadable small text.',
  'Avoid cartoon style, random icons, and font changes for Hindi or Marathi.',
] as const;

/**
 * Closes each of the presets below, so the rule is kept whichever one is chosen.
 * `buildDesignPrompt` also writes a language rule of its own, which doesn't depend on the chosen
 * factors.
 */
const KEEP_DEVANAGARI = 'Do not change, stylize, replace, or transliterate Hindi, Marathi, or Devanagari font/text.';

/** What a designer would mind, one instruction a line. */
export const EXPERT_FACTOR_PRESETS = [
  {
    name: 'Medical trust factors',
    text: [
      'Clear hierarchy: business name first, service promise second, contact details easy to read.',
      'Use clean hygiene, trust, authenticity, and calm colors.',
      'Use medical symbols only where useful, not as decoration overload.',
      'Keep contrast high for small text and phone numbers.',
      'Use print-safe spacing, bleed, margin, and avoid important text near cut or fold areas.',
      KEEP_DEVANAGARI,
    ].join('\n'),
  },
  {
    name: 'Premium retail factors',
    text: [
      'Use strong brand recall with restrained premium decoration.',
      'Make contact details and service categories easy to scan.',
      'Balance empty space with information density so the design looks premium, not crowded.',
      'Use consistent icon style and limited color palette.',
      KEEP_DEVANAGARI,
    ].join('\n'),
  },
  {
    name: 'High readability factors',
    text: [
      'Keep headline large, short, and visible from distance.',
      'Use high contrast for phone number, address, and service list.',
      'Avoid placing important text over busy background.',
      'Use simple layout blocks and clear spacing.',
      KEEP_DEVANAGARI,
    ].join('\n'),
  },
  {
    name: 'Information-heavy design factors',
    text: [
      'Group information into sections with clear headings.',
      'Use hierarchy, dividers, and spacing without making the design crowded.',
      'Use compact but readable service lists.',
      'Keep all mandatory details inside safe printable margins.',
      KEEP_DEVANAGARI,
    ].join('\n'),
  },
] as const;

/**
 * Value and label are the same text, so the texts of a list have to differ for the options to be
 * told apart.
 */
export function optionsOf(texts: readonly string[]): SelectOption[] {
  return texts.map((text) => ({ value: text, label: text }));
}
