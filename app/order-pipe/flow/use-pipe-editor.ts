import { useCallback, useMemo, useRef, useState } from 'react';
import { loadProblem } from '#app/foundation/service/load-problem.ts';
import { request } from '#app/foundation/service/request.ts';
import { isSame, saveWhole } from '#app/foundation/service/save-whole.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import type { PipeBoard, PipeColumn, PipeVersion } from '#app/order-pipe/records/board.ts';
import { cleanPipe, type PipeConfig, type PipeContext, type TaskUser } from '#app/order-pipe/records/pipe.ts';
import { readBoard, readUsers, readVersions } from '#app/order-pipe/records/read-board.ts';
import { pipeFailureText, sendToPipe } from '#app/order-pipe/send-to-pipe.ts';
import { BOARD_PATH, type Board } from '#app/order-pipe/use-board.ts';
import { beginHistory, changeDraft, type DraftHistory, redoChange, undoChange } from './changes/draft-history.ts';
import { keepHeldSteps } from './changes/keep-held-steps.ts';
import { holdsPipe } from './changes/same-pipe.ts';
import { validatePipe } from './changes/validate-pipe.ts';

/** The version in use; null when nobody has saved one yet, undefined when that couldn't be read. */
type CurrentVersion = Partial<Pick<PipeVersion, 'savedAt' | 'savedBy'>> | null | undefined;

export type SaveResult =
  | { outcome: 'saved' | 'failed' | 'invalid' }
  /** Somebody else has saved the pipe since it was opened for editing. */
  | { outcome: 'conflict'; savedBy?: string };

type PipeEditorProps = Pick<Board, 'board' | 'reload'>;

