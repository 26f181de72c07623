/*
 * Draws a score as a ring that fills clockwise from the top, with the number and grade inside;
 * scoreLook gives the colour.
 */
import { scoreLook } from './score-look.ts';

/** The way round a circle with a radius of 52. */
const ROUND = 327;

export function ScoreRing({ score, grade }: { score: number | null; grade: string }) {
  const { text } = scoreLook(score);
  const ring = { cx: 60, cy: 60, r: 52, fill: 'none', strokeWidth: 10 };
  // The coloured dash is the scored share of the way round: 50 gives 163.5 of 327, and null gives
  // none.
  return (
    <div className={`relative size-36 ${text}`}>
      <svg viewBox="0 0 120 120" className="-rotate-90" aria-hidden="true">
        <circle {...ring} className="stroke-slate-200" />
        <circle {...ring} stroke="currentColor" strokeDasharray={`${((score ?? 0) / 100) * ROUND} ${ROUND}`} />
      </svg>
      <p className="absolute inset-0 flex flex-col items-center justify-center">
        <span className="font-bold text-4xl tabular-nums">{score ?? '—'}</span>
        <span className="text-slate-700 text-sm">{grade}</span>
      </p>
    </div>
  );
}
