/*
 * Lists the client businesses, opens the form for one of them and sends test wish cards. Two loads
 * feed the tab: the businesses fill the rows, and the festivals decide which one a test can use.
 * The test buttons of the rows share one chosen festival. Each business is first paired with its
 * buttons, and the same rows are then drawn as cards on a phone or as a table elsewhere. While the
 * dialog has a subject, ListOrForm also gets the form.
 */
import { Plus, Send } from 'lucide-react';
import { useState } from 'react';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ListOrForm } from '#app/foundation/ui/lists/list-or-form.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { FESTIVALS_PATH } from '#app/marketing/events/festivals/festivals.ts';
import { LoadProblem } from '#app/marketing/events/load-problem.tsx';
import type { ClientBusiness, Festival } from '#app/marketing/events/records.ts';
import {
  ActiveBadge,
  EditButton,
  EntryActions,
  EntryCard,
  EntryName,
} from '#app/marketing/events/register/entry-parts.tsx';
import { useTestSends } from '#app/marketing/events/register/use-test-sends.ts';
import { REFUSAL } from '#app/marketing/events/service.ts';
import type { News } from '#app/marketing/events/use-news.tsx';
import { CLIENTS_PATH } from './clients.ts';

/**
 * The form's module is fetched through a dynamic import, so a plain import of it at the top would
 * pull it into this tab's own code again. The import gives the whole module, hence the pick of the
 * named export.
 */
const ClientBusinessForm = late(async () => (await import('./client-business-form.tsx')).ClientBusinessForm);

/**
 * Takes the place of the test button's usual title once the festivals have loaded and none of them
 * can be used. While they are still loading the button is disabled too, but keeps its usual title.
 */
const NO_TEST_FESTIVAL =
  'No festival has a Client Wish Card template assigned yet — set one on the Festivals tab first';

