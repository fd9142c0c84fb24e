/*
 * Turns a picked spreadsheet into rows of the Yemeksepeti slice. pickFile checks the size, clears
 * the previous file with dropFile and starts a timer; the last tick hands over to readMenu, which
 * parses the file and stores the rows. The bar is paced by the file size and does not measure the
 * read. The isCurrent check from dropFile keeps a superseded read from storing its rows.
 */
import { useEffect, useRef } from 'react';
import { pickDocument } from '@/core/native/files/documentPicker';
import { XLSX_TYPE } from '@/core/native/files/spreadsheet';
import { getAlertService } from '@/core/ports/alertService';
import { showFailure } from '@/ui/feedback/showFailure';
import { useIsMounted } from '@/ui/useIsMounted';
import { matchState } from '../frame/editorState';
import { type IsCurrent, useRuns } from '../frame/useRuns';
import { processExcelFileNative } from './matchingExcel';
import { MEBIBYTE, progressAt, TICK_MS } from './uploadProgress';
import { requireMatches } from './yemeksepetiMatching';

const MAX_SIZE = 10 * MEBIBYTE;

/** At 100 the rows can be matched and exported, so it waits for the stored matches. */
function showProgress(percent: number, remainingTime: string): void {
  matchState().setIntMatchYsUploadProgress(percent);
  matchState().setIntMatchYsRemainingTime(remainingTime);
}

/** Picks the menu file, fills the progress bar and then reads the file into the slice. */
export function useMenuUpload() {
  const isMounted = useIsMounted();
  const startRun = useRuns();
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  // Reads the ref at cleanup, so the interval started last is the one cleared.
  useEffect(() => () => clearInterval(timer.current), []);

  /** Also discards the result of a read that is under way. */
  function dropFile(): IsCurrent {
    clearInterval(timer.current);
    matchState().setIntMatchYsUploadProgress(0);
    matchState().setIntMatchYsRemainingTime('');
    matchState().setIntMatchYsFileMeta(null);
    return startRun();
  }

  async function pickFile(): Promise<void> {
    try {
      const file = await pickDocument(XLSX_TYPE);
      // After unmounting the cleanup has already run, and a timer started now would not be cleared
      // by it.
      if (!file || !isMounted()) return;
      // An unknown size counts as 0, so it passes the limit and fills the bar in 5 ticks.
      const size = file.size ?? 0;
      if (size > MAX_SIZE) throw new Error('Dosya en fazla 10 MB olabilir.');
      // Comes after the checks, so a cancelled or oversized pick leaves the current file alone.
      const isCurrent = dropFile();
      matchState().setIntMatchYsFileMeta({
        name: file.name || 'dosya.xlsx',
        size,
        type: file.mimeType || XLSX_TYPE,
      });
      fillBar(size, () => void readMenu(file.uri, isCurrent));
    } catch (error) {
      if (!(error instanceof Error && error.message.includes('cancel')))
        showFailure(error, 'Dosya seçilemedi');
    }
  }

  function fillBar(size: number, onFull: () => void) {
    let tick = 0;
    timer.current = setInterval(() => {
      const { percent, remainingTime } = progressAt(++tick, size);
      // 100 is held back: a 1 MiB file shows 10 to 90, and its tenth tick starts the read.
      if (percent < 100) return showProgress(percent, remainingTime);
      clearInterval(timer.current);
      onFull();
    }, TICK_MS);
  }

  async function readMenu(path: string, isCurrent: IsCurrent) {
    try {
      // The matches are awaited first, so the file is not opened if they cannot be read.
      const sheet = await processExcelFileNative(path, await requireMatches());
      if (!isCurrent()) return;
      matchState().setIntMatchYsProductMatches(sheet.productMatches);
      matchState().setIntMatchYsOriginalExcelData(sheet.originalExcelData);
      showProgress(100, 'Tamamlandı');
      getAlertService().success('Dosya başarıyla yüklendi');
    } catch (error) {
      if (!isCurrent()) return;
      showFailure(error, 'Excel dosyası işlenirken bir hata oluştu');
      // Clears the file and its progress but not the rows of an earlier file.
      dropFile();
    }
  }

  return { pickFile, dropFile };
}
