import type { PipeColumn } from '#app/order-pipe/records/board.ts';
import type { PipeConfig, PipeContext, TaskUser } from '#app/order-pipe/records/pipe.ts';
import type { PipeIssue } from './changes/validate-pipe.ts';

/** What both pictures of the flow are given: the diagram, and the lanes of a phone. */
export type FlowViewProps = {
  /** The pipe that is shown, saved or being edited. */
  draft: PipeConfig;
  ctx: PipeContext;
  /** The built-in stages, in their order. */
  stages: readonly PipeColumn[];
  people: readonly TaskUser[];
  editing: boolean;
  issues: readonly PipeIssue[];
  /** The phase whose sheet is open. */
  selected: string | null;
  onSelect: (id: string | null) => void;
  /** Changes the pipe, says so, and opens the sheet of a phase. */
  onEdit: (config: PipeConfig, message?: string, select?: string) => void;
  notify: (message: string) => void;
};
