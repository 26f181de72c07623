/*
 * Loads a day's report and, once that is there, the app versions, and saves monitoring switches. A
 * saved switch is written into the loaded report, so the table changes without another load.
 */
import { writeFailureText } from '#app/foundation/service/api.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { readReport, readVersions, type UsageReport, type UsageStaff } from './records.ts';

/** What staff phones sent of a day, and who is monitored. Only the service's answer moves a switch. */
export function useUsageReport(day: string) {
  const report = useServiceData<UsageReport, UsageReport>(`/app-usage/report?date=${encodeURIComponent(day)}`, {
    attempts: 2,
    accept: readReport,
  });
  // They are of no day, and so outlive the report of one.
  const versions = useServiceData('/app-usage/app-versions', {
    attempts: 2,
    enabled: report.data !== undefined,
    accept: readVersions,
  });
  const failure = useFailure();
  const { run, isBusy } = useBusy();

  const setMonitored = ({ id, name }: UsageStaff, wanted: boolean) =>
    run(id, async () => {
      failure.clear();
      // When the outcome is unclear, wasDone looks it up in a reloaded report; a person missing
      // from it counts as not done.
      const answer = await request<{ monitored?: boolean }>('/app-usage/monitor', {
        json: { agentId: id, monitored: wanted },
        wasDone: async () =>
          (await report.reload()).data?.staff.find((member) => member.id === id)?.monitored === wanted,
      });
      if (!answer.ok) {
        // A 401 gets no message here, though the switch stays unmoved as with other failures.
        if (answer.status !== 401) failure.tell(`Monitoring of ${name}`, writeFailureText(answer));
        return;
      }
      // The service's own word wins; the wanted state is used only if the answer doesn't tell.
      const monitored = answer.body?.monitored ?? wanted;
      report.change((sent) => ({
        ...sent,
        staff: sent.staff.map((member) => (member.id === id ? { ...member, monitored } : member)),
      }));
    });

  // Clears an old switch failure too, which would otherwise stay above fresh numbers.
  const refresh = () => {
    failure.clear();
    report.reload();
  };
  return { report, versions, problem: failure.text, setMonitored, isSaving: isBusy, refresh };
}
