/*
 * Shows an employee the terms behind a personal link and takes the acceptance, made of a tick, a
 * typed name and an ID file. The token from the address gives one path, which loads the agreement
 * and, with `/accept` added, receives the form. The loaded answer is checked first; then the page
 * draws either the form or the thanks. The thanks appear if the service reports an earlier
 * acceptance or if the form has just been sent with success.
 */
import { CircleCheck, Paperclip, Signature } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { useParams } from 'react-router';
import { useBranding } from '#app/foundation/branding/branding.ts';
import { readPlain } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { FileChooser } from '#app/foundation/ui/files/file-chooser.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

/** What an employee is asked to accept. */
type HrAgreement = {
  employeeName: string;
  termsTitle: string;
  termsContent: string;
  /**
   * Read in two places: by the page, to choose the thanks over the form, and by the form's
   * `wasDone`, to learn from a fresh load whether a sending got through.
   */
  alreadyAccepted: boolean;
  acceptedAt?: string | null;
};

/** Opened from a mail, without a sign-in: the token in the address is all that it needs. */
export default function HrAgreementPage() {
  // Without a token the load gets null in place of a path, and the notice about the link is drawn
  // from `!token`, not from an error.
  const { token = '' } = useParams();
  // Encoded, so that a slash or a question mark in the token stays inside its own part of the
  // path.
  const path = `/hr/agreement/${encodeURIComponent(token)}`;
  const brand = useBranding();
  const agreement = useServiceData(token ? path : null, {
    anonymous: true,
    on401: 'refuse',
    joinMessages: ',',
    accept: asAgreement,
  });
  // Set after a successful sending, so the thanks appear without another load. The `data` at hand
  // may then still be from before the acceptance and lack `acceptedAt`, in which case the thanks
  // leave out the line with the date.
  const [isDone, setIsDone] = useState(false);
  const { data, error } = agreement;
  return (
    <main className="flex min-h-dvh items-start justify-center bg-slate-100 px-4 py-8 phone:px-3 phone:py-4">
      <section className="flex w-full max-w-2xl flex-col gap-4 rounded-2xl border border-slate-200 bg-white p-6 shadow-sm phone:p-4">
        <h1 className="flex items-center gap-2 font-semibold text-lg">
          <Signature className="size-5 shrink-0 text-slate-500" aria-hidden /> {brand.name} — HR Agreement
        </h1>
        {agreement.isLoading && (
          <div className="text-center text-slate-600">
            <Loading />
            Loading agreement...
          </div>
        )}
        {!token && <Notice tone="error">This link is invalid or has expired.</Notice>}
        {error && !data && <Notice tone="error">{loadText(error)}</Notice>}
        {data && (isDone || data.alreadyAccepted) && <Thanks agreement={data} />}
        {data && !isDone && !data.alreadyAccepted && (
          <AcceptForm agreement={data} path={path} onDone={() => setIsDone(true)} reload={agreement.reload} />
        )}
      </section>
    </main>
  );
}

function Thanks({ agreement: { employeeName, acceptedAt } }: { agreement: HrAgreement }) {
  return (
    <div className="flex gap-2 rounded-lg border border-green-200 bg-green-50 p-4 text-green-900">
      <CircleCheck className="mt-0.5 size-5 shrink-0" aria-hidden />
      <div>
        <p>Thank you, {employeeName}. Your acceptance and ID proof have been recorded.</p>
        {acceptedAt && <p>Accepted on {formatDate(acceptedAt, 'date time')}</p>}
      </div>
    </div>
  );
}

type AcceptFormProps = {
  agreement: HrAgreement;
  path: string;
  onDone: () => void;
  /**
   * Resolves with the data just loaded. The form needs it from there, because the `agreement` that
   * a running `accept` can see is the one from before the reload.
   */
  reload: () => Promise<{ data?: HrAgreement }>;
};

/**
 * Holds the tick, the name and the file in its own state. A failed sending leaves them as they
 * are, with the error above, so the employee can try again; a successful one calls `onDone`, and
 * the page puts the thanks in the form's place.
 */
