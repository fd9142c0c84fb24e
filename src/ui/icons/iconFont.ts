/** The family name of the font file that is built into the application. */
export const ICON_FONT = 'Lucide';
