/*
 * Maps each gallery section's key to its title and the component that draws it. The table is the
 * single list of sections: its keys also form the exported type, so adding an entry extends both.
 * The key `colors` is the default `section` in view.ts, so renaming it means changing that default
 * as well.
 */
import type { ComponentType } from 'react';
import { Buttons } from './Buttons';
import { Cards } from './Cards';
import { Charts } from './Charts';
import { Choices } from './Choices';
import { Colors } from './Colors';
import { Dialogs } from './Dialogs';
import { Fields } from './Fields';
import { Icons } from './Icons';
import { Scales } from './Scales';
import { ScreenSample } from './ScreenSample';
import { SettingsSkeletons } from './SettingsSkeletons';
import { Skeletons } from './Skeletons';
import { Speed } from './Speed';
import { States } from './States';
import { Texts } from './Texts';
import { Theme } from './Theme';
import { Toasts } from './Toasts';
import { YearlySummary } from './YearlySummary';

interface Section {
  title: string;
  Content: ComponentType;
  /** The section fills the page and does its own scrolling. */
  fills?: boolean;
}
/**
 * Returns the table unchanged and exists only for its types. `Name` is inferred from the keys, so
 * the values are checked against `Section` while the keys stay literal; a plain `Record<string,
 * Section>` annotation would turn `SectionName` into `string`.
 */
const list = <Name extends string>(table: Record<Name, Section>) => table;

export const sections = list({
  colors: { title: 'Colours', Content: Colors },
  theme: { title: 'Theme', Content: Theme },
  scales: { title: 'Scales', Content: Scales },
  texts: { title: 'Texts', Content: Texts },
  icons: { title: 'Icons', Content: Icons },
  buttons: { title: 'Buttons', Content: Buttons },
  fields: { title: 'Fields', Content: Fields },
  choices: { title: 'Choices', Content: Choices },
  cards: { title: 'Cards and rows', Content: Cards },
  charts: { title: 'Charts', Content: Charts },
  screen: { title: 'Screen', Content: ScreenSample, fills: true },
  dialogs: { title: 'Dialogs', Content: Dialogs },
  toasts: { title: 'Toasts', Content: Toasts },
  states: { title: 'Empty and failed', Content: States },
  skeletons: { title: 'Skeletons', Content: Skeletons },
  settingsSkeletons: { title: 'Settings skeletons', Content: SettingsSkeletons },
  yearlySummary: { title: 'Yearly summary', Content: YearlySummary },
  speed: { title: '1,000 cells', Content: Speed, fills: true },
});
/**
 * `View.section` is a plain string from the URL, so it can hold a value outside this union.
 */
export type SectionName = keyof typeof sections;
