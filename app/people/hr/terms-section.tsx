/*
 * Shows the active terms and conditions and lets a new version be written and published. The text
 * being written lives in a draft, next to the version it was started from; comparing the two tells
 * whether there is unsaved writing and whether somebody else has published meanwhile. Publishing
 * first reads the versions anew, stops if a newer one with another text has appeared, and only
 * then sends the draft. The draft is dropped only after success or on cancelling, so a failed
 * attempt loses no text.
 */
import { Plus, Save, Signature } from 'lucide-react';
import { useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import type { TermsVersion } from '#app/people/employees/records.ts';
import { type OnError, settleChange } from '#app/people/employees/settle-change.ts';
import { FoldingSection } from './folding-section.tsx';

/**
 * Gives undefined both while the versions haven't been read and when none is active. Callers that
 * must tell these apart look at the list itself. Should several be active, the first in the list
 * wins.
 */
export function currentTerms(versions: readonly TermsVersion[] | undefined): TermsVersion | undefined {
  return versions?.find(({ isActive }) => isActive === true);
}

/**
 * A missing version counts as one with empty title and content, so an untouched draft for the very
 * first terms is the same as no version. The comparison is exact: an added space makes a
 * difference.
 */
function isSameText(draft: TermsText, version: TermsText | undefined): boolean {
  return draft.title === (version?.title ?? '') && draft.content === (version?.content ?? '');
}

type TermsText = Pick<TermsVersion, 'title' | 'content'>;
type TermsSectionProps = { terms: ServiceLoad<TermsVersion[]>; onError: OnError };

/**
 * Serves as the heading of the section and as the subject of its error messages.
 */
const TITLE = 'Terms & Conditions';

/** The terms that employees accept, and their next version. */
export function TermsSection({ terms, onError }: TermsSectionProps) {
  // Null while the form is closed. An object, even one with empty texts, opens it.
  const [draft, setDraft] = useState<TermsText | null>(null);
  /** The version that the new one is written from. */
  const [base, setBase] = useState<TermsVersion>();
  const versions = terms.data;
  const current = currentTerms(versions);
  // Labels such as "v1" and "v2" for the versions that aren't active, in the order of the list.
  const earlier = (versions ?? []).filter(({ isActive }) => !isActive).map(({ version }) => `v${version}`);

  // Compared with the base and not with the current version: a reload may bring a newer current
  // version, which would make an untouched draft look written.
  const isWritten = draft !== null && !isSameText(draft, base);
  useLeaveGuard(isWritten, "The new terms and conditions haven't been published yet.");

  // Say the draft was started from version 3 and version 4 has come since with another text. The
  // first press makes version 4 the base, reports it and sends nothing. On the second press the
  // latest is the base itself, so the draft is sent, unless yet another version has appeared.
  const publish = async () => {
    // Does nothing while the title or the content is blank. Past this line the draft can't equal a
    // missing version, which the check in wasDone relies on.
    if (!draft?.title.trim() || !draft.content.trim()) return;
    // The fresh answer is used directly, since the versions held by this render are still those
    // from before the reload.
    const { data, isSuccess } = await terms.reload();
    if (!isSuccess) return onError("Nothing was published: the newest terms couldn't be read. Try again.", TITLE);
    const latest = currentTerms(data);
    // With no active version there is nothing newer, and the first terms go straight out.
    const isNewer = latest !== undefined && latest.id !== base?.id;
    if (isNewer && !isSameText(draft, latest)) {
      setBase(latest);
      return onError(
        `Version ${latest.version} was published while you were writing. It stands above your text: take over what yours lacks, then publish again.`,
        TITLE,
      );
    }
    const wasDone = async () => {
      // Reads the versions once more to see whether the draft has been stored. The same text isn't
      // enough: a draft published unchanged would match the version that was there before, so the
      // active id must also differ from the one read before sending.
      const stored = currentTerms((await terms.reload()).data);
      return stored?.id !== latest?.id && isSameText(draft, stored);
    };
    // A newer version with this very text is the own one, whose answer got lost.
    const answer = isNewer ? { ok: true as const } : await request('/hr/terms', { json: draft, wasDone });
    if (await settleChange(answer, { reload: terms.reload, onError, what: TITLE })) setDraft(null);
  };

  // The warning and the button wait until the versions have been read. Otherwise a slow or failed
  // load would look like missing terms and invite somebody to write them again.
  return (
    <FoldingSection
      glyph={Signature}
      title={TITLE}
      summary={current ? `current: v${current.version} "${current.title}"` : ''}
    >
      <FailedLoad loads={{ 'the terms': terms }} />
      {versions && !current && (
        <Notice tone="warning">
          No Terms &amp; Conditions set up yet — add one below before sending any agreement links.
        </Notice>
      )}
      {current && (
        // biome-ignore lint/a11y/noNoninteractiveTabindex: what scrolls must be in reach of the keyboard.
        <div tabIndex={0} className="max-h-40 overflow-y-auto whitespace-pre-wrap rounded-lg bg-slate-100 p-3 text-sm">
          {current.content}
        </div>
      )}
      {versions && versions.length > 1 && earlier.length > 0 && (
        <p className="text-slate-600 text-xs">Previous versions: {earlier.join(', ')}</p>
      )}
      {versions && !draft && (
        <Button
          className="self-start"
          onClick={() => {
            // Base and draft are set together from the same version, so a freshly opened form
            // doesn't count as written and can be left without a question.
            setBase(current);
            setDraft({ title: current?.title ?? '', content: current?.content ?? '' });
          }}
        >
          <Plus className="size-4" aria-hidden />
          {current ? 'Save New Version' : 'Add Terms & Conditions'}
        </Button>
      )}
      {draft && (
        <Form onSubmit={publish} className="flex flex-col gap-2">
          <input
            aria-label="Title"
            className="field-box"
            placeholder={`Title, e.g. ${DEFAULT_BRAND_NAME} Employee Agreement`}
            value={draft.title}
            onChange={({ target }) => setDraft({ ...draft, title: target.value })}
          />
          <textarea
            aria-label="Terms"
            className="field-box"
            rows={6}
            placeholder="Full terms & conditions text shown to the employee..."
            value={draft.content}
            onChange={({ target }) => setDraft({ ...draft, content: target.value })}
          />
          <div className="flex flex-wrap gap-2">
            <Button type="submit" tone="primary">
              <Save className="size-4" aria-hidden /> Publish as new version
            </Button>
            <Button onClick={() => setDraft(null)}>Cancel</Button>
          </div>
          <p className="text-slate-600 text-xs">
            Publishing creates a new version and becomes the one sent on future agreement links; past acceptances stay
            tied to the version the employee actually saw.
          </p>
        </Form>
      )}
    </FoldingSection>
  );
}
