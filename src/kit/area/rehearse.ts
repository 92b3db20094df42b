import { render, type VNode } from 'vue'

let isRehearsed = false

/** Draws the wheels once, unseen, and takes them away again. A first drawing takes twice as long as any later one, and is better not left to a tap. */
export function rehearse(wheels: VNode) {
  if (isRehearsed) return
  isRehearsed = true
  const stage = document.body.appendChild(document.createElement('div'))
  stage.style.cssText = 'position: fixed; inset: 0'
  render(wheels, stage)
  stage.getBoundingClientRect()
  render(null, stage)
  stage.remove()
}
