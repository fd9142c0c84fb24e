/*
 * Holds the tree that the renderer commits and carries events the other way. The renderer builds
 * nodes through `manager`, gathers them in a child set and hands that over in `completeRoot`,
 * which replaces the previous roots. `dispatch` sends an event through the handler that the
 * renderer registered; until then it goes nowhere. Walking the tree also refreshes the parent
 * links, which the renderer does not supply.
 */
import { withDefaults } from './withDefaults';

export interface View {
  tag: number;
  name: string;
  /** Receives the view's events. */
  handle: unknown;
  props: Record<string, unknown>;
  children: View[];
  parent?: View;
}

type Dispatch = (handle: unknown, event: string, payload: object) => void;

/** The native side of React Native's renderer: keeps the tree of views, and draws nothing. */
export class Views {
  private roots: View[] = [];
  private send: Dispatch = () => undefined;

  constructor(private readonly afterwards: (run: () => void) => void) {}

  dispatch(view: View, event: string, payload: object = {}): void {
    this.send(view.handle, event, { target: view.tag, ...payload });
  }

  /** All views, each before its children. */
  all(): View[] {
    return this.roots.flatMap((root) => withDescendants(root));
  }

  readonly manager = withDefaults({
    createNode: (tag: number, name: string, _root: number, props: object, handle: unknown): View => ({
      tag,
      name,
      handle,
      props: { ...props },
      children: [],
    }),
    // A clone keeps the tag and handle, so events still reach the same component. The empty list
    // leaves the children of the old node untouched.
    cloneNodeWithNewChildren: (view: View): View => ({ ...view, children: [] }),
    // The new props are laid over the old ones, so a prop that is not passed keeps its value.
    cloneNodeWithNewProps: (view: View, props: object): View => ({
      ...view,
      props: { ...view.props, ...props },
    }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: object): View => ({
      ...view,
      props: { ...view.props, ...props },
      children: [],
    }),
    createChildSet: (): View[] => [],
    appendChild: (parent: View, child: View) => void parent.children.push(child),
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot: (_root: number, views: View[]) => {
      this.roots = views;
    },
    registerEventHandler: (send: Dispatch) => {
      this.send = send;
    },
    dispatchCommand: (view: View, command: string) => {
      // The event follows the command later, not from within the renderer's own call.
      if (command === 'blur') this.afterwards(() => this.dispatch(view, 'topBlur'));
    },
    unstable_DefaultEventPriority: 0,
    unstable_DiscreteEventPriority: 1,
    unstable_ContinuousEventPriority: 2,
    unstable_IdleEventPriority: 3,
    unstable_getCurrentEventPriority: () => 0,
  });
}

/** Without hidden views, which are neither laid out nor seen. */
export function withDescendants(view: View, parent?: View): View[] {
  // Set anew on each walk, because a clone may have replaced the earlier parent. Whoever starts
  // below a root must pass the parent, or the link is lost.
  view.parent = parent;
  if (view.props.display === 'none') return [];
  return [view, ...view.children.flatMap((child) => withDescendants(child, view))];
}
