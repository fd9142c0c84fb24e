import { type ReactNode, useContext } from 'react';
import { KeyboardAvoidingView, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { AppModal } from './AppModal';
import { ModalOverlay } from './ModalOverlay';
import { RisingView } from './RisingView';

export interface DialogWindowProps {
  title: string;
  subtitle?: string;
  icon?: IconName;
  /** Called by the close button, the device's back button and a tap beside the dialog. */
  onClose: () => void;
  /** A card stands in the middle, a sheet rises from the lower edge. */
  form?: 'card' | 'sheet';
  maxWidth?: number;
  /** False for a body that brings its own list. */
  scrolls?: boolean;
  footer?: ReactNode;
  children?: ReactNode;
}

/** What every dialog shares: backdrop, header with a close button, body, footer. Mounted while it is open. */
export function DialogWindow({
  title,
  subtitle,
  icon,
  onClose,
  form = 'card',
  maxWidth = form === 'card' ? 480 : 720,
  scrolls = true,
  footer,
  children,
}: DialogWindowProps) {
  const theme = useThemeTokens();
  const bottomInset = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const isSheet = form === 'sheet';
  const Shape = isSheet ? RisingView : View;
  return (
    <AppModal
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
    >
      <KeyboardAvoidingView behavior="padding" style={ns.flex1}>
        <ModalOverlay
          backdropStyle={theme.bgOverlay}
          onBackdropPress={onClose}
          align={isSheet ? 'bottom' : 'center'}
        >
          <Shape
            style={[
              isSheet ? styles.sheet : styles.card,
              theme.bgSurface,
              { maxWidth, paddingBottom: isSheet ? bottomInset : 0 },
            ]}
          >
            <View style={[styles.header, theme.borderDefault]}>
              {icon ? (
                <View style={[ns.wh40, ns.center, ns.rounded10, theme.bgPrimary50]}>
                  <Icon name={icon} size={20} color={theme.textAccent.color} />
                </View>
              ) : null}
              <View style={[ns.flex1, ns.gap0h]}>
                <Text style={[ns.textLg, ns.fontSemibold, theme.textPrimary]} role="heading">
                  {title}
                </Text>
                {subtitle ? <Text style={[ns.text13, theme.textSecondary]}>{subtitle}</Text> : null}
              </View>
              <Pressable onPress={onClose} style={styles.close} role="button" accessibilityLabel="Kapat">
                <Icon name="X" size={22} color={theme.textSecondary.color} />
              </Pressable>
            </View>
            {scrolls ? (
              <ScrollView
                style={styles.body}
                contentContainerStyle={styles.content}
                keyboardShouldPersistTaps="handled"
              >
                {children}
              </ScrollView>
            ) : (
              <View style={styles.body}>{children}</View>
            )}
            {footer ? <View style={[styles.footer, theme.borderDefault]}>{footer}</View> : null}
          </Shape>
        </ModalOverlay>
      </KeyboardAvoidingView>
    </AppModal>
  );
}

const styles = StyleSheet.create({
  card: { width: '90%', maxHeight: '92%', borderRadius: 16, overflow: 'hidden' },
  sheet: {
    width: '100%',
    maxHeight: '92%',
    alignSelf: 'center',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    overflow: 'hidden',
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 10,
    paddingLeft: 20,
    paddingRight: 10,
    borderBottomWidth: 1,
  },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  body: { flexGrow: 0, flexShrink: 1 },
  content: { padding: 20, gap: 16 },
  footer: { flexDirection: 'row', gap: 8, paddingVertical: 12, paddingHorizontal: 20, borderTopWidth: 1 },
});
