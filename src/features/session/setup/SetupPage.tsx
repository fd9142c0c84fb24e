import { FlashList } from '@shopify/flash-list';
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';

interface SetupPageProps<Item> {
  icon: IconName;
  title: string;
  text: string;
  /** Stands between the title and the list. */
  tools?: ReactElement;
  items: Item[];
  card: (item: Item) => ReactElement;
  columns?: number;
  gap?: number;
  maxWidth: number;
  /** In place of the cards when there are none. */
  empty: ReactElement;
  footer: ReactElement;
  /** In place of everything while it loads. */
  placeholder: ReactElement | false;
}

/** What the setup screens share: a title, a choice of cards and a way out. */
export function SetupPage<Item extends { id: string }>({ placeholder, ...page }: SetupPageProps<Item>) {
  const theme = useThemeTokens();
  const { top } = useSafeAreaInsets();
  const margin = useMargin();
  return (
    <View style={[ns.flex1, theme.bgScreen, { paddingTop: top }]}>
      {placeholder ? (
        <View style={[ns.flex1, ns.wFull, ns.selfCenter, { maxWidth: page.maxWidth + 2 * margin }]}>
          {placeholder}
        </View>
      ) : (
        <CardList {...page} />
      )}
    </View>
  );
}

function CardList<Item extends { id: string }>({
  items,
  card,
  columns = 1,
  gap = 16,
  maxWidth,
  empty,
  footer,
  ...header
}: Omit<SetupPageProps<Item>, 'placeholder'>) {
  const { screenWidth } = useDeviceType();
  const margin = Math.max(useMargin(), (screenWidth - maxWidth) / 2);
  // Each card brings half of the space around it, the list's edge gives it back.
  const cell = { padding: gap / 2 };
  return (
    <FlashList
      key={columns}
      data={items}
      numColumns={columns}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <View style={[ns.grow, cell]}>{card(item)}</View>}
      contentContainerStyle={{ paddingHorizontal: margin - gap / 2, paddingBottom: 20 }}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={<Header {...header} style={cell} />}
      ListEmptyComponent={empty}
      ListFooterComponent={<View style={[cell, styles.footer]}>{footer}</View>}
    />
  );
}

interface HeaderProps {
  icon: IconName;
  title: string;
  text: string;
  tools?: ReactNode;
  style: object;
}

function Header({ icon, title, text, tools, style }: HeaderProps) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.header, style]}>
      <View style={[styles.symbol, theme.bgPrimary50]}>
        <Icon name={icon} size={28} color={theme.textAccentSecondary.color} />
      </View>
      <Text style={[ns.text2xl, ns.fontBold, ns.textCenter, theme.textHeading]} role="heading">
        {title}
      </Text>
      <Text style={[ns.textSm, ns.textCenter, theme.textSecondary]}>{text}</Text>
      {tools && <View style={styles.tools}>{tools}</View>}
    </View>
  );
}

const useMargin = () => (useDeviceType().isTablet ? 40 : 20);

const styles = StyleSheet.create({
  header: { alignItems: 'center', gap: 8, marginBottom: 4 },
  symbol: {
    width: 56,
    height: 56,
    marginTop: 24,
    marginBottom: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
  },
  tools: { width: '100%', marginTop: 12 },
  footer: { alignItems: 'center' },
});
