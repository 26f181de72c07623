import type { PipeBoard, PipeCard, PipeColumn, PipeMove } from '#app/order-pipe/records/board.ts';
import { findPhase, stageGroup } from '#app/order-pipe/records/phases.ts';
import type { PhaseField } from '#app/order-pipe/records/pipe.ts';

/** What a person can do with the orders of a column, as the service allows it. */
export type CardRights = {
  fields: PhaseField[];
  mayMove: boolean;
  /** Orders leave the column only by its approval. */
  approvalRole?: string;
  mayApprove: boolean;
  moveTargets: string[];
  approveTargets: string[];
  sendBackTargets: string[];
  /** What is done on other screens. */
  nextSteps: PipeMove[];
};

export function cardRights({ config, movableFrom, approvableFrom, moves }: PipeBoard, column: PipeColumn): CardRights {
  const { key, systemKey } = column;
  const phase = findPhase(config, key);
  const approvalRole = phase?.approvalRole;
  const mayMove = movableFrom.includes(key);
  const mayApprove = approvalRole !== undefined && (approvableFrom ?? []).includes(key);
  // Only what is written down: unlike the editor, the board offers nothing by default.
  const targets = config.moveTo[key] ?? [];
  const chain = phase ? stageGroup(config, phase.parent) : [];
  const isLater = (target: string) => chain.indexOf(target) > chain.indexOf(key);
  return {
    fields: phase?.fields ?? [],
    mayMove,
    approvalRole,
    mayApprove,
    moveTargets: approvalRole === undefined && mayMove ? targets : [],
    approveTargets: mayApprove ? targets.filter(isLater) : [],
    sendBackTargets: mayApprove ? targets.filter((target) => !isLater(target)) : [],
    nextSteps: moves.filter(
      ({ from, screen, isReturn, isCustom }) => from === systemKey && screen && !isReturn && !isCustom,
    ),
  };
}

export function columnLabel({ columns }: PipeBoard, key: string): string {
  return columns.find((column) => column.key === key)?.label ?? key;
}

/** The required fields without an answer. */
export function missingOf(fields: readonly PhaseField[], answers: Record<string, string>): PhaseField[] {
  return fields.filter(({ id, required }) => required && !answers[id]?.trim());
}

/** An order, while it stands in this column. */
export function findCard({ columns }: PipeBoard, columnKey: string, orderId: string): PipeCard | undefined {
  return columns.find(({ key }) => key === columnKey)?.cards.find(({ id }) => id === orderId);
}

/** The column in which an order stands now. */
export function columnOfOrder({ columns }: PipeBoard, { id }: PipeCard): string | undefined {
  return columns.find(({ cards }) => cards.some((card) => card.id === id))?.key;
}
