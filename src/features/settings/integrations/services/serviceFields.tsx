/*
 * Renders the shared building blocks of the service settings screens: a switch in a card, a tinted
 * note, the complete switch section of an extra screen, and a branch key field with a button
 * beside it. The components hold no state of their own. Values come in as props, changes leave
 * through callbacks, and the theme hooks supply the colours. The switch section is built from the
 * framed switch and two notes, so a change to either of those shows there too.
 */
import type { ComponentProps, ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { AppText } from '@/ui/controls/AppText';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/**
 * The props are taken from `SwitchRow` itself and passed on whole, so a prop added there is
 * accepted here without a change.
 */
export const FramedSwitch = (row: ComponentProps<typeof SwitchRow>) => (
  <Card style={styles.switch}>
    <SwitchRow {...row} />
  </Card>
);

/**
 * One tone key picks both the note's background here and its icon colour in `tones`, so a new tone
 * needs an entry in both. `as const` keeps the values as literal names, which lets them index the
 * theme.
 */
const TINTS = { accent: 'bgPrimaryTint', success: 'bgSuccess50', default: 'bgSurfaceSecondary' } as const;

interface NoteProps {
  icon?: IconName;
  iconSize?: number;
  tone?: keyof typeof TINTS;
  children: ReactNode;
}

export function Note({ icon = 'Info', iconSize = 16, tone = 'accent', children }: NoteProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <View style={[styles.note, theme[TINTS[tone]]]}>
      <Icon name={icon} size={iconSize} color={tones[tone]} />
      <View style={[ns.flex1, ns.gap1]}>{children}</View>
    </View>
  );
}

export interface ScreenTexts {
  switchTitle: string;
  featuresTitle: string;
  /**
   * Each text is also the React key of its line, so two equal texts in one list would clash.
   */
  features: string[];
  whenOn: string;
  whenOff: string;
}

interface ScreenSwitchProps {
  texts: ScreenTexts;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

/** The switch of an extra screen, what the screen offers, and what the switch will do. */
export function ScreenSwitch({ texts, isOn, onChange }: ScreenSwitchProps) {
  // The same tone colours the icon, the background and the text of the second note, so the three
  // change together with `isOn`.
  const tone = isOn ? 'success' : 'default';
  return (
    <>
      <FramedSwitch title={texts.switchTitle} value={isOn} onValueChange={onChange} />
      <Note>
        <AppText variant="detail" tone="default" weight="semibold">
          {texts.featuresTitle}
        </AppText>
        {texts.features.map((feature) => (
          <AppText key={feature} variant="detail" tone="default">
            • {feature}
          </AppText>
        ))}
      </Note>
      <Note icon={isOn ? 'CheckCircle' : 'XCircle'} iconSize={18} tone={tone}>
        <AppText variant="detail" tone={tone} weight="medium">
          {isOn ? texts.whenOn : texts.whenOff}
        </AppText>
      </Note>
    </>
  );
}

/** The user copies the key with a long press; the button only explains that. */
export function BranchKeyField({ label, branchKey }: { label: string; branchKey: string }) {
  // Copies nothing itself: a filled key brings up the long-press hint, an empty one the warning
  // that it was not found. The alert service is looked up at the press, not during rendering.
  const explain = () => {
    if (branchKey) getAlertService().success(`${label} alanını basılı tutarak kopyalayabilirsiniz`);
    else getAlertService().warning(`${label} bulunamadı`);
  };
  return (
    <View style={styles.key}>
      {/* Android cannot select the text of a field that is not editable, so this one ignores input instead. */}
      <TextField
        label={label}
        value={branchKey}
        placeholder={`${label} yükleniyor...`}
        editable={Platform.OS === 'android'}
        showSoftInputOnFocus={false}
        selectTextOnFocus
        style={ns.flex1}
      />
      <IconButton
        icon="Copy"
        label="Kopyala"
        size={18}
        tone="inverse"
        onPress={explain}
        style={[styles.copy, primaryFill]}
      />
    </View>
  );
}

/**
 * Declared below the components that use it, which works because they read it only when they
 * render, after the module has loaded.
 */
const styles = StyleSheet.create({
  switch: { paddingVertical: 2, paddingHorizontal: 12 },
  note: { flexDirection: 'row', gap: 8, padding: 12, borderRadius: radius.control },
  key: { flexDirection: 'row', alignItems: 'flex-end', gap: 4 },
  copy: { width: 48, height: 48 },
});
