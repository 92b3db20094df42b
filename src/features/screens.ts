import type { ScreenRow } from '@/core/pages/screens'
import { documentScreens } from './documents/screens'
import { homeScreens } from './home/screens'
import { launchScreens } from './launch/screens'
import { loginScreens } from './login/screens'
import { messagesScreens } from './messages/screens'

/** Every screen of both applications. Only the rows are loaded at start; a screen's code comes with its first use. */
export const screens: ScreenRow[] = [...documentScreens, ...homeScreens, ...launchScreens, ...loginScreens, ...messagesScreens]
