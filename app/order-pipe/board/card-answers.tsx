import { CustomField } from '#app/business/orders/custom-field.tsx';
import type { PhaseField } from '#app/order-pipe/records/pipe.ts';
import { missingOf } from './card-rights.ts';

const LONGEST_ANSWER = 1000;

type CardAnswersProps = {
  fields: readonly PhaseField[];
  answers: Record<string, string>;
  saved: Record<string, string>;
  /** A move was refused for want of answers: they are marked instead of listed. */
  tried: boolean;
  readOnly: boolean;
  onChange: (fieldId: string, text: string) => void;
};

/** What the step of the column wants to know of each order. */
export function CardAnswers({ fields, answers, saved, tried, readOnly, onChange }: CardAnswersProps) {
  const wanted = missingOf(fields, saved);
  const missing = missingOf(fields, answers);
  return (
    <>
      {fields.map((field) => (
        <CustomField
          key={field.id}
          field={field}
          value={answers[field.id] ?? ''}
          onChange={(text) => onChange(field.id, text)}
          noChoice="— choose —"
          maxLength={LONGEST_ANSWER}
          disabled={readOnly}
          isMissing={tried && missing.includes(field)}
        />
      ))}
      {!tried && wanted.length > 0 && (
        <p className="text-amber-800 text-xs">
          Needed before this order can move on: {wanted.map(({ label }) => label).join(', ')}
        </p>
      )}
    </>
  );
}
