/*
 * Opens sample dialogs by name, either from a button or from the dialog named by the gallery's
 * view. Questions need no state here, as their buttons call a function directly.
 */
import { useEffect, useState } from 'react';
import { Button } from '@/ui/controls/Button';
import { ns } from '@/ui/theme/themeIndex';
import { Sample } from '../Sample';
import { useView } from '../view';
import { DIALOGS } from './dialogSamples';
import { QUESTIONS } from './questionSamples';

export function Dialogs() {
  const { dialog } = useView();
  const [open, setOpen] = useState('');
  // Opened in an effect, so the dialog's toast host registers after the root's.
  useEffect(() => setOpen(dialog), [dialog]);
  // An unknown name gives undefined and mounts nothing. Closing does not touch the view's dialog,
  // so the effect does not reopen it.
  const Opened = DIALOGS[open];
  return (
    <>
      <Sample name="Windows" style={[ns.rowWrap, ns.gap2]}>
        {Object.keys(DIALOGS).map((name) => (
          <Button key={name} kind="secondary" text={name} onPress={() => setOpen(name)} />
        ))}
      </Sample>
      <Sample name="Questions" style={[ns.rowWrap, ns.gap2]}>
        {Object.entries(QUESTIONS).map(([name, ask]) => (
          <Button key={name} kind="secondary" text={name} onPress={ask} />
        ))}
      </Sample>
      {Opened && <Opened onClose={() => setOpen('')} />}
    </>
  );
}
