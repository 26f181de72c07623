/*
 * Offers sample price lists for download and takes filled ones, each for costs and for rates. A
 * picked file goes to slabImport.importFile, and progress comes back through slabImport.running,
 * which sets the labels. The two kinds are tracked apart, so one import leaves the other's button
 * usable.
 */
import { Download, Upload } from 'lucide-react';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { downloadText } from '#app/foundation/ui/files/download.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import type { PriceListKind } from './price-list.ts';
import { sampleFile } from './sample-files.ts';
import type { SlabImport } from './use-slab-import.ts';

/** Which buttons give a file, and which take one. */
const gives = <Download className="size-4" aria-hidden />;
const takes = <Upload className="size-4" aria-hidden />;

type ImportButtonsProps = { products: CostTableProduct[]; slabImport: SlabImport };

/** Sample price lists to download, and filled ones to import. */
export function ImportButtons({ products, slabImport }: ImportButtonsProps) {
  // Undefined unless an import of that kind is under way. While the file is being read the total
  // is still 0, so the cost button starts at 0/0.
  const { cost, rate } = slabImport.running;
  const downloadSample = (fileName: string, kind: PriceListKind) =>
    downloadText(fileName, sampleFile(products, kind), 'text/csv;charset=utf-8');
  // Without products no code in a file could be matched, so both pickers stay disabled.
  const chooser = (kind: PriceListKind) => ({
    accept: '.csv,text/csv',
    disabled: products.length === 0,
    busy: slabImport.running[kind] !== undefined,
    // Only the first file counts; an empty pick starts nothing.
    onPick: ([file]: File[]) => file && slabImport.importFile(kind, file),
  });
  return (
    <>
      <Button onClick={() => downloadSample('cost-table-sample.csv', 'cost')}>
        {gives}
        Sample CSV
      </Button>
      <Button onClick={() => downloadSample('rate-list-sample.csv', 'rate')}>
        {gives}
        Rate CSV
      </Button>
      <UploadButton {...chooser('cost')}>
        {!cost && takes}
        {cost ? `Importing ${cost.done}/${cost.total}` : 'Import CSV'}
      </UploadButton>
      <UploadButton {...chooser('rate')}>
        {!rate && takes}
        {rate ? 'Importing rates...' : 'Import Rates'}
      </UploadButton>
      <span className="text-slate-500 text-xs desk:max-w-32">CSV rates are total slab amounts</span>
    </>
  );
}
