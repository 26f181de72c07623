import { CALC_PRODUCTS } from '#app/catalog/rate-calculator/calc-products.ts';
import { parentSheetOf, type QuoteForm } from './quote-form.ts';

/**
 * What the service prices. The fields of every product travel each time; the few that the service would take for a wish
 * of the customer or of an admin travel only where they were one.
 */
export function quoteRequest(form: QuoteForm) {
  const { product, multiplier } = form;
  return {
    product,
    customer: form.customer,
    qty: form.quantity,
    sheetsPerUnit: form.pagesPerUnit,
    fsize: form.finalSize,
    paper: form.paper,
    parent: parentSheetOf(form),
    colors: form.colors,
    sides: form.sides,
    printSide: form.sides,
    lam: CALC_PRODUCTS[product]?.isLaminated ? form.lamination : 'none',
    ...(product === 'envelope' && { envelopeWindow: form.envelopeWindow }),
    ...(product === 'file' && { clip: form.fileClip, filePocket: form.filePocket }),

    micron: form.micron,
    creasing: form.creasing,
    pocketSides: form.pocketSides,
    ...(product === 'ppfile' && { clip: form.ppFileClip }),

    bagSize: form.diagnosticBag,

    nonWovenSize: form.nonWovenSize,
    nonWovenPrintMode: form.nonWovenPrinting,
    nonWovenPlateMode: form.nonWovenPlates,
    ...(form.nonWovenPlateRate !== null && { nonWovenPerPlateRate: form.nonWovenPlateRate }),

    ...(product === 'handlebag' && {
      handleBagLength: form.bagLength,
      handleBagHeight: form.bagHeight,
      handleBagGusset: form.bagGusset,
      handleBagGsm: form.bagGsm,
      handleBagWallGsm: form.bagWallGsm,
      handleBagPrintMode: form.bagPrinting,
    }),

    dotMatrixSize: form.dotMatrixSize,
    dotMatrixGsm: form.dotMatrixGsm,
    carbonCopy: form.carbonCopy,

    keychainNumber: form.keychain,
    penNumber: form.pen,

    stickerW: form.stickerLength,
    stickerH: form.stickerWidth,
    stickerType: form.stickerType,
    ...(product === 'sticker' && { halfCut: form.halfCutting, dieCutting: form.dieCutting }),

    // Stickers take the multiplier of their cost.
    ...(multiplier !== null && product !== 'sticker' && { multiplier }),
  };
}

export type QuoteRequest = ReturnType<typeof quoteRequest>;
