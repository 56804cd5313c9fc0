import { refuse } from './answers'
import { collection } from './store'

interface Choice {
  name: string
  title: string
  options: Record<string, string>
}

export const choices: Choice[] = []
const chosen = collection<{ id: string; value: string }>('switch')

/**
 * Adds a switch to the office page. Returns a function that returns the chosen option, or the first one until somebody
 * has chosen.
 */
export function choice<Option extends string>(name: string, title: string, options: Record<Option, string>) {
  if (choices.some(one => one.name === name)) throw new Error(`Two switches are called "${name}"`)
  choices.push({ name, title, options })
  return () => (chosen.find(name)?.value ?? Object.keys(options)[0]) as Option
}

export const chosenOption = ({ name, options }: Choice) => chosen.find(name)?.value ?? Object.keys(options)[0]

export function choose(name: string, value: string) {
  const known = choices.find(one => one.name === name)
  if (!known || !Object.hasOwn(known.options, value)) refuse(`没有这个选项：${name} ${value}`)
  chosen.remove(name)
  chosen.add({ id: name, value })
}
