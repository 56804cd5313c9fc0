const names = [
  '国高企业',
  '专精特新企业',
  '金融科技',
  '人工智能',
  '科技服务业',
  '信息服务业',
  '现代物流业、',
  '文化创意服务业',
  '先进制造业',
]

/** The honours that an enterprise can have. The code of each is its place in the list, counted from "1". */
export const honorOptions = names.map((name, index) => ({
  code: String(index + 1),
  name,
  icon: `./static/images/moment/honor${index + 1}.png`,
}))

/** Returns the icons of the honours in `honor` (codes joined by ","), in the order of `honorOptions`. */
export function getHonorIcon(honor: string | null | undefined): string[] {
  const codes = String(honor ?? '').split(',')
  return honorOptions.filter(({ code }) => codes.includes(code)).map(({ icon }) => icon)
}

const accounts: Record<number, string> = { 1: 'person', 2: 'enterprise', 3: 'goverment', 4: 'official' }

/**
 * The path of the badge for an `accountType`. Empty for an ordinary user (`userType` 0), and if the type is missing or
 * unknown.
 */
export const accountIcon = (userType: number | null, accountType: number | null) =>
  Number(userType) && accountType && accounts[accountType] ? `./static/images/moment/${accounts[accountType]}.png` : ''
