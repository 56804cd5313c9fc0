import { serve } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { handle, saveState } from './server'

/** The built app with its backend on one port, as a deployment would look; port 0 takes any free one. */
export async function startServer({ port = 0, folder = 'dist' } = {}) {
  const app = new Hono()
  const isBackend = /^\/(customer|userapi|parking-api|files|office|sandbox)(\/|$)/
  app.use((context, next) => isBackend.test(context.req.path) ? handle(context.req.raw, context.env as object) : next())
  app.use(serveStatic({ root: folder, precompressed: true }))
  const server = await new Promise<{ server: ReturnType<typeof serve>; port: number }>((resolve) => {
    const started = serve({ fetch: app.fetch, port, hostname: 'localhost', overrideGlobalObjects: false }, info =>
      resolve({ server: started, port: info.port }))
  })
  return {
    url: `http://localhost:${server.port}`,
    close: () => new Promise<void>((resolve) => {
      saveState()
      if ('closeAllConnections' in server.server) server.server.closeAllConnections()
      server.server.close(() => resolve())
    }),
  }
}

if (process.argv[1]?.endsWith('sandbox/serve.ts')) {
  const { url } = await startServer({ port: Number(process.env.PORT ?? 4173) })
  process.stdout.write(`${url}\n`)
}
