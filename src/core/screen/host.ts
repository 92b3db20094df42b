import type { InjectionKey } from 'vue'
import type { Question } from '../feedback/dialog'
import type { OpenArguments, OpenHow, Params, Pickers, ScreenName, Screens } from '../pages/screens'
import type { Endpoint } from '../requests/endpoints'
import type { ApiResult } from '../requests/results'
import type { App } from '../requests/services'
import type { AppEventName, AppEvents } from './bus'
import type { Write } from './writes'

/**
 * What a screen may ask of the application that shows it. A host belongs to one page, and nothing that comes late can
 * harm another: whatever opens, asks or masks does so only while the page is on top. What closes the page (`back`,
 * `goHome`, and `open` with `replace`) waits until nothing lies over it. Answers and announcements arrive wherever the
 * user is by then; after a logout no answer arrives at all.
 */
export interface Host {
  readonly app: App

  /** Never rejects: a failed request answers with `success` false, and has told the user the reason where it knows one. */
  ask<Answer>(endpoint: Endpoint<void, Answer>): Promise<ApiResult<Answer>>
  ask<Input, Answer>(endpoint: Endpoint<Input, Answer>, input: NoInfer<Input>): Promise<ApiResult<Answer>>
  write: Write

  /** Opens a screen, in whichever application has it. */
  open<N extends ScreenName>(screen: N, ...rest: OpenArguments<N>): void
  /** The same for a screen that a link or the server names. */
  follow(screen: string, params?: Params, how?: OpenHow): void
  /** Closes all pages, and shows this tab of the home screen. */
  goHome(activeTab?: number, params?: Params): void
  /** Opens a picker; resolves with its answer, or with undefined when the user leaves without one. */
  choose<N extends keyof Pickers & ScreenName>(picker: N, params: Screens[N]): Promise<Pickers[N] | undefined>
  /** The picker's side of `choose`: hands the answer over and closes the page. */
  answer<N extends keyof Pickers>(value: Pickers[N]): void
  back(how?: { refresh?: boolean; pages?: number }): void
  /** Ask this before you open something late that isn't a page: a frame, another app, the camera. */
  isOnTop(): boolean

  /** False after a cancel, and without a question when the user has left. */
  confirm(question: Question): Promise<boolean>
  /** Resolves when it was read. If the user has left the page, he gets it as a toast. */
  alert(notice: Omit<Question, 'cancelText'>): Promise<void>
  /** Masks the screen until the work is done or the page is left, for 5 s unless it says otherwise. */
  waitFor<T>(work: Promise<T>, longestMs?: number): Promise<T>
  /** Until the work is done, the page takes no taps and no typing; it still scrolls, and can be left. Every write does so by itself. */
  holdStill<T>(work: Promise<T>): Promise<T>

  /** Tells the screens of the main app, from either application. */
  announce<N extends AppEventName>(event: N, payload: AppEvents[N]): void
  /** Listens until the screen is gone. */
  on<N extends AppEventName>(event: N, handler: (payload: AppEvents[N]) => void): void
  /** Runs when the page above closes by `back({ refresh: true })`. The phone's back key doesn't do that. */
  onReshow(reload: () => void): void
  /** Runs whenever the page is on top again, by whatever way. */
  onUncover(step: () => void): void
}

/** The host for a part of a page, such as a tab: it counts as on top only while it is still `wanted`. */
export function hostWhile(host: Host, wanted: () => boolean): Host {
  const follow: Host['follow'] = (...target) => void (wanted() && host.follow(...target))
  return {
    ...host,
    isOnTop: () => wanted() && host.isOnTop(),
    open: follow as Host['open'],
    follow,
    choose: async (picker, params) => (wanted() ? host.choose(picker, params) : undefined),
    confirm: async question => wanted() && host.confirm(question),
    waitFor: (work, longestMs) => (wanted() ? host.waitFor(work, longestMs) : work),
    // The other parts can be used meanwhile.
    write: (endpoint, body, how) => host.write(endpoint, body, { locksNothing: true, ...how }),
  }
}

export const hostKey: InjectionKey<Host> = Symbol('host')
