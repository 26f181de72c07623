import type { PackageBox } from '#app/business/parcels/bookings.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/** A kind of box as it is typed. */
export type BoxRow = Record<keyof PackageBox, string> & {
  /** Somebody has typed into it: it isn't only what was proposed. */
  isTyped?: boolean;
};

export function defaultBoxRow(weightKg: number): BoxRow {
  return { noOfBoxes: '1', length: '20', breadth: '15', height: '10', weight: Math.max(0.1, weightKg).toFixed(2) };
}

/** What is typed; before that one box for everything. */
export function boxesInUse(boxes: readonly BoxRow[], selectedWeight: number): readonly BoxRow[] {
  return boxes.length > 0 ? boxes : [defaultBoxRow(selectedWeight)];
}

/** The rows that make boxes. Without a count a row is one box; without a size or a weight it is none. */
export function normalizePackageBoxes(rows: readonly BoxRow[]): PackageBox[] {
  return rows
    .map((row) => ({
      noOfBoxes: Math.max(1, Math.floor(readNumber(row.noOfBoxes) ?? 1)),
      length: readNumber(row.length) ?? 0,
      breadth: readNumber(row.breadth) ?? 0,
      height: readNumber(row.height) ?? 0,
      weight: readNumber(row.weight) ?? 0,
    }))
    .filter(({ length, breadth, height, weight }) =>
      [length, breadth, height, weight].every((size) => Number.isFinite(size) && size > 0),
    );
}

export function totalBoxWeight(rows: readonly BoxRow[]): number {
  return normalizePackageBoxes(rows).reduce((sum, { noOfBoxes, weight }) => sum + noOfBoxes * weight, 0);
}
