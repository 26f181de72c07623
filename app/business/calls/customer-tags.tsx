import { Badge } from '#app/foundation/ui/badge.tsx';

/** What a customer was marked with, each mark once. */
export function CustomerTags({ tags }: { tags: readonly string[] }) {
  return (
    tags.length > 0 && (
      <ul className="flex flex-wrap gap-1">
        {[...new Set(tags)].map((tag) => (
          <li key={tag}>
            <Badge>{tag}</Badge>
          </li>
        ))}
      </ul>
    )
  );
}
