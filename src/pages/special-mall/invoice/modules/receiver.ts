export const company = '1'
export const person = '2'
