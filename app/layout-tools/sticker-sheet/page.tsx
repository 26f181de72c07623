import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { StickerSheetGenerator } from './sticker-sheet-generator.tsx';

export default function StickerSheetPage() {
  return (
    <DashboardShell>
      <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
        <StickerSheetGenerator />
      </div>
    </DashboardShell>
  );
}
