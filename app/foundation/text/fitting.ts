/**
 * How many pieces of a size lie side by side in a room, with a gap between neighbours. Pieces that fill it exactly
 * must not lose one to the last digit of a computed length: 1.1 in and a gap of 0.2 in are a hair more than 1.3 in.
 */
export function countFitting(room: number, size: number, gap: number): number {
  const HAIR = 1e-6;
  return Math.max(0, Math.floor((room + gap) / (size + gap) + HAIR));
}
