/*
 * Tells the phone's user which permissions are missing and offers ways to grant them. It goes
 * through three cases in order: nothing while the permissions are unknown, at most a hint about
 * ending calls once allGranted is true, and otherwise a warning with the list of what is missing
 * and buttons for it.
 */
import { dialer, requestOverlayPermission } from '#app/foundation/native/call-manager.ts';
import type { DialerPermissions } from '#app/foundation/native/call-manager-plugin.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { PhoneSetup } from '../session/use-phone-setup.ts';

/**
 * The list shows the lines in this order. endCall is left out on purpose of the layout: it is
 * asked for separately, after allGranted, and so never holds up that warning's list.
 */
const NEEDED: [permission: keyof DialerPermissions, text: string][] = [
  ['callPhone', 'Make phone calls'],
  ['phoneState', 'Phone status (detect when a call ends)'],
  ['callLog', 'Call log (real call duration)'],
  ['notifications', 'Notifications'],
  ['overlay', `Display over other apps (return to ${MOBILE_APP_NAME} after each call)`],
];

/** What the phone's user has yet to allow. Nothing until the phone has told. */
export function PermissionHelp({ setup: { permissions, request } }: { setup: PhoneSetup }) {
  const { run, isBusy } = useBusy();
  if (!permissions) return null;
  const ask = () => run('ask', request);
  // The comparison with false matters: a phone that reports nothing about endCall gets no hint.
  if (permissions.allGranted) {
    return (
      permissions.endCall === false && (
        <Notice
          tone="info"
          actions={
            <Button busy={isBusy()} onClick={ask}>
              Allow ending calls
            </Button>
          }
        >
          Allow {MOBILE_APP_NAME} to end calls, so <strong>End call</strong> on your PC can hang up this phone.
        </Notice>
      )
    );
  }
  const missing = NEEDED.filter(([permission]) => !permissions[permission]);
  // It is given in the phone's settings, and no question of the phone's asks for it.
  const isOverlayLeft = missing.every(([permission]) => permission === 'overlay');
  // The primary tone marks the button that helps next. With callPhone and overlay missing it is
  // "Allow permissions"; with overlay alone it moves to "Allow display over apps".
  return (
    <Notice
      tone="warning"
      actions={
        <>
          <Button tone={isOverlayLeft ? 'plain' : 'primary'} busy={isBusy()} onClick={ask}>
            Allow permissions
          </Button>
          {!permissions.overlay && (
            <Button tone={isOverlayLeft ? 'primary' : 'plain'} onClick={requestOverlayPermission}>
              Allow display over apps
            </Button>
          )}
          <Button onClick={() => dialer.openAppSettings().catch(() => {})}>Open app settings</Button>
        </>
      }
    >
      The dialer needs these permissions:
      <ul className="list-disc pl-5">
        {missing.map(([permission, text]) => (
          <li key={permission}>{text}</li>
        ))}
      </ul>
    </Notice>
  );
}
