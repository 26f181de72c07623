import { formatNumber } from '#app/foundation/text/money.ts';

const TONES = { red: 'text-red-700', yellow: 'text-yellow-800' } as const;

/** What a movement added to a stock or took from it. */
export function SignedSheets({ sheets, zeroTone }: { sheets: number; zeroTone: keyof typeof TONES }) {
  if (sheets > 0) return <span className="font-medium text-green-700">+{formatNumber(sheets)}</span>;
  return <span className={`font-medium ${TONES[sheets < 0 ? 'red' : zeroTone]}`}>{formatNumber(sheets)}</span>;
}
