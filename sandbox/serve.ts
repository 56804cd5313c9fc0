import { serve } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { backendPaths } from './paths'
import { handle, saveState } from './server'

interface ServeOptions {
  /** The folder with the built app. */
  folder?: string
  /** The port, or 0 for any free one. If the port is in use, the next one is tried. */
  port?: number
  /** Lets other devices in the same network use the app. */
  isOpen?: boolean
}

/** Serves the built app and the local backend on one port, as a real installation would. */
export async function startServer({ folder = 'dist', port = 0, isOpen = false }: ServeOptions = {}) {
  const app = new Hono()
  app.use((context, next) =>
    backendPaths.test(context.req.path) ? handle(context.req.raw, context.env as object) : next(),
  )
  app.use(async (context, next) => {
    await next()
    if (!context.res.ok) return
    // Browsers may keep the files in /assets/ for a year, since a changed file gets a new name. They check at each
    // visit whether the HTML has changed, since it names the current files.
    if (context.req.path.startsWith('/assets/')) context.header('cache-control', 'max-age=31536000, immutable')
    else if (context.res.headers.get('content-type')?.includes('html')) context.header('cache-control', 'no-cache')
  })
  app.use(serveStatic({ root: folder }))

  const listen = (wanted: number) =>
    new Promise<{ server: ReturnType<typeof serve>; port: number }>((resolve, reject) => {
      const server = serve(
        {
          fetch: app.fetch,
          port: wanted,
          hostname: isOpen ? undefined : 'localhost',
          overrideGlobalObjects: false,
        },
        info => resolve({ server, port: info.port }),
      )
      server.once('error', (error: NodeJS.ErrnoException) => {
        if (error.code === 'EADDRINUSE') resolve(listen(wanted + 1))
        else reject(error)
      })
    })
  const { server, port: given } = await listen(port)
  return {
    port: given,
    url: `http://localhost:${given}`,
    close: () =>
      new Promise<void>(resolve => {
        saveState()
        if ('closeAllConnections' in server) server.closeAllConnections()
        server.close(() => resolve())
      }),
  }
}
