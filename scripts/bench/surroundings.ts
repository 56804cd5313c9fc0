/** The backend keeps nothing, and everybody stands in the same park. Imported before the backend is. */
process.env.SANDBOX_STATE = ''
process.env.TZ = 'Asia/Shanghai'
