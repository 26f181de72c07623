/*
 * Shows the festivals with their days, templates and status, and lets each be changed in place.
 * One call of useFestivals holds the loads, the draft of a new festival and the actions, and its
 * whole result is passed down to the form, the rows and the cards. A choice or a press in a row
 * goes back through change or remove of that same result. Rows and cards share the small parts for
 * templates and pausing, so both layouts act alike.
 */
import { Plus, Trash2 } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { useFocusAfter } from '#app/foundation/ui/windows/focus-back.ts';
import { LoadProblem } from '#app/marketing/events/load-problem.tsx';
import type { Festival } from '#app/marketing/events/records.ts';
import { ActiveBadge } from '#app/marketing/events/register/entry-parts.tsx';
import type { News } from '#app/marketing/events/use-news.tsx';
import { festivalDays } from './festivals.ts';
import { NewFestival } from './new-festival.tsx';
import { TemplateSelect } from './template-select.tsx';
import { type Festivals, useFestivals } from './use-festivals.ts';

/** The days on which everybody is greeted, and with which flyers. */
export function FestivalsTab({ isOpen, news }: { isOpen: boolean; news: News }) {
  // This must stay the single call in the tab. A second call in a row or in the form would have a
  // draft and busy marks of its own, and the parts would no longer see each other's state.
  const festivals = useFestivals(isOpen, news);
  const { load, own, client, isFormOpen, openForm } = festivals;
  // The add button is gone while the form stands in its place, so the ref is empty then and is
  // filled again when the form closes.
  const addButton = useFocusAfter(isFormOpen);
  // No list yet counts as an empty one here. The note that nothing was added tests load.data
  // itself, so it doesn't show for a list that failed to load.
  const { shown, end } = useGrowingList(load.data ?? [], '');
  const isPhone = usePhoneLayout();
  // The list waits for the templates as well as the festivals, since each row has two boxes that
  // need them. Once loading is over, a failed template load doesn't hide the list: its problem is
  // shown above, and the boxes that lack their templates are disabled.
  const isLoading = [load, own, client].some((part) => part.isLoading);
  return (
    <div className="flex flex-col gap-4">
      <p className="text-slate-600">
        Add a festival as recurring, and its month and day come back every year as birthdays do: pick any year in the
        date field, only the month and the day count. Or add it as a one-time custom date for a special event: it fires
        once, on that exact date, and never again. Every active registered person is wished on that date with the flyer
        template that is assigned here.
      </p>
      {isFormOpen ? (
        <NewFestival festivals={festivals} />
      ) : (
        <Button ref={addButton} className="self-start" onClick={openForm}>
          <Plus className="size-4" aria-hidden /> Add festival
        </Button>
      )}
      {isLoading && <Loading />}
      <LoadProblem
        loads={[
          [load, 'Could not load festivals'],
          [own, 'Could not load festival templates'],
          [client, 'Could not load client wish card templates'],
        ]}
      />
      {!isLoading && load.data?.length === 0 && <p className="text-slate-500">No festivals added yet.</p>}
      {!isLoading &&
        shown.length > 0 &&
        (isPhone ? (
          <div>
            <ul className="flex flex-col gap-3">
              {shown.map((festival) => (
                <FestivalCard key={festival.id} festival={festival} festivals={festivals} />
              ))}
            </ul>
            <div ref={end} />
          </div>
        ) : (
          <TableBox label="Festivals">
            <table className="data-table">
              <thead>
                <tr>
                  <th>Festival</th>
                  <th>Recurs on</th>
                  <th>Own-customer template</th>
                  <th>Client Wish Card template</th>
                  <th>Status</th>
                  <th>Actions</th>
                </tr>
              </thead>
              <tbody>
                {shown.map((festival) => (
                  <FestivalRow key={festival.id} festival={festival} festivals={festivals} />
                ))}
              </tbody>
            </table>
            <div ref={end} />
          </TableBox>
        ))}
    </div>
  );
}

/**
 * Shared by the row, the card and the parts inside them. The parts take from festivals just the
 * members they use.
 */
