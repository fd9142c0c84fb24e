/*
 * Draws one basket line: a quantity badge, the name with its state, the price, and the details
 * below. Whether the line is new decides how the row works: a new line that is not a combo menu
 * has a quantity button beside the selectable body, while other lines carry a plain badge inside
 * that body. Selection and validity come in as props and set the tint, and presses go out through
 * the sale actions with the whole line. Texts come from the line helpers, so the row mainly
 * decides which of them appear.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatLira } from '@/core/utils/amounts';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import { useSaleActions } from '@/features/sale/saleActions';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/atomicStyles';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { colors } from '@/ui/theme/tokens';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { ComboProducts, MissingProperty, PropertyList, struckThrough, ToppingsList } from './lineDetails';
import { findPlatformNote, findStateTag, isStruckThrough, toQuantityText } from './lineTexts';

interface BasketItemRowProps {
  line: TicketItem;
  isSelected: boolean;
  /** The line lacks a mandatory property. */
  isInvalid: boolean;
  /**
   * Handed to the toppings list as its order text, together with the line's note. Without it no
   * toppings are shown.
   */
  integrationOrderId?: string;
}

/**
 * The memo compares props shallowly, so a row re-renders when it gets a different line object,
 * even one with equal content. A line changed in place would not show its change.
 */
export const BasketItemRow = memo(BasketItemRowInner);

function BasketItemRowInner({ line, isSelected, isInvalid, integrationOrderId }: BasketItemRowProps) {
  const theme = useThemeTokens();
  const tints = useIsDark() ? DARK_TINTS : LIGHT_TINTS;
  const { handleTicketItemSelect, handleChangeQuantity } = useSaleActions();
  // The button and the body are siblings, so a press on the quantity of a new line changes the
  // quantity and does not also select the line.
  const hasQuantityButton = line.isNew && !line.isComboMenu;
  // Strikes the price through and mutes it, but the amount is still worked out as price times
  // quantity. A missing price counts as 0.
  const isStruck = isStruckThrough(line);
  const note = findPlatformNote(line);
  // Selection wins over the invalid tint when both apply. With neither, the value is falsy, which
  // the style array ignores and which also leaves out the coloured mark at the left edge. The
  // missing property warning does not depend on the tint, so a selected line still shows it.
  const tint = isSelected ? tints.selected : isInvalid && tints.invalid;

  return (
    <View style={[styles.row, theme.borderDefault, tint, isSelected && styles.borderless]}>
      {tint ? <View style={styles.mark} /> : null}
      {hasQuantityButton ? (
        <AppPressable
          label={`Miktar: ${toQuantityText(line)}`}
          onPress={() => handleChangeQuantity(line)}
          style={styles.quantityButton}
        >
          <AppText variant="label" tone="inverse" weight="bold" style={[styles.badge, styles.newBadge]}>
            {toQuantityText(line)}
          </AppText>
        </AppPressable>
      ) : null}
      <AppPressable
        testID="basket-line"
        isSelected={isSelected}
        onPress={() => handleTicketItemSelect(line)}
        style={styles.body}
      >
        {hasQuantityButton ? null : <PlainBadge line={line} isSelected={isSelected} />}
        <View style={styles.texts}>
          <View style={styles.titleRow}>
            <LineName line={line} isSelected={isSelected} />
            <AppText
              variant="label"
              weight="semibold"
              tone={isStruck ? 'secondary' : 'default'}
              style={[styles.titleText, styles.price, isStruck && struckThrough]}
            >
              {formatLira((line.price ?? 0) * line.quantity)}
            </AppText>
          </View>
          {note ? <AppText variant="caption">{note}</AppText> : null}
          {line.portionName && !line.isComboMenu ? (
            <AppText variant="caption">{line.portionName}</AppText>
          ) : null}
          {line.isComboMenu ? <ComboProducts line={line} /> : null}
          {isInvalid ? <MissingProperty /> : null}
          {line.properties?.length ? <PropertyList properties={line.properties} isStruck={isStruck} /> : null}
          {integrationOrderId ? <ToppingsList orderText={integrationOrderId} note={line.note} /> : null}
        </View>
      </AppPressable>
    </View>
  );
}

type LineProps = Pick<BasketItemRowProps, 'line' | 'isSelected'>;

