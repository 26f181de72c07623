import { LeaveButton } from './leave-button.tsx';

type FormHeaderProps = {
  title: string;
  /** What the form is for, in a line. */
  text: string;
};

/** The top of a form that is opened from the order list. */
export function FormHeader({ title, text }: FormHeaderProps) {
  return (
    <header className="flex items-center justify-between gap-3">
      <div className="min-w-0">
        <h1 className="break-words font-semibold text-xl">{title}</h1>
        <p className="text-slate-500">{text}</p>
      </div>
      <LeaveButton>← Back</LeaveButton>
    </header>
  );
}
