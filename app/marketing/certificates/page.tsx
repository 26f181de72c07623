/*
 * Leads through making certificates, from choosing a template to the finished batch, with one step
 * on screen at a time. `step` decides which part is drawn, while the template, the batch and the
 * latest failure are held above the steps and so outlast each of them. Steps report through
 * callbacks, and these callbacks alone move `step`. A step that needs a template, a job or a
 * status is drawn only when that is present, so it has to be set by the time the step changes.
 */
import { Award } from 'lucide-react';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { ProblemBanner } from './problem-banner.tsx';
import type { CertificateTemplate } from './records.ts';
import { type CertificateStep, CertificateStepBar } from './step-bar.tsx';
import { CertificateTemplateList } from './template-list.tsx';
import { useBatch } from './use-batch.ts';
import { useTemplates } from './use-templates.ts';

/**
 * The later steps are loaded by dynamic imports, each from its own module. The template list is
 * imported directly, as it is what the page starts with.
 */
const CertificateTemplateEditor = late(async () => (await import('./template-editor.tsx')).CertificateTemplateEditor);
const CertificateListUpload = late(async () => (await import('./list-upload.tsx')).CertificateListUpload);
const CertificateMappingStep = late(async () => (await import('./mapping-step.tsx')).CertificateMappingStep);
const CertificateSheetStep = late(async () => (await import('./sheet-step.tsx')).CertificateSheetStep);
const CertificateGenerateStep = late(async () => (await import('./generate-step.tsx')).CertificateGenerateStep);

export default function CertificateGeneratorPage() {
  return (
    <DashboardShell>
      <CertificateGenerator />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with each change. */
function CertificateGenerator() {
  useStackedTables();
  const [step, setStep] = useState<CertificateStep>('templates');
  const failure = useFailure();
  // Set on opening and again on saving, so the steps after the editor work with the saved fields
  // and not with those first opened.
  const [template, setTemplate] = useState<CertificateTemplate | null>(null);
  const templates = useTemplates({
    failure,
    // Both updates land in one render, so the editor never starts with the template opened before.
    onOpen: (opened) => {
      setTemplate(opened);
      setStep('editor');
    },
  });
  const batch = useBatch({
    failure,
    // The mapping step also asks for `batch.job`. If that were still null at this point, the place
    // below the step bar would stay empty.
    onUploaded: () => setStep('mapping'),
    onStarted: () => setStep('generate'),
  });
  // The browser's own "Back" leaves the page, and not only the step.
  useLeaveGuard(
    (step === 'mapping' || step === 'sheet') && batch.isPrepared,
    "The certificates of this list haven't been generated yet.",
  );

  return (
    <div className="mx-auto flex w-full max-w-6xl flex-col gap-4 p-4 phone:p-3">
      <h1 className="flex items-center gap-3 font-semibold text-xl">
        <Award className="size-6 shrink-0 text-brand" aria-hidden /> Certificate Generator
      </h1>
      <ProblemBanner failure={failure} unread={templates.unread} />
      <CertificateStepBar step={step} />
      <StepPlace step={step}>
        {step === 'templates' && <CertificateTemplateList templates={templates} />}
        {step === 'editor' && (
          <CertificateTemplateEditor
            template={template}
            failure={failure}
            templates={templates.load}
            onSaved={(saved) => {
              // Replaces the opened template before the upload step, which hands it to
              // `batch.upload`.
              setTemplate(saved);
              // The list is reached again by "Back" from the upload, and without this it could
              // still show the template as it was before saving.
              templates.load.reload();
              setStep('upload');
            }}
            onCancel={() => setStep('templates')}
          />
        )}
        {step === 'upload' && template && (
          <CertificateListUpload
            onUpload={(file) => batch.upload(template, file)}
            onBack={() => setStep('templates')}
          />
        )}
        {step === 'mapping' && template && batch.job && (
          <CertificateMappingStep
            template={template}
            batch={batch}
            job={batch.job}
            onBack={() => setStep('upload')}
            onContinue={() => setStep('sheet')}
          />
        )}
        {step === 'sheet' && template && (
          <CertificateSheetStep template={template} batch={batch} onBack={() => setStep('mapping')} />
        )}
        {step === 'generate' && batch.status && (
          <CertificateGenerateStep
            status={batch.status}
            onStatus={batch.follow}
            onNewBatch={() => {
              // Goes to the same function that takes each new status. `template` is left as it
              // was; opening or saving one replaces it.
              batch.follow(null);
              setStep('templates');
            }}
          />
        )}
      </StepPlace>
    </div>
  );
}

/** Takes the focus with each step, as what was pressed to come here is gone. The step then begins at its top. */
function StepPlace({ step, children }: { step: CertificateStep; children: ReactNode }) {
  const place = useRef<HTMLDivElement>(null);
  // Remembers the step last handled. It starts with the first step, so the effect returns at once
  // on mount and the page doesn't grab the focus while loading. Going from "templates" to "editor"
  // finds the two unequal and moves the focus once.
  const shown = useRef(step);
  useEffect(() => {
    if (shown.current === step) return;
    shown.current = step;
    // The box can take focus from a script through its `tabIndex` of -1 without becoming a stop
    // for the Tab key. The browser's own scrolling on focus is held back, as the next line sets
    // the position.
    place.current?.focus({ preventScroll: true });
    window.scrollTo(0, 0);
  }, [step]);
  return (
    <div ref={place} tabIndex={-1} className="outline-none">
      {children}
    </div>
  );
}
