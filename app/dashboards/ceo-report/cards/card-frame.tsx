import { CircleCheck, DollarSign, Factory, type LucideIcon, Package, Truck } from 'lucide-react';
import type { ReactNode } from 'react';

/**
 * `satisfies` checks the shape of each entry yet keeps the exact keys, so `keyof typeof` accepts
 * these four departments and no other string.
 */
const CEO_DEPARTMENTS = {
  ACCOUNTS: { label: 'Accounts', Glyph: DollarSign, color: '#6366f1' },
  PRODUCTION: { label: 'Production', Glyph: Factory, color: '#8b5cf6' },
  DISPATCH: { label: 'Dispatch', Glyph: Truck, color: '#f59e0b' },
  STOCK: { label: 'Stock & Costs', Glyph: Package, color: '#10b981' },
} as const satisfies Record<string, { label: string; Glyph: LucideIcon; color: string }>;

type CardFrameProps = { department: keyof typeof CEO_DEPARTMENTS; chips: ReactNode; children: ReactNode };

/** The card of a department, with its head. */
export function CardFrame({ department, chips, children }: CardFrameProps) {
  // One colour serves twice: at full strength for the icon, and as 10% in white for the head
  // behind it.
  const { label, Glyph, color } = CEO_DEPARTMENTS[department];
  return (
    <section aria-label={label} className="min-w-0 overflow-hidden rounded-xl border border-slate-200 bg-white">
      <header
        className="flex flex-wrap items-center gap-2 px-4 py-3 phone:px-3"
        style={{ background: `color-mix(in srgb, ${color} 10%, white)` }}
      >
        <Glyph className="size-5" style={{ color }} aria-hidden />
        <h2 className="mr-auto font-semibold text-slate-900">{label}</h2>
        {chips}
      </header>
      <div className="p-3 phone:p-2">{children}</div>
    </section>
  );
}

/** Stands for the card of a department without anything to do. */
export function AllClear({ department }: { department: keyof typeof CEO_DEPARTMENTS }) {
  const { label } = CEO_DEPARTMENTS[department];
  // `self-start` keeps this short box at its own height where a flex or grid parent would stretch
  // it to match a taller neighbour.
  return (
    <section
      aria-label={label}
      className="flex items-center gap-2 self-start rounded-xl border border-slate-200 bg-slate-50 px-4 py-3 text-slate-600"
    >
      <CircleCheck className="size-5 text-green-700" aria-hidden />
      <strong>{label}</strong> All clear! ✅
    </section>
  );
}

/**
 * The keys are also the words printed in the chip, as in "3 urgent", so renaming one changes the
 * text on the screen.
 */
const CHIP_LOOKS = {
  urgent: 'bg-red-100 text-red-800',
  medium: 'bg-amber-100 text-amber-900',
  low: 'bg-green-100 text-green-800',
};

/** How many items are so urgent; nothing for none. */
export function CountChip({ count, word }: { count: number; word: keyof typeof CHIP_LOOKS }) {
  // Because zero draws nothing, callers can place a chip for each priority without checking the
  // counts first.
  if (count === 0) return null;
  return (
    <span className={`rounded-full px-2 py-0.5 font-semibold text-xs ${CHIP_LOOKS[word]}`}>
      {count} {word}
    </span>
  );
}
