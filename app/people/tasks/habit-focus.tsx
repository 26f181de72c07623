/**
 * Renders a fixed card of four headed texts from these pairs, whose first entries also serve as
 * React keys and so must differ.
 */
const ROLES = [
  ['Live', 'Health, energy, cash flow, production basics'],
  ['Love', 'Team trust, customer care, family commitments'],
  ['Learn', 'Training, systems, experiments, better process'],
  ['Legacy', 'Brand, culture, SOPs, long-term capability'],
] as const;

/** What the week's tasks are to serve. */
export function HabitFocus() {
  // The order class works on phones because the page dissolves the surrounding column there, which
  // makes this section a flex item beside the lists.
  return (
    <section className="rounded-xl border border-slate-200 bg-white p-4 phone:order-last phone:p-3">
      <h2 className="mb-2 font-semibold text-base">Habit 3 Focus</h2>
      <dl className="grid grid-cols-2 gap-2">
        {ROLES.map(([role, text]) => (
          <div key={role} className="rounded-lg bg-slate-50 p-2.5">
            <dt className="font-semibold">{role}</dt>
            <dd className="text-slate-600 text-xs">{text}</dd>
          </div>
        ))}
      </dl>
    </section>
  );
}
