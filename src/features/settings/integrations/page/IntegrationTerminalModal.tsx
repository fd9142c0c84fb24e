/*
 * Lets the user pick which terminal in use shall be linked to the kitchen or the order tracking
 * screen. The dialog holds no state: the terminals and their isSelected marks come in as props, a
 * press on a TerminalItem reports an id, and the caller passes the changed list back. Confirming
 * stays blocked until a listed terminal is selected.
 */
import { StyleSheet, View } from 'react-native';
import { IconTile } from '@/features/settings/shared/IconTile';
import { whileVisible } from '@/features/settings/shared/whileVisible';
import { AppText } from '@/ui/controls/AppText';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { Badge } from '@/ui/feedback/Badge';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { IntegrationSettingsFields, TerminalChoice } from '../store/integrationSettingsFields';

/**
 * Takes over the fields of the store's intSTerminalModal, so a field added there becomes a prop
 * here. The body never reads visible, which is why it is left out.
 */
interface TerminalModalProps extends Omit<IntegrationSettingsFields['intSTerminalModal'], 'visible'> {
  onSelectTerminal: (id: string) => void;
  /**
   * Carries no id: the caller has to find the chosen terminal in its own state.
   */
  onConfirm: () => void;
  onClose: () => void;
}

export const IntegrationTerminalModal = whileVisible((props: TerminalModalProps) => {
  const theme = useThemeTokens();
  // Any screen type other than KitchenScreen gets the order tracking title and icon.
  const isKitchen = props.selectedScreenType === 'KitchenScreen';
  // The list, the count and canConfirm all work on this filtered array. With A in use and B
  // selected but not in use, the caption reads 1 terminal and canConfirm is false until A is
  // selected.
  const inUse = props.terminals.filter((terminal) => terminal.isUsed);
  return (
    <DialogFrame
      icon={isKitchen ? 'Utensils' : 'ClipboardList'}
      title={isKitchen ? 'Mutfak Ekranı' : 'Sipariş Takibi Ekranı'}
      subtitle="Terminal bağlantısı kurulacak"
      maxWidth={460}
      maxHeightRatio={0.8}
      confirmText="Bağlan"
      canConfirm={inUse.some((terminal) => terminal.isSelected)}
      onConfirm={props.onConfirm}
      onClose={props.onClose}
    >
      <Card style={[styles.row, theme.bgScreen]}>
        <IconTile icon="Monitor" />
        <View style={ns.flex1}>
          <AppText variant="caption">Bu Cihaz</AppText>
          <AppText weight="semibold">{props.currentTerminalName}</AppText>
        </View>
        <Badge tone="success" text="Aktif" />
      </Card>
      {inUse.length === 0 ? (
        <EmptyState
          icon="AlertTriangle"
          title="Terminal Bulunamadı"
          text="Kullanımda olan terminal bulunamadı."
        />
      ) : (
        <View style={ns.gap2}>
          <View style={ns.rowBetween}>
            <AppText variant="label" isHeading>
              Kullanımdaki Terminaller
            </AppText>
            <AppText variant="caption">{inUse.length} terminal</AppText>
          </View>
          {inUse.map((terminal) => (
            <TerminalItem
              key={terminal.id}
              terminal={terminal}
              onPress={() => props.onSelectTerminal(terminal.id)}
            />
          ))}
        </View>
      )}
    </DialogFrame>
  );
});

/**
 * The green dot and its caption are unconditional, since the parent passes in only terminals in
 * use. The tint, tile and right-hand icon follow isSelected, which changes when the caller sends a
 * new list, not on the press itself.
 */
function TerminalItem({ terminal, onPress }: { terminal: TerminalChoice; onPress: () => void }) {
  const theme = useThemeTokens();
  const tones = useTones();
  const { name, isSelected } = terminal;
  return (
    <Card
      role="radio"
      isSelected={isSelected}
      onPress={onPress}
      style={[styles.row, isSelected && theme.bgPrimaryTint]}
    >
      <IconTile icon="Monitor" isPassive={!isSelected} />
      <View style={ns.flex1}>
        <AppText weight="semibold">{name}</AppText>
        <View style={[ns.rowCenter, ns.gap1]}>
          <View style={[styles.dot, theme.bgSuccess]} />
          <AppText variant="caption">Kullanımda</AppText>
        </View>
      </View>
      <Icon
        name={isSelected ? 'CheckCircle2' : 'ChevronRight'}
        size={20}
        color={isSelected ? tones.accent : tones.subtle}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  dot: { width: 6, height: 6, borderRadius: 3 },
});
