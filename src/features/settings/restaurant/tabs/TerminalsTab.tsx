/*
 * Shows the restaurant's terminals as cards that can be renamed and reset. The cards keep no copy
 * of the names: typing writes into the list owned by the settings state, and the end of typing
 * hands the terminal to handleTerminalNameChange. While the list is loading, a skeleton takes the
 * place of the whole section, header and add button included.
 */
import { View } from 'react-native';
import type { Terminal } from '@/core/session/btmStore';
import { CardGrid } from '@/features/settings/shared/CardGrid';
import { ListHeader } from '@/features/settings/shared/ListHeader';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/controls/fields/TextField';
import { Badge } from '@/ui/feedback/Badge';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useBusyAction } from '@/ui/useBusyAction';
import { useDeviceType } from '@/ui/useDeviceType';
import { withChange } from '../state/formOperations';
import type { RestaurantSettings } from '../state/useNativeRestaurantSettings';
import { RestaurantTerminalSkeleton } from './skeletons';

/**
 * Picked from the settings type instead of being written out again, so a member that is renamed or
 * retyped there becomes a type error here.
 */
type TerminalSectionProps = Pick<
  RestaurantSettings,
  | 'terminals'
  | 'setTerminals'
  | 'isLoadingTerminals'
  | 'savedTerminalId'
  | 'setAddTerminalModalVisible'
  | 'handleTerminalNameChange'
  | 'handleResetTerminal'
>;

export function RestaurantTerminalSectionInner(tab: TerminalSectionProps) {
  const { isTablet } = useDeviceType();
  // This return has to stay below useDeviceType, because React needs the same hooks in the same
  // order on each render.
  if (tab.isLoadingTerminals) return <RestaurantTerminalSkeleton />;
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <ListHeader icon="Monitor" title="Terminaller" count={tab.terminals.length}>
        <Button text="Yeni Terminal Ekle" icon="Plus" onPress={() => tab.setAddTerminalModalVisible(true)} />
      </ListHeader>
      <CardGrid
        items={tab.terminals}
        columns={isTablet ? 2 : 1}
        // The key keeps a recycled cell from passing its focus and busy state on to another terminal.
        renderCard={(terminal) => <TerminalCard key={terminal.id} terminal={terminal} tab={tab} />}
        empty={<EmptyState icon="Monitor" title="Henüz terminal bulunmuyor." />}
      />
    </View>
  );
}

function TerminalCard({ terminal, tab }: { terminal: Terminal; tab: TerminalSectionProps }) {
  // The busy state belongs to one card, so a running reset marks its own button and leaves those
  // of the other terminals alone. The name field below writes through an updater function, so a
  // keystroke builds on the newest list and not on the one this card was rendered with.
  const reset = useBusyAction(() => tab.handleResetTerminal(terminal.id));
  return (
    <Card testID="settings-card" style={[ns.gap3, ns.p3]}>
      <View style={[ns.rowBetween, ns.gap2]}>
        <Badge {...toStatus(terminal, tab.savedTerminalId)} />
        <Button
          kind="danger"
          icon="RotateCcw"
          text="Sıfırla"
          disabled={!terminal.isUsed}
          isBusy={reset.isBusy}
          onPress={reset.run}
        />
      </View>
      <TextField
        placeholder="Terminal adı"
        maxLength={20}
        value={terminal.name ?? ''}
        onChangeText={(name) => tab.setTerminals((terminals) => withChange(terminals, terminal.id, { name }))}
        onEndTyping={() => tab.handleTerminalNameChange(terminal)}
      />
    </Card>
  );
}

/**
 * The order of the checks matters: a terminal that is in use and whose id equals savedTerminalId
 * shows 'Bu Cihazda', not 'Kullanılıyor'. A free terminal gets no tone, which leaves the choice to
 * Badge.
 */
function toStatus({ id, isUsed }: Terminal, savedTerminalId: string | null) {
  if (id === savedTerminalId) return { text: 'Bu Cihazda', tone: 'accent' } as const;
  return isUsed ? ({ text: 'Kullanılıyor', tone: 'warning' } as const) : { text: 'Boşta' };
}
