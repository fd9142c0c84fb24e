import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '../controls/Button';
import { AppModal } from '../dialogs/AppModal';
import { ModalOverlay } from '../dialogs/ModalOverlay';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { type OpenQuestion, useOpenQuestions } from './askChoice';

/** Draws the questions of `askChoice`. Stands once, beside the root's toast host. */
export function QuestionHost() {
  const question = useOpenQuestions((questions) => questions[0]);
  return question ? <QuestionCard question={question} /> : null;
}

function QuestionCard({ question }: { question: OpenQuestion }) {
  const { title, message, choices, cancelText = 'İptal', settle } = question;
  const theme = useThemeTokens();
  const cancel = () => settle(undefined);
  const isSideBySide = choices.length < 2;
  const cancelButton = (
    <Button
      kind={choices.length > 0 ? 'secondary' : 'primary'}
      text={cancelText}
      onPress={cancel}
      style={isSideBySide && ns.flex1}
    />
  );
  return (
    <AppModal
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={cancel}
    >
      <ModalOverlay backdropStyle={theme.bgOverlay} onBackdropPress={cancel}>
        <View style={[styles.card, theme.bgSurface]} role="alertdialog">
          <Text style={[ns.textLg, ns.fontSemibold, theme.textPrimary]}>{title}</Text>
          {message ? <Text style={[ns.text15, ns.lh20, theme.textSecondary]}>{message}</Text> : null}
          <ScrollView style={styles.choices} contentContainerStyle={[ns.gap2, isSideBySide && ns.row]}>
            {isSideBySide && cancelButton}
            {choices.map((choice) => (
              <Button
                key={choice.text}
                kind={buttonKind(choice.isDanger, isSideBySide)}
                text={choice.text}
                onPress={() => settle(choice.answer)}
                style={isSideBySide && ns.flex1}
              />
            ))}
          </ScrollView>
          {!isSideBySide && cancelButton}
        </View>
      </ModalOverlay>
    </AppModal>
  );
}

const buttonKind = (isDanger = false, isOnlyChoice: boolean) => {
  if (isDanger) return 'danger';
  return isOnlyChoice ? 'primary' : 'secondary';
};

const styles = StyleSheet.create({
  card: { width: '88%', maxWidth: 400, maxHeight: '80%', padding: 20, gap: 12, borderRadius: 16 },
  choices: { flexGrow: 0, marginTop: 4 },
});
