import { join } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import type { Connect, Logger, Plugin } from 'vite'
import { runnerImport } from 'vite'
import { backendPaths } from './paths.ts'

type Backend = typeof import('./server')

/**
 * Runs the local backend inside the development server and the preview server. In the development server, it starts
 * anew when its files change.
 */
export const sandboxPlugin = (): Plugin => {
  let root = process.cwd()
  let backend: Promise<Backend> | undefined
  let files = new Set<string>()

  const load = async (): Promise<Backend> => {
    const { module, dependencies } = await runnerImport<Backend>(join(root, 'sandbox/server.ts'), {
      root,
      configFile: false,
      logLevel: 'error',
      resolve: { alias: { '@': join(root, 'src') } },
    })
    files = new Set(dependencies)
    return module
  }

  const serve = (middlewares: Connect.Server, logger: Logger) => {
    const listener = getRequestListener(
      async (request, env) => {
        backend ??= load()
        return (await backend).handle(request, env)
      },
      { overrideGlobalObjects: false },
    )
    middlewares.use((request, response, next) => {
      // Leave source files such as /sandbox/people.ts to the dev server: their paths match `backendPaths`, too, but the
      // local backend does not serve them.
      if (!backendPaths.test(request.url ?? '') || /\.ts(\?|$)/.test(request.url ?? '')) return next()
      listener(request, response).catch((error: unknown) => {
        backend = undefined
        logger.error(`The local backend does not start: ${error instanceof Error ? error.stack : error}`)
        next(error)
      })
    })
  }

  return {
    name: 'sandbox',
    configResolved(config) {
      root = config.root
    },
    configureServer(server) {
      if (process.env.VITEST) return
      serve(server.middlewares, server.config.logger)
      server.watcher.on('all', (_event, file) => {
        if (!backend || !(files.has(file) || file.startsWith(join(root, 'sandbox/resources/')))) return
        void backend.then(
          running => running.saveState(),
          () => undefined,
        )
        backend = undefined
      })
    },
    configurePreviewServer(server) {
      serve(server.middlewares, server.config.logger)
    },
  }
}
