import { Hono } from 'hono'

/**
 * Routes outside the park's API, such as stand-ins for other companies' websites, the search for places, and the page
 * with sample QR codes.
 */
export const site = new Hono()
