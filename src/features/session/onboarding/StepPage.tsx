import type { ComponentProps, ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/ui/controls/Button';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';

interface StepPageProps {
  title: string;
  subtitle: string;
  isCentered?: boolean;
  /** The first step has nothing to go back to. */
  onBack?: () => void;
  /** At the foot of the page; it leads on to the next step unless it says otherwise. */
  button: Partial<ComponentProps<typeof Button>> & { onPress: () => void };
  children: ReactNode;
}

/** What all steps of the wizard share. */
export function StepPage({ title, subtitle, isCentered, onBack, button, children }: StepPageProps) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  const paddingHorizontal = useStepMargin();
  return (
    <ScrollView
      style={ns.flex1}
      contentContainerStyle={[styles.page, { paddingHorizontal }]}
      keyboardShouldPersistTaps="handled"
    >
      {onBack && <BackLink onPress={onBack} disabled={button.isBusy} />}
      <View style={[ns.gap2, isCentered && ns.itemsCenter]}>
        <Text
          style={[
            isTablet ? ns.text3xl : ns.text2xl,
            ns.fontBold,
            theme.textPrimary,
            isCentered && ns.textCenter,
          ]}
          role="heading"
        >
          {title}
        </Text>
        <Text style={[ns.textBase, styles.subtitle, theme.textSecondary, isCentered && ns.textCenter]}>
          {subtitle}
        </Text>
      </View>
      {children}
      <View style={ns.grow} />
      <Button text="Devam Et" icon="ArrowRight" {...button} style={button.disabled && ns.opacity60} />
    </ScrollView>
  );
}

export const useStepMargin = () => (useDeviceType().isTablet ? 48 : 24);

function BackLink({ onPress, disabled }: { onPress: () => void; disabled?: boolean }) {
  const theme = useThemeTokens();
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      style={[styles.back, disabled && styles.backOff]}
      role="button"
    >
      <Icon name="ChevronLeft" size={20} color={theme.textAccent.color} />
      <Text style={[ns.textBase, ns.fontMedium, theme.textAccent]}>Geri</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: 20, paddingTop: 8, paddingBottom: 24 },
  subtitle: { maxWidth: 640, lineHeight: 22 },
  back: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    minHeight: 44,
    marginBottom: -12,
    marginLeft: -4,
    paddingRight: 12,
  },
  backOff: { opacity: 0.4 },
});
