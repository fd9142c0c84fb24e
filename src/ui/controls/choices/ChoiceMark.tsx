import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { primaryFill } from '@/ui/theme/primaryFill';
import { useTones } from '@/ui/theme/tones';

interface ChoiceMarkProps {
  isChecked: boolean;
  shape?: 'circle' | 'square';
}

/** The check mark of a row that can be chosen. The row carries the role and the state. */
export function ChoiceMark({ isChecked, shape = 'circle' }: ChoiceMarkProps) {
  const tones = useTones();
  const look = isChecked ? primaryFill : { borderWidth: 2, borderColor: tones.subtle };
  return (
    <View style={[styles.mark, shape === 'square' && styles.square, look]}>
      {isChecked ? <Icon name="Check" size={16} color={tones.inverse} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  mark: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  square: { borderRadius: 6 },
});
