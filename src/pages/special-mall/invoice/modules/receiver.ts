export const company = '1'
export const person = '2'

export const filledIn = (message: string) => [{ validator: (text: string) => text.trim().length > 1, message }]
