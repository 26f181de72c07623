import { useCallback, useState } from 'react';
import { loadProblem } from '#app/foundation/service/load-problem.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { PipeBoard } from './records/board.ts';
import { readBoard } from './records/read-board.ts';

export const BOARD_PATH = '/order-pipe/board';

/** The board that both tabs show, each as it was loaded last. */
export function useBoard() {
  const load = useServiceData<PipeBoard>(BOARD_PATH, { attempts: 2, joinMessages: ',', accept: readBoard });
  const [loads, setLoads] = useState(0);
  const { reload: loadAnew } = load;
  /** Null when the board couldn't be read. */
  const reload = useCallback(async (): Promise<PipeBoard | null> => {
    const { data, isSuccess } = await loadAnew();
    if (isSuccess) setLoads((count) => count + 1);
    return (isSuccess && data) || null;
  }, [loadAnew]);
  return {
    board: load.data,
    /** Counts the reloads that brought a board. */
    loads,
    reload,
    isLoading: load.isReloading,
    problem: loadProblem(load.error),
  };
}
