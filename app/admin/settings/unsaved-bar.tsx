import { Button } from '#app/foundation/ui/button.tsx';
import { FormBar } from '#app/foundation/ui/forms/form-bar.tsx';

type UnsavedSection = {
  title: string;
  isSaving: boolean;
  save: () => unknown;
  failure?: string | null;
};

/** The sections that have changed, each with its save: their own buttons may be far up the page. */
export function UnsavedBar({ sections }: { sections: readonly UnsavedSection[] }) {
  return (
    <FormBar>
      <span className="mr-auto font-medium">Not saved yet</span>
      {sections.map(({ title, isSaving, save, failure }) => (
        <span key={title} className="flex flex-wrap items-center gap-2">
          {failure && <span className="text-red-700">{failure}</span>}
          <Button boxes="unused" small tone="primary" busy={isSaving} onClick={save}>
            Save {title}
          </Button>
        </span>
      ))}
    </FormBar>
  );
}
