import { readFile } from '@/core/native/files/readFile';
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import { downloadMatchingExcel, processExcelFile } from '@/features/platforms/yemeksepeti/matching/menuSheet';

/** Reads a picked menu file and applies the stored matches. Throws with a message for the user. */
export const processExcelFileNative = (path: string, storedMatches: IntegrationMatch[]) =>
  processExcelFile(
    { arrayBuffer: () => readFile(path) },
    storedMatches,
    'Geçersiz Excel formatı. Lütfen Yemeksepeti menü dosyasını yükleyin.',
  );

/** Opens the share sheet on a device and downloads the file in a browser. */
export const downloadMatchingExcelNative = downloadMatchingExcel;

export function toMatchingFileName(uploadedName: string | undefined): string {
  const bareName = uploadedName?.split('/').at(-1) || 'menu.xlsx';
  return bareName.replace('.xlsx', '_eslestirme.xlsx');
}
