/**
 * Import this file before the local backend. The backend then keeps no changes for its next start, and counts days in
 * the park's time zone on every computer.
 */
process.env.SANDBOX_STATE = ''
process.env.TZ = 'Asia/Shanghai'
