import { CALLBACK_MISSING, callbackInstant } from '#app/business/calls/callback-time.ts';
import type { DeskResponse, DeskThen, DialerLiveCall, NamedReplyProduct } from '#app/business/calls/dialer.ts';
import { buildReplyDetails } from '#app/business/calls/replies.ts';
import { writeFailureText } from '#app/foundation/service/api.ts';
import { lastingState } from '#app/foundation/service/lasting-state.ts';
import { type Answer, request } from '#app/foundation/service/request.ts';
import { cleanText } from '#app/foundation/text/clean-text.ts';
import { copyText } from '#app/foundation/ui/copy-button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { whenTypingRests } from '#app/foundation/ui/page/typing.ts';
import { holdWindowWhile } from '#app/foundation/ui/unsaved/hold-window.ts';
import {
  callKey,
  type DeskForm,
  type DeskState,
  EMPTY_DESK,
  formOf,
  hasUnsavedReply,
  readLiveCall,
  receiveCall,
} from './desk-state.ts';

/**
 * The desk's side of the call. It lives as long as the window, beside the pages: each page has a frame of its own, and
 * what is typed here must survive them all.
 */
const desk = lastingState(EMPTY_DESK);
let userId = '';

export const useDesk = desk.useLatest;

export function changeDesk(change: Partial<DeskState>): void {
  desk.change((last) => ({ ...last, ...change }));
}

export function changeForm(change: Partial<DeskForm>): void {
  changeDesk({ form: { ...desk.get().form, ...change } });
}

const POLL_MS = 3000;
const REST_MS = 60_000;
/** So many failures in a row, and the service is left alone for a while. */
const FAILURES = 3;

/** A press so soon after the panel has come was meant for the page that it covers. */
const STRAY_PRESS_MS = 600;

let failures = 0;
let newestPoll = 0;
let openedAt = Number.NEGATIVE_INFINITY;

/** Asks for the user's call as long as a page shows it. Gives what ends that. */
export function watchCall(ofUser: string): () => void {
  if (ofUser !== userId) {
    userId = ofUser;
    failures = 0;
    newestPoll++;
    desk.change(() => EMPTY_DESK);
  }
  let timer = 0;
  let isOver = false;
  const poll = async () => {
    window.clearTimeout(timer);
    await readCall();
    window.clearTimeout(timer);
    if (!isOver) timer = window.setTimeout(poll, failures >= FAILURES ? REST_MS : POLL_MS);
  };
  poll();
  document.addEventListener('visibilitychange', poll);
  const letGo = holdWindowWhile(tellReply);
  return () => {
    isOver = true;
    window.clearTimeout(timer);
    document.removeEventListener('visibilitychange', poll);
    letGo();
  };
}

function tellReply(): string {
  return hasUnsavedReply(desk.get()) ? "What the customer said on the call hasn't been saved yet." : '';
}

/** Reads the call anew. What was asked before, or by another user, no longer counts. */
async function readCall(): Promise<void> {
  const thisPoll = ++newestPoll;
  if (document.visibilityState !== 'visible') return;
  const answer = await request<{ item?: DialerLiveCall | null } | null>('/dialer/live', {
    on401: 'refuse',
    isPing: true,
  });
  if (thisPoll !== newestPoll) return;
  if (!answer.ok || !answer.body) {
    failures++;
    return;
  }
  failures = 0;
  const call = readLiveCall(answer.body.item);
  const receive = () => {
    if (thisPoll !== newestPoll) return;
    if (callKey(call) !== callKey(desk.get().call)) openedAt = performance.now();
    desk.change((last) => receiveCall(last, call));
  };
  // A new call opens the panel, perhaps over the box that is being typed in.
  if (callKey(call) === callKey(desk.get().call)) receive();
  else whenTypingRests(receive);
}

