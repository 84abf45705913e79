import { createReadStream } from 'node:fs';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { Hono, type MiddlewareHandler } from 'hono';
import { getMimeType } from 'hono/utils/mime';
import { dataLimit } from '../../lib/platformConstants';
import { requireSession } from '../database/rights';
import { sql } from '../database/sql';
import { deliverImage } from '../images/deliverImage';
import { findStored, type StoredFile } from '../images/storedFiles';
import { storeUpload } from '../images/uploads';
import { Refusal } from '../refusal';
import { getNetwork } from './getNetwork';
import { readBody } from './readBody';
import type { ServiceEnv, Services } from './ServiceEnv';

const LARGEST_SIDE = 2048;

/** Names never get other contents. */
const FOREVER = { 'Cache-Control': 'public, max-age=31536000, immutable' };

/** What a browser may show besides pictures. Other files it only saves: none acts as a page of the app. */
const SHOWN = /^(video\/|audio\/|application\/pdf$)/;

function parseSide(text: string | undefined): number | undefined {
  const side = Math.round(Number(text));
  return side > 0 ? Math.min(side, LARGEST_SIDE) : undefined;
}

const missing = () => new Refusal('gone', 'There is no such file');

/** Base64 makes a file a third larger. In memory there are its text, what is read from it, and the file. */
const FILE = { largest: dataLimit * 1.4, growth: 3 };

const requireMember: MiddlewareHandler<ServiceEnv> = (c, next) => {
  requireSession(c.get('session'));
  return next();
};

export const createUploadRoute = ({ database, dataDir, disk, receive }: Services) =>
  new Hono<ServiceEnv>().post('/', requireMember, receive(FILE), async (c) => {
    const { userId } = requireSession(c.get('session'));
    const file = await readBody(c);
    const note = (name: string) =>
      database.query(sql`insert into uploads values (${name}, ${userId})`);
    return c.json(await storeUpload(join(dataDir, 'uploads'), userId, file, disk, note));
  });

/** Piece by piece, as fast as the reader takes it: a slow one would keep the whole file in memory. */
const stream = ({ path }: StoredFile) => Readable.toWeb(createReadStream(path)) as ReadableStream;

export const createFileRoutes = ({ dataDir }: Services) =>
  new Hono().get('/:name', async (c) => {
    const name = c.req.param('name');
    const file = await findStored(join(dataDir, 'uploads'), name);
    if (!file) throw missing();
    const type = file.imageType ?? SHOWN.exec(getMimeType(name) ?? '')?.input;
    return c.body(stream(file), 200, {
      ...FOREVER,
      'Content-Type': type ?? 'application/octet-stream',
      'Content-Length': String(file.size),
      'Content-Disposition': type ? 'inline' : 'attachment',
    });
  });

export const createImageRoutes = ({ images, spool }: Services) =>
  new Hono().get('/:name', async (c) => {
    const { w, h, fit } = c.req.query();
    const sizing = { width: parseSide(w), height: parseSide(h), isCropped: fit === 'crop' };
    const image = await deliverImage(c.req.param('name'), sizing, getNetwork(c), images);
    if (!image) throw missing();
    return 'path' in image
      ? c.body(stream(image), 200, { ...FOREVER, 'Content-Type': String(image.imageType) })
      : c.body(await spool.send(new Uint8Array(image)), 200, {
          ...FOREVER,
          'Content-Type': 'image/webp',
        });
  });
