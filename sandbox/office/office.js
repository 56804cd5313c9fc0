const one = selector => document.querySelector(selector)
const all = selector => [...document.querySelectorAll(selector)]
const silence = '本地后端没有回答'

function tell(text) {
  one('#told').textContent = text
  one('#told').classList.add('shown')
  clearTimeout(tell.timer)
  tell.timer = setTimeout(() => one('#told').classList.remove('shown'), 1800)
}

/**
 * Reads a setting with which this browser stands in for a phone. If `value` is given, stores it instead. `key` names a
 * whole setting, such as `played-position`, or one field of it, such as `played-permissions.CAMERA`.
 */
function played(key, ...value) {
  const [name, field] = key.split('.')
  const kept = JSON.parse(localStorage.getItem(`kestrine:${name}`) ?? 'null')
  if (!value.length) return field ? (kept?.[field] ?? 1) : (kept ?? '')
  localStorage.setItem(`kestrine:${name}`, JSON.stringify(field ? { ...kept, [field]: value[0] } : value[0]))
}

/**
 * Adjusts the page to what only this browser knows: the chosen half of the page, the search text, and the settings with
 * which the browser stands in for a phone.
 */
function dress() {
  // The half of the page to show on a phone, which has no room for both: office.css hides the other half there.
  document.body.dataset.shown = sessionStorage.getItem('office-view') ?? 'waiting'
  for (const button of all('[data-view]')) {
    button.setAttribute('aria-pressed', button.dataset.view === document.body.dataset.shown)
  }
  const wanted = one('#find').value.trim()
  const cards = all('main > div [data-group]')
  for (const card of cards) {
    const rows = [...card.querySelectorAll('li')]
    for (const row of rows) row.hidden = !(card.dataset.group + row.textContent).includes(wanted)
    card.hidden = rows.every(({ hidden }) => hidden)
    if (wanted) for (const details of card.querySelectorAll('details')) details.open = true
  }
  one('.empty').hidden = cards.some(({ hidden }) => !hidden)
  for (const button of all('[data-key]')) {
    button.setAttribute('aria-pressed', played(button.dataset.key) === JSON.parse(button.dataset.value))
  }
}

const nameOf = element => element.closest('[data-group]')?.dataset.group ?? element.textContent

async function refresh() {
  const page = new DOMParser().parseFromString(await (await fetch('/office')).text(), 'text/html')
  const fresh = page.querySelector('main').innerHTML
  if (fresh === refresh.last) return
  refresh.last = fresh
  const texts = all('main input[id]').map(({ id, value }) => [id, value])
  const unfolded = all('main details[open]').map(nameOf)
  one('main').innerHTML = fresh
  for (const [id, text] of texts) one(`#${id}`).value = text
  for (const details of all('main details')) details.open = unfolded.includes(nameOf(details))
  dress()
}

document.addEventListener('submit', async event => {
  event.preventDefault()
  const form = event.target
  const question = event.submitter?.dataset.ask
  if (question && !confirm(question)) return
  const input = { ...JSON.parse(form.dataset.with), ...Object.fromEntries(new FormData(form)) }
  if (form.dataset.request === 'fault') input.operation ??= one('#operation').value.trim() || '*'
  try {
    const answer = await fetch(`/sandbox/${form.dataset.request}`, { method: 'POST', body: JSON.stringify(input) })
    const { msg } = await answer.json()
    // Starting afresh makes paid sample orders unpaid again, under the same ids. So forget which payments the app has
    // started: otherwise the app would suspect that the user has already paid for these orders.
    if (form.dataset.request === 'fresh') localStorage.removeItem('kestrine:PAYMENT_TRIES')
    tell(msg || '好了')
    await refresh()
  } catch {
    tell(silence)
  }
})

document.addEventListener('click', ({ target }) => {
  const { key, value, view } = target.dataset
  if (key) played(key, JSON.parse(value))
  if (view) sessionStorage.setItem('office-view', view)
  if (key || view) dress()
})

document.addEventListener('input', ({ target }) => target.id === 'find' && dress())

dress()
setInterval(() => {
  // Wait while somebody types: a refresh would move the page under their fingers. Wait also while a step's field holds
  // text: a refresh would clear it.
  const isWriting = document.activeElement?.matches('input') || all('li input').some(({ value }) => value)
  if (!document.hidden && !isWriting) refresh().catch(() => tell(silence))
}, 2000)
