/*
 * Loads the stored templates and carries out what the list offers: opening, beginning a new one
 * and deleting. Opening reads the single template afresh and hands it to `onOpen`; a failed read
 * is kept in `unread` with a way to retry. Of several openings only the latest may reach the
 * editor.
 */
import { useRef, useState } from 'react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { PageFailure, Unread } from './problem-banner.tsx';
import { type CertificateTemplate, REFUSALS, readTemplate, TEMPLATES_PATH } from './records.ts';

type TemplatesOptions = {
  failure: PageFailure;
  /** A template was read for the editor; null begins a new one. */
  onOpen: (template: CertificateTemplate | null) => void;
};

/**
 * Entries without a readable id are dropped, since paths, busy marks and card keys are all built
 * on it.
 */
const readTemplates = (templates: CertificateTemplate[]) =>
  asList(templates)
    .filter(({ id }) => readText(id))
    .map(readTemplate);

/** The stored templates, and the ways into the editor. */
export function useTemplates({ failure, onOpen }: TemplatesOptions) {
  const load = useServiceData<CertificateTemplate[]>(TEMPLATES_PATH, { ...REFUSALS, accept: readTemplates });
  const { run, isBusy } = useBusy();
  const [unread, setUnread] = useState<Unread | null>(null);
  /** What is being read for the editor. Whatever is opened next takes its place. */
  const opening = useRef<AbortController>(null);

  // Each opening needs its own controller, because an aborted one stays aborted.
  const startOpening = () => {
    opening.current?.abort();
    opening.current = new AbortController();
    return opening.current.signal;
  };
  // Encoded, as a slash in an id would otherwise split the path.
  const pathOf = (id: string) => `${TEMPLATES_PATH}/${encodeURIComponent(id)}`;

  const open = (id: string): Promise<void> =>
    run(id, async () => {
      const signal = startOpening();
      const answer = await request<CertificateTemplate>(pathOf(id), { ...REFUSALS, signal });
      // A replaced opening ends silently. Going on would put its template over the one opened
      // later, or report a failure nobody waits for.
      if (signal.aborted) return;
      try {
        // Thrown so that a refused answer and an unreadable template end in the same `catch`.
        if (!answer.ok) throw answer;
        const template = readTemplate(answer.body);
        setUnread(null);
        onOpen(template);
      } catch {
        setUnread({ text: 'Could not load this template', retry: () => open(id) });
        // It may have gone.
        load.reload();
      }
    });

  return {
    load,
    /** The template that couldn't be opened. */
    unread,
    isBusy,
    open,
    startNew: () => {
      // Nothing is read here, but a template still on its way must not replace the new one.
      startOpening();
      setUnread(null);
      onOpen(null);
    },
    remove: ({ id, name }: CertificateTemplate) =>
      run(id, async () => {
        failure.clear();
        const wasDone = async () => hasGone(await load.reload(), id);
        const answer = await request(pathOf(id), { ...REFUSALS, method: 'DELETE', wasDone });
        // Takes the card away at once, before the reload below brings the service's own list.
        if (answer.ok) load.change((templates) => templates.filter((other) => readText(other?.id) !== id));
        else failure.tell(`Template "${name}"`, failureText(answer, 'Could not delete template'));
        // Also after a failure, when the shown list may be out of date.
        await load.reload();
      }),
  };
}

export type Templates = ReturnType<typeof useTemplates>;
