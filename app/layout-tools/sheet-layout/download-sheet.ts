import { type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { downloadBlob } from '#app/foundation/ui/files/download.ts';

/** Lets the service put the sent images together to a press sheet, and saves it. Fails with what there is to say. */
export async function downloadSheet(path: string, images: FormData, fileName: string): Promise<void> {
  const answer = await request<Blob>(path, { form: images, isForAnswer: true, read: 'blob', on401: 'refuse' });
  if (!answer.ok) throw new Error(refusalText(answer));
  downloadBlob(fileName, answer.body);
}

/** The service says in plain text what it can't print; a gateway before it answers with a page of its own. */
function refusalText({ failure, message, text = '', statusText }: FailedAnswer): string {
  if (failure instanceof Error) return failure.message;
  const isPage = /^\s*</.test(text);
  return (isPage ? '' : text) || message || statusText;
}
