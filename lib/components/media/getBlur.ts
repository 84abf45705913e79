import { decode } from 'blurhash';
import { fromUint8Array } from 'js-base64';

/** A blurred picture needs no more pixels than these in each direction. */
const SIZE = 5;
const HEADER = 54;

/**
 * The blurred picture behind a hash, as a bitmap file: it costs far less than the drawing that browsers
 * otherwise need for each picture of a list.
 */
export function getBlur(blurhash: string): { uri: string } {
  const pixels = decode(blurhash, SIZE, SIZE);
  const file = new DataView(new ArrayBuffer(HEADER + pixels.length));
  file.setUint16(0, 0x424d);
  file.setUint32(2, file.byteLength, true);
  file.setUint32(10, HEADER, true);
  file.setUint32(14, HEADER - 14, true);
  file.setInt32(18, SIZE, true);
  // Bitmaps go from the bottom up, unless their height is negative.
  file.setInt32(22, -SIZE, true);
  file.setUint16(26, 1, true);
  file.setUint16(28, 32, true);
  for (let index = 0; index < pixels.length; index += 4) {
    const [red = 0, green = 0, blue = 0] = pixels.subarray(index, index + 3);
    file.setUint32(HEADER + index, (blue << 24) | (green << 16) | (red << 8), false);
  }
  return { uri: `data:image/bmp;base64,${fromUint8Array(new Uint8Array(file.buffer))}` };
}
