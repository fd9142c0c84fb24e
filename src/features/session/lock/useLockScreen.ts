/*
 * Gives components one object with the lock's state and operations, and feeds it from two sources:
 * the on-screen pad through `handlePinInput`, and a physical keyboard through a window listener.
 * Both write to the same `pinInput` in the store, and an effect submits it once it is complete.
 */
import { useEffect, useLayoutEffect } from 'react';
import { facade } from '@/core/store/facade';
import { PIN_LENGTH } from '@/data/session/lockScreenService';
import * as actions from './lockActions';
import { useLockScreenStore } from './lockScreenStore';

const useLockView = facade(useLockScreenStore, (lock) => ({
  isLocked: lock.isLocked,
  isPinLoading: lock.isPinLoading,
  currentUser: lock.currentUser,
  pinValidationState: lock.pinValidationState,
  errorMessage: lock.errorMessage,
  pinInput: lock.pinInput,
  handlePinInput: lock.appendPinDigit,
  handleBackspace: lock.backspacePinInput,
  ...actions,
}));

/** Lock state and operations. While mounted, it submits the PIN on the fourth digit. */
export function useLockScreen() {
  const lock = useLockView();
  const isComplete = lock.pinInput.length === PIN_LENGTH;
  // Waiting for `idle` keeps a refused PIN from being sent again in a loop, and holds back digits
  // typed during a pause until it ends.
  useEffect(() => {
    if (isComplete && lock.pinValidationState === 'idle') void actions.handleLogin();
  }, [isComplete, lock.pinValidationState]);
  useLayoutEffect(actions.resumePinPause, []);
  // A passive effect can run after the first paint, and digits typed until then would be lost.
  useLayoutEffect(watchKeyboard, []);
  return lock;
}

/** Browser only. */
function watchKeyboard() {
  if (typeof document === 'undefined') return;
  window.addEventListener('keydown', handleKey);
  return () => window.removeEventListener('keydown', handleKey);
}

function handleKey(event: KeyboardEvent): void {
  // Read at the time of the key press, so the listener can stay registered once while the state
  // changes.
  const { isLocked, isPinLoading, pinInput, appendPinDigit, backspacePinInput } =
    useLockScreenStore.getState();
  if (!isLocked || isPinLoading) return;
  const { key } = event;
  if (/^[0-9]$/.test(key)) appendPinDigit(key);
  else if (key === 'Backspace') backspacePinInput();
  else if (key === 'Escape') actions.handleClearPin();
  else if (key === 'Enter' && pinInput.length === PIN_LENGTH) void actions.handleLogin();
  else return;
  // Reached only by keys handled above; all others, such as Enter with an incomplete PIN, keep
  // their normal effect.
  event.preventDefault();
}
