import { type ComponentProps, type Ref, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, TextInput, View, type ViewStyle } from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { colors, ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';

export interface TextFieldProps extends Omit<ComponentProps<typeof TextInput>, 'style' | 'secureTextEntry'> {
  ref?: Ref<TextInput>;
  label?: string;
  icon?: IconName;
  /** The text under the field; `true` only marks the field as wrong. */
  error?: string | boolean;
  /** Hides what is typed until the user asks to see it. */
  isSecret?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function TextField({
  label,
  icon,
  error,
  isSecret = false,
  style,
  onFocus,
  onBlur,
  editable = true,
  multiline = false,
  textAlign,
  ...input
}: TextFieldProps) {
  const theme = useThemeTokens();
  const [isFocused, setFocused] = useState(false);
  const [isHidden, setHidden] = useState(isSecret);

  // Red is for what is wrong.
  const plainBorder = isFocused ? { borderColor: theme.textPrimary.color } : theme.borderMedium;
  return (
    <View style={[ns.gap1h, style]}>
      {label ? <Text style={[ns.textSm, ns.fontMedium, theme.textSecondary]}>{label}</Text> : null}
      <View
        style={[
          styles.field,
          editable ? theme.bgSurface : theme.bgSurfaceSecondary,
          error ? WRONG : plainBorder,
        ]}
      >
        <TextInput
          accessibilityLabel={label ?? input.placeholder}
          placeholderTextColor={theme.textSubtle.color}
          {...input}
          editable={editable}
          multiline={multiline}
          secureTextEntry={isHidden}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          style={[
            styles.input,
            icon && styles.besideIcon,
            multiline && styles.multiline,
            // As a property it does nothing in a browser.
            textAlign && { textAlign },
            editable ? theme.textPrimary : theme.textSecondary,
          ]}
        />
        {icon ? (
          <View style={[styles.icon, theme.borderDefault]}>
            <Icon name={icon} size={18} color={theme.textSubtle.color} />
          </View>
        ) : null}
        {isSecret ? (
          <Pressable
            onPress={() => setHidden(!isHidden)}
            style={styles.toggle}
            role="button"
            accessibilityLabel={isHidden ? 'Göster' : 'Gizle'}
          >
            <Icon name={isHidden ? 'EyeOff' : 'Eye'} size={20} color={theme.textSubtle.color} />
          </Pressable>
        ) : null}
      </View>
      {typeof error === 'string' && error ? (
        <Text style={[ns.text13, theme.textAccent]} role="alert">
          {error}
        </Text>
      ) : null}
    </View>
  );
}

const WRONG = { borderColor: colors.danger[500] };

const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center', minHeight: 48, borderWidth: 1, borderRadius: 10 },
  // Lies on the input, so that a tap on it starts typing too.
  icon: { position: 'absolute', left: 0, paddingHorizontal: 12, borderRightWidth: 1, pointerEvents: 'none' },
  input: {
    flex: 1,
    alignSelf: 'stretch',
    minWidth: 0,
    minHeight: 46,
    paddingVertical: 10,
    paddingHorizontal: 12,
    fontSize: 16,
    // A browser draws its own frame around what has the focus, whatever its width, until it is given a style.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  besideIcon: { paddingLeft: 55 },
  multiline: { minHeight: 100, textAlignVertical: 'top' },
  toggle: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
