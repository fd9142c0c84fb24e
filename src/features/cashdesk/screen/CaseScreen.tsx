/*
 * Joins the cash desk's controller with its layout and dialogs, which get the same data from a
 * single hook call.
 */
import { Screen } from '@/ui/layout/Screen';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useNativeCaseScreen } from '../controller/useNativeCaseScreen';
import { CaseDialogs } from '../dialogs/CaseDialogs';
import { CaseMobileViewInner, CaseScreenViewInner } from './caseLayouts';

export function CaseScreen() {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  const desk = useNativeCaseScreen();
  // Crossing between tablet and phone mounts a different component, so local layout state is lost
  // while the controller's state stays.
  const Layout = isTablet ? CaseScreenViewInner : CaseMobileViewInner;
  return (
    <Screen style={theme.bgBase}>
      <Layout {...desk} isTablet={isTablet} />
      <CaseDialogs {...desk} />
    </Screen>
  );
}
