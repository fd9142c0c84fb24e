/*
 * Provides the layout parts that the restaurant tabs share with their skeletons. The parts that
 * change with the device ask for its type themselves, so callers pass content and no layout flag.
 * None of them keeps state; a change here moves the real tabs and the placeholders together.
 */
import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconTile } from '@/features/settings/shared/IconTile';
import { AppText } from '@/ui/controls/AppText';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { FormScroll } from '@/ui/layout/FormScroll';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';

interface Parent {
  children: ReactNode;
}

export const TabScroll = ({ children }: Parent) => (
  <FormScroll contentContainerStyle={[ns.gap3, ns.pb2]} showsVerticalScrollIndicator={false}>
    {children}
  </FormScroll>
);

/**
 * The grow style lets a card fill the height of its Band column, so that neighbours with uneven
 * content end level.
 */
export function SettingsCardInner({ children }: Parent) {
  const { isTablet } = useDeviceType();
  return <Card style={[ns.grow, ns.gap3, isTablet ? ns.p5 : ns.p3]}>{children}</Card>;
}

export const SectionTitleInner = ({ icon, title }: { icon: IconName; title: string }) => (
  <View style={[ns.rowCenter, ns.gap2]}>
    <IconTile icon={icon} isSmall />
    <AppText weight="bold" isHeading style={ns.flex1}>
      {title}
    </AppText>
  </View>
);

/**
 * Calls a hook inside its style, so it must be rendered as an element and not called like a plain
 * function.
 */
export const Divider = () => <View style={[styles.divider, useThemeTokens().divider]} />;

/** Lays out its children in equal columns on a tablet and stacks them on a phone. */
export function Band({ children }: Parent) {
  // Children.map also visits null and false, so a child left out by a condition still takes up an
  // empty column. A fragment counts as one child, however much it holds.
  const { isTablet } = useDeviceType();
  return (
    <View style={[ns.gap3, isTablet && ns.row]}>
      {Children.map(children, (child) => (
        <View style={isTablet && ns.flex1}>{child}</View>
      ))}
    </View>
  );
}

/** Rows under dividers: two per line on a tablet, one on a phone. */
export function RowGrid({ children }: Parent) {
  // Two halves of 48% leave 4% of the line, which the justified layout puts between them; a third
  // would not fit and wraps. With five children the fifth stands alone at the left of the third
  // line.
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  return (
    <View style={[ns.rowWrap, ns.justifyBetween]}>
      {Children.map(children, (child) => (
        <View style={[ns.borderT, theme.borderDefault, isTablet ? styles.half : ns.wFull]}>{child}</View>
      ))}
    </View>
  );
}

/** A line of the VAT table. */
export function VatColumns({ rate, name, status }: Record<'rate' | 'name' | 'status', ReactNode>) {
  // Each line is laid out on its own, so the columns line up only because their widths never
  // depend on the content. Status is fixed at 80 or 60, and rate and name share the rest 1 to 3 on
  // a tablet and 1 to 2 on a phone.
  const { isTablet } = useDeviceType();
  return (
    <View style={[ns.rowCenter, ns.gap2]}>
      <View style={ns.flex1}>{rate}</View>
      <View style={isTablet ? ns.flex3 : ns.flex2}>{name}</View>
      <View style={[ns.itemsEnd, { width: isTablet ? 80 : 60 }]}>{status}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  divider: { height: 1 },
  half: { width: '48%' },
});
