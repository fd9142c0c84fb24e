import assert from 'node:assert/strict';
import type { Device } from './startDevice';
import { type View, withDescendants } from './views';

type Point = readonly [x: number, y: number];

const WINDOW = { x: 0, y: 0, width: 360, height: 672 };
/** Longer than any animation or guard against double taps. */
const LOOK_MS = 1000;

/** Operates the till like a person who sees only the topmost window. */
export class User {
  private readonly laidOut = new Set<number>();
  private pressCount = 0;
  private typedCount = 0;

  constructor(private readonly device: Device) {}

  /** Waits, and fails if the application reported a fault meanwhile. */
  async look(milliseconds = LOOK_MS): Promise<void> {
    const { clock, views, errors } = this.device;
    const wait = () => clock.run(clock.wait('user', milliseconds / 2));
    await wait();
    for (const view of views.all()) {
      if (!view.props.onLayout || this.laidOut.has(view.tag)) continue;
      this.laidOut.add(view.tag);
      views.dispatch(view, 'topLayout', { layout: WINDOW });
    }
    await wait();
    assert.deepEqual(errors, [], 'The application reported faults');
  }

  /** Presses at a place of its own, unless `at` says where. */
  async press(name: string, { at, wait = LOOK_MS }: { at?: Point; wait?: number } = {}): Promise<void> {
    this.touch(this.find(name), at);
    await this.look(wait);
  }

  /** The second press arrives before anything that the first one opened. */
  async pressTwice(name: string): Promise<void> {
    const view = this.find(name);
    const at = this.nextPlace();
    this.touch(view, at);
    this.touch(view, at);
    await this.look();
  }

  /** The field keeps the focus: only another field or the keyboard takes it away, never a button. */
  async type(field: string, text: string): Promise<void> {
    const view = this.find(field);
    this.typedCount += 1;
    this.device.views.dispatch(view, 'topFocus');
    this.device.views.dispatch(view, 'topChange', { text, eventCount: this.typedCount });
    await this.look(100);
  }

  /** Presses the device's back key, which an open dialog gets first. */
  async goBack(): Promise<void> {
    const dialog = this.device.views.all().findLast(isDialog);
    if (dialog) this.device.views.dispatch(dialog, 'topRequestClose');
    else this.device.emit('hardwareBackPress');
    await this.look();
  }

  /** Fails unless all of the texts are on the screen. */
  expect(...texts: string[]): void {
    for (const text of texts) this.find(text);
  }

  private describe(): string {
    const texts = this.window().filter(({ name }) => name === 'RCTText');
    const alerts = this.device.alerts.map((title) => `[${title}]`);
    return [...texts.map(textOf), ...alerts].filter(Boolean).join(' | ');
  }

  private touch(view: View, [pageX, pageY] = this.nextPlace()): void {
    const touch = { identifier: 0, pageX, pageY, locationX: 1, locationY: 1 };
    const changedTouches = [{ ...touch, target: view.tag }];
    const { views } = this.device;
    views.dispatch(view, 'topTouchStart', { ...touch, touches: changedTouches, changedTouches });
    views.dispatch(view, 'topTouchEnd', { ...touch, touches: [], changedTouches });
  }

  private nextPlace(): Point {
    this.pressCount += 1;
    return [(this.pressCount % 7) * 50, 600];
  }

  private find(name: string): View {
    const view = this.window().findLast((candidate) => isNamed(candidate, name));
    assert(view, `"${name}" is not on the screen:\n${this.describe()}`);
    return view;
  }

  private window(): View[] {
    const views = this.device.views.all();
    const top = views.findLast(isDialog) ?? views.findLast(isScreen);
    return top ? withDescendants(top, top.parent) : views;
  }
}

const isDialog = ({ name, props }: View) => name.includes('ModalHostView') && props.visible !== false;

/** A tab that was left stays mounted with activity state 0. */
const isScreen = ({ name, props }: View) => name === 'RNSScreen' && props.activityState !== 0;

const isNamed = (view: View, name: string) =>
  [view.props.accessibilityLabel, view.props.placeholder, view.name === 'RCTText' && textOf(view)].includes(
    name,
  );

/** Without the icons, which are letters of their own font. */
const textOf = (view: View) =>
  withDescendants(view, view.parent)
    .map(({ name, props }) => (name === 'RCTRawText' ? String(props.text) : ''))
    .join('')
    .replace(/[\ue000-\uf8ff]/g, '')
    .replace(/\s+/g, ' ')
    .trim();
