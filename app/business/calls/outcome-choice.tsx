/*
 * Joins the labels of DIALER_OUTCOMES with their colours into one list of buttons, built once on
 * load, which OutcomeChoice passes to ChoiceButtons with its caller's value and onChange, keeping
 * no state of its own.
 */
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { DIALER_OUTCOMES, type DialerOutcome } from './dialer.ts';

/**
 * The Record type demands a look for each outcome, so one that is added to DIALER_OUTCOMES doesn't
 * compile until it has its colours here.
 */
const CHOSEN_LOOKS: Record<DialerOutcome, string> = {
  INTERESTED: 'border-green-700 bg-green-700 text-white',
  CALLBACK: 'border-blue-700 bg-blue-700 text-white',
  NOT_ANSWERED: 'border-slate-600 bg-slate-600 text-white',
  BUSY: 'border-amber-700 bg-amber-700 text-white',
  WRONG_NUMBER: 'border-red-950 bg-red-950 text-white',
  NOT_INTERESTED: 'border-red-600 bg-red-600 text-white',
};

/**
 * Object.keys follows the order in which the outcomes are written, and so do the buttons. It
 * returns plain strings, hence the cast.
 */
const OUTCOMES = (Object.keys(DIALER_OUTCOMES) as DialerOutcome[]).map((value) => ({
  value,
  label: DIALER_OUTCOMES[value].label,
  chosenLook: CHOSEN_LOOKS[value],
}));

type OutcomeChoiceProps = {
  /** Empty until one is chosen. */
  value: DialerOutcome | '';
  onChange: (outcome: DialerOutcome) => void;
  /** The columns of its grid. */
  className?: string;
  small?: boolean;
};

/** Asks how a call went; the chosen outcome takes its colour. */
export function OutcomeChoice({ value, onChange, className = 'grid-cols-2', small }: OutcomeChoiceProps) {
  return (
    <ChoiceButtons
      label="Call outcome"
      hidesLabel
      choices={OUTCOMES}
      value={value}
      onChange={onChange}
      className={className}
      small={small}
    />
  );
}
