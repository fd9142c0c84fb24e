/*
 * Asks for a reason, picked from the kind's list or typed, and passes it to `saveReason`, whose
 * result decides whether the dialog closes. Picking clears the text and typing clears the pick, so
 * at most one answer exists. The type is the key of the inner component, so another kind starts
 * without an answer and with its own list.
 */
import { useEffect, useState } from 'react';
import { ButtonRole, buttonRoleControl, type RoleFlags } from '@/core/session/rights/permissions';
import type { Reason } from '@/data/reasons/reasonTypes';
import { whileOpen } from '@/features/sale/dialogs/whileOpen';
import { TextField } from '@/ui/controls/fields/TextField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { showFailure } from '@/ui/feedback/showFailure';
import { useDeviceType } from '@/ui/useDeviceType';
import { ChoiceList } from '../ChoiceList';
import { PlaceholderRows } from '../PlaceholderRows';
import { fetchAndCacheReasons, findCachedReasons, LOAD_FAILURE } from './reasonCache';
import { REASON_KINDS, type ReasonKind } from './reasonKinds';
import { type ReasonTarget, saveReason } from './saveReason';

interface ReasonSelectModalProps extends ReasonTarget {
  userRole: RoleFlags;
  onClose: () => void;
}

function ReasonSelectModalInner({ userRole, onClose, ...target }: ReasonSelectModalProps) {
  const { type, selectedItems, ticketId, localAction } = target;
  const { title, icon } = REASON_KINDS[type];
  const { isTablet } = useDeviceType();
  const reasons = useReasons(type);
  const [chosen, setChosen] = useState<Reason>();
  const [text, setText] = useState('');

  const mayType = buttonRoleControl(ButtonRole.ManuelPropertyNote, userRole);
  // Spaces alone count as no answer, and text is ignored without the permission: ' Soğuk ' becomes
  // 'Soğuk', and '  ' becomes undefined.
  const typed = (mayType && text.trim()) || undefined;
  // While the list loads it is unknown whether a reason is required.
  const isAnswered = Boolean(chosen || typed) || reasons?.length === 0;

  const choose = (reason: Reason) => {
    // A second press on the chosen reason takes the choice back.
    setChosen(reason.id === chosen?.id ? undefined : reason);
    setText('');
  };
  const changeText = (next: string) => {
    setText(next);
    // An empty text leaves the pick alone, so clearing the field does not undo a chosen reason.
    if (next) setChosen(undefined);
  };

  return (
    <DialogFrame
      form="sheet"
      title={title}
      icon={icon}
      heightRatio={isTablet ? 0.55 : 0.65}
      scrolls={false}
      toolbar={
        mayType && <TextField placeholder="Manuel neden giriniz." value={text} onChangeText={changeText} />
      }
      busyText=""
      closesWhileBusy
      cancelsWhileBusy
      canConfirm={isAnswered && selectedItems.length > 0 && Boolean(ticketId || localAction)}
      onConfirm={() => saveReason(target, chosen?.id, chosen ? chosen.value : typed)}
      onClose={onClose}
    >
      {reasons ? (
        <ChoiceList
          label={title}
          items={reasons}
          selectedId={chosen?.id}
          onPress={choose}
          emptyIcon={icon}
          emptyText="Sebep bulunamadı"
        />
      ) : (
        <PlaceholderRows count={4} lines={1} />
      )}
    </DialogFrame>
  );
}

/** Asks why the selected lines are gifted, returned, wasted or cancelled, and applies that state. */
export const ReasonSelectModal = whileOpen((props: ReasonSelectModalProps) => (
  <ReasonSelectModalInner key={props.type} {...props} />
));

/** Undefined while the list is loading. */
function useReasons(kind: ReasonKind): Reason[] | undefined {
  // A cached list is there on the first render, without placeholders. This lookup runs once per
  // mount, which is why a new kind needs a new instance.
  const [reasons, setReasons] = useState(() => findCachedReasons(kind));
  useEffect(() => {
    // With a cached list this sends no request. A failed read is reported and then treated as an
    // empty list, so the lines can still be saved without a reason.
    fetchAndCacheReasons(kind).then(setReasons, (error) => {
      showFailure(error, LOAD_FAILURE);
      setReasons([]);
    });
  }, [kind]);
  return reasons;
}
