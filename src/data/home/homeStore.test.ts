/*
 * Drives the real home store through its toggle, file and reset actions.
 */
import type { UploadedFile } from '@/ui/store/screenStateSlice';
import { useHomeStore } from './homeStore';

/**
 * Called anew for each check, since an earlier snapshot would not show later changes.
 */
const home = useHomeStore.getState;

test('list actions change only the entry they name', () => {
  // The list goes from [a] to [a, b], and the second 'a' leaves [b].
  for (const id of ['a', 'b', 'a']) home().toggleHomeSupportExpandedId(id);
  expect(home().homeSupportTicket.expandedIds).toEqual(['b']);

  for (const name of ['1', '2', '3']) home().addHomeNewTicketFile({ name } as UploadedFile);
  home().removeHomeNewTicketFile(1);
  expect(home().homeNewTicket.uploadedFiles).toEqual([{ name: '1' }, { name: '3' }]);
});

test('resetting the page keeps the start-up state', () => {
  home().setNativeHomeInitialized(true);
  home().setHomeNewTicketFormField({ field: 'title', value: 'Yazıcı' });
  home().resetHomePageState();
  expect(home()).toMatchObject({ nativeHomeIsInitialized: true, homeNewTicket: { form: { title: '' } } });
});
