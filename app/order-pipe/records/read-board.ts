/*
 * Turns the service's answers into the types that the board and the editor work with. `readBoard`
 * takes each list apart and hands its records to a reader of their kind, and the pipe goes through
 * `readPipe` into `normalizePipe`. The readers of columns, cards, moves and parts of the pipe
 * spread the record first and lay the read fields over it; the other way round, the raw values
 * would win.
 */
import { isRecord, readAmount, readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { PipeAutomationLogEntry, PipeBoard, PipeCard, PipeColumn, PipeMove, PipeVersion } from './board.ts';
import {
  type CustomPhase,
  normalizePipe,
  type PhaseField,
  type PipeAutomation,
  type PipeConfig,
  type TaskUser,
} from './pipe.ts';

/**
 * The board as the service sent it, with an empty value where a field is missing or odd: one strange record must not
 * take the orders of a whole business away. An answer without columns is none.
 */
export function readBoard(body: Partial<PipeBoard> | null): PipeBoard {
  // This is the one case that fails the whole answer. `useBoard` runs the check when it loads and
  // again before it changes a card.
  if (!Array.isArray(body?.columns)) throw new TypeError('The board has no columns.');
  // Built key by key, without a spread: a new field of `PipeBoard` gets lost until it is added
  // here. Only a real `true` makes an admin, not just any truthy value.
  return {
    columns: readRecords(body.columns).map(readColumn),
    config: readPipe(body.config),
    moves: readRecords(body.moves).map(readMove),
    movableFrom: readTexts(body.movableFrom),
    approvableFrom: readTexts(body.approvableFrom),
    isAdmin: body.isAdmin === true,
    role: readText(body.role),
    autoSkip: { waiting: readRecords(body.autoSkip?.waiting).map(readTextsOf) },
  };
}

export function readUsers(body: readonly TaskUser[]): TaskUser[] {
  return asList(body).map(({ id, fullName }) => ({ id: readText(id), fullName: readText(fullName) }));
}

export function readVersions(body: readonly PipeVersion[]): PipeVersion[] {
  return asList(body).map((version) => ({
    savedAt: readText(version.savedAt),
    savedBy: readText(version.savedBy),
    customSteps: readAmount(version.customSteps) ?? 0,
    removedPhases: readTexts(version.removedPhases),
    isCurrent: version.isCurrent === true,
  }));
}

export function readLog(body: readonly PipeAutomationLogEntry[]): PipeAutomationLogEntry[] {
  return asList(body).map(readTextsOf);
}

function readColumn(column: PipeColumn): PipeColumn {
  const cards = readRecords(column.cards).map(readCard);
  // A count that can be read wins over the number of cards: 57 beside 20 cards stays 57, and
  // without a count it becomes 20. `??` lets a count of 0 stand.
  return {
    ...column,
    key: readText(column.key),
    label: readText(column.label),
    description: readText(column.description),
    count: readAmount(column.count) ?? cards.length,
    cards,
    systemKey: readText(column.systemKey),
    ownerRole: readText(column.ownerRole),
    lateAfterHours: readAmount(column.lateAfterHours) ?? undefined,
  };
}

function readCard(card: PipeCard): PipeCard {
  // A total that can't be read stays null, so that it differs from an order worth 0; the item
  // counts fall back to 0 instead.
  return {
    ...card,
    id: readText(card.id),
    orderNumber: readText(card.orderNumber),
    customerName: readText(card.customerName),
    grandTotal: readAmount(card.grandTotal),
    enteredPhaseAt: readText(card.enteredPhaseAt),
    orderDate: readText(card.orderDate),
    decision: isRecord(card.decision) ? readTextsOf(card.decision) : undefined,
    fieldValues: readTextsOf(card.fieldValues ?? {}),
    missingFields: Array.isArray(card.missingFields) ? card.missingFields : [],
    itemsReady: readAmount(card.itemsReady) ?? 0,
    itemsTotal: readAmount(card.itemsTotal) ?? 0,
  };
}

function readMove(move: PipeMove): PipeMove {
  const { screen } = move;
  return {
    ...move,
    from: readText(move.from),
    to: readText(move.to),
    label: readText(move.label),
    screen: isRecord(screen)
      ? { href: readText(screen.href), label: readText(screen.label), roles: readTexts(screen.roles) }
      : undefined,
  };
}

/** What it holds beside goes back with the next save. */
function readPipe(config: Partial<PipeConfig> | null | undefined): PipeConfig {
  return normalizePipe({
    ...config,
    customPhases: readRecords(config?.customPhases).map(readPhase),
    moveTo: Object.fromEntries(entriesOf(config?.moveTo).map(([from, targets]) => [from, readTexts(targets)])),
    lateAfterHours: Object.fromEntries(
      entriesOf(config?.lateAfterHours).flatMap(([id, hours]) => {
        // An entry without a readable number is left out, since a 0 would be a limit of its own.
        // With 24 for `cut` and nothing readable for `fold`, only `cut` keeps a limit.
        const read = readAmount(hours);
        return read === null ? [] : [[id, read]];
      }),
    ),
    removedPhases: readTexts(config?.removedPhases),
    automations: readRecords(config?.automations).map(readRule),
  });
}

function readPhase(phase: CustomPhase): CustomPhase {
  // A null `ownerRole` passes through `&&` unchanged, because it means the team of the built-in
  // stage. `approvalRole` is laid over only where it is set, so other phases don't gain the key.
  return {
    ...phase,
    id: readText(phase.id),
    label: readText(phase.label),
    parent: readText(phase.parent),
    ownerRole: phase.ownerRole && readText(phase.ownerRole),
    fields: readRecords(phase.fields).map(readField),
    ...(phase.approvalRole ? { approvalRole: readText(phase.approvalRole) } : undefined),
  };
}

function readField(field: PhaseField): PhaseField {
  const read = { ...field, id: readText(field.id), label: readText(field.label) };
  // Only a choice gets `options`; other types would otherwise carry a list into the next save.
  return field.type === 'select' ? { ...read, options: readTexts(field.options) } : read;
}

function readRule(rule: PipeAutomation): PipeAutomation {
  const { customerText } = rule;
  // Null has a meaning here, the step's own name, so it is kept apart from text. `action` stays as
  // it came: where it is missing, `describeRule` words it as telling a team.
  return {
    ...rule,
    id: readText(rule.id),
    phaseId: readText(rule.phaseId),
    notify: readText(rule.notify),
    customerText: customerText === null ? null : readText(customerText),
  };
}

/** A record of texts, without what is none. */
function readTextsOf<Item extends object>(record: Item): Item {
  // A text that reads as empty takes its key with it, so a decision without a note has no `note`
  // at all.
  const texts = entriesOf(record).map(([key, value]) => [key, readText(value)]);
  return Object.fromEntries(texts.filter(([, text]) => text)) as Item;
}

/**
 * Anything that isn't a record has no entries, which spares the callers a check: a missing
 * `moveTo` becomes an empty object.
 */
function entriesOf(record: unknown): [string, unknown][] {
  return isRecord(record) ? Object.entries(record) : [];
}
