import '@/kit/tokens.css'
import './page.css'
import { createApp, type Component } from 'vue'
import { applySafeArea } from '@/core/phone/safeArea'
import { shell, shellReady } from '@/shell/current'

/**
 * Starts one of the phone shell's own pages, which stand beside the two applications. Its props are what the opener gave
 * along, unless the page has its own.
 */
export async function openPage(page: Component, props?: Record<string, unknown>) {
  await shellReady()
  applySafeArea()
  createApp(page, props ?? shell().pageParams()).mount('#app')
}
