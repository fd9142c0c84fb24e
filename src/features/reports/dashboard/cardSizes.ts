/** `text` and `chart` are flex shares; all bars together take `windowShare` of the window's width. */
export const CARD_SIZES = {
  large: { height: 240, text: 5, chart: 7, spacing: 6, windowShare: 0.38 },
  small: { height: 220, text: 4, chart: 6, spacing: 5, windowShare: 0.2 },
};
