/*
 * Shows cards, an expandable card and list rows, with enough behaviour to try them out. Selecting
 * a branch and folding the card change state held in `Cards`, while presses on the rows go to the
 * alert service, which must be set before one is pressed.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { Card } from '@/ui/layout/Card';
import { ExpandableCard } from '@/ui/layout/ExpandableCard';
import { ListRow } from '@/ui/layout/ListRow';
import { ns } from '@/ui/theme/themeIndex';
import { Sample } from '../Sample';

/**
 * Calling it while rendering builds a handler and reports nothing yet. The alert service is looked
 * up at the time of the press.
 */
const report = (text: string) => () => getAlertService().info(text);

export function Cards() {
  // One name is held for both radio cards, so choosing one deselects the other: after a press on
  // Beşiktaş, Kadıköy no longer equals the state. The initial value has to match a name in the
  // list below, or neither card starts out selected.
  const [branch, setBranch] = useState('Kadıköy');
  // Starts open so that the content is visible at first sight. The card does not fold by itself:
  // it shows what this value says.
  const [isExpanded, setIsExpanded] = useState(true);
  return (
    <View style={{ maxWidth: 480 }}>
      <Sample name="Card" style={ns.gap2}>
        <Card>
          <AppText variant="label">Günlük Ciro</AppText>
          <AppText variant="headline">₺1.248.650,00</AppText>
        </Card>
        {['Kadıköy', 'Beşiktaş'].map((name) => (
          <Card key={name} role="radio" isSelected={name === branch} onPress={() => setBranch(name)}>
            <AppText variant="subtitle">{name}</AppText>
            <AppText variant="detail">3 terminal</AppText>
          </Card>
        ))}
      </Sample>
      <Sample name="ExpandableCard">
        <ExpandableCard
          header={<AppText style={ns.flex1}>Bahçe</AppText>}
          isExpanded={isExpanded}
          onToggle={() => setIsExpanded(!isExpanded)}
        >
          <AppText variant="detail">12 adisyon</AppText>
        </ExpandableCard>
      </Sample>
      <Sample name="ListRow">
        <Card isPadded={false}>
          <ListRow
            icon="Printer"
            title="Yazıcılar"
            detail="Uzun basılabilir"
            hasChevron
            onPress={report('press')}
            onLongPress={report('long press')}
          />
          <ListRow icon="Moon" title="Gün Sonu Raporu" isSelected onPress={report('press')} />
          <ListRow icon="Lock" title="Yetkiler" disabled hasChevron onPress={report('press')} />
          <ListRow
            title="Abdurrahman Büyükkaraosmanoğlu Gıda Sanayi"
            trailing={<Badge tone="success" text="Aktif" />}
            hasDivider={false}
          />
        </Card>
      </Sample>
    </View>
  );
}
