import { Hono } from 'hono'

/** Routes that are not part of the park's API: other services' pages, and the park's public ones. */
export const site = new Hono()
