/*
 * Draws one feature as a card: a glyph on a coloured square, the title, an optional claim, then
 * the text. Colours and any change of layout come from the caller through `className`.
 */
import type { LucideIcon } from 'lucide-react';
import { classNames } from '#app/foundation/ui/class-names.ts';

type FeatureCardProps = {
  title: string;
  claim?: string;
  text: string;
  Glyph: LucideIcon;
  /** Its ground, and how its two halves stand: the name, then what there is to say. */
  className?: string;
};

/**
 * The article has two direct children, the heading block and the text. A caller that turns it into
 * a two-column grid relies on that, so a third child would break such a layout.
 */
export function FeatureCard({ title, claim, text, Glyph, className }: FeatureCardProps) {
  return (
    <article className={classNames('flex h-full flex-col gap-3 rounded-3xl border p-7 phone:p-6', className)}>
      <div>
        <span className="mb-5 grid size-12 place-items-center rounded-2xl bg-brand text-white">
          <Glyph className="size-6" aria-hidden />
        </span>
        <h3 className="font-bold text-slate-900 text-xl">{title}</h3>
        {claim && <p className="mt-1 font-semibold text-brand-dark">{claim}</p>}
      </div>
      <p className="text-pretty text-slate-600 leading-relaxed">{text}</p>
    </article>
  );
}
