import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/ui/controls/Button';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { SettingsPermissionSkeleton } from '@/ui/skeletons/listSkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { ListHeader } from '../shared/ListHeader';
import { MatrixBlock } from './MatrixBlock';
import { RoleDialogs, showAddDialog, showEditDialog } from './RoleDialogs';
import { NO_ROLES_NOTICE, useRolePage } from './useRolePage';

export const PermissionSettingsPageInner = memo(function PermissionSettingsPage() {
  const theme = useThemeTokens();
  const page = useRolePage('Rol yetkileri başarıyla kaydedildi.');
  if (page.isLoading) return <SettingsPermissionSkeleton />;
  if (page.isEmpty) return <EmptyState icon="AlertCircle" title={NO_ROLES_NOTICE} />;
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <ListHeader icon="Shield" title="Rol Yönetimi" count={page.roleIds.length} />
      <View style={styles.toolbar}>
        <Button kind="secondary" icon="Plus" text="Yeni Rol Ekle" onPress={() => showAddDialog()} />
        <View style={[styles.divider, theme.divider]} />
        <Button kind="secondary" icon="Pencil" text="Rol Düzenle" onPress={() => showEditDialog()} />
        <Button icon="Save" text="Kaydet" onPress={page.save} style={styles.save} />
      </View>
      <ScrollView contentContainerStyle={ns.gap3}>
        {page.parentActions.map((section) => (
          <MatrixBlock key={section.id} section={section} roleIds={page.roleIds} />
        ))}
      </ScrollView>
      <RoleDialogs parentActions={page.parentActions} saveGrants={page.saveSilently} />
    </View>
  );
});

const styles = StyleSheet.create({
  toolbar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  divider: { width: 1, height: 24 },
  save: { marginLeft: 'auto' },
});
