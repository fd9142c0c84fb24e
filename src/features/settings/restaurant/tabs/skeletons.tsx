/*
 * Builds the placeholder layouts of the restaurant settings tabs from a few small shapes. The
 * exported skeletons arrange those shapes through the private helpers at the end, and they borrow
 * Band, RowGrid and VatColumns from the tab layout, so they change between phone and tablet by the
 * same rules. The helpers are constants declared below their users, which works because they are
 * first called during rendering, when the module has already been evaluated.
 */
import type { ReactNode } from 'react';
import type { DimensionValue } from 'react-native';
import { bar, box, grid, pill, repeat, square, twoLines } from '@/ui/skeletons/skeletonParts';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { Band, Divider, RowGrid, SettingsCardInner, VatColumns } from './tabLayout';

/**
 * Asks for no device type itself: Band decides whether the cards stand side by side or below each
 * other.
 */
export const RestaurantGeneralSkeleton = () =>
  page(
    <Band>
      {card(<SectionTitleSkeleton />, <FormFieldSkeleton />)}
      {card(<SectionTitleSkeleton />, fieldPair('55%', '50%'))}
    </Band>,
    <Band>
      {card(
        <SectionTitleSkeleton />,
        box([ns.row, ns.gap2, ns.overflowHidden], ...repeat(4, () => pill(80, 38))),
      )}
      {card(<FormFieldSkeleton labelWidth="30%" />)}
    </Band>,
    card(
      <SectionTitleSkeleton />,
      <Band>
        {colorGroup()}
        {colorGroup()}
        {colorGroup()}
      </Band>,
      <FormFieldSkeleton labelWidth="55%" inputHeight={40} />,
    ),
    <Band>
      {card(<SectionTitleSkeleton />, fieldPair('60%', '65%'))}
      {card(box(ns.rowCenter, twoLines(['70%', 14], ['90%', 11]), toggle()))}
    </Band>,
  );

export function RestaurantPaymentSkeleton() {
  const { isTablet } = useDeviceType();
  // A function and not a finished element, so that repeat can build each row anew.
  const fieldRow = () => box([ns.rowCenter, ns.gap2], bar(90, 11), box(ns.flex1, bar('100%', 36, 8)));
  const paymentCard = () =>
    card(
      box([ns.rowCenter, ns.gap2], square(36, 10), box(ns.flex1, bar('55%', 14)), toggle()),
      <Divider />,
      box(ns.gap2, ...repeat(3, fieldRow)),
    );
  return page(pill(100, 40), grid(isTablet ? 3 : 1, 6, paymentCard));
}

export function RestaurantCurrencySkeleton() {
  // These rows reach RowGrid as one array and therefore need keys. The parts spread into page,
  // card and box are separate arguments instead.
  const rows = [1, 2, 3, 4, 5, 6].map((row) => <CurrencyRow key={row} />);
  return page(card(<SectionTitleSkeleton width={120} />, <RowGrid>{rows}</RowGrid>));
}

export function RestaurantVatSkeleton() {
  // The divider sits above its row, so the five rows and the heading are all separated and no line
  // follows the last row. Heading and rows both go through VatColumns, which keeps their columns
  // aligned.
  const row = () =>
    box(ns.gap2, <Divider />, <VatColumns rate={bar(40, 14)} name={bar('100%', 36, 8)} status={toggle()} />);
  return page(
    card(
      <SectionTitleSkeleton width={100} />,
      <Divider />,
      <VatColumns rate={bar(35, 11)} name={box(ns.itemsCenter, bar(30, 11))} status={bar(40, 11)} />,
      ...repeat(5, row),
    ),
  );
}

export function RestaurantTerminalSkeleton() {
  const { isTablet } = useDeviceType();
  // Two columns on a tablet and one on a phone, as in the grid of real terminal cards, so the
  // layout keeps its shape when the data arrives.
  const terminalCard = () => card(box(ns.rowBetween, bar(70, 24, 6), bar(80, 30, 8)), bar('100%', 42, 10));
  return page(
    box(ns.rowBetween, box([ns.rowCenter, ns.gap2], square(18, 4), bar(90, 16), pill(24, 20)), pill(150, 36)),
    grid(isTablet ? 2 : 1, 4, terminalCard),
  );
}

/**
 * Has neither the page nor the card frame of the other skeletons, so the surrounding component has
 * to supply one.
 */
export const RestaurantAutoUsersSkeleton = ({ count = 3 }: { count?: number }) =>
  box({}, ...repeat(count, () => box([ns.rowBetween, ns.py3], bar('60%', 13), square(22, 4))));

const CurrencyRow = () => box([ns.rowBetween, ns.py2h], bar('55%', 14), toggle());

/**
 * Clips the parts that do not fit, since a placeholder does not scroll.
 */
const page = (...parts: ReactNode[]) => box([ns.flex1, ns.gap3, ns.overflowHidden], ...parts);
/**
 * Uses the card of the real tabs, so its padding follows the device type here too.
 */
const card = (...parts: ReactNode[]) => <SettingsCardInner>{box(ns.gap3, ...parts)}</SettingsCardInner>;
const SectionTitleSkeleton = ({ width = 130 }) => box([ns.rowCenter, ns.gap2], square(32, 8), bar(width, 15));
const toggle = () => bar(50, 28, 14);

/**
 * The defaults stand for an ordinary field; the colour card passes an input height of 40 in place
 * of 44.
 */
const FormFieldSkeleton = ({
  labelWidth = '35%',
  inputHeight = 44,
}: {
  labelWidth?: DimensionValue;
  inputHeight?: number;
}) => box(ns.gap2, bar(labelWidth, 12), bar('100%', inputHeight, 10));

/**
 * Makes one equal column per label width, so fieldPair('55%', '50%') gives two fields whose labels
 * differ in length.
 */
const fieldPair = (...labelWidths: DimensionValue[]) =>
  box(
    [ns.row, ns.gap3],
    ...labelWidths.map((width) => box(ns.flex1, <FormFieldSkeleton labelWidth={width} />)),
  );

const colorGroup = () =>
  box(ns.gap2, bar('50%', 12), box([ns.rowWrap, ns.gap2], ...repeat(6, () => square(32, 8))));
