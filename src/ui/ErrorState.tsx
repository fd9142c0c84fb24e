import { StyleSheet, Text, View } from 'react-native';
import { Button } from './Button';
import { Icon } from './Icon';
import { ns } from './themeIndex';
import { useBusyAction } from './useBusyAction';
import { useThemeTokens } from './useThemeTokens';

interface ErrorStateProps {
  text: string;
  onRetry?: () => unknown;
}

/** Stands where something would be that could not be loaded. */
export function ErrorState({ text, onRetry }: ErrorStateProps) {
  const theme = useThemeTokens();
  const retry = useBusyAction(() => onRetry?.());
  return (
    <View style={styles.state} role="alert">
      <Icon name="AlertCircle" size={40} color={theme.textDanger.color} />
      <Text style={[ns.textBase, ns.textCenter, theme.textSecondary]}>{text}</Text>
      {onRetry ? (
        <Button
          kind="secondary"
          icon="RefreshCw"
          text="Tekrar Dene"
          isBusy={retry.isBusy}
          onPress={retry.run}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  state: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
});
