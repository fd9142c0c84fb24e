/*
 * Tests the media picker with a faked library and faked file functions. What remains under test is
 * the choice between reading, scaling and leaving out the content, and the numbers that are passed
 * on.
 */
import { type ImagePickerAsset, launchImageLibraryAsync } from 'expo-image-picker';
import { readBase64, scalePhoto } from './mediaFiles';
import { pickPhotos, pickVideo } from './mediaPicker';

jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: jest.fn() }));
jest.mock('./mediaFiles', () => ({
  photoTypeOf: (asset: ImagePickerAsset) => asset.mimeType,
  readBase64: jest.fn(),
  scalePhoto: jest.fn(),
}));

const PHOTO = { uri: 'a', width: 400, height: 300, fileSize: 100, mimeType: 'image/jpeg' };

function choose(...assets: ImagePickerAsset[]) {
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets });
  // The reset drops what an earlier test has set, so a test that needs a failing read sets it
  // after choosing.
  jest.mocked(readBase64).mockReset().mockResolvedValue('FILE');
}

test('a large photo keeps its proportions and is measured after scaling', async () => {
  // The higher side gives the factor, 512 / 4000 = 0.128, so 3000 becomes 384. The 9000 bytes of
  // the original do not matter, as the limit applies to files that are read unscaled. 'QUJDRA=='
  // has six characters without its padding: 6 * 3 / 4 = 4.5, rounded down to 4 bytes.
  choose({ ...PHOTO, width: 3000, height: 4000, fileSize: 9000 });
  jest.mocked(scalePhoto).mockResolvedValue('QUJDRA==');
  expect(await pickPhotos({ maxSide: 512, maxBytes: 100 })).toMatchObject([
    { base64: 'QUJDRA==', fileSize: 4 },
  ]);
  expect(scalePhoto).toHaveBeenCalledWith('a', {
    width: 384,
    height: 512,
    mimeType: 'image/jpeg',
    quality: 0.8,
  });
});

test('unreadable and oversized photos come without content and do not stop the others', async () => {
  choose(PHOTO, { ...PHOTO, width: 0, height: 0 }, { ...PHOTO, fileSize: 101 }, PHOTO);
  // Used up by the first photo. The second has no dimensions and the third is one byte too large,
  // so neither is read, and the fourth gets the normal result.
  jest.mocked(readBase64).mockRejectedValueOnce(new Error('gone'));
  const photos = await pickPhotos({ allowsSeveral: true, maxSide: 512, maxBytes: 100 });
  expect(photos.map(({ base64 }) => base64)).toEqual([undefined, undefined, undefined, 'FILE']);
});

test('a video is read only if it is within the limit', async () => {
  choose({ ...PHOTO, mimeType: 'video/mp4' });
  // The file has 100 bytes: a limit of 99 excludes it, a limit of 100 still includes it.
  expect(await pickVideo({ maxBytes: 99 })).toEqual([{ uri: 'a', mimeType: 'video/mp4', fileSize: 100 }]);
  expect(await pickVideo({ maxBytes: 100 })).toMatchObject([{ base64: 'FILE' }]);
});
