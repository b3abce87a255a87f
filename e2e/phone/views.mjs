/*
 * Takes the place of the native renderer: the app creates and clones views through manager, and
 * completeRoot makes a finished set of them the screen. Refs in the app's hands are empty objects;
 * the view behind each is found through thread.native. What the test does goes the other way, as
 * events to the handler that the app registered and to worklets that listen on the UI thread.
 * There is no layout, so sizes come from numeric props or fixed defaults. Props are checked
 * against Android's types on creation, cloning and animation.
 */
import { viewProps } from './whatAndroidHas.mjs';

export const SIZE = { width: 392, height: 850 };

/** The phone's tree of views: what the app draws ends here, and what a finger does begins here. */
export function createViews({ main, thread, onMain, report }) {
  let roots = [];
  let dispatch;
  // Holds the latest view for each tag, as a clone overwrites the one before it.
  const known = new Map();
  // Asks by family, the object that all clones of a view share, so a view is told of its
  // appearance once however often it is cloned.
  const shown = new WeakSet();

  const types = viewProps();
  function check(name, props) {
    const known = { ...types.get('all'), ...types.get(name) };
    for (const [prop, value] of Object.entries(props ?? {})) {
      const type = known[prop];
      // A prop without a known type passes, and so do null and undefined. For a number prop, '12'
      // is reported.
      if (type && value !== null && value !== undefined && typeof value !== type) {
        report('wrong type', `${name} takes ${prop} for a ${type}: ${value}`);
      }
    }
  }

  const viewOf = (ref) => thread.native.get(ref);
  const refTo = (view) => {
    const ref = main.Object();
    thread.native.set(ref, view);
    known.set(view.tag, view);
    return ref;
  };
  // The old view stays as it was, since children and props are copied; handle and family carry
  // over. Props merge: { a: 1, b: 2 } with { b: 3 } gives { a: 1, b: 3 }. They stand last below,
  // or change would put its bare props over them.
  const clone = (ref, change) => {
    const view = viewOf(ref);
    check(view.name, change.props);
    return refTo({
      ...view,
      children: [...view.children],
      ...change,
      props: { ...view.props, ...change.props },
    });
  };
  // The data is parsed by main's JSON so that the app receives objects of its own realm.
  const send = (view, event, data = {}) =>
    onMain(() =>
      dispatch(view.handle, event, main.JSON.parse(JSON.stringify({ target: view.tag, ...data }))),
    );
  // A width of '50%' counts as none: a text without numbers is 392 by 20, any other view 392 by
  // 100.
  const frameOf = ({ props, name }) => ({
    x: 0,
    y: 0,
    width: typeof props.width === 'number' ? props.width : SIZE.width,
    height: typeof props.height === 'number' ? props.height : name === 'RCTText' ? 20 : 100,
  });
  // The order x, y, width, height comes from the keys of frameOf, so they can't be rearranged
  // there.
  const box = (ref) => (viewOf(ref) ? Object.values(frameOf(viewOf(ref))) : [0, 0, 0, 0]);
  const measure = (ref, tell) => tell(...box(ref), 0, 0);
  const measureInWindow = (ref, tell) => tell(...box(ref));
  const measureLayout = (ref, _above, _fail, tell) => tell(...box(ref));

  /** What a new view is told by itself. */
  const FIRST = {
    RNCSafeAreaProvider: ['topInsetsChange', { insets: { top: 24, left: 0, right: 0, bottom: 24 } }],
    RNSScreen: ['topAppear'],
    ViewManagerAdapter_ExpoImage: ['topDisplay'],
  };
  function mount(views, isText = false) {
    for (const view of views) {
      const { name, props, family, children } = view;
      // Raw text may stand only right below a view with Text in its name.
      if (name === 'RCTRawText' && !isText) report('outside a text', props.text);
      if (!shown.has(family)) {
        shown.add(family);
        const [event, data] = FIRST[name] ?? [];
        setTimeout(() => {
          if (event) send(view, event, { frame: { x: 0, y: 0, ...SIZE }, ...data });
          if (props.onLayout) send(view, 'topLayout', { layout: frameOf(view) });
        });
      }
      mount(children, /Text/.test(name));
    }
  }

  const scrollTo = (ref, command, [x, y]) => {
    const view = viewOf(ref);
    if (command === 'scrollTo') setTimeout(() => scroll(view, 'Scroll', { x, y }));
  };
  const nothing = () => {};
  const manager = {
    createNode(tag, name, _root, props, handle) {
      check(name, props);
      return refTo({ tag, name, props: { ...props }, handle, children: [], family: {} });
    },
    cloneNode: (ref) => clone(ref, {}),
    cloneNodeWithNewChildren: (ref, children = []) => clone(ref, { children: children.map(viewOf) }),
    cloneNodeWithNewProps: (ref, props) => clone(ref, { props }),
    // With one argument after ref it is the props, and the children go; with two, the children
    // come first.
    cloneNodeWithNewChildrenAndProps: (ref, ...change) =>
      clone(ref, { props: change.at(-1), children: change.length > 1 ? change[0].map(viewOf) : [] }),
    createChildSet: () => main.Array(),
    appendChild(parent, child) {
      // Changes the view in place, which spares older trees only because clone copies the
      // children.
      viewOf(parent).children.push(viewOf(child));
      return parent;
    },
    appendChildToSet: (set, child) => set.push(child),
    completeRoot(_root, set) {
      roots = set.map(viewOf);
      mount(roots);
    },
    registerEventHandler(handler) {
      dispatch = handler;
    },
    measure,
    measureInWindow,
    measureLayout,
    getBoundingClientRect: box,
    findShadowNodeByTag_DEPRECATED: (tag) => (known.has(tag) ? refTo(known.get(tag)) : null),
    compareDocumentPosition: () => 0,
    dispatchCommand: scrollTo,
    configureNextLayoutAnimation: nothing,
    sendAccessibilityEvent: nothing,
    setNativeProps: nothing,
    setIsJSResponder: nothing,
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => 32,
  };

  /** Worklets that hear events on the UI thread, by the view that they listen to. */
  const listeners = new Map();
  const tellWorklets = (view, eventName, data) => {
    for (const { tag, name, worklet } of [...listeners.values()]) {
      if (tag === view.tag && name === eventName)
        thread.tell(worklet, 0, { ...data, eventName, target: tag });
    }
  };
  function scroll(view, event, contentOffset) {
    // The content is three screens each way, 1176 by 2550, so an offset of 40 lies well within it.
    const data = {
      contentOffset,
      contentInset: { top: 0, left: 0, right: 0, bottom: 0 },
      contentSize: { width: SIZE.width * 3, height: SIZE.height * 3 },
      layoutMeasurement: SIZE,
      velocity: { x: 0, y: 0 },
      zoomScale: 1,
    };
    tellWorklets(view, `on${event}`, data);
    send(view, `top${event}`, data);
  }

  const gestures = new Map();
  /** A finger comes down, moves a little way, and leaves. */
  function drag(view, handlerTag) {
    const { needsPointerData, dispatchesReanimatedEvents, enabled } = gestures.get(handlerTag) ?? {
      enabled: false,
    };
    // A tag without a configuration is skipped, while a configuration that doesn't mention enabled
    // counts as enabled.
    if (enabled === false) return;
    const tell = (event, data) => {
      if (dispatchesReanimatedEvents) {
        tellWorklets(view, `onGestureHandlerReanimated${event}`, { handlerTag, ...data });
      } else send(view, `topGestureHandler${event}`, { handlerTag, ...data });
    };
    const touch = { id: 0, x: 50, y: 50, absoluteX: 50, absoluteY: 50 };
    const touches = { numberOfTouches: 1, allTouches: [touch], changedTouches: [touch], pointerType: 0 };
    // Moves from 50 by the given distance: moved(12) is at 62, with a translation of 12 and a
    // scale of 1.12.
    const moved = (by) => {
      const [x, y, absoluteX, absoluteY] = Array(4).fill(50 + by);
      const [translationX, translationY, velocityX, velocityY] = Array(4).fill(by);
      const way = { x, y, absoluteX, absoluteY, translationX, translationY, velocityX, velocityY };
      return { ...way, numberOfPointers: 1, pointerType: 0, duration: 600, scale: 1 + by / 100, velocity: 0 };
    };
    const [BEGAN, ACTIVE, END] = [2, 4, 5];
    if (needsPointerData) tell('TouchEvent', { ...touches, state: 0, eventType: 1 });
    // The states follow one another from 0 over BEGAN and ACTIVE to END, and each change names the
    // state before it.
    tell('StateChange', { oldState: 0, state: BEGAN, handlerData: moved(0) });
    tell('StateChange', { oldState: BEGAN, state: ACTIVE, handlerData: moved(12) });
    tell('Event', { state: ACTIVE, handlerData: moved(40) });
    if (needsPointerData) tell('TouchEvent', { ...touches, state: ACTIVE, eventType: 3 });
    tell('StateChange', { oldState: ACTIVE, state: END, handlerData: moved(60) });
  }

  // A hidden view is skipped with all that is in it, as its children are never visited. Parents
  // come before children.
  function* reachable(views = roots) {
    for (const view of views) {
      if (view.props.display === 'none') continue;
      if (view.props.importantForAccessibility === 'no-hide-descendants') continue;
      yield view;
      yield* reachable(view.children);
    }
  }
  return {
    manager,
    dom: {
      measure,
      measureInWindow,
      measureLayout,
      getBoundingClientRect: box,
      compareDocumentPosition: () => 0,
      isConnected: () => true,
    },
    listeners,
    gestures,
    scrollTo,
    /** What animations change, past the app's own drawing. */
    animate(updates) {
      for (const { shadowNodeWrapper, updates: props } of updates)
        check(viewOf(shadowNodeWrapper).name, props);
    },
    frame: (ref) => ({ ...frameOf(viewOf(ref)), pageX: 0, pageY: 0 }),
    /** What can be read now. */
    texts: () =>
      Array.from(reachable(), ({ props }) => props.text)
        .filter((text) => typeof text === 'string')
        .map((text) => text.replace(/[\u200e\u200f\u2066-\u2069]/g, '')),
    /** Taps the last control of that id or label, as a screen reader does; answers whether there is one. */
    press(name) {
      // The last match is the one latest in the tree, so on a stack of pages the upper one is
      // tapped. A disabled control doesn't count.
      const button = [...reachable()].findLast(
        ({ props }) =>
          [props.testID, props.accessibilityLabel].includes(name) &&
          props.onClick &&
          !props.accessibilityState?.disabled,
      );
      if (button) send(button, 'topClick');
      return button !== undefined;
    },
    /** Pulls at everything on the screen. */
    touchAll() {
      // The list is taken before the first touch, since a touch can make the app draw a new tree.
      for (const view of [...reachable()]) {
        for (const tag of view.props.handlerTags ?? []) drag(view, tag);
        if (!/ScrollView$/.test(view.name)) continue;
        for (const event of ['ScrollBeginDrag', 'Scroll', 'ScrollEndDrag', 'MomentumScrollEnd']) {
          scroll(view, event, { x: 40, y: 40 });
        }
      }
    },
  };
}
