/** A sales agent, whose number is printed under the stickers. */
export type StickerSeller = {
  id: string;
  fullName: string;
  /** Empty or absent when none is saved with the person. */
  mobile?: string | null;
};
