import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import type { CarrierConfig } from './carrier-config.ts';
import { addHalfRows, type CourierForm, fillForm, formBody } from './courier-form.ts';

const PATH = '/carrier-config';

const readConfig = (config: CarrierConfig): CarrierConfig => {
  if (!config?.activeCarrier) throw new TypeError('This is no carrier configuration.');
  return config;
};

/** The courier platforms and the form of their credentials. It can't be saved before they were read. */
export function useCouriers() {
  const load = useServiceData<CarrierConfig, CarrierConfig>(PATH, { accept: readConfig, on401: 'refuse' });
  const [edited, setEdited] = useState<CourierForm | null>(null);
  const [saveError, setSaveError] = useState<string | null>(null);
  const savedMark = useDoneMark(3000);
  const { run, isBusy } = useBusy();
  const config = load.data;
  const form = edited ?? (config && fillForm(config));

  return {
    load,
    config,
    form,
    isChanged: edited !== null,
    change: (part: Partial<CourierForm>) =>
      setEdited((latest) => {
        const current = latest ?? form;
        return current ? { ...current, ...part } : null;
      }),
    save: () =>
      run('save', async () => {
        if (!config || !form) return;
        setSaveError(null);
        savedMark.hide();
        const saved = await saveWhole<CarrierConfig, ReturnType<typeof formBody>>({
          path: PATH,
          accept: (loaded) => formBody(fillForm(readConfig(loaded))),
          before: formBody(fillForm(config)),
          edited: formBody(form),
          write: (json) => request(PATH, { method: 'PUT', json, on401: 'refuse' }),
          on401: 'refuse',
        });
        if (!saved.ok) {
          setSaveError(saved.status === null ? failureText(saved, '', 'Network error') : 'Save failed');
          return;
        }
        savedMark.show();
        const { data, isSuccess } = await load.reload();
        // Until it can be read, what was typed is nearer to what is stored than what was loaded before.
        if (!data || !isSuccess) return;
        const stored = fillForm(data);
        // What wasn't whole enough to be saved stays, and says what it lacks.
        const fshipAddresses = addHalfRows(stored.fshipAddresses, form.fshipAddresses);
        setEdited(fshipAddresses.length > stored.fshipAddresses.length ? { ...stored, fshipAddresses } : null);
      }),
    isSaving: isBusy(),
    isSaved: savedMark.isShown,
    saveError,
  };
}

export type Couriers = ReturnType<typeof useCouriers>;

/** What each platform's section is given. */
export type CourierSectionProps = {
  config: CarrierConfig | undefined;
  form: CourierForm;
  change: (part: Partial<CourierForm>) => void;
};
