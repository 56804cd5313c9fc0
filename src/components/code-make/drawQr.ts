import encodeQR from 'qr'

const quietZone = 2
const ink = '#2b2116'

/**
 * Returns the address (`data:…`) of a picture of the QR code for this text. The picture is dark on white in every
 * theme, since some scanners cannot read a light code on a dark ground.
 */
export function drawQr(text: string): string {
  const rows = encodeQR(text, 'raw', { border: quietZone, ecc: 'medium' })
  const runs = rows.flatMap((row, y) =>
    row.flatMap((isDark, x) => {
      if (!isDark || row[x - 1]) return []
      const end = row.indexOf(false, x)
      return `M${x} ${y}h${(end < 0 ? row.length : end) - x}v1H${x}`
    }),
  )
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${rows.length} ${rows.length}"` +
    ` shape-rendering="crispEdges"><path fill="#fff" d="M0 0h${rows.length}v${rows.length}H0"/>` +
    `<path fill="${ink}" d="${runs.join('')}"/></svg>`
  return `data:image/svg+xml,${encodeURIComponent(svg)}`
}
