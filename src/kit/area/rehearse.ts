import { render, type VNode } from 'vue'

let isRehearsed = false

/** Draws the wheels once out of sight, and removes them again. The first drawing takes twice as long as later ones, so it shouldn't wait for the user's tap. */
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