function AcceptForm({ agreement, path, onDone, reload }: AcceptFormProps) {
  const { employeeName, termsTitle, termsContent } = agreement;
  const [isAgreed, setIsAgreed] = useState(false);
  const [name, setName] = useState('');
  const [file, setFile] = useState<File | null>(null);
  const [error, setError] = useState<string | null>(null);
  // A name of spaces alone counts as none, in line with the trimmed name that is sent. As a
  // constant that includes `file !== null`, this also lets TypeScript take `file` for a File once
  // `accept` has checked it.
  const isComplete = isAgreed && name.trim() !== '' && file !== null;

  const accept = async () => {
    // The same condition disables the button; repeated here, it holds however the form comes to be
    // submitted.
    if (!isComplete) return;
    // Cleared before the sending, so that an old failure isn't taken for the answer to this try.
    setError(null);
    const form = new FormData();
    form.append('signatureName', name.trim());
    form.append('file', file);
    const answer = await request(`${path}/accept`, {
      form,
      anonymous: true,
      on401: 'refuse',
      joinMessages: ',',
      // Loads the agreement again and answers from what the service has recorded by then. If that
      // load brings no data, the result is undefined and so doesn't count as accepted.
      wasDone: async () => (await reload()).data?.alreadyAccepted,
    });
    if (answer.ok) onDone();
    else setError(sendText(answer));
  };

  return (
    <Form onSubmit={accept} className="flex flex-col gap-4">
      {error && <Notice tone="error">{error}</Notice>}
      <p>Hi {employeeName}, please review the terms below and confirm your acceptance.</p>
      <div className="overflow-hidden rounded-lg border border-slate-200">
        <h2 className="bg-slate-100 px-3 py-2 font-semibold">{termsTitle}</h2>
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: what scrolls must be in reach of the keyboard. */}
        <div tabIndex={0} className="max-h-80 overflow-y-auto whitespace-pre-wrap break-words p-3">
          {termsContent}
        </div>
      </div>
      <label className="flex items-center gap-2 touch:min-h-11">
        <input
          type="checkbox"
          className="size-4 shrink-0 touch:size-5"
          checked={isAgreed}
          onChange={({ target }) => setIsAgreed(target.checked)}
        />
        I have read and agree to the terms above.
      </label>
      <Labelled label="Type your full name to sign">
        {(id) => (
          <input
            id={id}
            className="field-box"
            placeholder="Your full name"
            autoComplete="name"
            enterKeyHint="done"
            value={name}
            onChange={({ target }) => setName(target.value)}
          />
        )}
      </Labelled>
      <Labelled label="Upload a scan/photo of your ID proof (required)">
        {(id) => (
          <>
            <FileChooser
              id={id}
              file={file}
              onChange={setFile}
              accept="image/*,application/pdf"
              buttonLabel="Choose ID proof"
              hideName
            />
            <p className="flex min-w-0 items-center gap-1.5 break-all text-sm">
              <Paperclip className="size-3.5 shrink-0" aria-hidden />
              {file ? `${file.name} (${(file.size / 1024 / 1024).toFixed(2)} MB)` : 'No file chosen'}
            </p>
            <p className="text-slate-500 text-xs">Image or PDF, up to 5 MB.</p>
          </>
        )}
      </Labelled>
      <Button
        type="submit"
        tone="primary"
        disabled={!isComplete}
        className="self-start touch:min-h-12 touch:w-full touch:text-base"
      >
        <CircleCheck className="size-4" aria-hidden /> Accept &amp; Sign
      </Button>
    </Form>
  );
}

/**
 * Ties a caption to its box. The children are a function because the id is made here, while only
 * the caller knows which element must carry it.
 */
function Labelled({ label, children }: { label: string; children: (id: string) => ReactNode }) {
  // The first word of the label serves as the id: "Type" for the name and "Upload" for the file.
  // Labels on this page must therefore begin with different words, or two boxes would share an id
  // and both captions would lead to the first box.
  const id = label.split(' ')[0] ?? '';
  return (
    <div className="flex flex-col gap-1.5">
      <label htmlFor={id} className="font-medium text-sm">
        {label}
      </label>
      {children(id)}
    </div>
  );
}

/**
 * Chooses the words for a failed load. A status without a `cause` means that the service's own
 * message can be shown; with a cause, or without a status, the text comes from the cause if that
 * is an Error with a message, and is a general one otherwise.
 */
function loadText({ status, message, cause }: { status: number | null; message: string; cause?: unknown }): string {
  if (status !== null && cause === undefined) return message || 'This link is invalid or has expired.';
  return (cause instanceof Error && cause.message) || 'Could not load this agreement.';
}

/**
 * Gives `failureText` a reason taken from the failure itself. A failure that isn't an Error, or
 * has an empty message, gets the general sentence.
 */
function sendText(answer: FailedAnswer): string {
  const reason = (answer.failure instanceof Error && answer.failure.message) || 'Something went wrong.';
  return failureText(answer, 'Could not submit acceptance.', reason);
}

/**
 * Turns an answer without an employee's name into a failed load, so the form is never drawn around
 * missing terms of address. The `?.` lets a null body end in the same error and not in one about
 * reading a property.
 */
function asAgreement(body: HrAgreement): HrAgreement {
  if (!body?.employeeName) throw new TypeError('Could not load this agreement.');
  return readPlain(body);
}
