type ChosenDesign = { file: File /** Where it is used, as "Slot 3". */; place?: string };

/**
 * Names the designs that were exported again since they were chosen, which the browser then no longer reads; an empty
 * text when there are none.
 */
export async function findChanged(designs: readonly ChosenDesign[]): Promise<string> {
  const changed = await Promise.all(designs.map(async ({ file }) => !(await isReadable(file))));
  return designs
    .filter((_, index) => changed[index])
    .map(({ file, place }) => `${place ? `${place}: ` : ''}${file.name} has changed on disk. Choose it again.`)
    .join('\n');
}

async function isReadable(file: File): Promise<boolean> {
  try {
    await file.slice(0, 1).arrayBuffer();
    return true;
  } catch {
    return false;
  }
}
