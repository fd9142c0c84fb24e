// The stores that must exist before the first screen: the six critical ones and the two that the
// HTTP client reads. Any other store that persists a field belongs in deferredStores.ts.
import '@/core/session/auth/authCoreStore';
import '@/core/session/btmStore';
import '@/core/session/rights/roleStore';
import '@/core/session/configStore';
import '@/core/session/settingsStore';
import '@/features/payment/terminal/pavoStore';
import '@/features/session/lock/lockScreenStore';
import '@/ui/store/uiStore';
