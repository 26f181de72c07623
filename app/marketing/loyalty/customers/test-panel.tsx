/*
 * Draws the forms and buttons that try out the loyalty rules, and below them what the last test
 * brought. Nothing is kept here: the values, the running action and the outcome come in through
 * `tests`, and what is typed goes back through its `type`. TestForm and TestButton both lead to
 * `start` with their own action. The phone number stands outside the two forms, because all four
 * actions send it.
 */
import { CircleArrowDown, CircleArrowUp, FlaskConical, type LucideIcon, Trash2, Undo2 } from 'lucide-react';
import type { ReactNode } from 'react';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { TestAction, TestValues } from './test-body.ts';
import type { Tests } from './use-tests.ts';

export function TestPanel({ tests }: { tests: Tests }) {
  // Ticking the missing cost only disables the gross profit box; its text stays in `values`. With
  // '3000' in it, testBody leaves grossProfit out while the tick is set and sends 3000 again once
  // it is taken away.
  const { values, type, failure, result } = tests;
  return (
    <FormSection
      title={
        <span className="flex items-center gap-2">
          <FlaskConical className="size-4" aria-hidden /> Test Mode
        </span>
      }
    >
      <p className="text-slate-600">
        Simulates earn/redeem/reverse against a throwaway phone number — never touches a real order, customer, or
        invoice. Use a number only you control, then hit "Clear test data" when done.
      </p>
      <TextField
        className="w-80 phone:w-auto"
        type="tel"
        label="Test phone number"
        placeholder="e.g. your own number, 9876543210"
        value={values.phone}
        onChange={(phone) => type({ phone })}
      />
      <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
        <TestForm
          tests={tests}
          action="earn"
          Glyph={CircleArrowUp}
          title="Simulate an order being invoiced"
          button="Simulate Earn"
        >
          <div className="grid grid-cols-3 gap-2">
            <AmountField tests={tests} name="subtotal" label="Subtotal (₹)" />
            <AmountField tests={tests} name="discount" label="Discount (₹)" />
            <AmountField tests={tests} name="grossProfit" label="Gross profit (₹)" disabled={values.hasMissingCost} />
          </div>
          <label className="flex items-center gap-2 phone:min-h-11">
            <input
              type="checkbox"
              className="size-4"
              checked={values.hasMissingCost}
              onChange={({ target }) => type({ hasMissingCost: target.checked })}
            />
            Missing cost slab
          </label>
        </TestForm>
        <TestForm
          tests={tests}
          action="redeem"
          Glyph={CircleArrowDown}
          title="Simulate redeeming points against a bill"
          button="Simulate Redeem"
        >
          <div className="grid grid-cols-2 gap-2">
            <AmountField tests={tests} name="billValue" label="Bill value (₹)" />
            <AmountField
              tests={tests}
              name="requestedPoints"
              label="Points to redeem (optional)"
              placeholder="max allowed"
            />
          </div>
        </TestForm>
      </div>
      <div className="flex flex-wrap justify-between gap-2">
        <TestButton tests={tests} action="reverse" Glyph={Undo2}>
          Simulate Reverse (last earn)
        </TestButton>
        <TestButton tests={tests} action="clear" Glyph={Trash2} className="text-red-700!">
          Clear test data for this number
        </TestButton>
      </div>
      {failure && <Notice tone="error">{failure}</Notice>}
      {result && (
        <div role="status" className="rounded-lg bg-slate-100 p-3">
          <p className="font-medium">Result — {result.action}</p>
          <pre className="overflow-x-auto whitespace-pre-wrap break-words text-xs">
            {JSON.stringify(result.answer, null, 2)}
          </pre>
        </div>
      )}
    </FormSection>
  );
}

type AmountFieldProps = {
  tests: Tests;
  /**
   * Leaves the keys whose values are numbers typed as text, so that `values[name]` is a string for
   * NumberInput. The phone is a text too, but has a TextField of its own.
   */
  name: Exclude<keyof TestValues, 'phone' | 'hasMissingCost'>;
  label: string;
  placeholder?: string;
  disabled?: boolean;
};

/**
 * Stores the text and not the number, so that an empty box can be told from a zero: for the points
 * to redeem, testBody leaves out '' but sends 0 for '0'.
 */
function AmountField({ tests: { values, type }, name, label, ...rest }: AmountFieldProps) {
  return (
    <Field label={label} className="justify-end">
      {(box) => (
        <NumberInput
          {...box}
          {...rest}
          className="field-box"
          value={values[name]}
          onChange={(_, text) => type({ [name]: text })}
        />
      )}
    </Field>
  );
}

/**
 * `children` comes from the button's props, but here it means the boxes above the button, whose
 * own words come in `button`. `className` and `isSubmit` are left out because TestForm sets both
 * itself.
 */
type TestFormProps = Omit<TestButtonProps, 'className' | 'isSubmit'> & { title: string; button: string };

/** A test with sums of its own: it isn't run with one that its box refuses. */
function TestForm({ title, button, children, ...test }: TestFormProps) {
  // `test` holds the rest: tests, action and Glyph. The form starts the same action that it hands
  // to its button, so the two can't differ.
  return (
    <Form onSubmit={() => test.tests.start(test.action)} className="grid min-w-0">
      <fieldset className="flex min-w-0 flex-col gap-3 rounded-lg border border-slate-200 p-3">
        <legend className="px-1 font-medium">{title}</legend>
        {children}
        <TestButton {...test} isSubmit className="mt-auto">
          {button}
        </TestButton>
      </fieldset>
    </Form>
  );
}

type TestButtonProps = {
  tests: Tests;
  action: TestAction;
  Glyph: LucideIcon;
  className?: string;
  /** Its form runs the test. */
  isSubmit?: boolean;
  children: ReactNode;
};

/**
 * A submit button gets no click handler: its click submits the form, whose onSubmit calls `start`,
 * and a handler here would call it a second time. Reverse and clear stand outside the forms and
 * call `start` themselves, so a sum that its box refuses doesn't hold them up.
 */
function TestButton({ tests: { running, start }, action, Glyph, isSubmit, className = '', children }: TestButtonProps) {
  // While 'earn' runs, its own button is busy but not disabled, and the other three are disabled.
  // With `running` null, no button is either.
  const isRunning = running === action;
  return (
    <Button
      boxes="unused"
      type={isSubmit ? 'submit' : 'button'}
      busy={isRunning}
      disabled={running !== null && !isRunning}
      onClick={isSubmit ? undefined : () => start(action)}
      className={`self-start ${className}`}
    >
      <Glyph className="size-4" aria-hidden /> {children}
    </Button>
  );
}
