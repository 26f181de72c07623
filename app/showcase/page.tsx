/*
 * Gathers the sections on one page, in a fixed order and without handing them any props. The
 * heading, the link to the icons, the line about powers and the policies stand outside
 * RestUntilAlive, so they don't wait with the sections inside it.
 */
import { useOwnerPowers } from '#app/foundation/owner-powers/use-owner-powers.ts';
import { PoliciesWidget } from '#app/foundation/policies/policies-widget.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { RestUntilAlive } from '#app/foundation/ui/loading/rest-until-alive.tsx';
import { Boxes } from './boxes.tsx';
import { Buttons } from './buttons.tsx';
import { Dialogs } from './dialogs.tsx';
import { Lists } from './lists.tsx';
import { Marks } from './marks.tsx';
import { Places } from './places.tsx';
import { TabStrips } from './tab-strips.tsx';
import { Tables } from './tables.tsx';

/** Every shared widget in all its states, to look at while one works on them. Not part of a production build. */
export default function Showcase() {
  // It returns nothing that is used here. The page calls it once, above the tables further down
  // that carry the class mobile-stack.
  useStackedTables();
  // This only picks the wording of one line; no section is shown or held back by it.
  const hasOwnerPowers = useOwnerPowers();
  return (
    <main className="mx-auto flex max-w-5xl flex-col gap-6 p-4">
      <h1 className="font-semibold text-xl">Shared widgets</h1>
      <a href="/showcase/icons" className="underline">
        Animated icons
      </a>
      <p>The signed-in user {hasOwnerPowers ? 'holds' : "doesn't hold"} the owner's work powers.</p>
      <PoliciesWidget moduleTag="ORDERS" />
      <RestUntilAlive>
        <Buttons />
        <TabStrips />
        <Marks />
        <Boxes />
        <Dialogs />
        <Lists />
        <Places />
        <Tables />
      </RestUntilAlive>
    </main>
  );
}
