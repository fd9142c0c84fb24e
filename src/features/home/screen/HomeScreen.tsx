import { useIsFocused } from '@react-navigation/native';
import { type ComponentType, memo, useEffect } from 'react';
import { NO_DIALOGS } from '@/data/home/homeDefaults';
import { useHomeStore } from '@/data/home/homeStore';
import { useDeviceType } from '@/ui/useDeviceType';
import BranchSelectModal from '../dialogs/BranchSelectModal';
import HomeMobileView from '../views/HomeMobileView';
import HomeScreenView from '../views/HomeScreenView';
import type { HomeViewProps } from '../views/homeViewProps';
import { useHomeViewProps } from './useHomeViewProps';

const closeBranchSelect = () => useHomeStore.getState().setHomeBranchSelectModalVisible(false);

export function HomeScreen() {
  const viewProps = useHomeViewProps();
  const { isTablet } = useDeviceType();
  const isFocused = useIsFocused();
  const isSelectingBranch = useHomeStore((home) => home.homeBranchSelectModalVisible);
  // A dialog that was open at a lock or a branch switch must not reopen for the next user.
  useEffect(() => () => useHomeStore.setState(NO_DIALOGS, false, 'home/closeDialogs'), []);

  return (
    <>
      <FocusedView
        View={isTablet ? HomeScreenView : HomeMobileView}
        props={viewProps}
        isFocused={isFocused}
      />
      <BranchSelectModal visible={isSelectingBranch} onClose={closeBranchSelect} />
    </>
  );
}

interface FocusedViewProps {
  View: ComponentType<HomeViewProps>;
  props: HomeViewProps;
  isFocused: boolean;
}

/** Skips renders while another screen covers it, except the one that loses the focus and may close a dialog. */
const FocusedView = memo(
  ({ View, props }: FocusedViewProps) => <View {...props} />,
  (previous, next) => !previous.isFocused && !next.isFocused,
);
