// Stores that persist a field and are not needed to sign in: one bare import each.
// They are loaded and hydrated before any signed-in screen renders (loadDeferredStores.ts).
import '@/data/tickets/doubleBookings';
import '@/data/tickets/writes/unconfirmedWritesStore';
import '@/features/payment/flow/paymentCartStore';
import '@/features/payment/terminal/service/refundStore';
import '@/features/home/store/releaseNotesStore';
import '@/features/ticket/departmentMenu';
import '@/features/reports/owner/ravIvozAuthStore';
