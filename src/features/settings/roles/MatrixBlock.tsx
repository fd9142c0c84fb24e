/*
 * Draws a table of rights against roles from two halves, a column of names and a scroller with the
 * boxes. The halves are separate views that match because both walk the same actions in the same
 * order. The block is given role ids and no grants: headings and boxes look up the working roles
 * themselves, so ticking a box needs no new props here. Each block has its own sideways scroller.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { PermissionAction } from '@/data/roles/permissionTypes';
import { AppText } from '@/ui/controls/AppText';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { PermCheckboxInner } from './PermCheckbox';
import { useRoleHead } from './workingRoles';

/**
 * Used for the cells and for the least width of the scrolled content, which must agree. Five roles
 * need 88 * 5 + 16 = 456, where 16 is the padding of 8 on both sides. When the scroller is wider
 * than that, the content grows so the shading reaches its edge.
 */
const COLUMN_WIDTH = 88;

/** One section of the matrix: the rights' names stay in place while the role columns scroll. */
export const MatrixBlock = memo(function MatrixBlock({
  section,
  roleIds,
}: {
  section: PermissionAction;
  /**
   * Sets the order of the columns for the heading and for all rows. Since memo compares the array
   * by identity, a new array with equal ids still renders the block again.
   */
  roleIds: string[];
}) {
  const theme = useThemeTokens();
  const actions = section.actions ?? [];
  // Rows count from 0, so the second, fourth and so on are shaded. Both halves pass the same
  // index, which makes the stripe run across the names and the boxes. On the other rows the result
  // is false, which a style array ignores.
  const shading = (row: number) => row % 2 === 1 && theme.bgScreen;
  return (
    <Card isPadded={false} style={ns.row}>
      <View style={[styles.names, theme.borderDefault]}>
        <View style={[styles.head, styles.name, theme.bgSurfaceSecondary]}>
          <AppText weight="semibold" lines={2} isHeading>
            {section.name}
          </AppText>
        </View>
        {actions.map((action, row) => (
          <View key={action.id} style={[styles.row, styles.name, shading(row)]}>
            <AppText size={14} lines={2}>
              {action.name}
            </AppText>
          </View>
        ))}
      </View>
      <ScrollView horizontal nestedScrollEnabled contentContainerStyle={styles.grows}>
        <View style={[styles.grows, { minWidth: COLUMN_WIDTH * roleIds.length + 16 }]}>
          <View style={[styles.head, styles.cells, theme.bgSurfaceSecondary]}>
            {roleIds.map((roleId) => (
              <RoleHead key={roleId} roleId={roleId} />
            ))}
          </View>
          {actions.map((action, row) => (
            <View key={action.id} style={[styles.row, styles.cells, shading(row)]}>
              {roleIds.map((roleId) => (
                <PermCheckboxInner key={roleId} roleId={roleId} action={action} style={styles.cell} />
              ))}
            </View>
          ))}
        </View>
      </ScrollView>
    </Card>
  );
});

/**
 * A component of its own because it calls a hook, which must not happen inside the map over a
 * changing number of roles.
 */
function RoleHead({ roleId }: { roleId: string }) {
  // A long name is cut after two lines, as the heading has a fixed height and cannot grow.
  const { name, isAdmin } = useRoleHead(roleId);
  return (
    <View style={styles.cell}>
      <AppText variant="caption" tone="default" weight="semibold" align="center" lines={2}>
        {name}
      </AppText>
      {isAdmin ? <AppText size={10}>[ADMİN]</AppText> : null}
    </View>
  );
}

// The fixed heights keep the names level with their cells.
const styles = StyleSheet.create({
  names: { width: 220, borderRightWidth: 1 },
  name: { justifyContent: 'center', paddingHorizontal: 12 },
  head: { height: 60 },
  row: { height: 48 },
  grows: { flexGrow: 1 },
  cells: { flexDirection: 'row', paddingHorizontal: 8 },
  cell: { width: COLUMN_WIDTH, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 2 },
});
