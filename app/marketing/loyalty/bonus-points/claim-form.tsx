/*
 * Lets a staff member claim points for an activity, with a description and a file as evidence. The
 * choice is offered from the activities of type `MANUAL`, and the input is checked in the order of
 * the boxes before anything is sent. After success the own claims are read again, which updates
 * the list beside the form, and the boxes are emptied. After a failure they keep their content, so
 * the claim can be sent again.
 */
import { Send } from 'lucide-react';
import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FileChooser } from '#app/foundation/ui/files/file-chooser.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useOutcome } from '#app/marketing/outcome.tsx';
import { activityText, type BonusActivity, type BonusClaim, openActivities } from './records.ts';

/**
 * Both loads belong to the tab: `activities` fills the choice, and `mine` is where a sent claim is
 * looked for and what is reloaded afterwards.
 */
type ClaimFormProps = {
  activities: ServiceLoad<BonusActivity[]>;
  /** The own claims. */
  mine: ServiceLoad<BonusClaim[]>;
};

export function ClaimForm({ activities, mine }: ClaimFormProps) {
  // Holds the id and not the activity, which is looked up anew at each drawing. If the id is no
  // longer among the claimable ones, the select falls back to its empty option and submitting asks
  // for a choice.
  const [activityId, setActivityId] = useState('');
  const [details, setDetails] = useState('');
  const [file, setFile] = useState<File | null>(null);
  const outcome = useOutcome();
  const claimable = openActivities(activities.data, 'MANUAL');
  // What was chosen may have been switched off since.
  const activity = claimable.find(({ id }) => id === activityId);

  // The middle type describes what is remembered of a sent claim. It is apart from the form data,
  // whose file can't be compared with an entry in the list.
  const sendNew = useSendNew<BonusClaim, { activity: string; details: string; evidence: string }>({
    list: mine,
    // Matches by the activity's name and the exact details. This works because the details are
    // trimmed both in the form data and in the record; trimming one of them alone would make
    // "Review " and "Review" differ. The evidence isn't compared.
    isSent: (claim, sent) => claim.activity?.name === sent.activity && claim.details === sent.details,
  });
  // A chosen activity alone doesn't count as unsaved work; typed details or an attached file do.
  useLeaveGuard(details !== '' || file !== null, "Your bonus claim hasn't been submitted yet.");

  // The first check that fails ends the attempt, so one complaint is shown at a time.
  const send = async () => {
    outcome.clear();
    if (!activity) return outcome.fail("Choose which activity you're claiming");
    if (!details.trim()) return outcome.fail('Describe what you did');
    if (!file) return outcome.fail("Attach evidence (screenshot, photo, etc.) — it's required");
    // Sent as form data because of the file, which JSON can't carry.
    const form = new FormData();
    form.set('activityId', activity.id);
    form.set('details', details.trim());
    form.set('file', file);
    // The file is remembered by name and size, for example "photo.png 2048", so picking another
    // file usually gives a different record even when the words are the same.
    const claim = { activity: activity.name, details: details.trim(), evidence: `${file.name} ${file.size}` };
    const sent = await sendNew(claim, () => request('/rewards/bonus/claims', { form, on401: 'refuse' }));
    // The second text names the claim the failure belongs to, for someone who has moved on to
    // something else.
    if (!sent.ok) return outcome.fail(failureText(sent, 'Could not submit claim'), `Bonus claim for ${activity.name}`);
    // Not awaited, so the success message and the empty form don't wait for the list.
    mine.reload();
    outcome.succeed('Claim submitted — an admin will review it shortly.');
    // Emptying the details and the file also brings the leave guard down. All three boxes are
    // reset together, so the next claim can't go out with the previous evidence.
    setActivityId('');
    setDetails('');
    setFile(null);
  };

  // Submitting stays disabled until the activities have loaded. The hint about missing activities
  // waits for the same data, so it doesn't flash up while they are on their way.
  return (
    <FormSection
      title={
        <span className="flex items-center gap-2">
          <Send className="size-4" aria-hidden /> Submit a bonus claim
        </span>
      }
    >
      <FailedLoad loads={{ 'the activities': activities }} />
      <Form onSubmit={send} className="flex flex-col gap-3">
        <Field
          label="Activity"
          hint={
            activities.data && claimable.length === 0
              ? 'No claimable activities yet — ask an admin to add some.'
              : undefined
          }
        >
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Select an activity…"
              value={activity?.id ?? ''}
              onChange={setActivityId}
              options={[
                { value: '', label: 'Select an activity…' },
                ...claimable.map((option) => ({ value: option.id, label: activityText(option) })),
              ]}
            />
          )}
        </Field>
        <Field label="What did you do?">
          {(box) => (
            <textarea
              {...box}
              rows={3}
              className="field-box"
              placeholder="e.g. Got a 5-star Google review from Sharma Sweets on 12 March"
              value={details}
              onChange={({ target }) => setDetails(target.value)}
            />
          )}
        </Field>
        <Field label="Evidence attachment (required)">
          {({ id }) => <FileChooser id={id} file={file} onChange={setFile} accept="image/*,.pdf" />}
        </Field>
        {outcome.notice}
        <Button type="submit" tone="primary" className="self-start" busyText="Submit claim" disabled={!activities.data}>
          <Send className="size-4" aria-hidden /> Submit claim
        </Button>
      </Form>
    </FormSection>
  );
}
