import { serveStatic } from '@hono/node-server/serve-static';
import type { Context, Hono } from 'hono';
import { writeDocument } from './documents.ts';
import { drawPicture, drawView } from './pictures.ts';
import { drawShopPicture } from './product-pictures.ts';

/** Serves what is no call: drawn pictures, documents, the company's web pages and, from its folder, the built app. */
export function serveSite(app: Hono, folder: string | undefined): void {
  app.get('/pictures/:file{.+\\.svg}', (context) => {
    const name = context.req.param('file').slice(0, -'.svg'.length);
    return context.body(drawShopPicture(name) ?? drawView(name) ?? drawPicture(name), 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' });
  });
  // The app joins the address of the site, which ends with a slash, with paths that begin with one.
  for (const folder of ['/documents', '//documents']) {
    app.get(`${folder}/:file{.+\\.pdf}`, (context) =>
      context.body(writeDocument(context.req.param('file').slice(0, -'.pdf'.length)), 200, { 'Content-Type': 'application/pdf' }),
    );
  }
  // The app adds a slash to the address of the site, which ends with one.
  app.get('//t-popup/privacyinfo', ({ redirect }) => redirect('/privacy-policy'));
  const named = (path: string) => (path.includes('.') ? path : path + '.html');
  app.use(serveStatic({ root: `${import.meta.dirname}/pages`, rewriteRequestPath: named, onFound: setCaching }));
  if (!folder) return;

  app.use(serveStatic({ root: folder, onFound: setCaching }));
  const start = serveStatic({ path: `${folder}/index.html`, onFound: setCaching });
  app.get('*', (context, next) => (/^\/api\/|\.\w+$/.test(context.req.path) ? next() : start(context, next)));
}

/** Files that the build names by their content never change. */
const setCaching = (path: string, context: Context): void =>
  context.header('Cache-Control', /^(?!.*\/assets\/).*-[\w-]{8}\.\w+$/.test(path) ? 'max-age=31536000, immutable' : 'no-cache');
