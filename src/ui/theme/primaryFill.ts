import { StyleSheet } from 'react-native';
import { colors } from './tokens';

/** The background for white text. The brand colour itself has too little contrast. */
export const { primaryFill } = StyleSheet.create({ primaryFill: { backgroundColor: colors.primary[600] } });
