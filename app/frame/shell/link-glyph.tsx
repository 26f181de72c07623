import { late } from '#app/foundation/ui/loading/late.tsx';
import type { GlyphName } from './glyphs.tsx';

const ScreenGlyph = late(async () => (await import('./glyphs.tsx')).ScreenGlyph, { unasked: true });
const GroupGlyph = late(async () => (await import('./glyphs.tsx')).GroupGlyph, { unasked: true });

type LinkGlyphProps = { name: GlyphName; isSmall?: boolean } | { groupId: string };

/** What stands before the words of a bar's link, in a place of its own: the page comes before the pictures. */
export function LinkGlyph(props: LinkGlyphProps) {
  return (
    <span className="grid size-[18px] shrink-0 place-items-center">
      {'name' in props ? (
        <ScreenGlyph name={props.name} size={props.isSmall ? 16 : 18} />
      ) : (
        <GroupGlyph groupId={props.groupId} />
      )}
    </span>
  );
}
