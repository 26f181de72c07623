import { useCallback } from 'react';
import { loadProblem } from '#app/foundation/service/load-problem.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { PipeBoard, PipeCard } from './records/board.ts';
import { readBoard } from './records/read-board.ts';

export const BOARD_PATH = '/order-pipe/board';

/** The board that both tabs show, each as it was loaded last. */
export function useBoard() {
  const { data, error, reload, isReloading, change } = useServiceData<PipeBoard>(BOARD_PATH, {
    attempts: 2,
    joinMessages: ',',
    accept: readBoard,
  });
  /** Puts what was stored of an order into its column, also where an older board is still on its way. */
  const changeCard = useCallback(
    (columnKey: string, orderId: string, changed: Partial<PipeCard>) =>
      change((body) => {
        const board = readBoard(body);
        const columns = board.columns.map((column) =>
          column.key === columnKey
            ? { ...column, cards: column.cards.map((card) => (card.id === orderId ? { ...card, ...changed } : card)) }
            : column,
        );
        return { ...board, columns };
      }),
    [change],
  );
  return { board: data, reload, changeCard, isLoading: isReloading, problem: loadProblem(error) };
}

export type Board = Pick<ReturnType<typeof useBoard>, 'reload' | 'changeCard'> & { board: PipeBoard };
