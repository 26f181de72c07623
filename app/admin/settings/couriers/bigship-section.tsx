/*
 * Lets the business enter its Bigship credentials, test the connection and choose the warehouses
 * for pickup and return. Typed values live in the `form` handed in and leave through `change`;
 * this code saves nothing itself. The test result and the loaded warehouses come from `useBigship`
 * and stay apart from the form until a warehouse is chosen. Credentials must be stored before
 * testing or loading, and the warehouse part switches from typed ids to a choice once a list is
 * there.
 */
import { CircleAlert, RefreshCw, Signal, SignalZero, Truck, Wallet, Warehouse } from 'lucide-react';
import { SettingsField, SettingsPanel, SettingsSection } from '#app/admin/settings/settings-section.tsx';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import {
  BIGSHIP_API_HOST,
  BIGSHIP_SUPPORT_EMAIL,
  type BigshipTestResult,
  type BigshipWarehouse,
} from './carrier-config.ts';
import { ConfiguredMark } from './configured-mark.tsx';
import { KEEP_SECRET } from './keep-secret.ts';
import { useBigship } from './use-bigship.ts';
import type { CourierSectionProps } from './use-couriers.ts';

/**
 * `config` tells what is stored, `form` what is typed. The secrets can't be shown from `config`,
 * so a stored one is only hinted at by the `KEEP_SECRET` placeholder over an empty box.
 */
export function BigshipSection({ config, form, change }: CourierSectionProps) {
  // Without a `config` the account counts as not configured, which disables both buttons. Typing
  // credentials doesn't enable them, because this flag comes from what is stored and not from the
  // form.
  const { isConfigured = false, tokenExpiresAt } = config?.bigship ?? {};
  // Testing and loading have separate busy flags, so one button can be busy while the other isn't.
  // A warehouse problem is shown above the inputs and doesn't replace them, so ids can still be
  // entered after a failed load.
  const bigship = useBigship();
  return (
    <SettingsSection
      Glyph={Truck}
      title="Bigship Direct API Credentials"
      text={
        <>
          Uses the <strong>Bigship Direct</strong> unified outbound API (<code>{BIGSHIP_API_HOST}</code>). For access
          key, contact{' '}
          <a className="text-blue-700 underline" href={`mailto:${BIGSHIP_SUPPORT_EMAIL}`}>
            {BIGSHIP_SUPPORT_EMAIL}
          </a>
          .
        </>
      }
      action={<ConfiguredMark isConfigured={isConfigured} />}
    >
      <div className="grid grid-cols-3 gap-3 phone:grid-cols-1">
        <SettingsField
          label="Username (Email)"
          placeholder="you@yourpress.example"
          value={form.bigshipUsername}
          onChange={(bigshipUsername) => change({ bigshipUsername })}
        />
        <SettingsField
          label="Password"
          type="password"
          placeholder={isConfigured ? KEEP_SECRET : 'Bigship login password'}
          value={form.bigshipPassword}
          onChange={(bigshipPassword) => change({ bigshipPassword })}
        />
        <SettingsField
          label="Access Key"
          type="password"
          placeholder={isConfigured ? KEEP_SECRET : 'your_access_key'}
          value={form.bigshipAccessKey}
          onChange={(bigshipAccessKey) => change({ bigshipAccessKey })}
        />
      </div>
      {isConfigured && tokenExpiresAt && (
        <p className="text-slate-600">
          Active token · expires <strong>{formatDate(tokenExpiresAt, 'short day month clock', 'device')}</strong>
        </p>
      )}
      {bigship.result && <TestResult result={bigship.result} />}
      <div className="flex flex-col items-start gap-1">
        <Button
          boxes="unused"
          disabled={!isConfigured}
          busy={bigship.isTesting}
          busyText="Testing connection…"
          onClick={bigship.test}
        >
          <Signal className="size-4" aria-hidden /> Test Connection
        </Button>
        {!isConfigured && <p className="text-slate-500 text-xs">Save credentials first before testing.</p>}
      </div>
      <SettingsPanel
        Glyph={Warehouse}
        title="Pickup Warehouses"
        action={
          <Button
            boxes="unused"
            small
            disabled={!isConfigured}
            busy={bigship.isLoadingWarehouses}
            busyText="Loading…"
            onClick={bigship.loadWarehouses}
          >
            <RefreshCw className="size-3.5" aria-hidden /> Load from Bigship
          </Button>
        }
      >
        {bigship.warehouseProblem && (
          <p role="alert" className="flex items-center gap-1.5 text-red-700">
            <CircleAlert className="size-4 shrink-0" aria-hidden />
            {bigship.warehouseProblem}
          </p>
        )}
        {bigship.warehouses.length > 0 ? (
          <WarehouseChoice warehouses={bigship.warehouses} form={form} change={change} />
        ) : (
          <WarehouseIds form={form} change={change} />
        )}
      </SettingsPanel>
    </SettingsSection>
  );
}

