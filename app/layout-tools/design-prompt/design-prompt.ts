/*
 * Turns the chosen product, size, business data and details into one text. `selectProduct` comes
 * first and resolves the ids against the current lists; its result goes into `buildDesignPrompt`,
 * which puts the lines together and words what is missing. Both work from their arguments alone
 * and change nothing, so the page can run them on each render.
 */
import type { BusinessData, PromptDetails, PromptProduct, PromptSize } from './records.ts';

type Lists = { products: readonly PromptProduct[]; sizes: readonly PromptSize[] };
/**
 * Without products `product` is undefined, and without a size to fall back on so is `size`. The
 * prompt then says 'Custom product' and 'Not selected'.
 */
type Selection = { product?: PromptProduct; productSizes: readonly PromptSize[]; size?: PromptSize };

/** A product that was deleted gives way to the first one, and a size to the product's first. */
export function selectProduct(
  { products, sizes }: Lists,
  { productId, sizeId }: Pick<PromptDetails, 'productId' | 'sizeId'>,
): Selection {
  const product = products.find(({ id }) => id === productId) ?? products[0];
  // With no product at all this compares with undefined, so sizes that belong to a product drop
  // out.
  const productSizes = sizes.filter((size) => size.productId === product?.id);
  return { product, productSizes, size: sizes.find(({ id }) => id === sizeId) ?? productSizes[0] };
}

/** The request that a designer gives to an AI assistant, which answers with a prompt for an image. */
export function buildDesignPrompt(
  { product, size }: Pick<Selection, 'product' | 'size'>,
  business: BusinessData,
  details: PromptDetails,
): string {
  // The typed field counts just while 'Other' is chosen. Spaces alone are trimmed to an empty
  // text, for which the line below says 'Not provided'.
  const field = details.businessField === 'Other' ? details.customField.trim() : details.businessField;
  const colors = details.colorCombination === 'Custom' ? details.customColors.trim() : details.colorCombination;
  // The empty texts in this array are the blank lines of the prompt. Filtering the whole array
  // would run its sections together, so empty business lines are dropped in `businessLines`
  // instead.
  return [
    'You are an expert Indian print design prompt engineer.',
    '',
    'Create a detailed AI image/design prompt for a print-ready design brief.',
    '',
    `Product: ${product?.name.trim() || 'Custom product'}`,
    `Product category: ${product?.category || '-'}`,
    `Product description: ${product?.description || '-'}`,
    `Final size: ${size ? `${size.width} x ${size.height} inches` : 'Not selected'}`,
    `Size notes: ${size?.notes || 'None'}`,
    `Field/industry: ${field || 'Not provided'}`,
    `Language/text style: ${details.language}`,
    '',
    'Business data to include exactly:',
    businessLines(business).join('\n'),
    '',
    `Template style: ${details.templateStyle}`,
    `Color combination: ${colors || 'Designer should choose suitable print-safe colors'}`,
    `Background type: ${details.backgroundType}`,
    `Background description: ${details.backgroundDescription}`,
    `Target audience: ${details.audience}`,
    `Design priority: ${details.priority}`,
    `Suggested visual elements: ${details.visualElements}`,
    '',
    'Important design factors:',
    details.extraFactors,
    '',
    'Strict font and language rule:',
    'Do not change, replace, stylize, transliterate, or convert Hindi, Marathi, or any Devanagari text. Keep Devanagari wording exactly as supplied. Do not suggest alternate Devanagari fonts. Preserve the original Devanagari font appearance as much as possible.',
    '',
    'Avoid:',
    details.avoid,
    '',
    'Output requirement:',
    'Give a complete generation prompt with layout direction, hierarchy, color use, background description, icon/photo guidance, print-safe spacing, and a negative prompt.',
  ].join('\n');
}

/**
 * Empty lines are dropped at the end, so an untouched field leaves no gap. Texts aren't trimmed.
 * An extra field with just the value 5 becomes 'Extra: 5', and one with neither label nor value
 * disappears.
 */
function businessLines(business: BusinessData): string[] {
  return [
    business.header,
    business.subheader,
    business.mobiles.filter(Boolean).join(' / '),
    business.addresses.filter(Boolean).join(', '),
    business.body,
    bulletLine(business.bulletHeading, business.bullets),
    bulletLine(business.backsideHeading, business.backsideBullets),
    ...business.extraFields.map(({ label, value }) => (label || value ? `${label || 'Extra'}: ${value}` : '')),
  ].filter(Boolean);
}

/**
 * The number of entries decides, not their content: no bullets give no line, even with a heading,
 * while the heading 'Why us' with one empty bullet gives 'Why us: '.
 */
function bulletLine(heading: string, bullets: readonly string[]): string {
  return bullets.length > 0 ? `${heading}: ${bullets.filter(Boolean).join(', ')}` : '';
}
