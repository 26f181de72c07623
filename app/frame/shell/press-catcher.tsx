import { classNames } from '#app/foundation/ui/class-names.ts';

type PressCatcherProps = {
  onPress: () => void;
  /** Its layer, when that isn't the one around it. */
  className?: string;
};

/** Lies between an open menu or panel and the page: a press beside it closes it, and presses nothing else. */
export function PressCatcher({ onPress, className }: PressCatcherProps) {
  return (
    <div
      aria-hidden
      className={classNames('fixed inset-0', className)}
      // The focus stays where it is.
      onMouseDown={(event) => event.preventDefault()}
      // On the click, which ends a press. Gone any earlier, it would leave the click to what lies under it.
      onClick={(event) => {
        event.stopPropagation();
        // Who opens a panel by a double click doesn't mean to close it with the second half.
        if (event.detail < 2) onPress();
      }}
    />
  );
}
