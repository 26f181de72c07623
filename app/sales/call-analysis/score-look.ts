/** Green from 80 on, amber from 60 on, red below. */
export function scoreLook(score: number | null): { text: string; bar: string } {
  if (score === null) return { text: 'text-slate-500', bar: 'bg-slate-300' };
  if (score >= 80) return { text: 'text-green-700', bar: 'bg-green-600' };
  return score >= 60 ? { text: 'text-amber-700', bar: 'bg-amber-500' } : { text: 'text-red-700', bar: 'bg-red-600' };
}
