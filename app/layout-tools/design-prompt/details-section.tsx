/*
 * Offers the choices that shape the wording of the prompt, from language and colors to what is to
 * be avoided. Each box shows one field of `details` and reports a change of that field alone,
 * which the parent merges. The boxes for an own field and own colors appear just while 'Other' or
 * 'Custom' is chosen.
 */
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { ChoiceField } from './choice-field.tsx';
import {
  AVOID_DIRECTIONS,
  BACKGROUND_DESCRIPTIONS,
  BACKGROUND_TYPES,
  BUSINESS_FIELDS,
  COLOR_COMBINATIONS,
  DESIGN_PRIORITIES,
  EXPERT_FACTOR_PRESETS,
  PROMPT_LANGUAGES,
  TARGET_AUDIENCES,
  TEMPLATE_STYLES,
  VISUAL_ELEMENTS,
} from './choices.ts';
import type { PromptDetails } from './records.ts';

/**
 * The whole text of a preset is the option's value, so `details.extraFactors` holds the
 * instructions themselves and `buildDesignPrompt` needs no lookup by name. `ChoiceField` takes
 * these as ready options.
 */
const FACTORS = EXPERT_FACTOR_PRESETS.map(({ name, text }) => ({ value: text, label: name }));

type DetailsSectionProps = { details: PromptDetails; onChange: (changed: Partial<PromptDetails>) => void };

/** How the print is to look. */
export function DetailsSection({ details, onChange }: DetailsSectionProps) {
  // Joins a box to its field by name, for select boxes and text boxes alike.
  const bind = (field: keyof PromptDetails) => ({
    value: details[field],
    // Just one key is sent, so a text typed for 'Custom' stays in the details while another color
    // is chosen. It is back in its box when 'Custom' is chosen again.
    onChange: (value: string) => onChange({ [field]: value }),
  });
  return (
    <FormSection title="Prompt Details">
      <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
        <ChoiceField label="Business Field" choices={BUSINESS_FIELDS} {...bind('businessField')} />
        {details.businessField === 'Other' && <TextField label="Other Field" {...bind('customField')} />}
        <ChoiceField label="Language" choices={PROMPT_LANGUAGES} {...bind('language')} />
        <ChoiceField label="Color Combination" choices={COLOR_COMBINATIONS} {...bind('colorCombination')} />
        {details.colorCombination === 'Custom' && <TextField label="Custom Colors" {...bind('customColors')} />}
        <ChoiceField label="Template" choices={TEMPLATE_STYLES} {...bind('templateStyle')} />
        <ChoiceField label="Background Type" choices={BACKGROUND_TYPES} {...bind('backgroundType')} />
        <ChoiceField
          label="Background Description"
          choices={BACKGROUND_DESCRIPTIONS}
          {...bind('backgroundDescription')}
          className="col-span-full"
        />
        <ChoiceField label="Target Audience" choices={TARGET_AUDIENCES} {...bind('audience')} />
        <ChoiceField label="Design Priority" choices={DESIGN_PRIORITIES} {...bind('priority')} />
        <ChoiceField
          label="Visual Elements"
          choices={VISUAL_ELEMENTS}
          {...bind('visualElements')}
          className="col-span-full"
        />
        <ChoiceField label="AI Design Expert Factors" choices={FACTORS} {...bind('extraFactors')} />
        <ChoiceField label="Avoid / Negative Direction" choices={AVOID_DIRECTIONS} {...bind('avoid')} />
      </div>
    </FormSection>
  );
}
