/*
 * Draws the open files of a table row's item as a second row, one chip per file with its size, a
 * download and, where allowed, a delete. It reads the same open id that FilesButton sets. The
 * chips call the shared item actions, which tell of failures themselves, so nothing is awaited or
 * caught here.
 */
import { Download, FileText, Image, LoaderCircle, Trash2, X } from 'lucide-react';
import type { DesignFile } from '#app/business/orders/orders.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { useItemActions } from '#app/production/board/items/item-actions.tsx';
import type { ProductionItem } from '#app/production/records/orders.ts';
import { fileSizeText, isImageName } from './file-texts.ts';

type FilesRowProps = {
  item: ProductionItem;
  /** How many columns the table has. */
  columns: number;
  /** Lets files be deleted. */
  canDelete?: boolean;
};

/** The files of a table row's item, in a row under it while they are open. */
export function FilesRow({ item, columns, canDelete = false }: FilesRowProps) {
  const { openFilesOf, toggleFiles } = useItemActions();
  // When the last file is deleted and the board has reloaded, the row goes by itself, though the
  // item's id is still the open one.
  if (openFilesOf !== item.id || item.designFiles.length === 0) return null;
  // This is a table row of its own, so its one cell must span as many columns as the row above
  // has. The cross can use toggleFiles because the row is drawn only while it is open, so toggling
  // closes it.
  return (
    <tr className="bg-sky-50">
      <td colSpan={columns}>
        <div className="flex items-center gap-2 px-1">
          <h3 className="font-semibold text-slate-900">Files for {item.productName}</h3>
          <IconButton label="Close the files" onClick={() => toggleFiles(item.id)}>
            <X className="size-4" aria-hidden />
          </IconButton>
        </div>
        <ul className="flex flex-wrap gap-2 p-1">
          {item.designFiles.map((file) => (
            <FileChip key={file.filename} item={item} file={file} canDelete={canDelete} />
          ))}
        </ul>
      </td>
    </tr>
  );
}

function FileChip({ item, file, canDelete }: { item: ProductionItem; file: DesignFile; canDelete: boolean }) {
  const { downloadDesignFile, deleteDesignFile, isBusy } = useItemActions();
  // Requests and isBusy know a file by its filename; people read originalName.
  const { filename, originalName, size } = file;
  // "Front.final.PNG" gets the picture glyph, "front.png.zip" the plain one.
  const Glyph = isImageName(originalName) ? Image : FileText;
  // No question is asked here before deleting: deleteDesignFile does that itself.
  return (
    <li className="flex max-w-80 items-center gap-1.5 rounded-lg border border-slate-200 bg-white pl-2">
      <Glyph className="size-4 shrink-0 text-slate-500" aria-hidden />
      <span className="min-w-0 truncate font-medium text-slate-800" title={originalName}>
        {originalName}
      </span>
      <span className="shrink-0 text-slate-500 tabular-nums">{fileSizeText(size)}</span>
      <span className="flex shrink-0">
        <IconButton
          label={`Download ${originalName}`}
          disabled={isBusy('download', filename)}
          onClick={() => downloadDesignFile(item.id, file)}
        >
          <Download className="size-4" aria-hidden />
        </IconButton>
        {canDelete && (
          <IconButton
            label={`Delete ${originalName}`}
            disabled={isBusy('delete', filename)}
            onClick={() => deleteDesignFile(item.id, file)}
          >
            {isBusy('delete', filename) ? (
              <LoaderCircle className="size-4 animate-spin" aria-hidden />
            ) : (
              <Trash2 className="size-4" aria-hidden />
            )}
          </IconButton>
        )}
      </span>
    </li>
  );
}
