// Creates the start-up stores and fills the ports before the first screen loads. Nothing here is awaited.
import './startupStores';
import { AppState } from 'react-native';
import { missingSettings } from '@/core/config/apiConfigService';
import { registerDemoMode } from '@/core/http/demoMode';
import { setHttpServiceStore } from '@/core/http/httpService';
import { setOnAuthFailure } from '@/core/http/sessionSource';
import { logService } from '@/core/log/logService';
import { nativePrinterAdapter } from '@/core/native/nativePrinterAdapter';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { configurePavoPlatformAdapter, pavoPlatformAdapter } from '@/core/native/pavoPlatformAdapter';
import { nativeNotificationSoundAdapter } from '@/core/native/sound/nativeNotificationSoundAdapter';
import { setAlertService } from '@/core/ports/alertService';
import { setNotificationSoundAdapter } from '@/core/ports/notificationSound';
import { setPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
import { setPrinterPlatformAdapter } from '@/core/ports/printerPlatform';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { followOtherTabs, shareWithOtherTabs } from '@/core/session/otherTabs';
import { watchSession } from '@/core/session/sessionEvents';
import { usePavoStore } from '@/features/payment/terminal/pavoStore';
import { lockThisTab } from '@/features/session/lock/lockActions';
import { useLockScreenStore } from '@/features/session/lock/lockScreenStore';
import { nativeAlertService } from '@/ui/feedback/nativeAlertService';
import { createDeferredStoreLoader } from './loadDeferredStores';

// Imports are evaluated before this body, so the stores of startupStores already exist when the
// storage adapter is set.
initializeStorage(nativeStorageAdapter);
setHttpServiceStore();
// A function rather than a value: the package name is looked up when it is asked for, so a
// terminal selected later is used without configuring again. Until one is selected the name is
// empty.
configurePavoPlatformAdapter(() => usePavoStore.getState().pavoInfo?.PackageName ?? '');
setPavoPlatformAdapter(pavoPlatformAdapter);
setPrinterPlatformAdapter(nativePrinterAdapter);
void logService.init();
// Both `inactive` and `background` flush the log. The subscription is not kept, so it lasts as
// long as the application.
AppState.addEventListener('change', (state) => {
  if (state !== 'active') void logService.flush();
});
// The import sits inside the function, so registering does not load the demo code; the first call
// of the loader does.
registerDemoMode(() => import('@/demo/demoMode'));
watchSession();
followOtherTabs(lockThisTab);
// Otherwise every further tab would allow the same number of wrong PINs again.
shareWithOtherTabs(useLockScreenStore);
setAlertService(nativeAlertService);
setOnAuthFailure(() => nativeAlertService.warning('Oturumunuzun süresi doldu, tekrar giriş gerekiyor.'));
setNotificationSoundAdapter(nativeNotificationSoundAdapter);

export const loadDeferredStores = createDeferredStoreLoader(() => import('./deferredStores'));

/**
 * The server mode was chosen when apiConfigService was imported, so only the cloud setting of that
 * mode is checked. With ServerPROD and nothing set, the warning lists EXPO_PUBLIC_CLOUD and
 * EXPO_PUBLIC_APP_SECRET. It only warns, and start-up goes on.
 */
const missing = missingSettings();
if (missing.length) console.warn(`Eksik kurulum ayarlari (bkz. .env.example): ${missing.join(', ')}`);
