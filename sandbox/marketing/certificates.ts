/*
 * Turns a CSV list and a stored template into a PDF of certificates, in steps that the client
 * drives. An upload creates a job with a suggested mapping of fields to columns, validate tries
 * out another mapping without keeping it, and generate stores the final mapping, sheet and mode.
 * No work runs in the background: each read of a job in progress moves its counters on. A job goes
 * from UPLOADED to PROCESSING to COMPLETED and never back, and only then does a download build the
 * pages from its rows.
 */
import { randomUUID } from 'node:crypto';
import { extname } from 'node:path';
import { readCsvRecords } from '#app/foundation/text/csv.ts';
import { fitCertificatesOnSheet } from '#app/marketing/certificates/fit-sheet.ts';
import {
  type CertificateField,
  type CertificateJob,
  type CertificateJobStatus,
  type CertificateSheetSettings,
  type CertificateTemplate,
  type ColumnMapping,
  DEFAULT_CERTIFICATE_SHEET,
  type InvalidRowMode,
} from '#app/marketing/certificates/records.ts';
import { printPdf } from '#sandbox/billing/print-pdf.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

type StoredJob = Omit<CertificateJobStatus, 'status'> & {
  /** A list whose certificates nobody has asked for yet is only uploaded. */
  status: CertificateJobStatus['status'] | 'UPLOADED';
  /**
   * This is the stored template itself, so renaming it or changing its fields shows in a later
   * download, while deleting it from the list leaves the job working.
   */
  template: CertificateTemplate;
  rows: Record<string, string>[];
  /**
   * Leads from the key of a field to the heading of a column; an empty heading means that none was
   * found.
   */
  mapping: ColumnMapping;
  sheet: CertificateSheetSettings;
  /**
   * BLANK prints every row, even with gaps; any other mode leaves out rows that lack a value.
   */
  mode: InvalidRowMode;
};

/** So many reads of its progress until all of a batch is drawn. */
const READS_TO_DRAW = 3;

/**
 * The box is centred on the workshop certificate: 1.75 + 8 + 1.75 makes its width of 11.5. The
 * small certificate is 5 wide and therefore sets its own x and w. The const assertion keeps values
 * such as 'center' as literal types instead of plain strings.
 */
const TEXT = {
  x: 1.75,
  w: 8,
  fontFamily: 'DejaVu Sans',
  bold: false,
  color: '#111111',
  align: 'center',
  verticalAlign: 'middle',
} as const;

export const sampleCertificates = () => {
  // The artwork is drawn at 100 units to the inch, so 11.5 by 8.5 becomes 1150 by 850 and the
  // picture has the proportions of its certificate.
  const templates: CertificateTemplate[] = [
    {
      id: 'certificate-workshop',
      name: 'Workshop certificate',
      widthIn: 11.5,
      heightIn: 8.5,
      dpi: 300,
      fields: [
        { ...TEXT, key: 'name', label: 'Name', y: 3.4, h: 0.9, fontSizePt: 40, bold: true, color: '#7c2d12' },
        { ...TEXT, key: 'course', label: 'Course', y: 4.8, h: 0.5, fontSizePt: 20 },
      ],
      imageDataUrl: drawArtwork('CERTIFICATE OF ATTENDANCE', 1150, 850),
    },
    {
      id: 'certificate-sports',
      name: 'Sports day, small',
      widthIn: 5,
      heightIn: 3.5,
      dpi: 300,
      fields: [{ ...TEXT, key: 'name', label: 'Name', x: 0.5, y: 1.4, w: 4, h: 0.5, fontSizePt: 20 }],
      imageDataUrl: drawArtwork('SPORTS DAY', 500, 350),
    },
  ];
  return { templates, jobs: new Map<string, StoredJob>() };
};

