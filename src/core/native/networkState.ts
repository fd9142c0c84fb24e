import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';

/** Reports the current state and every change; an undetermined state counts as offline. Returns how to stop. */
export function watchNetwork(onChange: (isOnline: boolean) => void): () => void {
  const report = ({ isConnected }: NetInfoState) => onChange(isConnected === true);
  NetInfo.fetch().then(report, () => undefined);
  return NetInfo.addEventListener(report);
}
