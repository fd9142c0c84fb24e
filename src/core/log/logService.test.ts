import { nativeStorageAdapter } from '../native/nativeStorageAdapter';
import { initializeStorage } from '../ports/storageAdapter';
import { logService } from './logService';

test('a full log gives up its oldest entries, before Android could not read it back', async () => {
  initializeStorage(nativeStorageAdapter);
  await logService.setEnabled(true);
  const body = Array(100).fill('x'.repeat(6_000));
  for (const message of ['1', '2', '3', '4']) {
    await logService.add('Http', 'info', message, { body });
  }
  expect((await logService.getAll()).map(({ message }) => message)).toEqual(['4', '3']);
});