/**
 * A combo menu gets an icon here instead of its quantity, whether it is new or sent. Other lines
 * reach this badge once they are no longer new, and selection then gives the badge a coloured
 * border.
 */
function PlainBadge({ line, isSelected }: LineProps) {
  const theme = useThemeTokens();
  if (line.isComboMenu) {
    return (
      <View style={[styles.comboBadge, theme.bgSurfaceSecondary]}>
        <Icon name="Layers" size={16} color={theme.textWarning.color} />
      </View>
    );
  }
  return (
    <AppText
      variant="label"
      tone="default"
      weight="bold"
      style={[styles.badge, styles.sentBadge, theme.bgSurfaceSecondary, isSelected && theme.borderPrimary]}
    >
      {toQuantityText(line)}
    </AppText>
  );
}

function LineName({ line, isSelected }: LineProps) {
  const tag = findStateTag(line);
  // The part of a sent line picked for the next action. A sent line with stateQuantity 2 and no
  // state tag shows " (2)" after its name; a new or tagged line counts as 0 and shows none.
  const chosenPart = !line.isNew && !tag ? (line.stateQuantity ?? 0) : 0;
  const tone = isSelected ? 'accent' : 'default';
  const name = (
    <AppText
      variant="label"
      weight="semibold"
      tone={tone}
      lines={2}
      style={[styles.titleText, chosenPart > 0 ? styles.nameBeforePart : styles.name]}
    >
      {tag ? <AppText variant="inherit" weight="bold" tone={tag.tone}>{`${tag.text} `}</AppText> : null}
      {line.productName}
    </AppText>
  );
  // Without a part the name itself takes the free width. With one, the wrapper takes it and the
  // name may shrink, so the number sits directly after the name.
  if (chosenPart <= 0) return name;
  // Outside the name, so that truncating a long name cannot hide how many units the next action takes.
  return (
    <View style={[styles.name, ns.row]}>
      {name}
      <AppText
        variant="label"
        weight="bold"
        tone={tone}
        style={styles.titleText}
      >{` (${chosenPart})`}</AppText>
    </View>
  );
}

/**
 * The two digits after the colour are its alpha in hex, which needs a six-digit base colour. 12 is
 * 18 of 255, about 7%, and 0a is about 4%. The dark set uses about 12% and 8%.
 */
const LIGHT_TINTS = StyleSheet.create({
  selected: { backgroundColor: `${colors.primary[500]}12` },
  invalid: { backgroundColor: `${colors.primary[500]}0a` },
});
const DARK_TINTS = StyleSheet.create({
  selected: { backgroundColor: `${colors.primary[500]}1f` },
  invalid: { backgroundColor: `${colors.primary[500]}14` },
});

/**
 * The first row of a line relies on matching sizes. A badge has a line height of 32 plus two
 * borders of 2, which makes 36, the same as the combo badge and the minimum height of the texts.
 * The quantity button and the body both have a top padding of 10. Change these together, or badges
 * and names no longer line up. The transparent border of a selected row keeps its 1 unit of
 * height, so selecting does not move the rows below.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1 },
  borderless: { borderBottomColor: 'transparent' },
  mark: { position: 'absolute', top: 0, bottom: 0, width: 4, backgroundColor: colors.primary[500] },
  quantityButton: { paddingVertical: 10, paddingLeft: 10 },
  body: { flex: 1, flexDirection: 'row', alignItems: 'flex-start', gap: 10, padding: 10 },
  badge: {
    minWidth: 36,
    paddingHorizontal: 4,
    lineHeight: 32,
    textAlign: 'center',
    overflow: 'hidden',
    borderWidth: 2,
    borderRadius: radius.control,
  },
  newBadge: { ...primaryFill, borderColor: primaryFill.backgroundColor },
  sentBadge: { borderColor: 'transparent' },
  comboBadge: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.control,
  },
  texts: { flex: 1, minHeight: 36, justifyContent: 'center', gap: 2 },
  // In a narrow basket, a long price moves below the name.
  titleRow: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
  // With less spacing, the accents of a truncated third line show.
  titleText: { lineHeight: 19 },
  name: { flex: 1, minWidth: 90 },
  nameBeforePart: { flexShrink: 1, minWidth: 0 },
  price: { marginLeft: 'auto' },
});
