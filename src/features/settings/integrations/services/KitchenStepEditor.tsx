/*
 * Edits the ordered list of kitchen status steps in the modal's store. Each change goes through a
 * store action at once, and the new list comes back through the same hook, so the component holds
 * no state of its own. Renaming and deleting find a step by `id`, while moving uses its position
 * in the array.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { Badge } from '@/ui/feedback/Badge';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useKitchenScreenSettingsModal } from '../store/formHooks';
import { Note } from './serviceFields';
import { createNextStep, moveStep } from './serviceForms';

/**
 * A step therefore has two numbers: `at`, its index, drives the moves and the disabled arrows,
 * while `order`, stored in the step, is what the badge and the labels show. With three steps, the
 * middle one has `at` 1: up calls `moveStep(steps, 1, 0)` and down `moveStep(steps, 1, 2)`. Up is
 * disabled at 0 and down at 2, so no target leaves the list.
 */
export function KitchenStepEditor() {
  const { settings, addStep, removeStep, updateStepName, reorderSteps } = useKitchenScreenSettingsModal();
  // `createNextStep` and `moveStep` both get this list, so a new step or a move is worked out from
  // the steps now on screen. The `id` serves as the key, which lets a name field keep its focus
  // while its text or place changes.
  const steps = settings.customFlowSteps;
  return (
    <View style={ns.gap2}>
      <View style={[ns.rowBetween, ns.gap2]}>
        <AppText weight="semibold" isHeading>
          Durum Adımları
        </AppText>
        <Button
          kind="secondary"
          icon="Plus"
          text="Adım Ekle"
          onPress={() => addStep(createNextStep(steps))}
        />
      </View>
      {steps.length === 0 ? (
        <Note tone="default">
          <AppText variant="detail" tone="default">
            Henüz durum adımı eklenmedi. "Adım Ekle" butonuna tıklayarak yeni adım ekleyebilirsiniz.
          </AppText>
        </Note>
      ) : null}
      {steps.map(({ id, name, order }, at) => (
        <View key={id} style={styles.row}>
          <View style={styles.name}>
            <Badge tone="accent" text={order} style={styles.order} />
            <TextField
              isCompact
              accessibilityLabel={`${order}. adımın adı`}
              placeholder="Durum adı giriniz"
              value={name}
              error={!name}
              onChangeText={(text) => updateStepName(id, text)}
              style={ns.flex1}
            />
          </View>
          <View style={ns.row}>
            <IconButton
              icon="ArrowUp"
              size={18}
              label={`${order}. adımı yukarı taşı`}
              disabled={at === 0}
              onPress={() => reorderSteps(moveStep(steps, at, at - 1))}
            />
            <IconButton
              icon="ArrowDown"
              size={18}
              label={`${order}. adımı aşağı taşı`}
              disabled={at === steps.length - 1}
              onPress={() => reorderSteps(moveStep(steps, at, at + 1))}
            />
            <IconButton
              icon="Trash2"
              size={18}
              tone="danger"
              label={`${order}. adımı sil`}
              onPress={() => removeStep(id)}
            />
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * The name part asks for 230 and grows into free space; `flex-end` keeps wrapped buttons at the
 * right edge. The badge has minimum sizes, so a longer number can widen it.
 */
const styles = StyleSheet.create({
  // On a narrow phone the buttons wrap below the name.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end' },
  name: { flexDirection: 'row', alignItems: 'center', flexGrow: 1, flexBasis: 230, gap: 8 },
  order: { minWidth: 26, minHeight: 26, borderRadius: radius.small },
});
