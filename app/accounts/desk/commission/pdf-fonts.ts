import regular from '@expo-google-fonts/noto-sans/400Regular/NotoSans_400Regular.ttf?url';
import bold from '@expo-google-fonts/noto-sans/700Bold/NotoSans_700Bold.ttf?url';
import { readDataUrl } from '#app/foundation/ui/files/read-file.ts';

/** The PDF writer's own font has no rupee sign, and prints another digit in its place. */
export function loadFonts() {
  return Promise.all([loadFont('normal', regular), loadFont('bold', bold)]);
}

async function loadFont(weight: 'normal' | 'bold', address: string) {
  const response = await fetch(address);
  const file = response.ok ? await readDataUrl(await response.blob()) : null;
  if (!file) throw new Error(`The font ${address} can't be read.`);
  return { weight, base64: file.slice(file.indexOf(',') + 1) };
}
