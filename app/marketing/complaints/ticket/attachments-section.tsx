/*
 * Shows a ticket's attachments as tiles and uploads further ones. An upload goes through
 * sendFileOnce, which gets the tries kept by the section and, as evidence, ways to read the
 * attachments the ticket holds before and after. That evidence goes by file name and id together,
 * as a name alone may belong to somebody else's file. The ticket is loaded again after each
 * answer, which brings a new file onto the page.
 */
import { Paperclip, Upload } from 'lucide-react';
import { readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { type FileFacts, sendFileOnce } from '#app/foundation/service/send-file-once.ts';
import { inList, type Reading, readIds, readingOf } from '#app/foundation/service/send-once.ts';
import { useTries } from '#app/foundation/service/use-tries.ts';
import { isWebAddress } from '#app/foundation/text/web-address.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { ComplaintAttachment, ComplaintTicket } from '#app/marketing/complaints/records.ts';
import type { TicketPanelProps } from './use-ticket.ts';

export function AttachmentsSection({ ticket, open }: TicketPanelProps) {
  // Lives as long as the section, not just for one press, so a repeated upload meets the tries
  // made before it.
  const tries = useTries();
  // Takes the first file and ignores the rest, because one request carries one file.
  const upload = ([file]: File[]) => {
    // The list may be empty, and then there is nothing to send.
    if (!file) return;
    const form = new FormData();
    form.set('file', file);
    const evidence = inList<FileFacts, ComplaintAttachment>({
      // A colleague's may have the same name since the ticket was opened, as photos of phones do.
      readKnown: () => readIds(async () => filesOf(await open.load.reloadIfOld())),
      // Loads anew without regard to age, unlike readKnown above: a file that has just arrived
      // can't be in an older copy.
      read: async () => filesOf(await open.load.reload()),
      // Tells apart attachments that share a name, so those known beforehand aren't mistaken for
      // the new one.
      idOf: ({ id }) => id,
      isSent: ({ fileName }, { name }) => fileName === name,
    });
    open.act('upload', {
      send: async () => {
        const answer = await sendFileOnce(tries, open.path, file, evidence, () =>
          request(`${open.path}/attachments/upload`, { form, on401: 'refuse' }),
        );
        // Runs before the answer is handed back and whatever it says, so the tiles also show a
        // file that arrived although its request failed.
        await open.load.reload();
        return answer;
      },
      refused: 'Could not upload attachment',
    });
  };
  const failure = open.failureOf('upload');
  return (
    <section className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4">
      <div className="flex items-center justify-between gap-2">
        <h2 className="font-semibold">Attachments</h2>
        <UploadButton small accept="image/*,.pdf" busy={open.isBusy('upload')} onPick={upload}>
          <Upload className="size-3.5" aria-hidden /> Upload
        </UploadButton>
      </div>
      {failure && <Notice tone="error">{failure}</Notice>}
      {ticket.attachments.length === 0 && <p className="text-slate-500">No attachments yet.</p>}
      <ul className="grid grid-cols-4 gap-3 phone:grid-cols-3">
        {ticket.attachments.map((file) => (
          <li key={file.id}>
            <AttachmentTile file={file} />
          </li>
        ))}
      </ul>
    </section>
  );
}

/**
 * Picks the attachments out of a reading of the ticket, so both reads of the evidence yield the
 * same kind of list.
 */
const filesOf = (ticket: Reading<ComplaintTicket>) => readingOf(ticket, ({ attachments }) => attachments);

function AttachmentTile({ file: { url, fileName, fileType } }: { file: ComplaintAttachment }) {
  // An address that fails this check is neither linked nor loaded as a picture; the tile then
  // shows the paperclip and the name. With a web address, "image/png" gives a picture, and
  // "application/pdf" or no type at all gives the paperclip.
  const isSafe = isWebAddress(url);
  return (
    <a
      href={isSafe ? url : undefined}
      target="_blank"
      rel="noreferrer"
      className="flex flex-col gap-1 rounded-lg border border-slate-200 p-1.5 text-center text-xs hover:bg-slate-50"
    >
      {isSafe && readText(fileType).startsWith('image/') ? (
        <img src={url} alt="" loading="lazy" className="aspect-square w-full rounded object-cover" />
      ) : (
        <span className="flex aspect-square w-full items-center justify-center rounded bg-slate-100 text-slate-500">
          <Paperclip className="size-6" aria-hidden />
        </span>
      )}
      <span className="truncate">{readText(fileName)}</span>
    </a>
  );
}
