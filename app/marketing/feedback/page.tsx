/*
 * Shows delivered orders in two tabs, those whose customers are still to be called and those whose
 * feedback is in. The chosen tab is held in one state, and each tab's part hands its own open flag
 * to `useFeedback`, which enables loading by it. Both parts draw the same four cases: loading,
 * failed, empty and filled. Saving happens in the first tab alone, through the `save` that goes
 * down to each row.
 */
import { useState } from 'react';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { keepFocus } from '#app/foundation/ui/windows/keep-focus.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { OrderToCall } from './order-to-call.tsx';
import type { FeedbackState } from './records.ts';
import { SubmittedFeedback } from './submitted-feedback.tsx';
import { useFeedback } from './use-feedback.ts';

/**
 * The ids double as the `state` value in the request path, so they have to stay what the service
 * expects.
 */
const TABS: { id: FeedbackState; label: string }[] = [
  { id: 'pending', label: 'To Call' },
  { id: 'submitted', label: 'Submitted' },
];

export default function FeedbackPage() {
  return (
    <DashboardShell>
      <Feedback />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with each change of a tab. */
function Feedback() {
  // The same comparison feeds `KeptTab` and the part inside it, so that what is visible and what
  // is loaded can't drift apart.
  const [tab, setTab] = useState<FeedbackState>('pending');
  return (
    <Tabs title="Feedback" label="Feedback" tabs={TABS} active={tab} onChange={setTab}>
      <div className="mx-auto w-full max-w-4xl p-4 phone:p-3">
        <KeptTab isOpen={tab === 'pending'}>
          <ToCall isOpen={tab === 'pending'} />
        </KeptTab>
        <KeptTab isOpen={tab === 'submitted'}>
          <Submitted isOpen={tab === 'submitted'} />
        </KeptTab>
      </div>
    </Tabs>
  );
}

/**
 * The empty text needs a loaded list of length 0; while `data` is undefined, neither it nor any
 * row appears.
 */
function ToCall({ isOpen }: { isOpen: boolean }) {
  const { load, save } = useFeedback('pending', isOpen);
  return (
    <FormSection title="Delivered orders waiting for feedback (last 60 days)">
      {load.isLoading && <LoadingLine />}
      <FailedLoad loads={{ 'the orders': load }} />
      {load.data?.length === 0 && <p className="text-slate-500">Nobody to call.</p>}
      <ul ref={keepFocus} className="flex flex-col divide-y divide-slate-100">
        {load.data?.map((order) => (
          <OrderToCall key={order.id} order={order} onSave={save} />
        ))}
      </ul>
    </FormSection>
  );
}

/**
 * Takes just `load` from the hook, as there is nothing to save here.
 */
function Submitted({ isOpen }: { isOpen: boolean }) {
  const { load } = useFeedback('submitted', isOpen);
  return (
    <FormSection title="Feedback of customers">
      {load.isLoading && <LoadingLine />}
      <FailedLoad loads={{ 'the feedback': load }} />
      {load.data?.length === 0 && <p className="text-slate-500">No feedback yet.</p>}
      <ul className="flex flex-col divide-y divide-slate-100">
        {load.data?.map((order) => (
          <SubmittedFeedback key={order.id} order={order} />
        ))}
      </ul>
    </FormSection>
  );
}