/** Certificates from a list of names. It reads no workbooks, and prints plain pages in place of the artwork. */
export const certificates: Family = (on, store) => {
  const { templates, jobs } = store.use(sampleCertificates);

  const findTemplate = (id: unknown) => {
    const template = templates.find((candidate) => candidate.id === id);
    if (!template) throw new Refusal(404, 'This template no longer exists.');
    return template;
  };
  const findJob = (id: string | undefined) => {
    const job = jobs.get(id ?? '');
    if (!job) throw new Refusal(404, 'This batch no longer exists.');
    return job;
  };

  // The list leaves out the image, which is a whole picture as text; the route for a single
  // template includes it.
  on('GET', '/certificate-generator/templates', () => templates.map(({ imageDataUrl: _, ...listed }) => listed));
  on('GET', '/certificate-generator/templates/:id', ({ params }) => findTemplate(params.id));
  on('POST', '/certificate-generator/templates', async ({ form }) => {
    const file = form?.get('file');
    if (!(file instanceof File) || !file.type.startsWith('image/')) throw new Refusal(400, 'Send an image.');
    // A missing field becomes 0 and unreadable text becomes NaN. Both are falsy, so the next line
    // refuses them together.
    const [widthIn, heightIn, dpi] = ['widthIn', 'heightIn', 'dpi'].map((name) => Number(form?.get(name)));
    if (!widthIn || !heightIn || !dpi) throw new Refusal(400, 'A template needs a size and a resolution.');
    const content = Buffer.from(await file.arrayBuffer()).toString('base64');
    // The form carries the fields as JSON text. They are read while the template is being built,
    // so a refused list of fields leaves nothing in the store.
    const template: CertificateTemplate = {
      id: randomUUID(),
      name: String(form?.get('name')),
      widthIn,
      heightIn,
      dpi,
      fields: readFields(JSON.parse(String(form?.get('fields')))),
      imageDataUrl: `data:${file.type};base64,${content}`,
    };
    templates.push(template);
    const { imageDataUrl: _, ...saved } = template;
    return saved;
  });
  on('PATCH', '/certificate-generator/templates/:id', ({ params, body }) => {
    const template = findTemplate(params.id);
    template.name = String(body?.name);
    template.fields = readFields(body?.fields);
    const { imageDataUrl: _, ...saved } = template;
    return saved;
  });
  on('DELETE', '/certificate-generator/templates/:id', ({ params }) => {
    // findTemplate throws for an unknown id before splice runs. An index of -1 would otherwise
    // remove the last template.
    templates.splice(templates.indexOf(findTemplate(params.id)), 1);
  });
  on('POST', '/certificate-generator/templates/:id/preview', ({ params, body }) => {
    const { name, fields } = findTemplate(params.id);
    // The preview is a single page with the template's name and one line per field, empty where no
    // value was sent.
    return printPdf([[name, ...fields.map(({ key }) => String(body?.values?.[key] ?? ''))]]);
  });

  on('POST', '/certificate-generator/jobs', async ({ form }): Promise<CertificateJob> => {
    const template = findTemplate(form?.get('templateId'));
    const file = form?.get('file');
    if (!(file instanceof File)) throw new Refusal(400, 'Choose a list.');
    if (extname(file.name).toLowerCase() !== '.csv') throw new Refusal(400, 'Only .csv lists can be read here.');
    const rows = readCsvRecords(await file.text());
    // Headings are taken from the first row, with an empty object standing in until the next line
    // refuses a list without rows.
    const columns = Object.keys(rows[0] ?? {});
    if (rows.length === 0) throw new Refusal(400, 'This list has no rows under its headings.');
    // A heading is compared in lower case with the field's key and its label, so a column "Name"
    // is suggested for the key name. The first match wins, and a field without one gets an empty
    // heading.
    const suggestedMapping = Object.fromEntries(
      template.fields.map(({ key, label }) => [
        key,
        columns.find((column) => [key, label.toLowerCase()].includes(column.toLowerCase())) ?? '',
      ]),
    );
    const id = randomUUID();
    // Sheet and mode only fill their places here, since generate has to send its own before
    // anything is drawn.
    const job: StoredJob = {
      id,
      status: 'UPLOADED',
      template,
      rows,
      mapping: suggestedMapping,
      sheet: DEFAULT_CERTIFICATE_SHEET,
      mode: 'SKIP',
      rowsTotal: rows.length,
      rowsGenerated: 0,
      rowsFailed: 0,
      errorMessage: null,
    };
    jobs.set(id, job);
    return {
      jobId: id,
      rowCount: rows.length,
      columns,
      sampleRows: rows.slice(0, 3),
      suggestedMapping,
      validation: validate(job, suggestedMapping),
    };
  });
  on('POST', '/certificate-generator/jobs/:id/validate', ({ params, body }) =>
    validate(findJob(params.id), body?.columnMapping ?? {}),
  );
  on('POST', '/certificate-generator/jobs/:id/generate', ({ params, body }) => {
    const job = findJob(params.id);
    // A batch starts once only. Starting again with another mapping would leave the counters
    // mixing rows judged by two different mappings.
    if (job.status !== 'UPLOADED') throw new Refusal(409, 'This batch has already been started.');
    const { columnMapping: mapping, sheetSettings: sheet, invalidRowMode: mode } = body ?? {};
    if (!mapping || !sheet || !mode) throw new Refusal(400, 'Send the mapping, the sheet and the mode.');
    Object.assign(job, { status: 'PROCESSING', mapping, sheet, mode });
  });
  // This read changes the job: while it is in progress, each call draws the next part. A client
  // has to keep asking for the batch to finish.
  on('GET', '/certificate-generator/jobs/:id', ({ params }): Omit<CertificateJobStatus, 'status'> => {
    const job = findJob(params.id);
    if (job.status === 'PROCESSING') draw(job);
    // Template, rows and settings stay behind; the status is still in the answer, though the
    // return type leaves it out because of the extra UPLOADED value.
    const { template: _, rows, mapping, sheet, mode, ...status } = job;
    return status;
  });
  on('GET', '/certificate-generator/jobs/:id/download', ({ params }) => {
    const job = findJob(params.id);
    if (job.status !== 'COMPLETED') throw new Refusal(409, 'This batch is not finished yet.');
    return printSheets(job);
  });
};

