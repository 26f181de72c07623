import { readAmount, readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import type { PlacedField } from '../box-editor/boxes.ts';
import type { TextLook } from '../box-editor/text-properties.tsx';

export const TEMPLATES_PATH = '/certificate-generator/templates';
export const JOBS_PATH = '/certificate-generator/jobs';

/** How every request of this screen takes a refusal: a 401 is one like any other. */
export const REFUSALS = { on401: 'refuse', joinMessages: ',' } as const;

/** A text on the certificate. Its place is in inches from the top left corner. */
export type CertificateField = PlacedField & TextLook;

export type CertificateTemplate = {
  id: string;
  name: string;
  widthIn: number;
  heightIn: number;
  dpi: number;
  /** In the list of all templates only their number is to be read. */
  fields: CertificateField[];
  /** Only the answer for one template carries it. */
  imageDataUrl?: string | null;
};

/** Which column of the list fills a field, by the field's key. A field without one, or with an empty text, stays blank. */
export type ColumnMapping = Record<string, string>;

export type CertificateValidation = { validCount: number; invalidCount: number };

/** An uploaded list. */
export type CertificateJob = {
  jobId: string;
  rowCount: number;
  columns: string[];
  /** Each holds its cells by the heading of their column. */
  sampleRows: Record<string, unknown>[];
  suggestedMapping: ColumnMapping;
  validation: CertificateValidation;
};

/** What becomes of rows with missing data. */
export const INVALID_ROW_MODES = [
  { code: 'SKIP', label: 'Skip them (recommended)' },
  { code: 'BLANK', label: 'Generate anyway, leave missing fields blank' },
] as const;
export type InvalidRowMode = (typeof INVALID_ROW_MODES)[number]['code'];

/** All in inches. */
export type CertificateSheetSettings = {
  sheetWidthIn: number;
  sheetHeightIn: number;
  /** Kept free at each edge. */
  marginIn: number;
  /** Between neighbours, across and down. */
  gapIn: number;
  /** Certificates may lie turned by a quarter. */
  allowRotation: boolean;
};

export const DEFAULT_CERTIFICATE_SHEET: CertificateSheetSettings = {
  sheetWidthIn: 12,
  sheetHeightIn: 18,
  marginIn: 0.25,
  gapIn: 0.1,
  allowRotation: true,
};

const JOB_STATUSES = ['PROCESSING', 'COMPLETED', 'FAILED'] as const;

/** A batch from the moment its certificates are being made. */
export type CertificateJobStatus = {
  id: string;
  status: (typeof JOB_STATUSES)[number];
  rowsTotal: number;
  rowsGenerated: number;
  /** Skipped ones too. */
  rowsFailed: number;
  errorMessage: string | null;
};

/** Some answers name the place and size of a field with their unit. */
type SentField = Partial<CertificateField & Record<'xIn' | 'yIn' | 'wIn' | 'hIn', number | string | null>>;

export function normalizeCertificateFields(fields: readonly SentField[] | null | undefined): CertificateField[] {
  return readRecords(fields).map((field) => ({
    key: readText(field.key),
    label: readText(field.label),
    x: readAmount(field.xIn ?? field.x) || 0,
    y: readAmount(field.yIn ?? field.y) || 0,
    w: readAmount(field.wIn ?? field.w) || 1,
    h: readAmount(field.hIn ?? field.h) || 0.3,
    fontFamily: readText(field.fontFamily) || 'DejaVu Sans',
    fontSizePt: readAmount(field.fontSizePt) || 18,
    bold: Boolean(field.bold),
    color: readText(field.color) || '#111111',
    align: (readText(field.align) || 'left') as CertificateField['align'],
    verticalAlign: (readText(field.verticalAlign) || 'top') as CertificateField['verticalAlign'],
  }));
}

/** Exactly what the service stores of a field. */
export function toServiceField(field: CertificateField): CertificateField {
  const { key, label, x, y, w, h, fontFamily, fontSizePt, bold, color, align, verticalAlign } = field;
  return { key, label, x, y, w, h, fontFamily, fontSizePt, bold, color, align, verticalAlign };
}

/** An answer without a record in it throws. */
export function readTemplate(template: CertificateTemplate): CertificateTemplate {
  const id = readText(template.id);
  if (!id) throw new TypeError('The answer is no template.');
  return {
    id,
    name: readText(template.name),
    widthIn: readAmount(template.widthIn) ?? 0,
    heightIn: readAmount(template.heightIn) ?? 0,
    dpi: readAmount(template.dpi) ?? 0,
    fields: normalizeCertificateFields(template.fields),
    imageDataUrl: readText(template.imageDataUrl) || null,
  };
}

/** An answer without a record in it throws. */
export function readJob(job: CertificateJob): CertificateJob {
  const jobId = readText(job.jobId);
  if (!jobId) throw new TypeError('The answer is no batch.');
  const mapped = Object.entries(job.suggestedMapping ?? {}).map(([key, column]) => [key, readText(column)]);
  return {
    jobId,
    rowCount: readAmount(job.rowCount) ?? 0,
    columns: readTexts(job.columns),
    sampleRows: readRecords(job.sampleRows),
    suggestedMapping: Object.fromEntries(mapped),
    validation: readValidation(job.validation),
  };
}

export function readValidation(validation: CertificateValidation | null): CertificateValidation {
  return {
    validCount: readAmount(validation?.validCount) ?? 0,
    invalidCount: readAmount(validation?.invalidCount) ?? 0,
  };
}

/** Null for a batch whose certificates nobody has asked for yet. */
export function readJobStatus(id: string, job: CertificateJobStatus | null): CertificateJobStatus | null {
  const status = JOB_STATUSES.find((code) => code === job?.status);
  if (!job || !status) return null;
  return {
    id,
    status,
    rowsTotal: readAmount(job.rowsTotal) ?? 0,
    rowsGenerated: readAmount(job.rowsGenerated) ?? 0,
    rowsFailed: readAmount(job.rowsFailed) ?? 0,
    errorMessage: readText(job.errorMessage) || null,
  };
}
