/*
 * Loads the payment keywords of staff and draws one person's in a cell where they can be added and
 * removed. The hook is called once above the rows and holds the list for everybody; a cell filters
 * its own person's words from it. Adding and removing go through one shared busy state, and both
 * reload the shared list, which brings the change to the cells.
 */
import { Plus, Tag, X } from 'lucide-react';
import { useState } from 'react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';

/** A word of the bank's lines that tells whose salary a payment is. */
type UserPaymentKeyword = { id: string; keyword: string; userId: string };

/**
 * As the service sends it: the person may stand as a plain id, as a nested record, or both.
 */
type StoredKeyword = { id: string; keyword: string; userId?: string; user?: { id?: string } | null };

const PATH = '/bank-statement/user-keywords';

/**
 * The nested person's id goes first; with `user` null or left out, `userId` counts. Afterwards
 * there is one place to look, which the filter by person relies on.
 */
const readKeywords = (keywords: StoredKeyword[]): UserPaymentKeyword[] =>
  asList(keywords).map(({ id, keyword, userId, user }) => ({
    id: readText(id),
    keyword: readText(keyword),
    userId: readText(user?.id ?? userId),
  }));

/** The payment keywords of all staff, while the table of users is open. */
export function useUserKeywords(isWanted: boolean) {
  const load = useServiceData<StoredKeyword[], UserPaymentKeyword[]>(isWanted ? PATH : null, {
    accept: readKeywords,
    on401: 'refuse',
  });
  // Marks are kept by id, so work on one person or keyword leaves the buttons of the others
  // usable.
  const { run, isBusy } = useBusy();
  return {
    load,
    /** By the id of the person who gets a keyword, or of the keyword that leaves. */
    run,
    isBusy,
    remove: ({ id, keyword }: UserPaymentKeyword) =>
      run(id, async () => {
        // Judges by a freshly loaded list, as the one on the screen would still hold the keyword.
        const wasDone = async () => hasGone(await load.reload(), id);
        // Encoded, so that an id such as "a/b" stays one part of the path, "a%2Fb".
        const path = `${PATH}/${encodeURIComponent(id)}`;
        const answer = await request(path, { method: 'DELETE', on401: 'refuse', wasDone });
        if (!answer.ok) showFailure(answer, 'Could not remove the keyword.', `Keyword "${keyword}"`);
        // After a failure too: a keyword that somebody else has removed then leaves the screen.
        await load.reload();
      }),
  };
}

type UserKeywordsProps = { keywords: ReturnType<typeof useUserKeywords>; userId: string };

/** The keywords of one person. */
export function UserKeywords({ keywords: { load, isBusy, run, remove }, userId }: UserKeywordsProps) {
  // Belongs to this cell, so half-typed words of several people can stand side by side.
  const [typed, setTyped] = useState('');
  const sendNew = useSendNew<UserPaymentKeyword, string>({
    list: load,
    // Person and word must both match, since another person may hold the same word. The word is
    // compared exactly, capitals included.
    isSent: (stored, keyword) => stored.userId === userId && stored.keyword === keyword,
    isBegun: typed !== '',
  });
  // Undefined until the list is there, so "No keywords yet" shows only for a loaded list without
  // any for this person, not during the load or after it failed.
  const own = load.data?.filter((keyword) => keyword.userId === userId);
  const isBlank = typed.trim() === '';
  // Watches adding only, which runs under the person's id; a removal runs under the keyword's.
  const box = useRestWhileSending<HTMLSpanElement>(isBusy(userId));
  const add = () =>
    run(userId, async () => {
      // Trimmed once for all that follows: " rent " is sent, looked for and named in messages as
      // "rent".
      const keyword = typed.trim();
      // Enter in the box gets here even when the button is disabled for a blank text.
      if (!keyword) return;
      const sent = await sendNew(keyword, () => request(PATH, { json: { keyword, userId }, on401: 'refuse' }));
      if (sent.ok) {
        // Cleared only after success; after a failure the text stays for another try.
        setTyped('');
        await load.reload();
        return;
      }
      // Only a real refusal is told in the service's words: a status with the message "Too short"
      // reads "Could not add keyword: Too short". Without a status, or when an earlier try has
      // arrived, failureText finds the words.
      const isRefused = sent.status !== null && !sent.arrived;
      const text = isRefused ? `Could not add keyword: ${sent.message || 'Unknown error'}` : failureText(sent, '');
      showMessage(text, { title: `Keyword "${keyword}"` });
    });
  return (
    <div className="flex min-w-52 flex-col gap-1.5">
      {load.error && !load.data && <span className="text-red-700 text-xs">Couldn't load the keywords.</span>}
      {own?.length === 0 && <span className="text-slate-500 text-xs">No keywords yet</span>}
      <ul className="flex flex-wrap gap-1">
        {own?.map((stored) => (
          <li
            key={stored.id}
            className="inline-flex items-center gap-1 rounded-full bg-blue-100 pl-2 text-blue-900 text-xs"
          >
            <Tag className="size-3" aria-hidden />
            {stored.keyword}
            <IconButton
              label={`Remove ${stored.keyword}`}
              className="size-6! text-blue-900!"
              disabled={isBusy(stored.id)}
              onClick={() => remove(stored)}
            >
              <X className="size-3" aria-hidden />
            </IconButton>
          </li>
        ))}
      </ul>
      <span ref={box} className="flex items-center gap-1">
        <input
          aria-label="New payment keyword"
          autoComplete="off"
          className="field-box py-1!"
          placeholder="e.g. bank narration text"
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
          onKeyDown={({ key }) => key === 'Enter' && add()}
        />
        <IconButton label="Add keyword" disabled={isBlank} onClick={add}>
          <Plus className="size-4" aria-hidden />
        </IconButton>
      </span>
    </div>
  );
}
