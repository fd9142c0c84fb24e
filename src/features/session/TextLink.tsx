/*
 * Draws a pressable accent-coloured text with an icon in front, and a preset of it for going back.
 * The remaining props are spread after the defaults, so a caller can replace the role, the label
 * or the icon. A passed style is added to the base style instead of replacing it.
 */
import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import type { AppPressableProps } from '@/ui/controls/pressableProps';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { useTones } from '@/ui/theme/tones';

interface TextLinkProps extends Omit<AppPressableProps, 'children'> {
  text: string;
  icon?: IconName;
}

export function TextLink({ text, icon, style, ...link }: TextLinkProps) {
  const tones = useTones();
  return (
    <AppPressable role="link" label={text} {...link} style={[styles.link, style]}>
      <Icon name={icon} size={20} color={tones.accent} />
      <AppText variant="label" weight="semibold" tone="accent">
        {text}
      </AppText>
    </AppPressable>
  );
}

/** The back button of the sign-in, onboarding and setup screens, which have no title bar. */
export const BackLink = ({ style, ...link }: TextLinkProps) => (
  <TextLink role="button" icon="ChevronLeft" {...link} style={[styles.back, style]} />
);

/**
 * The minimum height keeps the area to press larger than the 20 point icon and its text.
 */
const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4, minHeight: 44 },
  back: { paddingRight: 12 },
});
