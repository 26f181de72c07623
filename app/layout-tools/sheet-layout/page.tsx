import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { SheetLayoutComposer } from './sheet-layout-composer.tsx';

export default function SheetLayoutPage() {
  return (
    <DashboardShell>
      <SheetLayoutComposer />
    </DashboardShell>
  );
}
