/*
 * Shows the dialer page for someone in a browser, where no dialing happens: where to get the app,
 * how the website and the phone work together, and the agent's call figures. Admins get their
 * settings below.
 */
import { AgentCallStats } from '#app/business/calls/agent-call-stats.tsx';
import { WhatsAppCreditsNotice } from '#app/business/calls/whatsapp-credits-notice.tsx';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { GetAppCard } from '#app/frame/get-app/get-app-card.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';

/**
 * Imported inside a function, so the settings module isn't loaded along with this one. It is
 * rendered just for admins.
 */
const AdminSections = late(async () => (await import('./settings/admin-sections.tsx')).AdminSections);

/** Tells a browser's user where the dialer runs. The frame shows the call itself, on every page. */
export function DialerInBrowser() {
  // The user may be missing; the optional access below then leaves the admin part out.
  const user = useSessionUser();
  return (
    <>
      <h1 className="font-semibold text-xl">Power Dialer</h1>
      <WhatsAppCreditsNotice />
      <p className="text-slate-600">
        Dialing runs in the {MOBILE_APP_NAME} Android app. Log in here with the same account: while your phone is
        dialing, this website shows the customer with a form for their reply — saving it makes the phone dial the next
        number.
      </p>
      <GetAppCard why="The dialer calls from your phone, so you need the app on it." />
      <AgentCallStats />
      {user?.role === 'ADMIN' && <AdminSections />}
    </>
  );
}
