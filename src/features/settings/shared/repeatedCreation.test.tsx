/*
 * Creates one record on each of several settings pages while the creation request gets no answer,
 * and checks that saving again does not silently send it twice. Each case names a page, the labels
 * to press and fill, and the request to watch. The reads are answered from one shared table, and
 * the recorded writes show what was sent. The first save ends in a warning, the second is declined
 * at the question, and the third is confirmed and sent.
 */
import { answer, noAnswer } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { BranchGroupListInner } from '../branches/groups/BranchGroupList';
import MenuSettingsPage from '../menus/MenuSettingsPage';
import PrinterSettingsPage from '../printers/PrinterSettingsPage';
import { RestaurantSettingsPageInner } from '../restaurant/RestaurantSettingsPage';
import { PermissionSettingsPageInner } from '../roles/PermissionSettingsPage';
import { TAB } from '../store/restaurant/restaurantFields';
import { useRestaurantSettingsStore } from '../store/restaurant/restaurantSettingsStore';

interface Case {
  Page: ComponentType;
  add: string;
  nameLabel: string;
  request: string;
  /** A choice that the record needs. */
  choice?: string;
}

/**
 * A label can occur more than once on the screen, so the last match in the tree is the one
 * pressed.
 */
const pressLast = (label: string) => settle(() => fireEvent.press(screen.getAllByLabelText(label).at(-1)!));

const CASES: Record<string, Case> = {
  menu: { Page: MenuSettingsPage, add: 'Yeni Ekle', nameLabel: 'Menü Adı', request: 'POST menus' },
  printer: {
    Page: PrinterSettingsPage,
    add: 'Yeni Ekle',
    nameLabel: 'Yazıcı Adı *',
    request: 'POST printers',
  },
  role: {
    Page: PermissionSettingsPageInner,
    add: 'Yeni Rol Ekle',
    nameLabel: 'Rol Adı *',
    request: 'POST permissions/roles',
  },
  terminal: {
    Page: RestaurantSettingsPageInner,
    add: 'Yeni Terminal Ekle',
    nameLabel: 'Terminal Adı *',
    request: 'POST terminal',
  },
  'branch group': {
    Page: BranchGroupListInner,
    add: 'Yeni Grup',
    nameLabel: 'Grup Adi',
    request: 'POST branch-groups',
    choice: 'Moda',
  },
};

/**
 * One table serves all the cases. The branch id `b` must match the branch selected in the test,
 * and the name `Moda` is what the branch group case presses as its `choice`.
 */
const READS = {
  'GET permissions/roles': [{ id: 'boss', name: 'Patron', isAdmin: true }],
  'GET permissions/actions': [{ id: 'sale', name: 'Satış', parentId: null }],
  'GET permissions/role-actions': [],
  'GET terminal/all-terminal/b': [],
  'GET menus': { dataList: [] },
  'GET printers': { dataList: [] },
  'GET branches': [{ id: 'b', name: 'Moda', isActive: true }],
  'GET branch-groups': [],
};

// The query client is shared by the whole module, so without this a case would start from the
// answers cached by the one before.
afterEach(() => queryClient.clear());

test.each(Object.entries(CASES))(
  'a %s whose creation had no response is created again only after a question',
  async (_, { Page, add, nameLabel, request, choice }) => {
    let isConfirmed = false;
    // `isConfirmed` is read when the timer fires, so setting it later in the test changes the
    // answer to the next question.
    const alerts = hearAlerts(() => new Promise((resolve) => setTimeout(() => resolve(isConfirmed))));
    useBTMStore.setState({ selectedBranch: { id: 'b' } as Branch });
    useRestaurantSettingsStore.getState().setRestSettActiveTabIndex(TAB.terminals);
    const writes = renderSettingsPage(<Page />, {
      ...Object.fromEntries(Object.entries(READS).map(([path, data]) => [path, () => answer(data as never)])),
      [request]: () => noAnswer,
    });
    const save = () => pressLast('Kaydet');
    await screen.findByLabelText(add);
    await pressLast(add);
    fireEvent.changeText(screen.getByLabelText(nameLabel), 'Teras');
    if (screen.queryByLabelText('IP Adres *'))
      fireEvent.changeText(screen.getByLabelText('IP Adres *'), '10.0.0.5');
    if (choice) await pressText(choice);

    await save();
    expect(alerts).toEqual([expect.stringContaining('listeyi kontrol edin')]);
    await save();
    // The second save was answered with no, so the first request is still the only write.
    expect(writes).toHaveLength(1);
    isConfirmed = true;
    await save();
    expect(writes.map(([sent]) => sent)).toEqual([request, request]);
  },
);
