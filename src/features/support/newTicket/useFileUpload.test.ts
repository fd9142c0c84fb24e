/*
 * Tests the upload hook with a mocked picker and a replaced HTTP post, while the stores and the
 * draft logic are the real ones. Each test sets what the picker returns and how the server
 * answers, runs a pick, and then checks the alerts, the posted bodies or the resulting list and
 * flags. The last table covers the size format.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { renderQuery } from '@dev/testing/renderQuery';
import { act } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { pickPhotos, pickVideo } from '@/core/native/media/mediaPicker';
import { useBTMStore } from '@/core/session/btmStore';
import { watchSession } from '@/core/session/sessionEvents';
import { discardDraft } from './ticketDraft';
import { formatFileSize } from './ticketForm';
import { useFileUpload } from './useFileUpload';

jest.mock('@/core/native/media/mediaPicker');

/**
 * Equals the hook's own limit of 100 * 1024 * 1024 bytes. A file of exactly this size is accepted
 * and one byte more is refused.
 */
const LIMIT = 104_857_600;
const post = jest.spyOn(httpService, 'post');
const photo = (fileName: string, more = {}) => ({ uri: '', fileName, base64: 'AA==', ...more });

beforeEach(() => {
  jest.useFakeTimers();
  post.mockReset();
  // The stores live at module level and outlast a test, so the attachments have to be emptied by
  // hand.
  discardDraft();
});
afterEach(() => jest.useRealTimers());

// Of the five photos, the first two are stopped before any request. The three queued answers
// therefore go to the third, fourth and fifth, and only the last one ends up in the list.
test('reports each file that fails and uploads the others', async () => {
  const alerts = hearAlerts();
  jest
    .mocked(pickPhotos)
    .mockResolvedValue([
      photo('large.jpg', { fileSize: LIMIT + 1 }),
      photo('unreadable.jpg', { base64: undefined }),
      photo('refused.jpg'),
      photo('no-id.jpg'),
      photo('largest.jpg', { fileSize: LIMIT }),
    ]);
  post
    .mockResolvedValueOnce(refusal(''))
    .mockResolvedValueOnce(answer({}))
    .mockResolvedValue(answer({ id: 'a' }));
  const { result } = renderQuery(useFileUpload);
  // The second call finds the flag already set and returns at once. If it did not, the alerts
  // would appear twice.
  await act(() => Promise.all([result.current.pickImage(), result.current.pickImage()]));

  expect(alerts).toEqual([
    "Dosya boyutu 100MB'dan küçük olmalıdır.",
    'Dosya içeriği okunamadı. Lütfen tekrar deneyin.',
    'refused.jpg dosyası yüklenirken hata oluştu.',
  ]);
  expect(result.current).toMatchObject({
    uploadedFiles: [{ name: 'largest.jpg', attachmentId: 'a' }],
    isImageUploading: false,
  });
});

// The second pick runs only if the failed first one has cleared the busy flag, so the single
// posted body proves the recovery.
test('recovers from a picker error and names a video that has no name or type', async () => {
  jest
    .mocked(pickVideo)
    .mockRejectedValueOnce(new Error('denied'))
    .mockResolvedValue([{ uri: '', base64: 'AA==' }]);
  post.mockResolvedValue(answer({ id: 'v' }));
  const { result } = renderQuery(useFileUpload);
  await act(result.current.pickVideo);
  await act(result.current.pickVideo);
  // The fake clock stands still, so the time in the generated name can be computed again here.
  expect(post.mock.calls.map(([, body]) => body)).toEqual([
    { fileName: `file_${Date.now()}`, contentType: 'video/mp4', fileContent: 'AA==' },
  ]);
});

// The branch changes while the first photo is being posted. Its answer must not reach the list and
// the second photo must not be sent, hence one request and no files.
test('drops the rest of a pick when the branch changes', async () => {
  const select = (id: string) => useBTMStore.setState({ selectedBranch: { id } as never });
  select('first');
  const stopWatching = watchSession();
  jest.mocked(pickPhotos).mockResolvedValue([photo('1.jpg'), photo('2.jpg')]);
  post.mockImplementation(async () => {
    select('second');
    return answer({ id: 'a' });
  });
  const { result } = renderQuery(useFileUpload);
  await act(result.current.pickImage);
  stopWatching();
  expect(post).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({ uploadedFiles: [], isImageUploading: false });
});

// One byte below 1 MB still reads "1024 KB", because the unit is chosen before the number is
// rounded.
test.each([
  [0, '0 Bytes'],
  [1536, '1.5 KB'],
  [1_048_575, '1024 KB'],
  [1_048_576, '1 MB'],
])('shows %d bytes as %s', (bytes, text) => expect(formatFileSize(bytes)).toBe(text));
