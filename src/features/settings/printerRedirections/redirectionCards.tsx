/*
 * Draws a printer group as nested cards: templates, their departments, and categories that unfold
 * to show products. The tree passes down as props, and onMenu travels with it to the template
 * card, whose button hands back both the printer and the template. Whether a category is open is
 * kept in the settings store under a key made of the whole path, not in the row itself.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText, type TextVariant } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { IconTile } from '../shared/IconTile';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import type { CategoryGroup, DepartmentGroup, PrinterGroup, TemplateGroup } from './redirectionTree';
import type { ShowTemplateMenu } from './useTemplateMenu';

/**
 * The template card takes these too, because the menu needs the whole printer group: it offers
 * delete only if the group has more than one template.
 */
interface PrinterCardProps {
  printer: PrinterGroup;
  onMenu: ShowTemplateMenu;
}

/**
 * The memo helps only while both props stay the same objects. useRedirections memoises the tree
 * and useTemplateMenu its callback for that.
 */
export const PrinterGroupCardInner = memo(({ printer, onMenu }: PrinterCardProps) => (
  <Card isPadded={false} style={styles.card}>
    <View style={[ns.rowCenter, ns.gap2]}>
      <IconTile icon="Printer" />
      <View style={ns.flex1}>
        <AppText variant="subtitle" lines={1}>
          {printer.printerName}
        </AppText>
        <IconLine icon="FileText" text={`${printer.templates.length} şablon`} />
      </View>
    </View>
    {printer.templates.map((template) => (
      <TemplateGroupCardInner
        key={template.templateId}
        printer={printer}
        template={template}
        onMenu={onMenu}
      />
    ))}
  </Card>
));

/**
 * The theme hook sits inside the style list but runs on every render of the card, as hooks must.
 * The button's label carries the template name, which tells the cards' buttons apart for screen
 * readers and tests.
 */
const TemplateGroupCardInner = memo(
  ({ printer, template, onMenu }: PrinterCardProps & { template: TemplateGroup }) => (
    <Card isPadded={false} testID="settings-card" style={[styles.card, useThemeTokens().bgScreen]}>
      <View style={[ns.rowCenter, ns.gap2]}>
        <IconTile icon="FileText" />
        <View style={ns.flex1}>
          <AppText weight="semibold" lines={1}>
            {template.templateName}
          </AppText>
          <IconLine icon="Building2" text={`${template.departments.length} departman`} />
        </View>
        <IconButton
          icon="MoreVertical"
          size={18}
          label={`${template.templateName} işlemleri`}
          onPress={() => onMenu(printer, template)}
        />
      </View>
      {template.departments.map((department) => (
        <DepartmentSectionInner
          key={department.departmentId}
          parentKey={`${printer.printerId}-${template.templateId ?? 'no-template'}`}
          department={department}
        />
      ))}
    </Card>
  ),
);

const DepartmentSectionInner = memo(
  ({ parentKey, department }: { parentKey: string; department: DepartmentGroup }) => (
    <View style={ns.gap1h}>
      <IconLine icon="Building2" variant="label" text={department.departmentName} />
      {department.categories.map((category) => {
        // Serves both as React key and as the store's key for the open state. The same category
        // can occur under several departments or templates, so the full path is needed to fold
        // each one alone. Printer p1 without a template, department d1 and no category give
        // 'p1-no-template-d1-all-categories'.
        const key = `${parentKey}-${department.departmentId ?? 'all-departments'}-${category.categoryId ?? 'all-categories'}`;
        return <CategoryRow key={key} categoryKey={key} category={category} />;
      })}
    </View>
  ),
);

function CategoryRow({ categoryKey, category }: { categoryKey: string; category: CategoryGroup }) {
  // Only a stored false means open, so a category without an entry starts closed. Selecting the
  // boolean here, not the whole record, spares the other rows a render when one is toggled.
  const isOpen = useSettingsUI1Store(
    (store) => store.su1PrinterRedirection.categoryCollapseStates[categoryKey] === false,
  );
  const toggle = useSettingsUI1Store((store) => store.togglePrtRedirSettCategoryCollapse);
  const tones = useTones();
  const { categoryName, products } = category;
  // A single map without a product covers the whole category and gets the badge 'Tümü'. If such a
  // map stands beside one for a product, the badge counts both: '2 ürün'.
  const isWhole = products.length === 1 && !products[0]?.productId;
  return (
    <Card isPadded={false}>
      <AppPressable aria-expanded={isOpen} onPress={() => toggle(categoryKey)} style={styles.category}>
        <Icon name={isOpen ? 'ChevronDown' : 'ChevronRight'} size={18} color={tones.subtle} />
        <Icon name="Tag" size={14} color={tones.secondary} />
        <AppText lines={2} style={ns.flex1}>
          {categoryName}
        </AppText>
        <Badge text={isWhole ? 'Tümü' : `${products.length} ürün`} />
      </AppPressable>
      {isOpen ? (
        <View style={styles.products}>
          {products.map(({ redirectionId, productName }) => (
            <IconLine key={redirectionId} icon="Package" text={productName} />
          ))}
        </View>
      ) : null}
    </Card>
  );
}

/**
 * Calls a hook while building its markup, so it must be used as an element and not called as a
 * plain function.
 */
const IconLine = ({
  icon,
  text,
  variant = 'detail',
}: {
  icon: IconName;
  text: string;
  variant?: TextVariant;
}) => (
  <View style={[ns.rowCenter, ns.gap1h]}>
    <Icon name={icon} size={14} color={useTones().secondary} />
    <AppText variant={variant} lines={2} style={ns.flex1}>
      {text}
    </AppText>
  </View>
);

/**
 * The product list's left padding of 32 is the category row's padding 8, its arrow 18 and a gap of
 * 6, so the products line up with the tag icon. The minimum height keeps a one-line row easy to
 * tap.
 */
const styles = StyleSheet.create({
  card: { gap: 10, padding: 10 },
  category: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, paddingHorizontal: 8 },
  products: { gap: 8, paddingLeft: 32, paddingRight: 8, paddingBottom: 12 },
});
