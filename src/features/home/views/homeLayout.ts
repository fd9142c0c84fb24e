export const CARD_GAP = 16;
export const RIGHT_COLUMN_RATIO = 0.5833;

export const ratioToPercentWidth = (ratio: number) => `${(ratio * 100).toFixed(2)}%` as `${number}%`;

export const getCardWidth = (screenWidth: number, isTablet = true): number =>
  ((isTablet ? screenWidth * RIGHT_COLUMN_RATIO - 48 : screenWidth - 32) - CARD_GAP) / 2;

export const getCardMinHeight = (screenWidth: number, isTablet: boolean): number =>
  0.85 * getCardWidth(screenWidth, isTablet);

export const LEFT_COLUMN = { width: ratioToPercentWidth(1 - RIGHT_COLUMN_RATIO) };
export const RIGHT_COLUMN = { width: ratioToPercentWidth(RIGHT_COLUMN_RATIO) };
