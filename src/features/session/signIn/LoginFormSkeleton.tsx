/*
 * Draws grey bars in the arrangement of the login page: logo, title, two fields, the options row,
 * the button and the registration line. It takes no props and reads no state, so `memo` spares it
 * re-renders caused by its parent.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen } from '@/ui/layout/Screen';
import { SkeletonBar } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/themeIndex';

/** Shown while the remembered login is read and during an automatic sign-in. */
export const LoginFormSkeleton = memo(() => (
  <Screen contentStyle={[ns.center, ns.px6]}>
    <View style={styles.column}>
      <SkeletonBar width={224} height={82} borderRadius={8} />
      <SkeletonBar width={140} height={28} borderRadius={6} />
      <SkeletonBar height={52} borderRadius={10} />
      <SkeletonBar height={52} borderRadius={10} />
      <View style={[ns.rowBetween, ns.wFull]}>
        <View style={[ns.rowCenter, ns.gap2]}>
          <SkeletonBar width={42} height={24} borderRadius={12} />
          <SkeletonBar width={90} height={16} />
        </View>
        <SkeletonBar width={110} height={16} />
      </View>
      <SkeletonBar height={52} borderRadius={15} />
      <View style={[ns.row, ns.gap2]}>
        <SkeletonBar width={160} height={18} />
        <SkeletonBar width={60} height={18} />
      </View>
    </View>
  </Screen>
));
// The arrow function inside `memo` has no name of its own, so developer tools need this one.
LoginFormSkeleton.displayName = 'LoginFormSkeleton';

/**
 * Same width limit and gap as the column in `AuthPage`; change them together, or the content jumps
 * when the form replaces the bars.
 */
const styles = StyleSheet.create({
  column: { width: '100%', maxWidth: 448, alignItems: 'center', gap: 16 },
});
