type ChosenDesign = { file: File /** Where it is used, as "Slot 3". */; place?: string };

/** Names the designs that were exported again since they were chosen; an empty text when there are none. */
export async function findChanged(designs: readonly ChosenDesign[]): Promise<string> {
  const changed: ChosenDesign[] = [];
  // One after another: together they can be hundreds of megabytes.
  for (const design of designs) if (!(await isUnchanged(design.file))) changed.push(design);
  return changed
    .map(({ file, place }) => `${place ? `${place}: ` : ''}${file.name} has changed on disk. Choose it again.`)
    .join('\n');
}

async function isUnchanged(file: File): Promise<boolean> {
  try {
    // Firefox still reads one that was changed, all of it, and then can't send it: its length isn't what was announced.
    return (await file.arrayBuffer()).byteLength === file.size;
  } catch {
    return false;
  }
}
