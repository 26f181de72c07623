import { dialer } from '#app/foundation/native/call-manager.ts';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { Button } from '#app/foundation/ui/button.tsx';

export function OpenAppSettingsButton() {
  return <Button onClick={() => dialer.openAppSettings().catch(() => {})}>Open {MOBILE_APP_NAME} app settings</Button>;
}
