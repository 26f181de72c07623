import { useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import type { ErpConfig } from '#app/frame/navigation/erp-config.ts';
import { frameKey } from '#app/frame/shell/use-change-frame.ts';
import { type CeoReport, type ReviewStatus, readReport } from './records.ts';

/** The report, with the configuration and the state of the review, which are the same records as the frame's. */
export function useCeoReport(user: StoredUser | null | undefined) {
  const ofFrame = { on401: 'refuse', remember: true, key: frameKey(user?.email) } as const;
  const report = useServiceData<CeoReport | null, CeoReport | null>(user ? '/virtual-ceo/report' : null, {
    on401: 'refuse',
    accept: readReport,
  });
  const config = useServiceData<ErpConfig | null>(user ? '/erp-config' : null, ofFrame);
  const review = useServiceData<ReviewStatus | null>(user ? '/virtual-ceo/review-status' : null, ofFrame);

  // What the frame remembers of the last page may have changed: nothing shows before all three have answered once.
  const [isReady, setIsReady] = useState(false);
  const isWaiting = [report, config, review].some(({ isReloading }) => isReloading);
  if (user && !isWaiting && !isReady) setIsReady(true);

  return {
    report,
    config: config.data,
    review,
    isReady,
    isReloading: isWaiting,
    loadCeoReport: () => {
      for (const { reload } of [report, config, review]) reload();
    },
  };
}
