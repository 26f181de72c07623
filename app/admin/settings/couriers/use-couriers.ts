import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import type { CarrierConfig } from './carrier-config.ts';
import { type CourierForm, fillForm, formBody, missingOfRow } from './courier-form.ts';

const PATH = '/carrier-config';

const readConfig = (config: CarrierConfig): CarrierConfig => {
  if (!config?.activeCarrier) throw new TypeError('This is no carrier configuration.');
  return config;
};

/** The courier platforms and the form of their credentials. It can't be saved before they were read. */
export function useCouriers() {
  const load = useServiceData<CarrierConfig, CarrierConfig>(PATH, { accept: readConfig, on401: 'refuse' });
  const config = load.data;
  const { form, isChanged, change, drop, save } = useEdit<CarrierConfig, CourierForm | null>(
    config ? fillForm(config) : null,
    {
      path: PATH,
      find: (loaded) => fillForm(readConfig(loaded)),
      write: (whole) => request(PATH, { method: 'PUT', json: whole && formBody(whole), on401: 'refuse' }),
      on401: 'refuse',
      unsaved: "Your changes to the courier settings haven't been saved yet.",
    },
  );
  const failure = useFailure();
  const savedMark = useDoneMark(3000);
  const { run, isBusy } = useBusy();

  return {
    load,
    config,
    form,
    isChanged,
    change: (part: Partial<CourierForm>) => change((latest) => latest && { ...latest, ...part }),
    save: () =>
      run('save', async () => {
        if (!form) return;
        failure.clear();
        savedMark.hide();
        const saved = await save();
        if (!saved.ok) {
          const text = saved.status === null ? failureText(saved, '', 'Network error') : 'Save failed';
          return failure.tell('Courier settings', text);
        }
        savedMark.show();
        const { data, isSuccess } = await load.reload();
        // Until it can be read, what was typed is nearer to what is stored than what was loaded before.
        if (!data || !isSuccess) return;
        drop();
        // What wasn't whole enough to be saved stays, and says what it lacks.
        const half = form.fshipAddresses.filter((row) => missingOfRow(row) !== '');
        if (half.length > 0) {
          change((before) => before && { ...before, fshipAddresses: [...before.fshipAddresses, ...half] });
        }
      }),
    isSaving: isBusy(),
    isSaved: savedMark.isShown,
    saveError: failure.text,
  };
}

export type Couriers = ReturnType<typeof useCouriers>;

/** What each platform's section is given. */
export type CourierSectionProps = {
  config: CarrierConfig | undefined;
  form: CourierForm;
  change: (part: Partial<CourierForm>) => void;
};
