/*
 * Puts the first question of the queue into a modal card. Pressing a choice settles the question
 * with its answer, while the cancel button, a close request and a press beside the card settle it
 * with undefined. Settling removes the question from the store, which renders this host again with
 * the next one or with nothing.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../controls/AppText';
import { Button } from '../controls/Button';
import { TapPause } from '../controls/strayTap';
import { AppModal } from '../dialogs/AppModal';
import { DialogTitle } from '../dialogs/DialogTitle';
import { GLANCE_MS, ModalOverlay } from '../dialogs/ModalOverlay';
import { radius } from '../theme/radius';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { type OpenQuestion, useOpenQuestions } from './askChoice';

/** Renders the questions of `askChoice`. Mounted once, at the root. */
export function QuestionHost() {
  // Selects only the first entry, so questions that queue up behind it do not re-render the card.
  // It is undefined when the queue is empty.
  const question = useOpenQuestions((questions) => questions[0]);
  // The key gives a queued question its own modal, which again ignores presses at first.
  return question ? <QuestionCard key={question.id} question={question} /> : null;
}

function QuestionCard({ question }: { question: OpenQuestion }) {
  const { title, message, choices, cancelText = 'İptal', isUnexpected, settle } = question;
  const theme = useThemeTokens();
  // Callers of `askChoice` receive undefined for a cancelled question; `confirm` turns that into
  // false.
  const cancel = () => settle(undefined);
  // A message may come while the user is tapping something else, too.
  const closesBeside = choices.length > 0 && !isUnexpected;
  const isOnlyChoice = choices.length === 1;
  // At most one choice shares a row with the cancel button, and only if both texts are short:
  // "İptal" and "Tamam" fit with 5 characters each, while "Kategori Sil" with 12 puts the buttons
  // below each other.
  const isSideBySide =
    choices.length < 2 && [cancelText, ...choices.map(({ text }) => text)].every(fitsHalfRow);
  // In a message without choices this is the only button, so it gets the primary look. When
  // stacked, it stays outside the scrolling choices and remains visible below a long list.
  const cancelButton = (
    <Button
      kind={choices.length > 0 ? 'secondary' : 'primary'}
      text={cancelText}
      onPress={cancel}
      style={isSideBySide && [ns.flex1, ns.px2]}
    />
  );
  // An unexpected question ignores both the close request and the backdrop. A plain message
  // ignores the backdrop only.
  return (
    <AppModal aria-label={title} onRequestClose={isUnexpected ? undefined : cancel}>
      <ModalOverlay backdropStyle={theme.bgOverlay} onBackdropPress={closesBeside ? cancel : undefined}>
        <TapPause duration={isUnexpected ? GLANCE_MS : undefined}>
          <View style={[styles.card, theme.bgSurface]} role="alertdialog" aria-label={title}>
            <DialogTitle text={title} />
            {message ? (
              <ScrollView style={styles.message}>
                <AppText tone="secondary" style={ns.lh20}>
                  {message}
                </AppText>
              </ScrollView>
            ) : null}
            <ScrollView style={styles.choices} contentContainerStyle={[ns.gap2, isSideBySide && ns.row]}>
              {isSideBySide && cancelButton}
              {choices.map((choice) => (
                <Button
                  key={choice.text}
                  kind={buttonKind(choice.isDanger, isOnlyChoice)}
                  text={choice.text}
                  onPress={() => settle(choice.answer)}
                  style={isSideBySide && [ns.flex1, ns.px2]}
                />
              ))}
            </ScrollView>
            {!isSideBySide && cancelButton}
          </View>
        </TapPause>
      </ModalOverlay>
    </AppModal>
  );
}

const fitsHalfRow = (text: string) => text.length <= 10;

/**
 * Danger wins over being the only choice. Among several choices none is highlighted unless it is
 * dangerous.
 */
const buttonKind = (isDanger = false, isOnlyChoice: boolean) => {
  if (isDanger) return 'danger';
  return isOnlyChoice ? 'primary' : 'secondary';
};

/**
 * The scroll views must not grow, or a short message would stretch the card towards its maximum
 * height.
 */
const styles = StyleSheet.create({
  card: { width: '88%', maxWidth: 400, maxHeight: '80%', padding: 20, gap: 12, borderRadius: radius.dialog },
  message: { flexGrow: 0 },
  choices: { flexGrow: 0, minHeight: 48, marginTop: 4 },
});
