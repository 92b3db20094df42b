import type { ScreenName } from '@/core/pages/screens'
import type { IconName } from '@/kit/icons'

/** The home screen's tabs by their index. The server names them by their codes. */
export const homeTabs: { code: number; screen: ScreenName | 'HomePage'; icon: IconName }[] = [
  { code: 10, screen: 'HomePage', icon: 'home' },
  { code: 20, screen: 'MissionCenterList', icon: 'task' },
  { code: 30, screen: 'MyCustomer', icon: 'store' },
  { code: 40, screen: 'Manager', icon: 'users' },
]
