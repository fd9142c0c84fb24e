/*
 * Lists the groups of a combo product as cards that open and close, and scrolls to a group when
 * the dialog wants it seen. Choices and open cards belong to the parent, which passes them in as
 * `choice`; the cards only look them up and report presses. Selection, open state and scroll
 * target are all found by the key from comboGroupKey, so a card must use the same key for each of
 * them.
 */
import { memo, type RefObject, useEffect, useRef } from 'react';
import { type ScrollView, View } from 'react-native';
import type { ComboMenuGroup } from '@/data/menu/menuTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { ComboDetailRow } from './ComboDetailRow';
import { comboGroupKey, isChosenDetail } from './comboSelections';
import type { ComboChoice } from './useComboChoice';

interface ComboMenuSectionProps extends ComboChoice {
  /** The scroll view that holds the section. */
  scroll: RefObject<ScrollView | null>;
}

function ComboMenuSectionInner({ scroll, ...choice }: ComboMenuSectionProps) {
  // The section's offset within its parent, kept in a ref because a change needs no new render.
  // With the section at 200 and a group 150 further down, the view scrolls to 350.
  const top = useRef(0);
  const section = useRef<View>(null);
  const groups = useRef(new Map<string, View | null>());
  const { revealed } = choice;
  // Depends on the identity of `revealed`: a second request for the same group scrolls again only
  // if it arrives as a new object.
  useEffect(() => {
    // Before the first request there is no target, and without groups the section is not mounted.
    if (!revealed || !section.current) return;
    // Measured now, because the browser does not report that a group has moved.
    groups.current
      .get(revealed.groupKey)
      ?.measureLayout(section.current, (_left, groupTop) =>
        scroll.current?.scrollTo({ y: top.current + groupTop, animated: true }),
      );
  }, [revealed, scroll]);

  // Has to stay below the hooks, which React needs to run in the same number at each render.
  if (!choice.sortedGroups.length) return null;
  return (
    <View
      ref={section}
      style={ns.gap2}
      onLayout={({ nativeEvent }) => {
        top.current = nativeEvent.layout.y;
      }}
    >
      <AppText variant="subtitle">Alt Ürünler</AppText>
      {choice.sortedGroups.map((group, position) => {
        // Made from the group and its place in `sortedGroups`, so a key built from another order
        // might not match.
        const groupKey = comboGroupKey(group, position);
        return (
          <View
            key={groupKey}
            ref={(group) => {
              // React calls this with null when the view goes away, and the lookup above skips
              // such an entry. A new function at each render also means a null just before the
              // view is set again.
              groups.current.set(groupKey, group);
            }}
          >
            <ComboGroup groupKey={groupKey} group={group} choice={choice} />
          </View>
        );
      })}
    </View>
  );
}

/**
 * The fields of the choice arrive as separate props, so a render is skipped only while the parent
 * keeps every one of them identical.
 */
export const ComboMenuSection = memo(ComboMenuSectionInner);

function ComboGroup({
  groupKey,
  group,
  choice,
}: {
  groupKey: string;
  group: ComboMenuGroup;
  choice: ComboChoice;
}) {
  const theme = useThemeTokens();
  const tones = useTones();
  // Undefined until a product of this group is chosen. It does not depend on the card being open,
  // so a closed card still names its choice.
  const selection = choice.comboSelections.get(groupKey);
  const isExpanded = choice.expandedGroups.has(groupKey);
  return (
    <Card isPadded={false}>
      <AppPressable
        isExpanded={isExpanded}
        onPress={() => choice.onToggleExpand(groupKey)}
        style={[ns.rowCenter, ns.gap2, ns.px3, ns.py3, theme.bgScreen]}
      >
        <AppText weight="semibold" style={ns.flex1}>
          {group.groupName}
        </AppText>
        {selection ? (
          <AppText variant="label" tone="accent" align="right" lines={1} style={ns.flex1}>
            {selection.productName}
          </AppText>
        ) : null}
        <Icon name={isExpanded ? 'ChevronUp' : 'ChevronDown'} size={22} color={tones.secondary} />
      </AppPressable>
      {isExpanded
        ? group.details?.map((detail) => (
            <ComboDetailRow
              key={detail.id || detail.productId}
              detail={detail}
              selection={selection && isChosenDetail(detail, selection) ? selection : undefined}
              onSelect={() => choice.onSelectDetail(groupKey, detail)}
              onPortionChange={(portionId) => choice.onPortionChange(groupKey, portionId)}
              onPropertyToggle={(property, owner) => choice.onPropertyToggle(groupKey, property, owner)}
            />
          ))
        : null}
    </Card>
  );
}
