/*
 * Rates a password from 0 to 4 and lights that many of four segments, all in the colour of the
 * reached level. The score is capped so that character variety counts for more than length.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ns } from '@/ui/theme/themeIndex';

/**
 * Also fills index 0 of the colours, so a level can be used directly as the index.
 */
const UNLIT = '#DDD';
const LEVEL_COLORS = [UNLIT, '#ee403c', '#ffb54c', '#f8d66d', '#1bb790'];

/** A hint only: `brokenPasswordRules` decides whether a password is accepted. */
export const PasswordStrengthBar = memo(({ passwordToCheck }: { passwordToCheck: string }) => {
  const level = strengthLevel(checkStrength(passwordToCheck));
  return (
    <View style={[ns.row, styles.bar]}>
      {[1, 2, 3, 4].map((segment) => (
        <View
          key={segment}
          style={[styles.segment, { backgroundColor: segment <= level ? LEVEL_COLORS[level] : UNLIT }]}
        />
      ))}
    </View>
  );
});
PasswordStrengthBar.displayName = 'PasswordStrengthBar';

/**
 * With at least one kind present, the result is 10 times the number of kinds, or 10 for up to 6
 * characters. "Abcdefg1" has 3 kinds and scores 16 + 30 = 46, capped to 30; a ninth character adds
 * the length kind, giving 40. Without any kind the raw score of 2 per character remains, so seven
 * dots give 14, which is no level.
 */
export function checkStrength(password: string): number {
  const { length } = password;
  const traits = [/[a-z]/, /[A-Z]/, /[0-9]/].filter((trait) => trait.test(password)).length;
  const kinds = traits + (length > 8 ? 1 : 0);
  const score = 2 * length + (length >= 10 ? 1 : 0) + 10 * kinds;
  const caps = [score];
  if (length <= 6) caps.push(10);
  if (kinds > 0) caps.push(10 * kinds);
  return Math.min(...caps);
}

/** Scores of 10, 20, 30 and 40 map to levels 1 to 4; any other score is level 0. */
export const strengthLevel = (score: number) => (score % 10 === 0 && score <= 40 ? score / 10 : 0);

const styles = StyleSheet.create({
  bar: { gap: 1 },
  segment: { flex: 1, height: 5 },
});
