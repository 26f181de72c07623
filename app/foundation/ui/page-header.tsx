import { Ellipsis } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { Button } from './button.tsx';
import { classNames } from './class-names.ts';

type PageHeaderProps = {
  title: string;
  /** What the page is for, in a line. */
  text: ReactNode;
  /** The one button that the page is opened for most. */
  mainAction: ReactNode;
  /** Further buttons. Phones keep them behind one, so that the page begins on the first screen. */
  children: ReactNode;
};

/** What stands at the top of a page with actions of its own. */
export function PageHeader({ title, text, mainAction, children }: PageHeaderProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <header data-own-boxes className="flex flex-wrap items-center justify-between gap-3 phone:gap-2">
      <div className="visible phone:min-w-24 phone:flex-1">
        <h1 className="font-semibold text-xl">{title}</h1>
        <p className="min-h-5 break-words text-slate-500 phone:min-h-4 phone:text-xs">{text}</p>
      </div>
      <div className="flex flex-wrap items-center gap-2 phone:contents">
        {mainAction}
        <Button
          aria-label="More actions"
          aria-expanded={isOpen}
          onClick={() => setIsOpen(!isOpen)}
          className="w-11 px-0 aria-expanded:bg-slate-200 desk:hidden"
        >
          <Ellipsis className="size-5" aria-hidden />
        </Button>
        <div
          className={classNames(
            'contents phone:w-full phone:grid-cols-[repeat(auto-fit,minmax(8.5rem,1fr))] phone:gap-2',
            isOpen ? 'phone:grid' : 'phone:hidden',
          )}
        >
          {children}
        </div>
      </div>
    </header>
  );
}