export async function endCall(): Promise<void> {
  const { call } = desk.get();
  if (!call || desk.get().isEnding || performance.now() < openedAt + STRAY_PRESS_MS) return;
  changeDesk({ isEnding: true, error: '' });
  const answer = await request('/dialer/end-call', { json: { number: call.phone }, on401: 'refuse' });
  if (callKey(call) !== callKey(desk.get().call)) return;
  if (isDone(answer)) return readCall();
  changeDesk({ isEnding: false, error: failureOf(answer) });
  if (!answer.ok && !answer.isLost) return;
  // It may have arrived. Then the call shows it.
  await readCall();
  if (callKey(call) === callKey(desk.get().call) && desk.get().call?.endCallRequested) changeDesk({ error: '' });
}

/** `nameOf` knows the catalogue. */
export async function saveReply(then: DeskThen, nameOf: (productId: string) => string): Promise<void> {
  const { call, form, saving } = desk.get();
  const { outcome } = form;
  if (!call || !outcome || saving) return;
  const callbackAt = outcome === 'CALLBACK' ? callbackInstant(form.callbackAt) : '';
  if (outcome === 'CALLBACK' && !callbackAt) return changeDesk({ error: CALLBACK_MISSING });
  const details = buildReplyDetails(outcome, form.reason, form.rows);
  if (!details.ok) return changeDesk({ error: details.error });

  changeDesk({ error: '', saving: then });
  const note = cleanText(form.note).trim();
  const reply = {
    outcome,
    ...(note && { note }),
    ...(callbackAt && { callbackAt }),
    ...details.value,
    then,
  };
  const json: DeskResponse = { number: call.phone, ...reply };
  const answer = await request('/dialer/desk-response', { json, on401: 'refuse' });
  if (callKey(call) !== callKey(desk.get().call)) return tellOfEarlier(call, answer);

  if (isDone(answer)) {
    const products: NamedReplyProduct[] = (details.value.products ?? []).map((product) => ({
      ...product,
      productName: nameOf(product.productId),
    }));
    changeDesk({
      saving: null,
      isEditing: false,
      call: { ...(desk.get().call ?? call), deskResponse: { ...reply, products } },
    });
    return readCall();
  }
  const before = JSON.stringify(desk.get().call?.deskResponse);
  changeDesk({ saving: null, error: failureOf(answer) });
  if (answer.ok || !answer.isLost) return;
  // It may have arrived. Then the call shows it.
  await readCall();
  const isStored =
    callKey(call) === callKey(desk.get().call) && JSON.stringify(desk.get().call?.deskResponse) !== before;
  if (isStored) changeDesk({ isEditing: false, error: '' });
}

/** The phone has gone on meanwhile, as it does once it has the reply, also where its answer got lost. */
function tellOfEarlier({ name, phone }: DialerLiveCall, answer: Answer<unknown>): void {
  if (isDone(answer) || (!answer.ok && answer.isLost)) return;
  const text = `The reply of ${name || phone} wasn't saved. ${failureOf(answer)}`;
  // A message box would lie under the panel.
  if (desk.get().call) changeDesk({ error: text });
  else showMessage(text);
}

/** Puts a text on the clipboard. The panel says where it can't: a message box would lie under it. */
export async function copyFromDesk(text: string): Promise<boolean> {
  const isCopied = await copyText(text);
  changeDesk({ error: isCopied ? '' : 'Could not copy — select the text and copy it by hand.' });
  return isCopied;
}

/** Throws away what was typed about a call that the phone no longer reports. */
export function discardReply(): void {
  desk.change(() => EMPTY_DESK);
}

export function editReply(): void {
  const saved = desk.get().call?.deskResponse;
  if (saved) changeDesk({ form: formOf(saved), isEditing: true });
}

/** An empty answer doesn't tell that anything was done. */
function isDone(answer: Answer<unknown>): boolean {
  return answer.ok && answer.body !== null;
}

function failureOf(answer: Answer<unknown>): string {
  return answer.ok ? 'The server did not confirm this. Try again.' : writeFailureText(answer);
}
