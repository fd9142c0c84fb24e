import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorState } from '../feedback/ErrorState';
import { Spinner } from '../feedback/Spinner';
import { lateComponent } from '../layout/lateComponent';
import { ns } from '../theme/themeIndex';
import { DialogWindow } from './DialogWindow';

/** A dialog whose code loads when it is first opened. Pass `onLeave` to close it after a failed load. */
export const lateDialog = <Props extends object>(title: string, load: () => Promise<ComponentType<Props>>) =>
  lateComponent(load, {
    Loading: Cover,
    Failure: ({ onLeave = () => {}, ...failure }) => (
      <DialogWindow title={title} onClose={onLeave}>
        <ErrorState {...failure} />
      </DialogWindow>
    ),
  });

/** Keeps the page from opening another dialog, over which this one would then appear. */
const Cover = () => (
  <View style={[StyleSheet.absoluteFill, ns.center]}>
    <Spinner size="large" />
  </View>
);
