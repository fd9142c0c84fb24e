/*
 * Asks for the password that guards copying and deleting the whole log. The typed text, the
 * pending action and the reveal and error flags live in the log viewer's store, while closing,
 * confirming and typing go out through the props. When the store raises the shake flag, the field
 * is marked as wrong and an animation moves it sideways.
 */
import { memo, useEffect, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { ns } from '@/ui/theme/themeIndex';
import { useLogViewerStore } from './logViewerStore';

interface PromptProps {
  onClose: () => void;
  onConfirm: () => void;
  onInputChange: (text: string) => void;
}

/**
 * The prompt is mounted only while it is open, so each opening starts with a fresh animation value
 * and focuses the field again.
 */
export const LogPasswordModalInner = memo((prompt: PromptProps) =>
  useLogViewerStore((store) => store.logPasswordModalOpen) ? <PasswordPrompt {...prompt} /> : null,
);

function PasswordPrompt({ onClose, onConfirm, onInputChange }: PromptProps) {
  const action = useLogViewerStore((store) => store.logPasswordAction);
  const value = useLogViewerStore((store) => store.logPasswordValue);
  const isRevealed = useLogViewerStore((store) => store.logPasswordVisible);
  const isWrong = useLogViewerStore((store) => store.logPasswordShake);
  const toggleRevealed = useLogViewerStore((store) => store.toggleLogPasswordVisible);
  const translateX = useShake(isWrong);
  // The button is disabled for a blank value, but the keyboard's submit key calls `onConfirm`
  // directly, so the handler has to deal with an empty password itself.
  const footer = (
    <>
      <Button kind="secondary" icon="X" text="İptal" onPress={onClose} style={ns.flex1} />
      <Button icon="Check" text="Onayla" disabled={!value.trim()} onPress={onConfirm} style={ns.flex1} />
    </>
  );
  // `canReveal` is off because the eye button beside the field does that job through the store's
  // flag.
  return (
    <DialogWindow icon="Lock" title="Yetkili Şifresi Girin" onClose={onClose} footer={footer}>
      <AppText tone="secondary">
        {action === 'copyAll'
          ? 'Tüm logları kopyalamak için yetkili şifresini girin.'
          : 'Logları silmek için yetkili şifresini girin.'}
      </AppText>
      <Animated.View style={[ns.rowCenter, ns.gap1, { transform: [{ translateX }] }]}>
        <TextField
          placeholder="Yetkili şifresini girin"
          keyboardType="number-pad"
          maxLength={20}
          autoComplete="off"
          autoFocus
          isSecret={!isRevealed}
          canReveal={false}
          error={isWrong}
          value={value}
          onChangeText={onInputChange}
          onSubmitEditing={onConfirm}
          style={ns.flex1}
        />
        <IconButton
          icon={isRevealed ? 'EyeOff' : 'Eye'}
          label={isRevealed ? 'Gizle' : 'Göster'}
          onPress={toggleRevealed}
        />
      </Animated.View>
    </DialogWindow>
  );
}

/**
 * Five moves of 50 ms take 250 ms in all. The last one must be 0, or the field would stay
 * displaced.
 */
const SHAKE_OFFSETS = [-10, 10, -10, 10, 0];
/**
 * The web has no native animation driver, so the animation runs in JavaScript there.
 */
const useNativeDriver = Platform.OS !== 'web';

/** A horizontal offset that shakes once each time `isActive` turns true. */
function useShake(isActive: boolean) {
  // The initializer runs once, so every render shares the same animated value.
  const [offset] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Only a change of `isActive` reruns the effect, so the flag has to fall back to false before
    // the field can shake again.
    if (!isActive) return;
    const steps = SHAKE_OFFSETS.map((toValue) =>
      Animated.timing(offset, { toValue, duration: 50, useNativeDriver }),
    );
    Animated.sequence(steps).start();
  }, [isActive, offset]);
  return offset;
}
