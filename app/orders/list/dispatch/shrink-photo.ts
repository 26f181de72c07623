/** So many pixels keep the small print of a bill legible. */
const SHORTER_SIDE = 1500;
const QUALITY = 0.8;

/**
 * A photo as a data URL that is quick to send and to open: upright, on white, without what the camera wrote into it. It
 * stays as it is where that would take no less.
 */
export function shrinkPhoto(photo: string, image: HTMLImageElement): string {
  // A drawing of lines has no pixels of its own, and often says nothing of its size.
  if (photo.startsWith('data:image/svg')) return photo;
  const { naturalWidth, naturalHeight } = image;
  const scale = Math.min(1, SHORTER_SIDE / Math.min(naturalWidth, naturalHeight));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(naturalWidth * scale);
  canvas.height = Math.round(naturalHeight * scale);
  const context = canvas.getContext('2d');
  if (!context) return photo;
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(image, 0, 0, canvas.width, canvas.height);
  const jpeg = canvas.toDataURL('image/jpeg', QUALITY);
  // A canvas that is too long for the browser gives an empty file.
  return jpeg.startsWith('data:image/jpeg') && jpeg.length < photo.length ? jpeg : photo;
}
