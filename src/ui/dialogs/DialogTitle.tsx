import { StyleSheet } from 'react-native';
import { AppText } from '../controls/AppText';

interface DialogTitleProps {
  text: string;
  accent?: string;
  lines?: number;
  size?: number;
}

/** In the browser the title takes the focus when its dialog opens, so a stray Enter presses nothing. */
export const DialogTitle = ({ text, accent, lines, size }: DialogTitleProps) => (
  <AppText variant="title" isHeading lines={lines} size={size} style={styles.title} {...FOCUS_TARGET}>
    {text}
    {accent ? (
      <AppText variant="inherit" tone="accent">
        {accent}
      </AppText>
    ) : null}
  </AppText>
);

const FOCUS_TARGET: object = { tabIndex: -1 };

const styles = StyleSheet.create({ title: { outlineStyle: 'solid', outlineWidth: 0 } });
