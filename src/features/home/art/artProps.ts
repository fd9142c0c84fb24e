/**
 * Lets a caller resize a drawing; an omitted side keeps its default.
 */
export interface ArtProps {
  width?: number;
  height?: number;
}
