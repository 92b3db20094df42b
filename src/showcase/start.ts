import '@/kit/tokens.css'
import { createApp } from 'vue'
import { newPage, registerScreens } from '@/core/pages/mainPages'
import { applySafeArea } from '@/core/phone/safeArea'
import App from '@/main/App.vue'
import { listenToBackButton } from '@/main/backButton'
import { showcaseScreens } from './screens'

/** Every control in its states, in the main app's own frame. The development server alone has this page. */
applySafeArea()
registerScreens(showcaseScreens)
newPage('Showcase')
createApp(App).mount('#app')
listenToBackButton()
