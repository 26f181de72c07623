/*
 * Draws a button that looks pressed while a filter is on; the caller holds `isOn` and flips it in
 * `onPress`.
 */
import type { ReactNode } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';

/**
 * `onLook` replaces the plain border, background and text colours, so it has to bring all three.
 */
type FilterToggleProps = { isOn: boolean; title: string; onLook: string; onPress: () => void; children: ReactNode };

export function FilterToggle({ isOn, title, onLook, onPress, children }: FilterToggleProps) {
  return (
    <Button
      boxes="unused"
      tone="own"
      aria-pressed={isOn}
      title={title}
      onClick={onPress}
      className={classNames('border', isOn ? onLook : 'border-slate-300 bg-white text-slate-700 hover:bg-slate-50')}
    >
      {children}
    </Button>
  );
}
