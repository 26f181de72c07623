import { addStep } from '#app/order-pipe/flow/changes/change-pipe.ts';
import { makePipeId, type PipeConfig } from '#app/order-pipe/records/pipe.ts';

/** What an add button or a drop asks for. */
export type AddRequest = {
  /** The built-in stage that the new phase will count as. */
  parent: string;
  afterId: string;
  /** A stage of its own, not a step. */
  own: boolean;
  /** The lane from which it was asked for. */
  laneKey: string;
};

/** What the form is filled in with; without an approver orders leave freely. */
export type NewPhaseEntry = { name: string; approver: string | null };

export function addPhase(
  config: PipeConfig,
  { parent, afterId, own }: AddRequest,
  { name, approver }: NewPhaseEntry,
): { config: PipeConfig; id: string } {
  const id = makePipeId('cp_');
  return { config: addStep(config, parent, afterId, name, id, { main: own, approvalRole: approver }), id };
}
