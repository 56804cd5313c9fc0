/** Draws a picture with this text, so that the gallery needs no image files. */
export function drawPicture(text: string, color = '#d9b88a', width = 343, height = 148) {
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">` +
    `<rect width="100%" height="100%" fill="${color}"/><circle cx="${width * 0.8}" cy="${height * 0.3}" r="${height / 6}"` +
    ` fill="#fff" opacity=".6"/><text x="18" y="40" font-size="20" fill="#4b3820">${text}</text></svg>`
  return `data:image/svg+xml,${encodeURIComponent(svg)}`
}

export const colors = ['#e6caa0', '#b4ccd9', '#e6c1b2', '#b9d3c1', '#d8cce6']