type FestivalProps = { festival: Festival; festivals: Festivals };

/**
 * The ref covers the whole table row, while the busy mark goes by the festival's id. A change sent
 * for one festival therefore leaves the other rows usable.
 */
function FestivalRow({ festival, festivals }: FestivalProps) {
  const row = useRestWhileSending<HTMLTableRowElement>(festivals.isBusy(festival));
  return (
    <tr ref={row}>
      <td className="name font-medium">{festival.name}</td>
      <td className="whitespace-nowrap">{festivalDays(festival)}</td>
      <td>
        <OwnTemplate festival={festival} festivals={festivals} />
      </td>
      <td>
        <ClientTemplate festival={festival} festivals={festivals} />
      </td>
      <td>
        <ActiveBadge isActive={festival.isActive} />
      </td>
      <td>
        <div className="flex items-center gap-1.5">
          <PauseButton festival={festival} festivals={festivals} />
          <IconButton label={`Delete ${festival.name}`} onClick={() => festivals.remove(festival)}>
            <Trash2 className="size-4" aria-hidden />
          </IconButton>
        </div>
      </td>
    </tr>
  );
}

/**
 * The phone's counterpart of FestivalRow, with the same parts and actions. The templates get
 * visible captions here, as there are no column heads to name them. An action added to one of the
 * two layouts has to be added to the other as well.
 */
function FestivalCard({ festival, festivals }: FestivalProps) {
  const card = useRestWhileSending<HTMLLIElement>(festivals.isBusy(festival));
  return (
    <li ref={card} className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3">
      <div className="flex items-start justify-between gap-2">
        <div className="min-w-0">
          <p className="break-words font-semibold">{festival.name}</p>
          <p className="text-slate-600">{festivalDays(festival)}</p>
        </div>
        <ActiveBadge isActive={festival.isActive} />
      </div>
      <div className="flex flex-col gap-1">
        <span className="text-slate-500 text-xs">Own-customer template</span>
        <OwnTemplate festival={festival} festivals={festivals} />
      </div>
      <div className="flex flex-col gap-1">
        <span className="text-slate-500 text-xs">Client Wish Card template</span>
        <ClientTemplate festival={festival} festivals={festivals} />
      </div>
      <div className="flex flex-wrap gap-2">
        <PauseButton festival={festival} festivals={festivals} />
        <Button small onClick={() => festivals.remove(festival)}>
          <Trash2 className="size-3.5" aria-hidden /> Delete
        </Button>
      </div>
    </li>
  );
}

/**
 * Sends a part with templateId alone, so the other fields of the festival stay out of the request.
 * Choosing "No template yet" arrives here as null, not as '', because TemplateSelect turns the
 * empty value into null.
 */
function OwnTemplate({ festival, festivals: { own, change } }: FestivalProps) {
  return (
    <TemplateSelect
      label={`Own-customer template of ${festival.name}`}
      none="No template yet"
      templates={own.data}
      value={festival.templateId}
      onChange={(templateId) => change(festival, { templateId })}
    />
  );
}

/**
 * Differs from OwnTemplate in both its list and its field: it offers the client templates and
 * changes clientTemplateId. The two must be kept in step, or a festival would get a template of
 * the wrong kind.
 */
function ClientTemplate({ festival, festivals: { client, change } }: FestivalProps) {
  return (
    <TemplateSelect
      label={`Client Wish Card template of ${festival.name}`}
      none="None"
      templates={client.data}
      value={festival.clientTemplateId}
      onChange={(clientTemplateId) => change(festival, { clientTemplateId })}
    />
  );
}

/**
 * Sends the opposite of the state now shown: an active festival gets { isActive: false }. The
 * label follows the stored state and so turns to "Activate" when the change has reached the list.
 * Until then the button is busy.
 */
function PauseButton({ festival, festivals: { isBusy, change } }: FestivalProps) {
  return (
    <Button small busy={isBusy(festival)} onClick={() => change(festival, { isActive: !festival.isActive })}>
      {festival.isActive ? 'Pause' : 'Activate'}
    </Button>
  );
}
