import type { ScreenRow } from '@/core/pages/screens'

const errorPage = (path: string, text: string): ScreenRow => ({ path, load: () => import('./ErrorPage.vue'), props: () => ({ text }) })

/** The sub-app's own pages. */
export const errorScreens = [errorPage('/notfound', '当前页面未找到'), errorPage('/notpower', '你暂无权限使用本系统')]
