import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { etag } from 'hono/etag';

/** The build names these files after their contents, and fonts never change. */
const UNCHANGING = /^\/(_expo\/static|assets|fonts)\//;

/** The app as built for browsers, packed where the build has packed it. */
export const createPageRoutes = (root: string) =>
  new Hono()
    .use(async (c, next) => {
      await next();
      const isKept = c.res.ok && UNCHANGING.test(c.req.path);
      c.header('Cache-Control', isKept ? 'public, max-age=31536000, immutable' : 'no-cache');
    })
    .use('/', etag())
    .use(serveStatic({ root, precompressed: true }));
