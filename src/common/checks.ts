import type { Text } from './texts'

const region = '[京津沪渝冀豫云辽黑湘皖鲁新苏浙赣鄂桂甘晋蒙陕吉闽贵粤青藏川宁琼使领A-Z]'
const letter = '[A-HJ-NP-Z0-9]'
const newEnergyPlate = `${region}[A-Z](?:[0-9]{5}[DF]|[DF]${letter}[0-9]{4})`
const ordinaryPlate = `${region}[A-Z]${letter}{4}[A-HJ-NP-Z0-9挂学警港澳]`
const specialPlate = `${region}[A-Z0-9]{5}[A-HJ-NP-Z0-9挂学警港澳领]`

const fleetPlates = new RegExp(`${newEnergyPlate}|${ordinaryPlate}`)
const allPlates = new RegExp(`${fleetPlates.source}|${specialPlate}`)

const holdsPlate = (text: Text, plates: RegExp) => !!text && text.length <= 8 && plates.test(text)

export const isPlate = (text: Text) => holdsPlate(text, allPlates)

/** Like `isPlate`, but refuses any text with a small letter: gates do not recognise such a plate. */
export const isGatePlate = (text: Text) => isPlate(text) && !/[a-z]/.test(text ?? '')

/** Ordinary and new-energy plates only: a company car has no special plate, such as "粤12345领" of a consulate. */
export const isFleetPlate = (text: Text) => holdsPlate(text, fleetPlates)

export const isMobile = (text: Text) => /^1[3-9]\d{9}$/.test(text ?? '')

/** Accepts only the older number ranges. The form for enterprise invoices takes no others. */
export const isClassicMobile = (text: Text) => /^1(?:3\d|5[^4\D]|7[01678]|8\d)\d{8}$/.test(text ?? '')

/** Eleven digits that begin with 1. Only the SMS service can tell whether such a number exists. */
export const canReceiveSms = (text: Text) => /^1\d{10}$/.test(text ?? '')

const mailPart = '[a-zA-Z0-9]+(?:[-_.][a-zA-Z0-9]+)*'
const mailbox = new RegExp(`^${mailPart}@${mailPart}\\.[a-z]{2,}$`)

/** Checks the e-mail address that an invoice is sent to. */
export const isMail = (text: Text) => mailbox.test(text ?? '')

export { isMobile as isPoneAvailable, isPlate as carNo }

/** 9 to 20 characters of at least three of these kinds: capital letters, small letters, digits, other characters. */
export function isStrongPassword(text: string): boolean {
  const kinds = [/[A-Z]/, /[a-z]/, /[0-9]/, /[^A-Za-z0-9]/].filter(kind => kind.test(text))
  return text.length >= 9 && text.length <= 20 && kinds.length >= 3
}

/** The rule for a form field that takes a new password. */
export const PasswordRule = {
  validator: isStrongPassword,
  message: '长度9位及以上、20位以内，大/小写字母、数字及特殊符号至少3种组合',
}

export const maskPhone = (phone: Text) => (phone ? `${phone.slice(0, 3)}****${phone.slice(7)}` : '')

/** Hides the middle of a user name that is a phone number, as many are. */
export const maskUserName = (name: Text) => (isMobile(name) ? maskPhone(name) : (name ?? ''))

/** Whether `phone` is one of the numbers in `managerPhone`, a text that may hold several. */
export const isManagerPhone = (managerPhone: Text, phone: Text) =>
  !!phone && (managerPhone ?? '').split(/\D+/).includes(phone)
