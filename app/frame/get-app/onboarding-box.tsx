/*
 * Lays out an icon, a heading with its text, and the actions in one row that wraps on narrow
 * screens. It holds no state; the cards that use it decide what it says and when it shows.
 */
import { Smartphone } from 'lucide-react';
import type { ReactNode } from 'react';

/**
 * The title is also the section's accessible name, hence a plain string. The text lands inside a
 * paragraph, so it may hold inline elements but no blocks.
 */
type OnboardingBoxProps = { title: string; text: ReactNode; actions: ReactNode };

/** The look of every card that is about getting the app. */
export function OnboardingBox({ title, text, actions }: OnboardingBoxProps) {
  // The text asks for a basis of 56 × 0.25rem = 14rem; where the icon, that and the actions don't
  // fit side by side, the actions wrap below.
  return (
    <section
      aria-label={title}
      className="flex flex-wrap items-center gap-3 rounded-xl border border-slate-200 bg-white p-4"
    >
      <span className="grid size-10 shrink-0 place-items-center rounded-full bg-slate-100 text-slate-600">
        <Smartphone className="size-5" aria-hidden />
      </span>
      <div className="min-w-0 flex-1 basis-56">
        <h2 className="font-semibold text-slate-900">{title}</h2>
        <p className="text-slate-600">{text}</p>
      </div>
      <div className="flex flex-wrap items-center gap-2">{actions}</div>
    </section>
  );
}
