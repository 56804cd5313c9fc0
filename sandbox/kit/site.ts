import { Hono } from 'hono'

/** Everything that is no operation of the park's API: other services, public pages. */
export const site = new Hono()
