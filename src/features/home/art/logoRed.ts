/**
 * Holds the default fill that the home drawings share.
 */
export const LOGO_RED = '#FF3011';
