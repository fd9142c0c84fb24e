/*
 * Draws the screen title and the buttons that open the start-day and end-day dialogs, for both
 * layouts. A button works only if its own action is allowed and the screen accepts changes at the
 * moment. During the first load a skeleton takes the place of the buttons, while a refresh keeps
 * them and adds a spinner to the title.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Spinner } from '@/ui/feedback/Spinner';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { ActionBarSkeleton } from '@/ui/skeletons/endOfDaySkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { acceptsChanges, type EndOfDayLayoutProps, TITLE } from './layoutProps';

/** The title card and the two buttons below it. */
export function DayActions(day: EndOfDayLayoutProps) {
  // Applies to both buttons: with canStartDay true but isIdle false, neither can be pressed.
  const isIdle = acceptsChanges(day);
  return (
    <>
      <Card style={[ns.rowCenter, ns.gap3]}>
        <AppText variant="title" isHeading>
          {TITLE}
        </AppText>
        {day.isRefreshing ? <Spinner /> : null}
      </Card>
      {day.loading ? (
        <ActionBarSkeleton />
      ) : (
        <View style={[ns.row, ns.gap3]}>
          <DayButton
            text="Gün Başı Yap"
            icon="Sun"
            isActive={day.canStartDay && isIdle}
            onPress={day.onStartDayPress}
          />
          <DayButton
            text="Gün Sonu Yap"
            icon="Moon"
            isActive={day.canEndDay && isIdle}
            onPress={day.onEndDayPress}
          />
        </View>
      )}
    </>
  );
}

interface DayButtonProps {
  text: string;
  icon: IconName;
  isActive: boolean;
  onPress: () => void;
}

/**
 * The card's own dimming is turned off because the inactive style already fades it; both together
 * could fade the button twice.
 */
function DayButton({ text, icon, isActive, onPress }: DayButtonProps) {
  const { accent } = useTones();
  return (
    <Card
      label={text}
      disabled={!isActive}
      dimsWhenDisabled={false}
      isPadded={false}
      onPress={onPress}
      style={[styles.button, !isActive && styles.inactive]}
    >
      <Icon name={icon} size={20} color={accent} />
      <AppText weight="semibold" style={styles.text}>
        {text}
      </AppText>
    </Card>
  );
}

/**
 * The two buttons share the row equally but stop growing at 220, so they stay compact on a tablet.
 * The text may shrink to fit beside the icon.
 */
const styles = StyleSheet.create({
  button: {
    flex: 1,
    maxWidth: 220,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 6,
  },
  inactive: { opacity: 0.15 },
  text: { flexShrink: 1 },
});
