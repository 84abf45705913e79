/*
 * Turns touches into a magnification and an offset, held in animated values so that a moving
 * finger needs no new render. Each move is compared with the gesture's start, limited by zoomAt or
 * moveTo, and passed to show, which also records it as the current zoom. The box's size has to be
 * given through configure first, because both the limits and the fingers' middle are worked out
 * from it.
 */
import { Animated, PanResponder, type GestureResponderEvent } from 'react-native';
import { moveTo, zoomAt, type Point, type Zoom } from './zoom';

interface ZoomOptions {
  width: number;
  height: number;
  maxZoom: number;
  /** Called when the picture is magnified, or is whole again. */
  onZoom: (isMagnified: boolean) => void;
}

interface Gesture {
  touches: number;
  zoom: Zoom;
  /** Where the fingers' middle was, and how far apart they were. */
  middle: Point;
  distance: number;
}

const whole: Zoom = { scale: 1, x: 0, y: 0 };
const DOUBLE_TAP_TIME = 300;
const DOUBLE_TAP_ZOOM = 2.5;
/** A touch that moves no further than this is a tap. */
const TAP_MOVE = 8;

/** Two fingers or a double tap magnify, one finger moves what is magnified. */
export function createZoomGestures() {
  let options: ZoomOptions = { width: 0, height: 0, maxZoom: 1, onZoom: () => undefined };
  const scale = new Animated.Value(1);
  const move = new Animated.ValueXY({ x: 0, y: 0 });
  let zoom = whole;
  let start: Gesture | undefined;
  let origin: Point = { x: 0, y: 0 };
  let lastTap = 0;

  const show = (next: Zoom, duration = 0) => {
    // This comparison needs the old zoom, so it comes before the assignment. The callback runs
    // when the scale crosses 1, not on every move.
    if (next.scale > 1 !== zoom.scale > 1) options.onZoom(next.scale > 1);
    zoom = next;
    const timing = { duration, useNativeDriver: false };
    Animated.parallel([
      Animated.timing(scale, { ...timing, toValue: next.scale }),
      Animated.timing(move, { ...timing, toValue: { x: next.x, y: next.y } }),
    ]).start();
  };

  const read = ({ nativeEvent }: GestureResponderEvent): Gesture => {
    const { width, height } = options;
    // With one finger both points are the same, which makes the distance 0 and the middle the
    // finger itself.
    const [first = nativeEvent, second = first] = nativeEvent.touches;
    return {
      touches: nativeEvent.touches.length,
      zoom,
      middle: {
        x: (first.pageX + second.pageX) / 2 - origin.x - width / 2,
        y: (first.pageY + second.pageY) / 2 - origin.y - height / 2,
      },
      distance: Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY),
    };
  };

  const responder = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    // While the picture is whole, a surrounding scroller may take the gesture over.
    onPanResponderTerminationRequest: () => zoom.scale === 1,
    onPanResponderGrant: (event) => {
      const { pageX, pageY, locationX, locationY } = event.nativeEvent;
      // Page position less position in the box gives the box's corner on the page, from which
      // later moves are measured.
      origin = { x: pageX - locationX, y: pageY - locationY };
      start = read(event);
    },
    onPanResponderMove: (event) => {
      const now = read(event);
      // A finger that comes or goes begins a new gesture.
      if (start?.touches !== now.touches) start = now;
      const { middle, distance } = start;
      const moved = {
        ...start.zoom,
        x: start.zoom.x + now.middle.x - middle.x,
        y: start.zoom.y + now.middle.y - middle.y,
      };
      // Fingers that go from 100 to 150 points apart multiply the starting scale by 1.5. A
      // distance of 0 cannot be divided by, and means a plain move.
      const next = distance
        ? zoomAt(moved, (moved.scale * now.distance) / distance, now.middle, options)
        : moveTo(moved, options);
      show(next);
    },
    onPanResponderRelease: (event, { dx, dy }) => {
      if (Math.hypot(dx, dy) > TAP_MOVE) return;
      const isDouble = Date.now() - lastTap < DOUBLE_TAP_TIME;
      // Forgetting the time after a double tap makes a quick third tap the first of a new pair.
      lastTap = isDouble ? 0 : Date.now();
      if (!isDouble || !start) return;
      const next = zoom.scale > 1 ? whole : zoomAt(zoom, DOUBLE_TAP_ZOOM, start.middle, options);
      show(next, 200);
    },
  });
  // The move stands before the scale so that the offset stays in points of the box and is not
  // magnified too.
  const transform = [...move.getTranslateTransform(), { scale }];
  const configure = (next: ZoomOptions) => {
    options = next;
  };
  return { configure, handlers: responder.panHandlers, transform };
}
