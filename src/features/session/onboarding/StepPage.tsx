/*
 * Lays out one wizard step: header, optional back link, titles, the step's own content and a main
 * button in the footer. The step passes its back action and its button props, and the same back
 * action serves both the link and the system back button. A busy main button blocks both ways
 * back, so a step cannot be left while its work is running.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { Screen } from '@/ui/layout/Screen';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { useHardwareBack } from '@/ui/useHardwareBack';
import { BackLink } from '../TextLink';
import { WizardHeader } from './WizardHeader';

interface StepPageProps {
  title: string;
  subtitle: string;
  isCentered?: boolean;
  /** Absent on the first step. */
  onBack?: () => void;
  /** The main button, pinned below the content. */
  button: Partial<ComponentProps<typeof Button>> & { onPress: () => void };
  children: ReactNode;
}

export function StepPage({ title, subtitle, isCentered, onBack, button, children }: StepPageProps) {
  const { isTablet } = useDeviceType();
  // Shared by the content and the footer, which keeps the button in line with the fields.
  const margins = { paddingHorizontal: isTablet ? 48 : 24 };
  const align = isCentered ? 'center' : undefined;
  const { isBusy } = button;

  // While busy, a handler that does nothing takes the press, so the wizard stays where it is. On
  // the first step there is no handler at all and the press leaves the app.
  useHardwareBack(onBack && isBusy ? stay : onBack);

  return (
    <Screen
      scrolls
      contentStyle={[styles.page, margins]}
      footer={
        <Button text="Devam Et" icon="ArrowRight" {...button} style={button.disabled && ns.opacity60} />
      }
      footerStyle={margins}
    >
      {/* Scrolls with the page: pinned, it would leave no room for the fields above the keyboard. */}
      <WizardHeader />
      {onBack && <BackLink text="Geri" onPress={onBack} disabled={isBusy} style={styles.back} />}
      <View style={[ns.gap2, isCentered && ns.itemsCenter]}>
        <AppText variant={isTablet ? 'display' : 'headline'} align={align} isHeading>
          {title}
        </AppText>
        <AppText tone="secondary" align={align} style={styles.subtitle}>
          {subtitle}
        </AppText>
      </View>
      {children}
    </Screen>
  );
}

/**
 * Defined once outside the component, so the hook gets the same function on every render.
 */
const stay = () => {};

const styles = StyleSheet.create({
  page: { gap: 16, paddingTop: 12, paddingBottom: 24 },
  subtitle: { maxWidth: 640 },
  back: { alignSelf: 'flex-start', marginVertical: -12, marginLeft: -4 },
});
