import { networkInterfaces } from 'node:os'

/** This computer's address in its own network, where phones can reach it; undefined without a network. */
export const networkAddress = () =>
  Object.entries(networkInterfaces())
    .filter(([name]) => !/^(docker|br-|veth|virbr|vmnet|utun|tun|tap)/.test(name))
    .flatMap(([, addresses]) => addresses ?? [])
    .find(({ family, internal }) => family === 'IPv4' && !internal)?.address
