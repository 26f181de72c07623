/*
 * Lets the user type a width and height and keeps them in a list of sizes that the parent owns.
 * The two boxes hold their text here until the form is submitted; then the text is parsed,
 * checked, compared with the kept sizes and passed up as a new list. Removing a size also passes
 * up a new list, so the given one is never changed in place.
 */
import { useState } from 'react';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { shortNumber } from '#app/layout-tools/image-kit/lengths.ts';
import { type DesignSize, formatDesignSize, isValidDesignSize, sizeKey } from '../design-sizes.ts';
import { newId } from '../new-id.ts';
import { PanelSection } from '../panel-section.tsx';

type DesignSizesSectionProps = { sizes: readonly DesignSize[]; onChange: (sizes: DesignSize[]) => void };

/** The print sizes that are kept for reuse. */
export function DesignSizesSection({ sizes, onChange }: DesignSizesSectionProps) {
  // Text and not a number, so an empty box stays distinct from 0 and can disable the Save button.
  const [width, setWidth] = useState('');
  const [height, setHeight] = useState('');

  const add = () => {
    const size = { wIn: shortNumber(Number.parseFloat(width)), hIn: shortNumber(Number.parseFloat(height)) };
    // The form is `noValidate`, so the browser checks nothing itself. A refused size leaves both
    // boxes as they were, ready to be corrected.
    if (!isValidDesignSize(size)) {
      return showMessage('Enter a width and height in inches, each above 0 and up to 25.');
    }
    // A size whose `sizeKey` is already kept isn't added again, but the boxes are still cleared as
    // after a save. The id is what the list uses to remove one entry.
    if (!sizes.some((kept) => sizeKey(kept) === sizeKey(size))) onChange([...sizes, { id: newId('sheet'), ...size }]);
    setWidth('');
    setHeight('');
  };

  return (
    <PanelSection title="Design Sizes (inches)">
      <form
        noValidate
        className="flex items-center gap-1.5"
        onSubmit={(event) => {
          // Otherwise the browser would submit the form itself and load the page anew.
          event.preventDefault();
          add();
        }}
      >
        <SizeBox label="W" value={width} onChange={setWidth} />
        <span className="text-slate-500">×</span>
        <SizeBox label="H" value={height} onChange={setHeight} />
        <Button small type="submit" disabled={!width || !height}>
          Save
        </Button>
      </form>
      {sizes.length === 0 ? (
        <p className="text-slate-500 text-xs">
          Save sizes here, then choose one on any slot to print the design at that size instead of stretching it.
        </p>
      ) : (
        <ul className="flex flex-wrap gap-1">
          {sizes.map((size) => (
            <li
              key={size.id}
              className="flex items-center rounded-full border border-slate-300 pl-2.5 text-slate-700 text-xs"
            >
              {formatDesignSize(size)}
              <button
                type="button"
                aria-label={`Remove ${formatDesignSize(size)}`}
                title="Remove this saved size"
                onClick={() => onChange(sizes.filter(({ id }) => id !== size.id))}
                className="inline-flex size-7 items-center justify-center text-slate-500 hover:text-slate-900 phone:size-11 touch:size-11"
              >
                ✕
              </button>
            </li>
          ))}
        </ul>
      )}
    </PanelSection>
  );
}

/**
 * Passes on the text as typed and drops the first argument of `onChange`, since `add` does the
 * parsing. The label is both placeholder and accessible name.
 */
function SizeBox({ label, value, onChange }: { label: string; value: string; onChange: (typed: string) => void }) {
  return (
    <NumberInput
      aria-label={label}
      placeholder={label}
      step={0.01}
      value={value}
      onChange={(_, typed) => onChange(typed)}
      className="field-box min-w-0 px-2"
    />
  );
}
