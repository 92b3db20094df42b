import { registerScreens } from '@/core/pages/mainPages'
import { askFromMain } from '@/core/requests/mainRequests'
import type { Host } from '@/core/screen/host'
import { offerActivityLookups } from '@/features/goods/activities/lookups'
import { screens } from '@/features/screens'

export { default } from '@/features/home/HomeScreen.vue'

// The home screen leads everywhere, so the rows of all screens come with its code. The login waits for none of them.
registerScreens(screens)
offerActivityLookups(askFromMain as Host['ask'])
