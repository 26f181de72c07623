import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';
import { useListView } from './use-list-view.ts';

const LOOKS = [
  { value: 'compact', label: 'Compact' },
  { value: 'table', label: 'Table' },
] as const;

/** Whether a list shows as cards. On phones the person can have the table all the same, which then scrolls sideways. */
export function useCompactSwitch() {
  const canBeCompact = useCompactLayout();
  const [look, setLook] = useListView<(typeof LOOKS)[number]['value']>('look', 'compact');
  return {
    isCompact: canBeCompact && look === 'compact',
    lookSwitch: canBeCompact && (
      <ChoiceButtons
        label="Show as"
        hidesLabel
        choices={LOOKS}
        value={look}
        onChange={setLook}
        className="grid-cols-2"
      />
    ),
  };
}
