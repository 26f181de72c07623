/*
 * Renders the section that argues why the product suits print shops, with a picture in one half
 * and a list of points in the other. The points are plain data above the component, which maps
 * them to list items in the order they are written.
 */
import { Layers, Printer, SquareKanban } from 'lucide-react';
import { WhatsAppGlyph } from '#app/foundation/ui/whatsapp-glyph.tsx';
import { FadeIn } from '../fade-in.tsx';
import { COLUMN, SECTION_HEADING } from '../look.ts';
import { Picture } from '../picture.tsx';
import orderTable from '../pictures/order-table.svg';

/**
 * Each `Glyph` is a component, not an element, so the list below can give it its own size and hide
 * it from screen readers. Lucide icons and our own `WhatsAppGlyph` stand side by side here, so
 * both must accept `className` and `aria-hidden`. Titles serve as React keys and have to differ.
 */
const POINTS = [
  {
    title: 'Built for printing, not adapted for it',
    text: 'Shaped by running a real print shop, not by a generic template.',
    Glyph: Printer,
  },
  {
    title: 'Production-first, not billing-first',
    text: 'Production tracking is the core, and invoices follow from it.',
    Glyph: SquareKanban,
  },
  {
    title: 'WhatsApp-native follow-ups',
    text: 'Reminders and updates reach customers where they are, not in an inbox they never open.',
    Glyph: WhatsAppGlyph,
  },
  {
    title: 'One system, not five logins',
    text: 'Production, accounts, CRM, dispatch and rewards in one place.',
    Glyph: Layers,
  },
];

/**
 * The picture has no delay and the text has 100, so the two halves come in one after the other.
 * `lazy` suits a picture that stands well below the top of the home page.
 */
export function BuiltForPrinting() {
  return (
    <section className="bg-slate-50">
      <div className={`${COLUMN} grid items-center gap-14 py-24 desk:grid-cols-2 phone:gap-10 phone:py-16`}>
        <FadeIn>
          <Picture
            src={orderTable}
            alt="Print shop team reviewing an order together"
            caption="Built by running a real shop, not designed in the abstract."
            lazy
          />
        </FadeIn>
        <FadeIn delay={100}>
          <h2 className={SECTION_HEADING}>Built specifically for printing businesses</h2>
          <ul className="mt-8 flex flex-col gap-6">
            {POINTS.map(({ title, text, Glyph }) => (
              <li key={title} className="flex gap-4">
                <span className="grid size-11 shrink-0 place-items-center rounded-2xl border border-slate-200 bg-white text-brand-dark">
                  <Glyph className="size-5" aria-hidden />
                </span>
                <div>
                  <h3 className="font-bold text-lg text-slate-900">{title}</h3>
                  <p className="text-slate-600">{text}</p>
                </div>
              </li>
            ))}
          </ul>
        </FadeIn>
      </div>
    </section>
  );
}
