import { readListedEstimates } from '#app/business/books/estimates.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { ListOrForm } from '#app/foundation/ui/lists/list-or-form.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';
import { EstimateEditor } from './estimate-editor.tsx';
import { EstimateList } from './estimate-list.tsx';
import { EstimateSearch } from './estimate-search.tsx';
import { useOpenEstimate } from './use-open-estimate.ts';

/** The quotations: their list, or the one that is being written. */
export function EstimatesTab() {
  const [typed, setTyped] = useListView('estimates', '');
  const [search, searchNow] = useSettled(typed, 400);
  const list = useServiceData(`/billing/estimates${search && `?search=${encodeURIComponent(search)}`}`, {
    on401: 'refuse',
    accept: readListedEstimates,
    keepPrevious: true,
    remember: 'until-write',
  });
  /** Until the list knows of what was saved, nobody reads it as the newest one. */
  const { run, isBusy } = useBusy();
  // Each by itself: one that is asked for after another save isn't left out.
  const reload = () => run(`reload ${Date.now()}`, list.reload);
  const { form, products, openingId, create, edit, close } = useOpenEstimate();
  return (
    <ListOrForm form={form && <EstimateEditor start={form} products={products} onClose={close} onSent={reload} />}>
      <EstimateSearch list={list} typed={typed} onType={setTyped} onEnter={searchNow} onCreate={create} />
      <EstimateList
        list={{ ...list, isOutdated: list.isOutdated || isBusy() }}
        search={search}
        openingId={openingId}
        onEdit={edit}
      />
    </ListOrForm>
  );
}
