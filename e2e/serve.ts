// Serves the exported browser build like a plain web server: every path that isn't a file returns the app.
import { readFileSync } from 'node:fs';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';

const [folder = 'dist', port = '8796'] = process.argv.slice(2);
const app = new Hono();
app.use('*', serveStatic({ root: folder }));
app.get('*', (context) =>
  /\.\w+$/.test(context.req.path) ? context.notFound() : context.html(readFileSync(`${folder}/index.html`, 'utf8')),
);
serve({ fetch: app.fetch, port: Number(port) }, () => console.log(`${folder} on http://localhost:${port}`));
