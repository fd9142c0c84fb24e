import { colors } from './tokens';

/** The ground for white texts: on the brand colour itself they are hard to read under bad light. */
export const primaryFill = { backgroundColor: colors.primary[600] };
