/**
 * The phone shell, as the app sees it: one interface with two sides, the object that the phone shell injects into its
 * pages and the plain browser. Everything that only a phone can do goes through here.
 */
export interface Shell {
  /** False in a plain browser. */
  readonly present: boolean
  readonly system: 'ios' | 'android' | 'browser'
  readonly safeArea: Insets
  /** What another app gave along when it opened this one. */
  launchParams(): Record<string, unknown>

  /** Listens for an app-wide event; the answer ends the listening. */
  on(event: string, handler: (value: unknown) => void): () => void
  send(event: string, value?: unknown): void

  openWindow(window: ShellPage): void
  openFrame(frame: ShellPage): void
  closeFrame(name: string): void
  /** The names of the open frames. */
  frames(): string[]
  /** What the opener gave this window or frame along. */
  pageParams(): Record<string, unknown>

  getGlobal(key: string): unknown
  setGlobal(key: string, value: unknown): void
  removePreference(key: string): void

  /** Which of the permissions the user has granted already. */
  grantedPermissions(kinds: string[]): Promise<string[]>
  /** Asks the user; answers whether every one was granted. */
  requestPermissions(kinds: string[]): Promise<boolean>

  /** The index of the chosen button, or undefined after a cancel. */
  actionSheet(title: string, buttons: string[]): Promise<number | undefined>
  toast(text: string, durationMs: number): void
  call(phone: string): void
  /** Closes the app without asking; the id is the app's own. */
  closeApp(appId: string, returnData: Record<string, unknown>): void
  removeLaunchView(fadeMs: number): void
  setStatusBar(style: 'dark' | 'light'): void

  /** A JPEG picture as a data URL, or undefined when the user took none. */
  takePicture(source: 'camera' | 'album', quality: number): Promise<string | undefined>
  /** Saves the file on the phone and answers its local path. */
  download(url: string, onProgress?: (percent: number) => void): Promise<string>
  /** Hands a downloaded package to the system's installer. */
  installPackage(path: string): void
  openInSystem(url: string): void
  /** The shell's own GET, free of the page's origin rules. */
  get(url: string, headers?: Record<string, string>): Promise<unknown>

  readFile(path: string): string | undefined
  writeFile(path: string, text: string): Promise<void>

  /** A native module by name; undefined where the shell has none. */
  module(name: string): NativeModule | undefined
}

export interface Insets {
  top: number
  right: number
  bottom: number
  left: number
}

export interface ShellPage {
  name: string
  url: string
  params?: Record<string, unknown>
  /** Place on the screen; the whole window when absent. */
  rect?: { x: number; y: number; width: number | 'auto'; height: number | 'auto' }
  /** Further wishes of the opener, such as the progress text, passed on as they are. */
  options?: Record<string, unknown>
}

export interface NativeModule {
  /** Calls a method of the module; `onEvent` hears every answer, the promise the first. */
  call(method: string, args?: Record<string, unknown>, onEvent?: (result: unknown, error: unknown) => void): Promise<unknown>
}

declare global {
  interface Window {
    /** Injected by the phone shell into each of its pages before the page's own scripts run. */
    phoneShell?: Shell
  }
}
