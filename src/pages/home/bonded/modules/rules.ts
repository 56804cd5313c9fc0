/*
 * Gives phone fields one shared message for a wrong number, while the caller words the one for an
 * empty field.
 */
import { mobileRules } from '@/common/fieldRules'

export const phoneRules = (whenEmpty: string) => mobileRules(whenEmpty, '手机号码有误')
