/*
 * Leads the user through uploading a sheet, matching its products and downloading the result. The
 * current step is kept in the Ys slice; the footer buttons change it and the body shows the step
 * that belongs to it. Portions and matches are loaded when the dialog mounts, and loading, saving
 * and removing all share one runLoading function. The editor lies outside the window's content and
 * appears while the slice marks it as visible.
 */
import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '@/ui/controls/Button';
import { ns } from '@/ui/theme/themeIndex';
import { useBusyAction } from '@/ui/useBusyAction';
import { matchState, useMatchSlice } from '../frame/editorState';
import { type BranchDialogProps, forOpenBranch } from '../frame/forOpenBranch';
import { MatchEditor } from '../frame/MatchEditor';
import { MatchingWindow } from '../frame/MatchingWindow';
import { MenuMatchLoadingSkeleton } from '../frame/MenuMatchLoadingSkeleton';
import { type RunLoading, useLoadingRuns } from '../frame/useRuns';
import { DownloadStep, UploadStep } from './fileSteps';
import { MatchStep } from './MatchStep';
import { StepIndicator } from './StepIndicator';
import { useMenuUpload } from './useMenuUpload';
import { downloadMatches, loadPortionsAndMatches, removeMatch, saveMatch } from './yemeksepetiMatching';

/**
 * The values have to stay consecutive and start at 0: the back button subtracts 1, and
 * StepIndicator compares the same number with positions in its own list.
 */
const [UPLOAD, MATCH, DOWNLOAD] = [0, 1, 2];

export const YemeksepetiMenuMatchingModal = forOpenBranch(YemeksepetiMenuMatchingModalInner);

/** Never calls `onSave`: each match is stored when it is made. */
function YemeksepetiMenuMatchingModalInner({ onClose }: BranchDialogProps) {
  const runLoading = useLoadingRuns('Ys');
  const { pickFile, dropFile } = useMenuUpload();
  const step = useMatchSlice('Ys', (slice) => slice.currentStep);
  // Only the upload step is replaced by the skeleton. A save or removal in the matching step also
  // sets loading, and the list has to stay on screen then.
  const showsSkeleton = useMatchSlice('Ys', (slice) => slice.loading && slice.currentStep === UPLOAD);
  // Runs on mount, and again only if runLoading changes its identity. The void operator keeps the
  // result from being taken for a cleanup function.
  useLayoutEffect(() => void loadPortionsAndMatches(runLoading), [runLoading]);
  return (
    <>
      <MatchingWindow
        title="Entegrasyon Eşleştirme İşlemi"
        subtitle="Firmanıza ürün eşleştirme işlemlerini buradan yapabilirsiniz."
        onClose={onClose}
        footer={<StepButtons step={step} onClose={onClose} />}
      >
        {step === MATCH ? (
          <MatchStep onRemove={(row) => removeMatch(runLoading, row)} />
        ) : (
          <ScrollView contentContainerStyle={ns.p4}>
            {showsSkeleton ? (
              <MenuMatchLoadingSkeleton />
            ) : (
              <>
                <StepIndicator step={step} />
                {step === UPLOAD ? <UploadStep onPick={pickFile} onDrop={dropFile} /> : <DownloadStep />}
              </>
            )}
          </ScrollView>
        )}
      </MatchingWindow>
      <Editor runLoading={runLoading} />
    </>
  );
}

function Editor({ runLoading }: { runLoading: RunLoading }) {
  // Gives the row only while the editor is meant to be visible, so hiding it takes the editor off
  // the screen even if a product is still selected.
  const row = useMatchSlice('Ys', (slice) => (slice.addMatchingVisible ? slice.selectedProduct : null));
  const portions = useMatchSlice('Ys', (slice) => slice.branchMenuProducts);
  if (!row) return null;
  return (
    <MatchEditor
      platform="Ys"
      productName={row.yemeksepetiName}
      portions={portions}
      onConfirm={() => saveMatch(runLoading)}
    />
  );
}

function StepButtons({ step, onClose }: { step: number; onClose: () => void }) {
  // The button to the matching step stays disabled until the upload has reached 100, so the user
  // cannot go on from a sheet that is still being read.
  const isUploaded = useMatchSlice('Ys', (slice) => slice.uploadProgress === 100);
  // Once there are changes, the main button of the matching and download steps stands out as
  // primary.
  const kind = useMatchSlice('Ys', (slice) => (slice.hasChanges ? 'primary' : 'secondary'));
  // Hooks must run in the same order on each render, so this is called on all steps although only
  // the download step uses it.
  const download = useBusyAction(downloadMatches);
  // Returns a handler instead of moving at once, so it can be called while rendering. The back
  // button appears only after the upload step, so step - 1 does not fall below 0. The button
  // labelled as saving just moves on to the download step.
  const goTo = (next: number) => () => matchState().setIntMatchYsCurrentStep(next);
  return (
    <>
      <Button kind="secondary" text="Kapat" onPress={onClose} style={styles.side} />
      {step === UPLOAD ? (
        <Button text="Devam Et" icon="ChevronRight" disabled={!isUploaded} onPress={goTo(MATCH)} />
      ) : (
        <Button
          kind="secondary"
          text="Geri"
          icon="ChevronLeft"
          onPress={goTo(step - 1)}
          style={styles.side}
        />
      )}
      {step === MATCH ? (
        <Button kind={kind} text="Seçimleri Kaydet" onPress={goTo(DOWNLOAD)} style={styles.main} />
      ) : null}
      {step === DOWNLOAD ? (
        <Button
          kind={kind}
          text="Excel İndir"
          icon="Download"
          isBusy={download.isBusy}
          onPress={download.run}
          style={styles.main}
        />
      ) : null}
    </>
  );
}

// Three buttons share the footer of a narrow phone.
const styles = StyleSheet.create({
  side: { paddingHorizontal: 12, gap: 2 },
  main: { flexShrink: 1, paddingHorizontal: 12 },
});
