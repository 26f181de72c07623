/*
 * Chooses what the help page shows, inside the dashboard's shell. The support status is asked
 * first, and its loading, failed and switched-off outcomes are handled before the address is
 * looked at. So the form, a conversation or the list appears only once the service has said that
 * help is enabled.
 */
import { useSearchParams } from 'react-router';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { FailedHelpLoad, HelpSkeleton } from './help-pieces.tsx';
import { NewQuestionForm } from './new-question-form.tsx';
import { QuestionConversation } from './question-conversation.tsx';
import { QuestionList } from './question-list.tsx';

export default function HelpPage() {
  return (
    <DashboardShell>
      <div className="mx-auto flex w-full max-w-3xl flex-col gap-4 p-4 phone:p-3">
        <HelpRouter />
      </div>
    </DashboardShell>
  );
}

/**
 * Anything but a real true counts as off, also a missing field or the text "true".
 */
const readEnabled = ({ enabled }: { enabled?: unknown }) => enabled === true;

/** Which view the address asks for: ?new=1, ?t=7 or the list. */
function HelpRouter() {
  const isAlive = useIsAlive();
  const [query] = useSearchParams();
  const isEnabled = useServiceData('/support/status', { accept: readEnabled, on401: 'open-login' });
  if (!isAlive || isEnabled.isLoading) return <HelpSkeleton />;
  // Undefined means that no status could be read, false that help is off. The order keeps a
  // failure from being shown as "not set up".
  if (isEnabled.data === undefined) return <FailedHelpLoad load={isEnabled} />;
  if (!isEnabled.data) return <p>Help isn't set up for your company.</p>;
  if (query.get('new')) return <NewQuestionForm />;
  // Number(null) is 0, so an address without `t` falls through to the list, as do t=abc (NaN),
  // t=-3 and t=1.5.
  const id = Number(query.get('t'));
  if (Number.isSafeInteger(id) && id > 0) {
    // The key makes React start afresh for another id, so a half-typed reply can't move to a
    // different question.
    return <QuestionConversation key={id} id={id} wasSent={query.get('sent') === '1'} />;
  }
  return <QuestionList />;
}
