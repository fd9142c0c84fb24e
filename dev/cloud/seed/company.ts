/*
 * Builds the whole in-memory world of one company from its mail domain. Small local builders fill
 * in the common fields of branches, terminals and users, and the returned object links them
 * through ids that start with the domain. Two branches get a full restaurant, while the third gets
 * an empty one, as if just opened.
 */
import type { Branch, Terminal, User, World } from '../types';
import { seedNewBranch, seedRestaurant } from './restaurant';
import { RIGHT_NAMES } from './rights';

/**
 * Shared by all seeded users, as none of them overrides it.
 */
const PASSWORD = 'sifre123';

/** A company whose users, branches and terminals cover the sign-in and device setup cases. */
export function seedCompany(domain: string): World {
  // Prefixing keeps the ids of two domains apart. The part after the last colon is the branch key
  // by which closedDays.ts finds its ticket counts, so keys must not contain a colon.
  const id = (name: string) => `${domain}:${name}`;
  const branch = (key: string, name: string, district: string, isMasterBranch = false): Branch => ({
    id: id(key),
    companyId: id('company'),
    name,
    address: `${district}, İstanbul`,
    phoneNumber: '0216 555 01 01',
    email: `${key}@${domain}`,
    branchKey: key.toUpperCase(),
    currencyId: 'tl',
    isMasterBranch,
    isActive: true,
  });
  // `isMain` also switches on integration and package use; here that is one till, in the first
  // branch.
  const terminal = (
    key: string,
    branchKey: string,
    name: string,
    isUsed = false,
    isMain = false,
  ): Terminal => ({
    id: id(key),
    name,
    branchId: id(branchKey),
    isUsed,
    useInIntegration: isMain,
    useInPackage: isMain,
    isMain,
    isSelected: false,
  });
  // The first branch listed becomes the current branchId, or null when the list is empty. `more`
  // is spread last, so it can replace defaults such as the waiter role or isOnboarded.
  const user = (name: string, fullName: string, branches: string[], more: Partial<User> = {}): User => ({
    id: id(name),
    email: `${name}@${domain}`,
    username: `${name}@${domain}`,
    fullName,
    roleId: id('waiter-role'),
    phoneNumber: '+905550000000',
    branchId: branches[0] ? id(branches[0]) : null,
    branches: branches.map(id),
    companyId: id('company'),
    usePinCode: true,
    isActive: true,
    isVerified: true,
    isOnboarded: true,
    password: PASSWORD,
    ...more,
  });

  // Each branch has its restaurant under the same id. Users point to their role by roleId, and
  // roleUsers starts empty.
  return {
    domain,
    branches: [
      branch('kadikoy', 'Kadıköy Şubesi', 'Caferağa Mah. Moda Cad. No: 12, Kadıköy', true),
      branch('besiktas', 'Beşiktaş Şubesi', 'Sinanpaşa Mah. Ortabahçe Cad. No: 4, Beşiktaş'),
      branch('yeni', 'Yeni Şube', 'Cevizli Mah. Tugay Yolu Cad. No: 20, Maltepe'),
    ],
    branchGroups: [
      {
        id: id('anadolu'),
        name: 'Anadolu Yakası',
        color: '#2563eb',
        isActive: true,
        branches: [{ branchId: id('kadikoy') }, { branchId: id('yeni') }],
      },
    ],
    terminals: [
      terminal('kasa', 'kadikoy', 'Kasa', false, true),
      terminal('bahce', 'kadikoy', 'Bahçe', true),
      terminal('ust-kat', 'kadikoy', 'Üst Kat'),
      terminal('besiktas-kasa', 'besiktas', 'Kasa'),
    ],
    users: [
      user('mudur', 'Derya Aksoy', ['kadikoy', 'besiktas', 'yeni'], {
        roleId: id('admin-role'),
        pinCode: '1234',
      }),
      user('garson', 'Emre Yıldız', ['besiktas'], { pinCode: '5678' }),
      user('yeni', 'Selin Kaya', [], { isOnboarded: false, roleId: id('admin-role') }),
      user('subesiz', 'Kerem Demir', [], { hasNoBranch: true }),
    ],
    roles: [
      { id: id('admin-role'), name: 'Yönetici', isAdmin: true, rights: [...RIGHT_NAMES] },
      {
        id: id('waiter-role'),
        name: 'Garson',
        isAdmin: false,
        rights: ['Satış Ekranı', 'Ürün İptali', 'Nakit Ödeme Alma', 'Ödeme Alma', 'Masa Değiştirme'],
      },
    ],
    roleUsers: [],
    restaurants: {
      [id('kadikoy')]: seedRestaurant(id('kadikoy')),
      [id('besiktas')]: seedRestaurant(id('besiktas')),
      [id('yeni')]: seedNewBranch(),
    },
  };
}
