import sharp, { type Metadata, type Sharp } from 'sharp';
import { createLane } from '../createLane';
import { render, type Drawing, type Size } from './drawing';
import { describePhoto } from './metadata';

/** How a stored picture is asked for: without a side, that one follows from the other. */
export interface Sizing extends Partial<Size> {
  /** The picture fills the size and loses what stands out; otherwise it fits into it. */
  isCropped: boolean;
}

/** Who has a picture made: a member, or the network of a guest. Those who ask at once take turns. */
type Asker = number | string;

/** Of a side that follows from the other one. */
const LONGEST_SIDE = 8192;

/** Moving pictures have as many as all their frames. Reading one takes up to 10 bytes for each point. */
const MOST_POINTS: Partial<Record<string, number>> = { gif: 50_000_000 };
const MOST_OTHERWISE = 120_000_000;

/** A photo of most phones, or less. */
const USUAL_POINTS = 25_000_000;

// Each waits only for its like: some pictures take seconds, and most of a gigabyte.
const lanes = { drawings: createLane(4), photos: createLane(2), giants: createLane(1) };

const countPoints = ({ width, height, pages = 1 }: Metadata): number => width * height * pages;

/** Works on a photo when its turn has come. Fails for a file that is no picture, or too large a one. */
async function withPhoto<T>(
  asker: Asker,
  source: Buffer | string,
  work: (photo: Sharp, metadata: Metadata) => Promise<T>,
): Promise<T> {
  const metadata = await sharp(source).metadata();
  const points = countPoints(metadata);
  if (points > (MOST_POINTS[metadata.format] ?? MOST_OTHERWISE)) throw new Error('Too large');
  const isUsual = points <= USUAL_POINTS && (metadata.pages ?? 1) === 1;
  const run = isUsual ? lanes.photos : lanes.giants;
  return run(() => work(sharp(source, { animated: true }), metadata), asker);
}

// More effort would take twice the time for a tenth of the size.
const pack = (picture: Sharp): Promise<Buffer> => picture.webp({ effort: 2 }).toBuffer();

/** What is done with pictures. All of it takes time and memory. */
export const jobs = {
  draw: (asker: Asker, drawing: Drawing, size: Size) =>
    lanes.drawings(async () => pack(await render(drawing, size)), asker),

  resize: (asker: Asker, path: string, { width, height, isCropped }: Sizing) =>
    withPhoto(asker, path, (photo) =>
      pack(
        photo.autoOrient().resize(width ?? LONGEST_SIDE, height ?? LONGEST_SIDE, {
          fit: isCropped && width && height ? 'cover' : 'inside',
          withoutEnlargement: true,
        }),
      ),
    ),

  /** Takes out of a photo what its camera has noted in it, such as the place, and turns it upright. */
  prepare: (asker: Asker, sent: Buffer) =>
    withPhoto(asker, sent, async (photo, { exif, xmp, iptc, comments, format }) => {
      const hasNotes = exif ?? xmp ?? iptc ?? comments;
      const options = format === 'png' ? {} : { quality: 92 };
      const data = hasNotes
        ? await photo.autoOrient().keepIccProfile().toFormat(format, options).toBuffer()
        : sent;
      return { data, metadata: await describePhoto(data) };
    }),
};
