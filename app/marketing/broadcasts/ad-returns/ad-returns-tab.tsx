/*
 * Shows the months with their advertising costs and returns, and takes the upload of the contacts
 * file. One hook supplies the months, the typed spends, the saving and the upload; its result goes
 * whole to the table or the cards, which take the same props. Either of them can name a month
 * whose contacts then open in a dialog.
 */
import { FileUp, TrendingUp } from 'lucide-react';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import type { RoiMonth } from '#app/marketing/broadcasts/records.ts';
import { MonthCards } from './month-cards.tsx';
import { MonthTable } from './month-table.tsx';
import { useAdReturns } from './use-ad-returns.ts';

/**
 * The dynamic import lets the dialog's code load apart from the tab. The component is a named
 * export, so it is picked out of the module here.
 */
const MonthContactsDialog = late(async () => (await import('./month-contacts-dialog.tsx')).MonthContactsDialog);

/** What advertising costs, and what its contacts bring. */
export function AdReturnsTab() {
  // Called once and passed down, so that the boxes and the save button of a month work on the same
  // typed texts.
  const adReturns = useAdReturns();
  const { load, notice, isUploading, upload } = adReturns;
  // Without data the list is empty, which hides both the months and the note on missing costs,
  // while the loading line or the failure has its own place.
  const months = load.data ?? [];
  // The dialog is mounted only while there is a subject, so its search starts empty each time it
  // is mounted.
  const contacts = useOpenDialog<RoiMonth>();
  const isNative = useIsNativeApp();
  const { isCompact, lookSwitch } = useCompactSwitch();
  // Cards need both the app and the compact look; a browser gets the table even if compact is set.
  // The capital letter matters, since JSX takes a lowercase name for an HTML element.
  const Months = isNative && isCompact ? MonthCards : MonthTable;
  // The upload runs only if a file was really picked: an empty choice gives no `file`.
  return (
    <section aria-label="Ad Spend ROI" className="flex flex-col gap-3">
      <div className="flex flex-wrap items-start justify-between gap-3">
        <div className="min-w-0 flex-1 basis-72 phone:basis-full">
          <h2 className="flex items-center gap-2 font-semibold text-base">
            <TrendingUp className="size-5 text-brand" aria-hidden /> Ad Spend ROI
          </h2>
          <p className="max-w-3xl text-slate-600">
            The contacts created each month come from the AiSensy "Export Contacts" CSV. Upload it here or on the sales
            desk's call-compliance screen: it is the same file. Enter the month's Meta Ads and AiSensy spend to see
            conversions, sale and profit.
          </p>
        </div>
        <UploadButton
          tone="primary"
          accept=".csv"
          busy={isUploading}
          busyText="Uploading..."
          onPick={([file]) => file && upload(file)}
        >
          <FileUp className="size-4" aria-hidden /> Upload AiSensy Contacts CSV
        </UploadButton>
      </div>
      <FailedLoad loads={{ 'the months': load }} />
      {load.isLoading && <LoadingLine>Loading ROI data...</LoadingLine>}
      {months.length > 0 && (
        <>
          {isNative && lookSwitch}
          <Months months={months} adReturns={adReturns} onShowContacts={contacts.open} />
        </>
      )}
      {months.some(({ ordersMissingCost }) => ordersMissingCost > 0) && (
        <p className="text-slate-600">
          Some matched orders are excluded from Total Profit because their products have no cost slab set up (Total Sale
          still includes them).
        </p>
      )}
      {notice}
      {contacts.subject && <MonthContactsDialog month={contacts.subject} onClose={contacts.close} />}
    </section>
  );
}
