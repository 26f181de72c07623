/*
 * Renders the sheet composer inside the dashboard's shell and brings in the stylesheet for it.
 */
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { SheetLayoutComposer } from './sheet-layout-composer.tsx';
import './sheet-layout.css';

export default function SheetLayoutPage() {
  return (
    <DashboardShell>
      <SheetLayoutComposer />
    </DashboardShell>
  );
}
