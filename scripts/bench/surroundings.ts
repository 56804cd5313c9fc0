/**
 * Import this file before the backend. The backend then stores nothing, and counts days in the park's time zone on
 * every computer.
 */
process.env.SANDBOX_STATE = ''
process.env.TZ = 'Asia/Shanghai'
