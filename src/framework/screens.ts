import type { ScreenRow } from '@/core/pages/screens'

const textPage = (path: string, text: string, title?: string): ScreenRow => ({
  path,
  load: () => import('./TextPage.vue'),
  props: () => ({ title, text }),
})

/** The sub-app's own pages. The salesman's stored-value cards have no content yet. */
export const frameworkScreens = [
  textPage('/notfound', '当前页面未找到'),
  textPage('/notpower', '你暂无权限使用本系统'),
  textPage('/StoredValueCard', '我的储值卡', '我的储值卡'),
]
