/*
 * Lists the password rules, each with a tick or a cross, from the flags in PasswordErrors. A set
 * flag means a broken rule, so it is negated on its way to PasswordRuleInner. The upper length
 * limit stands apart: its row appears just when the limit is broken.
 */
import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import type { PasswordErrors } from '../store/ui2/users';

/**
 * Shown in this order. `as const` keeps the flags as literal types, so the compiler checks
 * errors[flag] against PasswordErrors.
 */
const RULES = [
  ['minLength', 'En az 8 karakter uzunluğunda olmalıdır.'],
  ['noLowerCase', 'En az bir küçük harf içermelidir.'],
  ['noUpperCase', 'En az bir büyük harf içermelidir.'],
  ['noDigit', 'En az bir rakam içermelidir.'],
] as const;

export function PasswordValidationIndicatorInner({ errors }: { errors: PasswordErrors }) {
  // A rule of the list that is not yet met gets the subtle tone; danger is kept for a password
  // that is too long.
  const { accent, subtle, danger } = useTones();
  return (
    <View style={ns.gap1}>
      {RULES.map(([flag, text]) => (
        <PasswordRuleInner
          key={flag}
          valid={!errors[flag]}
          text={text}
          validColor={accent}
          invalidColor={subtle}
        />
      ))}
      {errors.maxLength ? (
        <PasswordRuleInner
          valid={false}
          text="En fazla 12 karakter uzunluğunda olmalıdır."
          validColor={accent}
          invalidColor={danger}
        />
      ) : null}
    </View>
  );
}

interface PasswordRuleProps {
  valid: boolean;
  text: string;
  validColor: string;
  invalidColor: string;
}

function PasswordRuleInner({ valid, text, validColor, invalidColor }: PasswordRuleProps) {
  const color = valid ? validColor : invalidColor;
  return (
    <View style={[ns.rowCenter, ns.gap1h]}>
      <Icon name={valid ? 'Check' : 'X'} size={14} color={color} />
      <AppText variant="detail" color={color} style={ns.flex1}>
        {text}
      </AppText>
    </View>
  );
}
