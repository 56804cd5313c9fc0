/*
 * Runs `setClock` as soon as it is loaded; exports nothing.
 */
import { setClock } from '../clock'

setClock()
