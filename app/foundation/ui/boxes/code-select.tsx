import { LoaderCircle } from 'lucide-react';
import { useState } from 'react';
import { BADGE_TONES, type BadgeTable } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { MobileSelect } from './mobile-select.tsx';

type CodeSelectProps<Code extends string> = {
  ariaLabel: string;
  /** The stored code, which may be one that a newer service knows. */
  value: string;
  /** What the codes are called, and their tones. */
  table: Record<Code, BadgeTable[string]>;
  /** Those to choose from; all of the table, unless it is given. */
  codes?: readonly string[];
  isSaving: boolean;
  /** Ends when the choice is saved or refused. */
  onPick: (code: Code) => Promise<unknown>;
  /** Its width. */
  className: string;
};

/**
 * The state of a record, in the tone of its code, and the way to another one, which is sent at once. A choice shows while
 * it is on its way, and what is stored after that.
 */
export function CodeSelect<Code extends string>(props: CodeSelectProps<Code>) {
  const { ariaLabel, table, codes = Object.keys(table), isSaving, onPick, className } = props;
  const [chosen, setChosen] = useState('');
  // Disabled it would lose the focus of those who work by keyboard.
  const area = useRestWhileSending<HTMLSpanElement>(isSaving);
  const value = isSaving && chosen ? chosen : props.value;
  const isKnown = (code: string): code is Code => Object.hasOwn(table, code);
  const shown = codes.includes(value) ? codes : [value, ...codes];
  return (
    <span ref={area} aria-busy={isSaving} className="relative inline-block">
      <MobileSelect
        ariaLabel={ariaLabel}
        sendsAtOnce
        value={value}
        options={shown.map((code) => ({
          value: code,
          label: isKnown(code) ? table[code].label : code || '—',
          // It shows where the record stands.
          hidden: !codes.includes(code),
        }))}
        onChange={async (picked) => {
          if (!isKnown(picked) || isSaving) return;
          setChosen(picked);
          await onPick(picked);
          setChosen('');
        }}
        className={classNames(
          'min-h-8 rounded-lg px-2 font-medium text-xs phone:min-h-11 phone:text-base touch:min-h-11',
          className,
          BADGE_TONES[isKnown(value) ? table[value].tone : 'grey'],
          isSaving && 'cursor-progress appearance-none opacity-70',
        )}
      />
      {/* In the place of the arrow, so that nothing moves. */}
      {isSaving && (
        <span className="absolute inset-y-0 right-1.5 flex items-center">
          <LoaderCircle className="size-4 animate-spin text-slate-600" aria-label="Saving" />
        </span>
      )}
    </span>
  );
}
