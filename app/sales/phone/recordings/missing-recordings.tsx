import { useEffect } from 'react';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';

type RecordingHealthRow = {
  agentId: string;
  agentName: string;
  /** Of the calls that were answered in the last 24 hours, those without a recording. */
  missing: number;
  answered: number;
  /** Of the missing ones, calls with numbers that the phone's contacts have. */
  missingSavedContact: number;
};

/** Tells administrators whose phone records nothing. A failure tells nothing. */
export function MissingRecordings({ onComplete }: { onComplete: () => void }) {
  const { data, isLoading } = useServiceData('/crm/phone/recording-health', { accept: agentsOf, on401: 'refuse' });
  useEffect(() => {
    if (!isLoading) onComplete();
  }, [isLoading, onComplete]);
  if (!data || data.length === 0) return null;
  return (
    <Notice tone="warning">
      <p className="font-semibold">Recordings missing (last 24 hours)</p>
      <ul>
        {data.map(({ agentId, agentName, missing, answered, missingSavedContact }) => (
          <li key={agentId}>
            <strong>{agentName}</strong>: {missing} of {answered} answered calls have no recording
            {missingSavedContact > 0 && ` (${missingSavedContact} saved in their phone contacts)`}
          </li>
        ))}
      </ul>
      <p>
        Check their phone's call recorder is on for unknown numbers, the latest app is installed, and leads aren't saved
        in their phone contacts.
      </p>
    </Notice>
  );
}

const agentsOf = ({ agents }: { agents: RecordingHealthRow[] }) => asList(agents);
