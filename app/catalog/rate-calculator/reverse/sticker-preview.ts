import { multiplierForCost } from '#app/catalog/rate-calculator/formulas.ts';
import type { StickerRates } from '#app/catalog/rate-calculator/records.ts';
import type { QuoteForm } from './quote-form.ts';

/** The part of a 12×18 inch sheet that can be printed. */
const USABLE_ACROSS = 11.5;
const USABLE_ALONG = 17.5;

/** The outside press takes blocks of this size at least, and jobs of this quantity. */
const MIN_BLOCK_WIDTH = 5;
const MIN_BLOCK_AREA = 6;
const MIN_CLUBBING_QUANTITY = 1000;

/** What a die has around the block, on both sides together. */
const DIE_MARGIN = 2;

type StickerJob = Pick<
  QuoteForm,
  'quantity' | 'stickerLength' | 'stickerWidth' | 'stickerType' | 'halfCutting' | 'dieCutting'
>;

/** A sticker job in house. The service's answer has more of it, for both kinds of sheet. */
export function inHousePreview(job: StickerJob, rates: StickerRates = {}) {
  const layout = sheetLayout(job.stickerLength, job.stickerWidth);
  const sheets = layout.perSheet ? Math.ceil(job.quantity / layout.perSheet) : 0;
  const sheetRate = job.stickerType === 'nontearable' ? rates.nonTearableSheetRate : rates.plainSheetRate;
  const baseCost = sheets * (sheetRate ?? 0);
  const halfCutCost = job.halfCutting ? (baseCost * (rates.halfCutPct ?? 0)) / 100 : 0;
  const cost = baseCost + halfCutCost;
  return { ...layout, sheets, baseCost, halfCutCost, cost, multiplier: multiplierForCost(cost, rates) };
}

/** The way that takes more stickers on a sheet; upright when both take the same. */
function sheetLayout(length: number, width: number) {
  const upright = { columns: fitting(USABLE_ACROSS, length), rows: fitting(USABLE_ALONG, width) };
  const rotated = { columns: fitting(USABLE_ACROSS, width), rows: fitting(USABLE_ALONG, length) };
  const isRotated = rotated.columns * rotated.rows > upright.columns * upright.rows;
  const { columns, rows } = isRotated ? rotated : upright;
  return { columns, rows, perSheet: columns * rows, isRotated };
}

function fitting(space: number, size: number): number {
  return size > 0 ? Math.floor(exact(space / size)) : 0;
}

/** The same job at the outside press, where it prints on plain sheets together with others and is priced by area. */
export function clubbingPreview(job: StickerJob, rates: StickerRates = {}) {
  const area = job.stickerLength * job.stickerWidth;
  const block = blockOf(job.stickerLength, area);
  const perBlock = block.columns * block.rows;
  const blockArea = exact(area * perBlock);
  const blocks = Math.ceil(job.quantity / perBlock);
  const isOpen = job.quantity >= MIN_CLUBBING_QUANTITY && blockArea >= MIN_BLOCK_AREA;
  const baseCost = isOpen
    ? blockArea * blocks * (rates.clubbingRatePerSqIn ?? 0) + Number(rates.clubbingFixedCost ?? 0)
    : 0;

  const width = dieSide(block.columns * job.stickerLength);
  const height = dieSide(block.rows * job.stickerWidth);
  const isCut = job.dieCutting && isOpen;
  const dieCost = isCut ? width * height * (rates.dieRatePerSqIn ?? 0) : 0;
  // One charge for the job, however many blocks it has.
  const punching = isCut ? (rates.punchingRatePer1000 ?? 0) : 0;
  const cost = baseCost + dieCost + punching;
  return {
    isOpen,
    ...block,
    perBlock,
    blocks,
    baseCost,
    die: { isCut, width, height, area: width * height, cost: dieCost, punching, total: dieCost + punching },
    cost,
    multiplier: isOpen ? multiplierForCost(cost, rates) : 0,
  };
}

function blockOf(length: number, area: number): { columns: number; rows: number } {
  if (area <= 0 || area >= MIN_BLOCK_AREA) return { columns: 1, rows: 1 };
  const columns = Math.max(1, Math.ceil(exact(MIN_BLOCK_WIDTH / length)));
  return { columns, rows: Math.max(1, Math.ceil(exact(MIN_BLOCK_AREA / (columns * area)))) };
}

function dieSide(blockSide: number): number {
  return blockSide > 0 ? blockSide + DIE_MARGIN : 0;
}

/** Takes away what binary fractions add: 17.5 ÷ 0.07 is 250, not a hair less, which would cost a row of stickers. */
function exact(value: number): number {
  return Number(value.toFixed(9));
}
