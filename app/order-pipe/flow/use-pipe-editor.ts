import { useCallback, useMemo, useRef, useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { PipeBoard, PipeColumn, PipeVersion } from '#app/order-pipe/records/board.ts';
import {
  cleanPipe,
  normalizePipe,
  type PipeConfig,
  type PipeContext,
  type TaskUser,
} from '#app/order-pipe/records/pipe.ts';
import { readUsers, readVersions } from '#app/order-pipe/records/read-board.ts';
import { sendToPipe } from '#app/order-pipe/send-to-pipe.ts';
import { beginHistory, changeDraft, type DraftHistory, redoChange, undoChange } from './changes/draft-history.ts';
import { holdsPipe } from './changes/same-pipe.ts';
import { validatePipe } from './changes/validate-pipe.ts';

/** The version in use; null when nobody has saved one yet, undefined when that couldn't be read. */
type CurrentVersion = Partial<Pick<PipeVersion, 'savedAt' | 'savedBy'>> | null | undefined;

export type SaveResult =
  | { outcome: 'saved' | 'failed' | 'invalid' }
  /** Somebody else has saved the pipe since it was opened for editing. */
  | { outcome: 'conflict'; savedBy?: string };

type PipeEditorProps = { board: PipeBoard; reload: () => Promise<PipeBoard | null> };

/** The pipe while an administrator edits it, with all that is known about it. */
export function usePipeEditor({ board, reload }: PipeEditorProps) {
  const [history, setHistory] = useState<DraftHistory>(() => beginHistory(board.config));
  const { draft } = history;
  /** What was loaded last. */
  const [baseline, setBaseline] = useState('');
  const [saving, setSaving] = useState(false);
  const isSaving = useRef(false);
  const [saveError, setSaveError] = useState<string | null>(null);
  const seen = useRef<CurrentVersion>(undefined);
  /** What was sent last without an answer. */
  const unconfirmed = useRef<PipeConfig | null>(null);

  const users = useServiceData<TaskUser[]>('/tasks/users', { enabled: board.isAdmin, accept: readUsers });
  /** Whom tasks can be given to; null until that is known. */
  const people = users.data ?? (users.isLoading ? null : NOBODY);
  const stages = useMemo(() => board.columns.filter(({ isCustom }) => !isCustom), [board]);
  const ctx = useMemo(() => contextOf(board, stages, users.data), [board, stages, users.data]);
  const issues = useMemo(() => validatePipe(draft, ctx), [draft, ctx]);
  const dirty = useMemo(() => JSON.stringify(draft) !== baseline, [draft, baseline]);

  /** Reads the pipe anew, so that nobody's changes are overwritten unseen. False when that isn't possible. */
  const begin = async (): Promise<boolean> => {
    const version = await readCurrentVersion();
    const latest = await reload();
    if (!latest) return false;
    const pipe = normalizePipe(latest.config);
    setHistory(beginHistory(pipe));
    setBaseline(JSON.stringify(pipe));
    setSaveError(null);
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
      const isOther = current !== undefined && seen.current !== undefined && current?.savedAt !== seen.current?.savedAt;
      if (!isOther) return write();
      // It may be the own save whose answer got lost.
      const own = unconfirmed.current;
      const latest = own && (await reload());
      if (!own || !latest || !holdsPipe(latest.config, own)) return { outcome: 'conflict', savedBy: current?.savedBy };
      seen.current = current;
      return holdsPipe(latest.config, cleanPipe(draft)) ? { outcome: 'saved' } : write();
    });

  const write = async (): Promise<SaveResult> => {
    const sent = cleanPipe(draft);
    const answer = await sendToPipe('/order-pipe/config', 'PUT', sent);
    if (answer.ok) return { outcome: 'saved' };
    if (answer.isLost) {
      unconfirmed.current = sent;
      const latest = await reload();
      if (latest && holdsPipe(latest.config, sent)) return { outcome: 'saved' };
    }
    setSaveError(answer.text);
    return { outcome: 'failed' };
  };

  const once = async (action: () => Promise<SaveResult>): Promise<SaveResult> => {
    if (isSaving.current) return { outcome: 'failed' };
    isSaving.current = true;
    setSaving(true);
    setSaveError(null);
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
    stages,
    save,
    /** Saves although somebody else did meanwhile. The service keeps that version too. */
    overwrite: () => once(write),
    saving,
    saveError,
  };
}

const NOBODY: TaskUser[] = [];

function contextOf(
  { columns, config }: PipeBoard,
  stages: readonly PipeColumn[],
  users: TaskUser[] | undefined,
): PipeContext {
  return {
    stageLabels: Object.fromEntries(stages.map(({ key, label }) => [key, label])),
    counts: Object.fromEntries(columns.map(({ key, count }) => [key, count])),
    savedStepIds: config.customPhases.map(({ id }) => id),
    endStages: stages.filter(({ isEnd }) => isEnd).map(({ key }) => key),
    activeUserIds: users?.map(({ id }) => id),
  };
}

async function readCurrentVersion(): Promise<CurrentVersion> {
  const answer = await request<PipeVersion[]>('/order-pipe/config/versions', { attempts: 2 });
  if (!answer.ok || !Array.isArray(answer.body)) return undefined;
  return readVersions(answer.body).find(({ isCurrent }) => isCurrent) ?? null;
}
