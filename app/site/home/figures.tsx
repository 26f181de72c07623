/*
 * Renders a dark band of three large figures, each with a glyph, a label and a line of text. One
 * `FadeIn` wraps the whole band, so the figures appear together instead of one by one.
 */
import { FileX, Store, Workflow } from 'lucide-react';
import { FadeIn } from '../fade-in.tsx';
import { COLUMN } from '../look.ts';

/**
 * `figure` is a string because it is shown exactly as written, and '5+' is no number. Labels are
 * the React keys and must differ. A fourth entry would wrap onto a second row of the three-column
 * grid.
 */
const FIGURES = [
  {
    figure: '1',
    label: 'Real printing business run on it daily',
    text: "Built inside our own operations, not in a vendor's office.",
    Glyph: Store,
  },
  {
    figure: '5+',
    label: 'Core workflows in one place',
    text: 'Production, accounts, CRM, WhatsApp automation and dispatch.',
    Glyph: Workflow,
  },
  {
    figure: '0',
    label: 'Spreadsheets required',
    text: 'What lived in spreadsheets or a notebook now lives in one system.',
    Glyph: FileX,
  },
];

export function Figures() {
  return (
    <section className={`${COLUMN} pb-20 phone:pb-14`}>
      <FadeIn className="grid rounded-3xl bg-slate-900 text-white desk:grid-cols-3">
        {FIGURES.map(({ figure, label, text, Glyph }) => (
          <div key={label} className="p-8 phone:p-6">
            <Glyph className="size-6 text-slate-300" aria-hidden />
            <p className="mt-4 font-extrabold text-6xl tracking-tight">{figure}</p>
            <p className="mt-3 font-bold text-lg">{label}</p>
            <p className="mt-1 text-slate-300">{text}</p>
          </div>
        ))}
      </FadeIn>
    </section>
  );
}
