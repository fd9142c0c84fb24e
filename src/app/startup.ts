// What has to stand before the first screen's code is loaded, in this order. Nothing here waits.
import { missingSettings } from '../core/config/apiConfigService';
import { registerDemoMode } from '../core/http/demoMode';
import { setHttpServiceStore } from '../core/http/httpService';
import { setOnAuthFailure } from '../core/http/sessionSource';
import { logService } from '../core/log/logService';
import { nativeNotificationSoundAdapter } from '../core/native/nativeNotificationSoundAdapter';
import { nativePrinterAdapter } from '../core/native/nativePrinterAdapter';
import { nativeStorageAdapter } from '../core/native/nativeStorageAdapter';
import { pavoPlatformAdapter } from '../core/native/pavoPlatformAdapter';
import { setAlertService } from '../core/ports/alertService';
import { setNotificationSoundAdapter } from '../core/ports/notificationSound';
import { setPavoPlatformAdapter } from '../core/ports/pavoPlatform';
import { setPrinterPlatformAdapter } from '../core/ports/printerPlatform';
import { initializeStorage } from '../core/ports/storageAdapter';
import { followNetwork } from '../core/query/queryClient';
// The interface waits for the stores that register themselves as critical, so all of them are loaded here.
import '../core/session/configStore';
import { watchSession } from '../core/session/sessionEvents';
import '../core/session/settingsStore';
import { nativeAlertService } from '../ui/nativeAlertService';
import '../ui/uiStore';

// Imports run before any statement here, so the stores imported above already exist when the
// storage is set. It comes first so that the steps below can use it.
initializeStorage(nativeStorageAdapter);
setHttpServiceStore();
setPavoPlatformAdapter(pavoPlatformAdapter);
setPrinterPlatformAdapter(nativePrinterAdapter);
// The promise is dropped, so start-up goes on while the log is still being prepared.
void logService.init();
// Only a loader is handed over: the demo code is not imported until something calls it.
registerDemoMode(() => import('../demo/demoMode'));
watchSession();
followNetwork();
setAlertService(nativeAlertService);
// The callback runs later, when a session can't be kept. It calls the native alert service
// directly, so it does not depend on the registration above.
setOnAuthFailure(() => nativeAlertService.warning('Oturumunuzun süresi doldu, tekrar giriş gerekiyor.'));
setNotificationSoundAdapter(nativeNotificationSoundAdapter);

/**
 * Missing settings don't stop the start. They are named in one warning, joined by commas, and the
 * application goes on without them.
 */
const missing = missingSettings();
if (missing.length) console.warn(`Eksik kurulum ayarlari (bkz. .env.example): ${missing.join(', ')}`);
