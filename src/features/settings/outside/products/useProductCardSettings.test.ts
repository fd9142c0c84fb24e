/*
 * Checks that the hook takes over the stored preference, and that toggling works on the current
 * value even when the device cannot save it.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { storageService } from '@/core/session/storageService';
import { useProductCardSettings } from './useProductCardSettings';

test('the stored preference is loaded, and two quick toggles cancel out even if saving fails', async () => {
  jest.spyOn(storageService, 'getShowProductImages').mockResolvedValue(true);
  const save = jest.spyOn(storageService, 'setShowProductImages').mockRejectedValue(new Error('full'));
  const { result } = renderHook(useProductCardSettings);
  await waitFor(() => expect(result.current.isLoading).toBe(false));

  // Both calls use the function from one render, yet the second must build on the first: true
  // becomes false, then true again, so false and then true are saved.
  const { toggleProductImages } = result.current;
  await act(() => Promise.all([toggleProductImages(), toggleProductImages()]));
  expect(save.mock.calls).toEqual([[false], [true]]);
  expect(result.current.showProductImages).toBe(true);
});
