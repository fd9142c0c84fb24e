import type { ComponentType } from 'react';
import { ErrorState } from '../feedback/ErrorState';
import { lateComponent } from '../layout/lateComponent';
import { DialogWindow } from './DialogWindow';

/** A dialog whose code loads when it is first opened. Pass `onLeave` to close it after a failed load. */
export const lateDialog = <Props extends object>(title: string, load: () => Promise<ComponentType<Props>>) =>
  lateComponent(load, {
    Loading: () => null,
    Failure: ({ onLeave = () => {}, ...failure }) => (
      <DialogWindow title={title} onClose={onLeave}>
        <ErrorState {...failure} />
      </DialogWindow>
    ),
  });
