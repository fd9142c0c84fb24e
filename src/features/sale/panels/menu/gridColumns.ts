/** Below this window width, three cards with a picture leave no room for the name. */
const THREE_PICTURES_WIDTH = 1000;

interface GridOptions {
  isTablet: boolean;
  screenWidth: number;
  showsImages: boolean;
}

export function countColumns({ isTablet, screenWidth, showsImages }: GridOptions): number {
  if (isTablet) return showsImages && screenWidth < THREE_PICTURES_WIDTH ? 2 : 3;
  return Math.max(2, Math.floor((screenWidth - 16) / (showsImages ? 160 : 110)));
}
