/*
 * Lays out a setup step as a heading and a list of cards, with the footer handed to Screen instead
 * of the list. While a placeholder is given, SetupPage shows it alone; otherwise CardList receives
 * the remaining props and passes the heading's part on to Heading. Heading and tools form the list
 * header, so they scroll with the cards.
 */
import { FlashList } from '@shopify/flash-list';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Screen } from '@/ui/layout/Screen';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';

interface HeadingProps {
  icon: IconName;
  title: string;
  text: string;
}

interface CardListProps<Item> extends HeadingProps {
  /** Shown between the heading and the list. */
  tools?: ReactElement;
  items: Item[];
  card: (item: Item) => ReactElement;
  columns?: number;
  /**
   * Distance between neighbouring cards, across and down. Each cell contributes half of it.
   */
  gap?: number;
  /**
   * Widest extent of the cards themselves, without the side margins.
   */
  maxWidth: number;
  empty: ReactElement;
}

interface SetupPageProps<Item> extends CardListProps<Item> {
  footer: ReactElement;
  /** Replaces the whole page while it loads. */
  placeholder: ReactElement | false;
}

/**
 * The id of an item serves as its list key, so ids must be unique within items.
 */
export function SetupPage<Item extends { id: string }>({
  placeholder,
  footer,
  ...list
}: SetupPageProps<Item>) {
  // Called before the early return, so the order of hooks stays the same once the placeholder goes
  // away.
  const margin = useMargin();
  if (placeholder) {
    // Adds both margins, because the placeholder pads itself: a maxWidth of 600 becomes 680 on a
    // tablet and 632 on a phone.
    const maxWidth = list.maxWidth + 2 * margin;
    return <Screen contentStyle={[ns.wFull, ns.selfCenter, { maxWidth }]}>{placeholder}</Screen>;
  }
  return (
    <Screen footer={footer} footerStyle={styles.footer}>
      <CardList {...list} />
    </Screen>
  );
}

function CardList<Item extends { id: string }>({
  items,
  card,
  columns = 1,
  gap = 16,
  maxWidth,
  empty,
  tools,
  ...heading
}: CardListProps<Item>) {
  const { screenWidth } = useDeviceType();
  // Centres the cards on a wide screen and keeps the minimum margin on a narrow one. With a
  // maxWidth of 800, a tablet 1000 wide gets 100 on each side; a phone 390 wide would get a
  // negative value and falls back to 16.
  const margin = Math.max(useMargin(), (screenWidth - maxWidth) / 2);
  // Each cell is padded by half the gap; the list's own padding is reduced by as much.
  const cell = { padding: gap / 2 };
  // The key mounts a new list when the number of columns changes, which also resets the scroll
  // position. Handled taps let a card react to the first press while the keyboard is open.
  return (
    <FlashList
      key={columns}
      data={items}
      numColumns={columns}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <View style={[ns.grow, cell]}>{card(item)}</View>}
      contentContainerStyle={{ paddingHorizontal: margin - gap / 2, paddingVertical: 8 }}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={
        <View style={[cell, styles.header]}>
          <Heading {...heading} />
          {tools}
        </View>
      }
      ListEmptyComponent={empty}
    />
  );
}

/**
 * Stacked and centred on tablets. On phones the texts stand beside the symbol and need flex to
 * wrap within the remaining width.
 */
function Heading({ icon, title, text }: HeadingProps) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  return (
    <View style={isTablet ? styles.stacked : styles.inline}>
      <View style={[styles.symbol, theme.bgPrimary50]}>
        <Icon name={icon} size={28} color={theme.textAccentSecondary.color} />
      </View>
      <View style={[ns.gap0h, isTablet ? ns.itemsCenter : ns.flex1]}>
        <AppText variant="headline" isHeading>
          {title}
        </AppText>
        <AppText variant={isTablet ? 'body' : 'detail'} tone="secondary">
          {text}
        </AppText>
      </View>
    </View>
  );
}

/**
 * The smallest side margin. It calls a hook, so it must itself be called unconditionally.
 */
const useMargin = () => (useDeviceType().isTablet ? 40 : 16);

const styles = StyleSheet.create({
  header: { gap: 16, marginBottom: 4 },
  stacked: { alignItems: 'center', gap: 12, paddingTop: 16 },
  inline: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  symbol: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
  },
  footer: { alignItems: 'center', paddingVertical: 6 },
});
