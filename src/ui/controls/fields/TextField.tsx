import { type ComponentProps, type Ref, use, useState } from 'react';
import { Platform, type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { AppText } from '../AppText';
import { IconButton } from '../IconButton';
import { InputNoticeContext } from './inputNotice';
import { useInvalidField } from './invalidFields';
import { type BrowserInput, selectOnFocus } from './selectOnFocus';
import { useTyping } from './typing';

export interface TextFieldProps extends Omit<ComponentProps<typeof TextInput>, 'style' | 'secureTextEntry'> {
  ref?: Ref<TextInput>;
  label?: string;
  icon?: IconName;
  /** The text under the field; `true` only marks the field as invalid. */
  error?: string | boolean;
  /** Masks the text and adds a button that reveals it. */
  isSecret?: boolean;
  /** False removes the reveal button of a secret field. */
  canReveal?: boolean;
  /**
   * Called once after typing, also if a save begins or the field disappears before it loses the focus. Use it in place
   * of `onBlur` for whatever stores or looks up the text.
   */
  onEndTyping?: () => void;
  /** Shows a clear button while the field has text. */
  onClear?: () => void;
  /** A lower field for toolbars. */
  isCompact?: boolean;
  letterSpacing?: number;
  style?: StyleProp<ViewStyle>;
  /** For the bordered box around the input. */
  boxStyle?: StyleProp<ViewStyle>;
}

export function TextField({
  label,
  icon,
  error,
  isSecret = false,
  canReveal = true,
  onClear,
  isCompact = false,
  style,
  boxStyle,
  onFocus,
  onBlur,
  onChangeText,
  onEndTyping,
  editable = true,
  multiline = false,
  textAlign,
  letterSpacing,
  selectTextOnFocus = false,
  ...input
}: TextFieldProps) {
  const theme = useThemeTokens();
  const noteInput = use(InputNoticeContext);
  const outer = useInvalidField(Boolean(error));
  const typing = useTyping(onEndTyping);
  const [isFocused, setFocused] = useState(false);
  const [isHidden, setHidden] = useState(true);

  // The focus border is not the brand colour, because red marks an invalid field.
  const plainBorder = isFocused ? { borderColor: theme.textPrimary.color } : theme.borderMedium;
  return (
    <View ref={outer} style={[ns.gap1h, style]}>
      {label ? <AppText variant="label">{label}</AppText> : null}
      <View
        style={[
          styles.field,
          isCompact && styles.compactField,
          editable ? theme.bgSurface : theme.bgScreen,
          error ? INVALID : plainBorder,
          boxStyle,
        ]}
      >
        <TextInput
          accessibilityLabel={label ?? input.placeholder}
          placeholderTextColor={theme.textSubtle.color}
          {...input}
          editable={editable}
          multiline={multiline}
          secureTextEntry={isSecret && isHidden}
          selectTextOnFocus={selectTextOnFocus && !IS_BROWSER}
          onFocus={(event) => {
            if (selectTextOnFocus && IS_BROWSER) selectOnFocus(event.target as unknown as BrowserInput);
            setFocused(true);
            typing.start();
            onFocus?.(event);
          }}
          onChangeText={(text) => {
            noteInput();
            typing.start();
            onChangeText?.(text);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
            typing.end();
          }}
          style={[
            styles.input,
            isCompact && styles.compactInput,
            icon && (isCompact ? styles.besideCompactIcon : styles.besideIcon),
            multiline && styles.multiline,
            // The browser ignores the `textAlign` prop.
            textAlign && { textAlign },
            letterSpacing !== undefined && { letterSpacing },
            editable ? theme.textPrimary : theme.textSecondary,
            IS_BROWSER && ELLIPSIS,
          ]}
        />
        {icon ? (
          <View style={[styles.icon, isCompact && styles.compactIcon, theme.borderDefault]}>
            <Icon name={icon} size={18} color={theme.textSubtle.color} />
          </View>
        ) : null}
        {isSecret && canReveal ? (
          <IconButton
            icon={isHidden ? 'EyeOff' : 'Eye'}
            label={isHidden ? 'Göster' : 'Gizle'}
            size={20}
            onPress={() => setHidden(!isHidden)}
          />
        ) : null}
        {onClear && input.value ? <IconButton icon="X" label="Temizle" size={18} onPress={onClear} /> : null}
      </View>
      {typeof error === 'string' && error ? (
        <AppText variant="detail" tone="danger" role="alert">
          {error}
        </AppText>
      ) : null}
    </View>
  );
}

const IS_BROWSER = Platform.OS === 'web';

/** Marks a value or placeholder that does not fit. React Native has no type for this style. */
const ELLIPSIS = { textOverflow: 'ellipsis' } as object;

const INVALID = { borderColor: colors.danger[500] };

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  // Overlays the input, so a tap on the icon also focuses the field.
  icon: { position: 'absolute', left: 0, paddingHorizontal: 12, borderRightWidth: 1, pointerEvents: 'none' },
  input: {
    flex: 1,
    alignSelf: 'stretch',
    minWidth: 0,
    minHeight: 46,
    paddingVertical: 10,
    paddingHorizontal: 12,
    fontSize: 16,
    // The browser ignores the outline width unless a style is set too.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  besideIcon: { paddingLeft: 55 },
  compactField: { height: 40, minHeight: 40 },
  compactInput: { minHeight: 38, paddingVertical: 0, paddingRight: 6, fontSize: 15 },
  compactIcon: { paddingHorizontal: 7 },
  besideCompactIcon: { paddingLeft: 40 },
  multiline: { minHeight: 100, textAlignVertical: 'top' },
});
