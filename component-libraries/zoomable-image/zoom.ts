/** How far a picture is magnified, and moved from the middle of its box. */
export interface Zoom {
  scale: number;
  x: number;
  y: number;
}

export interface Point {
  x: number;
  y: number;
}

interface Box {
  width: number;
  height: number;
}

interface ZoomBox extends Box {
  maxZoom: number;
}

const limit = (value: number, low: number, high: number) => Math.min(high, Math.max(low, value));

/** Moves a magnified picture no further than to its edges. */
export function moveTo({ scale, x, y }: Zoom, { width, height }: Box): Zoom {
  const right = (width * (scale - 1)) / 2;
  const bottom = (height * (scale - 1)) / 2;
  return { scale, x: limit(x, -right, right), y: limit(y, -bottom, bottom) };
}

/** Magnifies around a point, given from the middle of the box, which stays where it is. */
export function zoomAt(zoom: Zoom, scale: number, point: Point, box: ZoomBox): Zoom {
  const next = limit(scale, 1, box.maxZoom);
  const growth = next / zoom.scale;
  const x = point.x - (point.x - zoom.x) * growth;
  const y = point.y - (point.y - zoom.y) * growth;
  return moveTo({ scale: next, x, y }, box);
}
