import { nativeStorageAdapter } from '../native/nativeStorageAdapter';
import { initializeStorage } from '../ports/storageAdapter';
import { logService } from './logService';

test('a full log gives up its oldest entries, before Android could not read it back', async () => {
  initializeStorage(nativeStorageAdapter);
  await logService.setEnabled(true);
  for (const message of ['1', '2', '3', '4']) {
    await logService.add('Http', 'info', message, { body: 'x'.repeat(600_000) });
  }
  expect((await logService.getAll()).map(({ message }) => message)).toEqual(['4', '3']);
});
