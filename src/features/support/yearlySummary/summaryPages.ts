/*
 * Fixes the order and titles of the yearly summary's pages and works out the width they are laid
 * out with.
 */
import { BusiestHoursPage } from './pages/BusiestHoursPage';
import { RevenuePage } from './pages/RevenuePage';
import { TopProductsPage } from './pages/TopProductsPage';
import { WelcomePage } from './pages/WelcomePage';

export const PAGES = [
  { title: 'Genel Bakış', Page: WelcomePage },
  { title: 'Detaylı İstatistikler', Page: RevenuePage },
  { title: 'Müşteri İçgörüleri', Page: TopProductsPage },
  { title: 'Ciro Ünvanları', Page: BusiestHoursPage },
];

/**
 * Derived from the list, so a page added or removed there changes the count too.
 */
export const TOTAL_PAGES = PAGES.length;

/** The width of the card and of each page. */
export const getContainerWidth = (screenWidth: number, isTablet: boolean): number =>
  screenWidth * (isTablet ? 0.92 : 0.96);
