/** The small marks behind the name of a community account: what kind it is, and what an enterprise was honoured for. */
const badge = (sign: string, light: string, dark: string, shape: string) =>
  '<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32" viewBox="0 0 32 32">'
  + `<defs><linearGradient id="g" x2=".6" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient></defs>`
  + `<path d="${shape}" fill="url(#g)"/><text x="16" y="21.4" text-anchor="middle" font-family="Noto Sans CJK SC"`
  + ` font-size="15" font-weight="700" fill="#fff">${sign}</text></svg>`

/**
 * Both outlines are laid out on the 32 × 32 view box and closed by z, because they are filled with
 * the gradient before the sign is set over them.
 */
const shield = 'M16 2l12 4v10c0 7-5 11.500-12 14C9 27.500 4 23 4 16V6z'
const seal = 'M16 2l3.700 2.600 4.500-.1 1.300 4.300 3.700 2.600L27.700 16l1.500 4.600-3.700 2.600-1.300 4.300-4.500-.1L16 30l-3.700-2.600-4.500.1-1.300-4.300-3.700-2.600L4.300 16l-1.500-4.600 3.700-2.600 1.300-4.300 4.500.1z'

/**
 * A sign's place gives its file name: the first becomes honor1.png and the ninth honor9.png, so an
 * insertion in the middle shifts the signs after it to other names.
 */
const honours = ['国', '精', '金', '智', '科', '信', '流', '创', '制']
/**
 * Pairs of light and dark, dealt out in turn. The fifth sign has index 4, and 4 % 3 is 1, so
 * honor5.png takes the second pair.
 */
const tones = [['#E2BC7E', '#B98A45'], ['#8FB6CE', '#5E88A6'], ['#A9C59A', '#6F9462']]

/**
 * The values are SVG source even though the keys end in .png.
 */
export const badges: Record<string, string> = {
  ...Object.fromEntries(honours.map((sign, index) => (
    [`images/moment/honor${index + 1}.png`, badge(sign, tones[index % 3][0], tones[index % 3][1], shield)]
  ))),
  'images/moment/person.png': badge('个', '#8FB6CE', '#5E88A6', seal),
  'images/moment/enterprise.png': badge('企', '#E2BC7E', '#B98A45', seal),
  'images/moment/goverment.png': badge('政', '#DB9A8C', '#B0584A', seal),
  'images/moment/official.png': badge('官', '#E2BC7E', '#A5702A', seal),
}
