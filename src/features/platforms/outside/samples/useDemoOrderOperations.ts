/*
 * Turns a platform key into a sample order or a simulated incoming call. An order needs a terminal
 * set up for integrations and a department to save to; the platform's placing function then does
 * the work, and the order list is refreshed after a save. Steps that fail throw, so that one catch
 * block chooses the alert and the loading flag is cleared in a single place.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { useBTMStore } from '@/core/session/btmStore';
import { getDepartmentType } from '@/core/types/departmentType';
import { errorText } from '@/core/utils/errors';
import { departmentService } from '@/data/departments/departmentService';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { showFailure } from '@/ui/feedback/showFailure';
import { placeGetirSample, placeTrendyolSample, placeYemeksepetiSample } from './placeSamples';

export interface DemoOrderOptions {
  refreshOrders: () => Promise<unknown>;
  setLoading: (isLoading: boolean) => void;
  /** Today in UTC when empty. */
  businessDate?: string | null;
  /**
   * Without these, a caller ID request only informs the user that it is not supported.
   */
  callerIdCallbacks?: {
    getRandomDemoPhone: () => string;
    simulateIncomingCall: (phoneNumber: string) => unknown;
  };
}

/**
 * `key` is compared exactly, including case. `name` goes into the alerts and also selects the
 * Getir case in the error handling, so renaming it changes more than text.
 */
const PLATFORMS = [
  { key: 'TrendyolYemek', name: 'Trendyol', place: placeTrendyolSample },
  { key: 'GetirYemek', name: 'Getir', place: placeGetirSample },
  { key: 'Yemeksepeti', name: 'Yemeksepeti', place: placeYemeksepetiSample },
];

/** Makes a sample order or call arrive. Works outside demo mode too, where it creates a real ticket. */
export function useDemoOrderOperations(options: DemoOrderOptions) {
  /** Never throws: every failure ends in an alert. */
  async function handleCreateDummyOrder(platformKey: string): Promise<void> {
    const platform = PLATFORMS.find(({ key }) => key === platformKey);
    if (platform) await createSampleOrder(platform, options);
    else if (platformKey === 'CallerId') await simulateCall(options);
    else getAlertService().info(`${platformKey} demo siparisi henuz desteklenmiyor`);
  }
  return { handleCreateDummyOrder };
}

async function createSampleOrder(
  { name, place }: (typeof PLATFORMS)[number],
  { refreshOrders, setLoading, businessDate }: DemoOrderOptions,
) {
  const alerts = getAlertService();
  // Read from the store at the moment of the call, so a terminal changed since the last render
  // counts.
  const { selectedBranch, selectedTerminal } = useBTMStore.getState();
  // Returns before `setLoading(true)`, so there is no flag to clear.
  if (!selectedTerminal?.useInIntegration) {
    alerts.error('Terminal entegrasyon icin yapilandirilmamis. Terminal ayarlarini kontrol edin.');
    return;
  }
  const failureText = `${name} siparisi olusturulurken hata olustu`;
  setLoading(true);
  try {
    const departmentId = await getPackageDepartmentId();
    // Thrown rather than shown here, so that the catch block raises the alert and `finally` ends
    // the loading state.
    if (!departmentId) throw new Error('Paket departmani bulunamadi.');
    // The first ten characters of the ISO text are the date: 2024-05-01T22:30:00.000Z gives
    // 2024-05-01, although it is already 2 May in Istanbul.
    const isSaved = await place({
      branchId: selectedBranch?.id ?? '',
      departmentId,
      businessDate: businessDate || new Date().toISOString().slice(0, 10),
    });
    if (!isSaved) throw new Error(failureText);
    // Awaited before the success alert, so the refresh has finished when the user reads it.
    await refreshOrders();
    alerts.success(`${name} siparisi basariyla olusturuldu!`);
    log('Demo', 'info', `Demo ${name} order created successfully`);
  } catch (error) {
    const message = errorText(error);
    log('Demo', 'error', `Demo ${name} order creation failed`, { error: message });
    // Only a Getir error that mentions `DepartmentId` gets the hint about department settings;
    // other errors go to `showFailure` with the general text.
    if (name === 'Getir' && message.includes('DepartmentId')) {
      alerts.error('Departman ayarlari bulunamadi. Departman ayarlarini kontrol edin.');
    } else {
      showFailure(error, failureText);
    }
  } finally {
    setLoading(false);
  }
}

/**
 * Tries the package department in the store, then the selected department of whatever type, and
 * only then asks the service. In the service's list a package department again comes before the
 * first entry. Undefined if there is none at all.
 */
async function getPackageDepartmentId(): Promise<string | undefined> {
  const isPackage = ({ type }: { type?: number | string }) => getDepartmentType(type).isPackSaleScreen;
  const { deptDepartments, deptSelectedDepartment } = useDepartmentStore.getState();
  const knownId = deptDepartments.find(isPackage)?.id || deptSelectedDepartment?.id;
  if (knownId) return knownId;
  // A reply without `data` counts as an empty list, so the caller reports a missing department.
  const { data: all = [] } = await departmentService.getAllDepartments('All', false);
  return (all.find(isPackage) ?? all[0])?.id;
}

async function simulateCall({ callerIdCallbacks }: DemoOrderOptions) {
  if (!callerIdCallbacks) return getAlertService().info('CallerID bu platformda desteklenmiyor');
  try {
    // Awaited so that a rejected promise also reaches the catch block, not just a direct throw.
    await callerIdCallbacks.simulateIncomingCall(callerIdCallbacks.getRandomDemoPhone());
  } catch (error) {
    showFailure(error, 'CallerID demo aramasi sirasinda hata olustu');
  }
}
