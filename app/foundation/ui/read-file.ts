/**
 * A chosen file as a data URL ("data:image/png;base64,…"), to show it or to send it inside JSON; null when it can't be
 * read, as after it was moved or its stick pulled out:
 *
 *     const photo = await readDataUrl(file);
 *     if (photo === null) return showMessage('Could not read the photo. Choose it again.');
 */
export function readDataUrl(file: Blob): Promise<string | null> {
  return new Promise((resolve) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => resolve(null);
    reader.readAsDataURL(file);
  });
}

/** The text of a chosen file, such as a CSV; null when it can't be read. */
export function readText(file: Blob): Promise<string | null> {
  return file.text().catch(() => null);
}
