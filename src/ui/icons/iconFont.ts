/** The family name of the bundled icon font. */
export const ICON_FONT = 'Lucide';
