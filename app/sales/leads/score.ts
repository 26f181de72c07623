/** How promising a lead is, as the colours of its score. */
export function scoreBand(score: number): { fill: string } {
  if (score >= 70) return { fill: 'bg-green-600' };
  return { fill: score >= 40 ? 'bg-amber-500' : 'bg-slate-400' };
}