/**
 * The balance is compared with undefined and null instead of being tested for truth, so that a
 * wallet with 0 rupees still shows its balance. A missing expiry simply leaves its line out.
 */
function TestResult({ result: { ok, message, walletBalance, tokenExpiresAt } }: { result: BigshipTestResult }) {
  // `ok` decides icon, colours and role together. A failure is an alert, which screen readers
  // announce at once; a success is a status, which waits its turn.
  const Glyph = ok ? Signal : SignalZero;
  return (
    <div
      role={ok ? 'status' : 'alert'}
      className={classNames(
        'flex items-start gap-2 rounded-lg border px-3 py-2',
        ok ? 'border-emerald-200 bg-emerald-50 text-emerald-900' : 'border-red-200 bg-red-50 text-red-800',
      )}
    >
      <Glyph className="mt-0.5 size-4 shrink-0" aria-hidden />
      <div className="min-w-0 break-words">
        <p>{message}</p>
        {walletBalance !== undefined && walletBalance !== null && (
          <p className="flex items-center gap-1">
            <Wallet className="size-3.5" aria-hidden /> Wallet balance: ₹{formatNumber(walletBalance)}
          </p>
        )}
        {tokenExpiresAt && <p>Token expires: {formatDate(tokenExpiresAt, 'short day month clock', 'device')}</p>}
      </div>
    </div>
  );
}

/**
 * Both ways of giving the warehouses work on the form alone, so either can replace the other
 * without losing what was entered.
 */
type ChoiceProps = Omit<CourierSectionProps, 'config'>;

/**
 * Choosing a pickup warehouse also fills an empty return warehouse. With no return chosen, picking
 * '218' sets both to '218'; picking '305' afterwards changes only the pickup, since the return now
 * has a value. A return of '' reads as "Same as pickup".
 */
function WarehouseChoice({ warehouses, form, change }: ChoiceProps & { warehouses: readonly BigshipWarehouse[] }) {
  // Only active warehouses are offered. Their numeric ids become text because the form holds text:
  // 218 must be '218' to match the select's value.
  const options = warehouses
    .filter(({ isActive }) => isActive)
    .map(({ bigshipWarehouseId, name, city, pincode }) => ({
      value: String(bigshipWarehouseId),
      label: `${name} — ${city} ${pincode}`,
    }));
  // Searches the full list, not just the active ones, so a stored warehouse that has since become
  // inactive still shows its address as the hint. An empty id matches none and leaves the hint
  // out.
  const chosen = warehouses.find(({ bigshipWarehouseId }) => String(bigshipWarehouseId) === form.pickupWarehouseId);
  return (
    <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
      <Field
        label="Default Pickup Warehouse"
        hint={
          chosen && `${chosen.address}, ${chosen.city}, ${chosen.state} · ${chosen.contactPerson} · ${chosen.phone}`
        }
      >
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Default Pickup Warehouse"
            value={form.pickupWarehouseId}
            options={[{ value: '', label: '— Select warehouse —' }, ...options]}
            onChange={(id) => change({ pickupWarehouseId: id, returnWarehouseId: form.returnWarehouseId || id })}
          />
        )}
      </Field>
      <Field label="Return Warehouse">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Return Warehouse"
            value={form.returnWarehouseId}
            options={[{ value: '', label: '— Same as pickup —' }, ...options]}
            onChange={(returnWarehouseId) => change({ returnWarehouseId })}
          />
        )}
      </Field>
    </div>
  );
}

/**
 * Stands in while the list of warehouses is empty, which includes a load that found none. Unlike
 * the choice, typing a pickup id leaves the return id alone. `inputMode` only suggests a keyboard
 * and checks nothing; `formBody` later turns the text into a number, or into null when it is
 * empty.
 */
function WarehouseIds({ form, change }: ChoiceProps) {
  return (
    <>
      <p className="text-slate-500">
        Click <strong>Load from Bigship</strong> above to see your warehouses, or enter IDs manually below.
      </p>
      <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
        <SettingsField
          label="Pickup Warehouse ID"
          inputMode="numeric"
          placeholder="e.g. 218"
          value={form.pickupWarehouseId}
          onChange={(pickupWarehouseId) => change({ pickupWarehouseId })}
        />
        <SettingsField
          label="Return Warehouse ID"
          inputMode="numeric"
          placeholder="Same as pickup"
          value={form.returnWarehouseId}
          onChange={(returnWarehouseId) => change({ returnWarehouseId })}
        />
      </div>
    </>
  );
}