/** Each read of a batch finds it a good piece further. After the last certificate the PDF still has to be saved. */
function draw(job: StoredJob): void {
  // Each row raises exactly one of the two counters, so their sum is also the index of the next
  // row to draw.
  const done = job.rowsGenerated + job.rowsFailed;
  // Checked before drawing, so the read that draws the last row still answers PROCESSING. With 10
  // rows the step is 4: three reads reach 4, 8 and 10, and the fourth completes the batch.
  if (done === job.rows.length) {
    job.status = 'COMPLETED';
    if (job.rowsFailed > 0) job.errorMessage = `${job.rowsFailed} row(s) were skipped: a mapped column is empty.`;
    return;
  }
  for (const row of job.rows.slice(done, done + Math.ceil(job.rows.length / READS_TO_DRAW))) {
    if (isPrinted(job, row)) job.rowsGenerated++;
    else job.rowsFailed++;
  }
}

/**
 * Counting and printing both decide by this function, so a row counted as skipped is left out of
 * the PDF by the same rule.
 */
function isPrinted(job: StoredJob, row: Record<string, string>): boolean {
  return job.mode === 'BLANK' || isComplete(job, row, job.mapping);
}

function isComplete({ template }: StoredJob, row: Record<string, string>, mapping: ColumnMapping): boolean {
  // One empty cell is enough to make a row incomplete. A field without a column looks under an
  // empty heading, which a list normally lacks, and so counts as empty.
  return template.fields.every(({ key }) => row[mapping[key] ?? '']);
}

/**
 * Judges by the mapping passed in, not by the job's own, which lets the client try one out before
 * generating.
 */
function validate(job: StoredJob, mapping: ColumnMapping): CertificateJob['validation'] {
  const validCount = job.rows.filter((row) => isComplete(job, row, mapping)).length;
  return { validCount, invalidCount: job.rows.length - validCount };
}

function printSheets(job: StoredJob): Response {
  const { template, rows, mapping, sheet } = job;
  const { perSheet } = fitCertificatesOnSheet(sheet, template.widthIn, template.heightIn);
  const printed = rows.filter((row) => isPrinted(job, row));
  const certificate = (row: Record<string, string>) =>
    template.fields.map(({ key }) => row[mapping[key] ?? ''] ?? '').join(' · ');
  const pages: string[][] = [];
  // With 10 certificates and 4 to a sheet, pages start at 0, 4 and 8 and hold 4, 4 and 2. The step
  // is at least 1, as a step of 0 would never end the loop, and the bound of at least 1 gives one
  // page with just a title when nothing is printed.
  for (let first = 0; first < Math.max(1, printed.length); first += Math.max(1, perSheet)) {
    const onSheet = printed.slice(first, first + Math.max(1, perSheet));
    pages.push([`${template.name}, sheet ${pages.length + 1}`, ...onSheet.map(certificate)]);
  }
  return printPdf(pages);
}

function readFields(fields: unknown): CertificateField[] {
  if (!Array.isArray(fields) || fields.length === 0) throw new Refusal(400, ['Add at least one field', 'save again']);
  return fields;
}

/**
 * Line width and letter size are fractions of the width, so both sizes of artwork look alike: a
 * width of 1150 gives letters of about 64 units, a width of 500 about 28.
 */
function drawArtwork(title: string, width: number, height: number): string {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">
<rect width="100%" height="100%" fill="#fffbeb"/>
<rect x="2%" y="3%" width="96%" height="94%" fill="none" stroke="#b45309" stroke-width="${width / 120}"/>
<text x="50%" y="24%" text-anchor="middle" font-family="serif" font-size="${width / 18}" fill="#7c2d12">${title}</text>
</svg>`;
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;
}