/** The pipe while an administrator edits it, with all that is known about it. */
export function usePipeEditor({ board, reload }: PipeEditorProps) {
  const [history, setHistory] = useState<DraftHistory>(() => beginHistory(board.config));
  const { draft } = history;
  /** The pipe that the editing began with. */
  const [began, setBegan] = useState(board.config);
  const [saving, setSaving] = useState(false);
  const isSaving = useRef(false);
  const failure = useFailure();
  const fail = (text: string) => failure.tell('Order pipe', text);
  const seen = useRef<CurrentVersion>(undefined);
  /** What was sent last without an answer, and in place of what. */
  const unconfirmed = useRef<{ sent: PipeConfig; before: PipeConfig } | null>(null);

  const users = useServiceData<TaskUser[]>('/tasks/users', { enabled: board.isAdmin, accept: readUsers });
  /** Whom tasks can be given to; null until that is known. */
  const people = users.data ?? (users.isLoading ? null : NOBODY);
  const stages = useMemo(() => board.columns.filter(({ isCustom }) => !isCustom), [board]);
  const ctx = useMemo(() => contextOf(board, stages, began, users.data), [board, stages, began, users.data]);
  const issues = useMemo(() => validatePipe(draft, ctx), [draft, ctx]);
  const dirty = useMemo(() => !isSame(draft, began), [draft, began]);

  /** Reads the pipe anew, so that nobody's changes are overwritten unseen. False when that isn't possible. */
  const begin = async (): Promise<boolean> => {
    const version = await readCurrentVersion();
    const { data: latest, isSuccess } = await reload();
    if (!isSuccess || !latest) return false;
    setHistory(beginHistory(latest.config));
    setBegan(latest.config);
    failure.clear();
    seen.current = version;
    unconfirmed.current = null;
    return true;
  };

  /** What would be changed while the pipe is being saved would be lost. */
  const step = useCallback((next: (latest: DraftHistory) => DraftHistory) => {
    if (!isSaving.current) setHistory(next);
  }, []);
  const change = useCallback((config: PipeConfig) => step((latest) => changeDraft(latest, config, Date.now())), [step]);
  const undo = useCallback(() => step(undoChange), [step]);
  const redo = useCallback(() => step(redoChange), [step]);

  const save = (): Promise<SaveResult> =>
    once(async () => {
      if (issues.length > 0) return { outcome: 'invalid' };
      const current = await readCurrentVersion();
      const isKnown = current !== undefined && seen.current !== undefined;
      if (isKnown && current?.savedAt === seen.current?.savedAt) return write(began, cleanPipe(draft));
      const latest = await readLatest();
      if (!latest) return { outcome: 'failed' };
      // It may be the own save whose answer got lost.
      const own = unconfirmed.current;
      const isOwn = own !== null && holdsPipe(latest.config, own.sent, own.before);
      const isUntouched = !isKnown && isSame(latest.config, began);
      if (!isOwn && !isUntouched) return { outcome: 'conflict', savedBy: current?.savedBy };
      seen.current = current;
      return replace(latest);
    });

  /** Saves although somebody else did meanwhile. The service keeps that version too. */
  const overwrite = (): Promise<SaveResult> =>
    once(async () => {
      const latest = await readLatest();
      return latest ? replace(latest) : { outcome: 'failed' };
    });

  const replace = (latest: PipeBoard) => write(latest.config, keepHeldSteps(cleanPipe(draft), began, latest));

  /** Null when that isn't possible, which is told. */
  const readLatest = async (): Promise<PipeBoard | null> => {
    const { data, isSuccess, error } = await reload();
    if (isSuccess && data) return data;
    fail(loadProblem(error) ?? error?.message ?? '');
    return null;
  };

  /** `before` is the pipe in whose place the edited one is put. */
  const write = async (before: PipeConfig, edited: PipeConfig): Promise<SaveResult> => {
    if (holdsPipe(before, edited, before)) return { outcome: 'saved' };
    const saved = await saveWhole<PipeBoard, PipeConfig>({
      path: BOARD_PATH,
      accept: (loaded) => readBoard(loaded).config,
      before,
      edited,
      write: (sent) => {
        unconfirmed.current = { sent, before };
        return sendToPipe('/order-pipe/config', {
          method: 'PUT',
          json: sent,
          wasDone: async () => {
            const { data: latest, isSuccess } = await reload();
            return isSuccess && latest !== undefined && holdsPipe(latest.config, sent, before);
          },
        });
      },
    });
    if (saved.ok) return { outcome: 'saved' };
    if (!saved.isLost) unconfirmed.current = null;
    fail(pipeFailureText(saved));
    return { outcome: 'failed' };
  };

  const once = async (action: () => Promise<SaveResult>): Promise<SaveResult> => {
    if (isSaving.current) return { outcome: 'failed' };
    isSaving.current = true;
    setSaving(true);
    failure.clear();
    try {
      return await action();
    } finally {
      isSaving.current = false;
      setSaving(false);
    }
  };

  return {
    begin,
    draft,
    change,
    undo,
    redo,
    canUndo: history.undo.length > 0,
    canRedo: history.redo.length > 0,
    dirty,
    issues,
    ctx,
    people,
    users,
    stages,
    save,
    overwrite,
    saving,
    saveError: failure.text,
  };
}

const NOBODY: TaskUser[] = [];

function contextOf(
  { columns }: PipeBoard,
  stages: readonly PipeColumn[],
  began: PipeConfig,
  users: TaskUser[] | undefined,
): PipeContext {
  return {
    stageLabels: Object.fromEntries(stages.map(({ key, label }) => [key, label])),
    counts: Object.fromEntries(columns.map(({ key, count }) => [key, count])),
    savedStepIds: began.customPhases.map(({ id }) => id),
    endStages: stages.filter(({ isEnd }) => isEnd).map(({ key }) => key),
    activeUserIds: users?.map(({ id }) => id),
  };
}

async function readCurrentVersion(): Promise<CurrentVersion> {
  const answer = await request<PipeVersion[]>('/order-pipe/config/versions', { attempts: 2 });
  if (!answer.ok || !Array.isArray(answer.body)) return undefined;
  return readVersions(answer.body).find(({ isCurrent }) => isCurrent) ?? null;
}
