const told = document.querySelector('#told')

function tell(text) {
  told.textContent = text
  told.classList.add('shown')
  clearTimeout(tell.timer)
  tell.timer = setTimeout(() => told.classList.remove('shown'), 1800)
}

async function refresh() {
  const page = new DOMParser().parseFromString(await (await fetch('/office')).text(), 'text/html')
  const [now, next] = [document.querySelector('main'), page.querySelector('main')]
  if (now.innerHTML === next.innerHTML) return
  const operation = document.querySelector('#operation').value
  now.replaceWith(next)
  document.querySelector('#operation').value = operation
}

document.addEventListener('submit', async (event) => {
  event.preventDefault()
  const form = event.target
  const question = event.submitter?.dataset.ask
  if (question && !confirm(question)) return
  const input = { ...JSON.parse(form.dataset.with), ...Object.fromEntries(new FormData(form)) }
  if (form.dataset.request === 'fault') input.operation ??= document.querySelector('#operation').value.trim() || '*'
  const answer = await fetch(`/sandbox/${form.dataset.request}`, { method: 'POST', body: JSON.stringify(input) })
  const { msg } = await answer.json()
  tell(msg || '好了')
  await refresh()
})

setInterval(() => {
  const isBusy = document.hidden || document.activeElement?.matches('input') || document.querySelector('details[open]')
  if (!isBusy) refresh().catch(() => tell('本地后端没有回答'))
}, 3000)