/** The firm's own clients that get a card with their own name and logo on festivals. */
export function ClientBusinessesTab({ isOpen, news }: { isOpen: boolean; news: News }) {
  // Both loads wait for the tab to be open and pass their answers through asPlainList.
  const options = { ...REFUSAL, enabled: isOpen, accept: asPlainList };
  const businesses = useServiceData<ClientBusiness[]>(CLIENTS_PATH, options);
  const festivals = useServiceData<Festival[]>(FESTIVALS_PATH, options);
  // The subject has three states: undefined while the form is closed, null for a new business, and
  // a business when that one is edited. A plain truth test would therefore mix up "new" with
  // "closed".
  const form = useOpenDialog<ClientBusiness | null>();
  const tests = useTestSends(CLIENTS_PATH, news);
  const isPhone = usePhoneLayout();
  // The rows are made from shown and not from the whole list. The end ref goes on the div after
  // the list, and as just one of the two layouts is drawn, it has one place at a time.
  const { shown, end } = useGrowingList(businesses.data ?? [], 'businesses');

  // A festival whose clientTemplateId is null, missing or empty can't be used for a test and drops
  // out. Before the festivals are loaded this is an empty list.
  const testFestivals = festivals.data?.filter(({ clientTemplateId }) => clientTemplateId) ?? [];
  const [chosenId, setChosenId] = useState('');
  // The chosen id is looked up again on each render, so it may go stale without harm. At first ''
  // matches no festival and the first usable one is taken. If festival B was chosen and then loses
  // its template, the choice falls back to the first one left, and with none left testFestival is
  // undefined.
  const testFestival = testFestivals.find(({ id }) => id === chosenId) ?? testFestivals[0];

  // The business goes along as the record to send to, and the body holds just the festival's id. A
  // business without a name is called "this business" in the message of success.
  const sendClientTest = (business: ClientBusiness, { id: festivalId }: Festival) =>
    tests.send(business, {
      name: business.businessName,
      json: { festivalId },
      sent: `Sent — check WhatsApp for ${business.businessName || 'this business'}'s test wish card.`,
      unreached: 'Send did not reach this business — check the AiSensy client-wish-card template/campaign setup',
    });
  // The buttons are made here so that cards and table offer the same ones. The check of
  // testFestival inside onClick repeats what disabled says, because the type still allows
  // undefined there.
  const rows = shown.map((business) => ({
    business,
    actions: (
      <EntryActions>
        <Button
          small
          busy={tests.isSendingTo(business)}
          disabled={!testFestival}
          title={festivals.data && !testFestival ? NO_TEST_FESTIVAL : 'Send a test wish card now'}
          onClick={() => testFestival && sendClientTest(business, testFestival)}
        >
          <Send className="size-3.5" aria-hidden /> {isPhone ? 'Send test' : 'Test'}
        </Button>
        <EditButton name={business.businessName} isPhone={isPhone} onEdit={() => form.open(business)} />
      </EntryActions>
    ),
  }));

  // The comparison with undefined matters: form.open(null) has to show the form for a new
  // business, and null would fail a plain truth test.
  return (
    <ListOrForm
      form={
        form.subject !== undefined && (
          <ClientBusinessForm business={form.subject} businesses={businesses} news={news} onClose={form.close} />
        )
      }
    >
      <p className="text-slate-600">
        The client businesses of {DEFAULT_BRAND_NAME}: shops, clinics, firms and so on. On every festival date that has
        a Client Wish Card template (Festivals tab), each one listed here gets a ready-to-share wish card with its own
        logo and details. What it does with the card, such as showing it as its WhatsApp Status or forwarding it to its
        customers, is up to it.
      </p>
      <div className="flex flex-wrap items-center gap-3">
        <Button onClick={() => form.open(null)}>
          <Plus className="size-4" aria-hidden /> Add client business
        </Button>
        {testFestival && (
          <div className="flex min-w-0 items-center gap-2">
            <span className="shrink-0">Test-send using:</span>
            <MobileSelect
              ariaLabel="Test-send using"
              className="field-box"
              placeholder="Test-send using"
              options={testFestivals.map(({ id, name }) => ({ value: id, label: name }))}
              value={testFestival.id}
              onChange={setChosenId}
            />
          </div>
        )}
      </div>
      {(businesses.isLoading || festivals.isLoading) && <Loading />}
      <LoadProblem
        loads={[
          [businesses, 'Could not load client businesses'],
          [festivals, 'Could not load festivals'],
        ]}
      />
      {businesses.data?.length === 0 && <p className="text-slate-500">No client businesses added yet.</p>}
      {rows.length > 0 &&
        (isPhone ? (
          <div>
            <ul className="flex flex-col gap-3">
              {rows.map(({ business, actions }) => (
                <EntryCard
                  key={business.id}
                  name={business.businessName}
                  picture={business.logoDataUrl}
                  isActive={business.isActive}
                >
                  <p className="text-slate-600">WhatsApp {business.whatsappNumber}</p>
                  {business.phone && <p className="text-slate-600">Phone {business.phone}</p>}
                  {actions}
                </EntryCard>
              ))}
            </ul>
            <div ref={end} />
          </div>
        ) : (
          <TableBox label="Client businesses">
            <table className="data-table">
              <thead>
                <tr>
                  <th>Business</th>
                  <th>WhatsApp</th>
                  <th>Phone</th>
                  <th>Status</th>
                  <th>Actions</th>
                </tr>
              </thead>
              <tbody>
                {rows.map(({ business, actions }) => (
                  <tr key={business.id}>
                    <td className="name">
                      <EntryName name={business.businessName} picture={business.logoDataUrl} />
                    </td>
                    <td>{business.whatsappNumber}</td>
                    <td>{business.phone || '—'}</td>
                    <td>
                      <ActiveBadge isActive={business.isActive} />
                    </td>
                    <td>{actions}</td>
                  </tr>
                ))}
              </tbody>
            </table>
            <div ref={end} />
          </TableBox>
        ))}
    </ListOrForm>
  );
}
