import { useRef, useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import type { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { ErpConfig } from '#app/frame/navigation/erp-config.ts';
import { useChangeFrame } from '#app/frame/shell/use-change-frame.ts';

/** The tags of the report's cards. They stand in the business's configuration, of which nothing else is touched. */
export function useCardTags(config: ErpConfig | null | undefined, tell: typeof showMessage) {
  const changeFrame = useChangeFrame();
  /** What was chosen here and isn't saved yet; an empty id takes the tag off. */
  const [edits, setEdits] = useState<Readonly<Record<string, { tagId: string }>>>({});
  const lastSave = useRef<Promise<void>>(Promise.resolve());
  const stored = config?.virtualCeoCardTags ?? {};

  const save = async (itemId: string, edit: { tagId: string }, before: string | undefined) => {
    const only = (tagId: string | undefined) =>
      ({ virtualCeoCardTags: tagId ? { [itemId]: tagId } : {} }) as Partial<ErpConfig> as ErpConfig;
    const saved = await saveWhole<ErpConfig, ErpConfig>({
      path: '/erp-config',
      accept: readWhole,
      // Only the one card differs between the two, and so only that is laid over the record.
      before: only(before),
      edited: only(edit.tagId),
      write: (json) => request('/erp-config', { method: 'PUT', json, on401: 'refuse' }),
      on401: 'refuse',
    });
    if (saved.ok) changeFrame('/erp-config', saved.whole);
    setEdits((latest) => {
      if (latest[itemId] !== edit) return latest;
      const { [itemId]: _, ...others } = latest;
      return others;
    });
    if (!saved.ok) tell(failureText(saved, "The tag wasn't saved. Try again."), { title: 'Tag of a report card' });
  };

  return {
    tags: config?.virtualCeoTags ?? [],
    cardTags: { ...stored, ...Object.fromEntries(Object.entries(edits).map(([id, { tagId }]) => [id, tagId])) },
    saveCardTag: (itemId: string, tagId: string) => {
      if (!config) return;
      const edit = { tagId };
      setEdits((latest) => ({ ...latest, [itemId]: edit }));
      const before = edits[itemId]?.tagId ?? stored[itemId];
      // One after another: each reads what the last one wrote.
      lastSave.current = lastSave.current.then(() => save(itemId, edit, before));
    },
  };
}

function readWhole(config: ErpConfig): ErpConfig {
  if (!config || typeof config !== 'object' || !config.roleAccess) throw new TypeError('This is no configuration.');
  return config;
}
