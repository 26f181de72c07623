/*
 * Turns the phone's reported permissions into notices, each under a condition of its own. Answers
 * come in through the calls object and changes go back through it: the links for the call log and
 * the contacts call its functions, while the one for recordings asks the phone and writes the
 * answer into the permissions itself. Once recordings are allowed, their request makes way for the
 * recorder hint and, where deletion is refused, the offer to turn that on.
 */
import type { ReactNode } from 'react';
import { callRecordings } from '#app/foundation/native/call-manager.ts';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { PhoneCalls } from './calls/use-phone-calls.ts';
import { RecordingSetupHint } from './recordings/recording-setup-hint.tsx';

/** What the phone's user has yet to allow, and what comes of it. Nothing until the phone has told. */
export function PermissionLines({ calls }: { calls: PhoneCalls }) {
  const { permissions, setPermissions, reload, allowContacts } = calls;
  if (!permissions) return null;
  // Recordings have three cases: null brings the notice about the latest app, false the steps to
  // allow them, true the recorder hint. Contacts and deleteRecordings are compared with false for
  // the same reason, so that null shows no line for them.
  const { brand, callLog, contacts, recordings, deleteRecordings } = permissions;
  const allowRecordings = async () => {
    const isAllowed = await callRecordings.requestPermission();
    // The user may take a while to answer, so the result is merged into the permissions as they
    // are by then, not as they were at the tap. If they are null by then, they stay null.
    setPermissions((before) => before && { ...before, recordings: isAllowed });
  };
  return (
    <>
      {!callLog && (
        <Line tone="error">
          Allow {MOBILE_APP_NAME} to read your call log to see your calls here.{' '}
          <LinkButton onClick={reload}>Allow</LinkButton>
        </Line>
      )}
      {contacts === false && (
        <Line>
          Allow {MOBILE_APP_NAME} to read your contacts to see names in your calls and your contacts list (they stay on
          this phone). <LinkButton onClick={allowContacts}>Allow</LinkButton>
        </Line>
      )}
      {recordings === null && (
        <Line tone="warning">
          Call recordings and phone contacts need the latest {MOBILE_APP_NAME} app. Install the new app to see contact
          names and attach recordings.
        </Line>
      )}
      {recordings === false && (
        <Line>
          To attach call recordings: turn on <strong>auto call recording</strong> in your phone's dialer settings, then{' '}
          <LinkButton onClick={allowRecordings}>allow {MOBILE_APP_NAME} to read audio files</LinkButton>.
        </Line>
      )}
      {recordings && <RecordingSetupHint brand={brand} />}
      {recordings && deleteRecordings === false && (
        <Line>
          Recordings saved in the ERP can be removed from this phone automatically (1 hour after they are saved). Turn
          on <strong>All files access</strong> for {MOBILE_APP_NAME} to allow this.
          <Button className="mt-2 flex min-h-11" onClick={() => callRecordings.requestDeletePermission()}>
            Turn on All files access
          </Button>
        </Line>
      )}
    </>
  );
}

function Line({ tone = 'info', children }: { tone?: 'info' | 'warning' | 'error'; children: ReactNode }) {
  return <Notice tone={tone}>{children}</Notice>;
}
