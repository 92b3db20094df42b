/**
 * The phone shell, as the app sees it: one interface with two sides, the object that the phone shell injects into its
 * pages and the plain browser. Everything that only a phone can do goes through here.
 */
export interface Shell {
  /** False in a plain browser. */
  readonly present: boolean
  /** Absent in a plain browser, and where the shell can't tell. */
  readonly system?: 'ios' | 'android'
  /** The installed app's version, such as "2.7.54". */
  readonly appVersion: string
  readonly safeArea: Insets
  /** What another app gave along when it opened this one. */
  launchParams(): Record<string, unknown>

  /**
   * Listens for an app-wide event until the returned function is called. The phone itself sends "keyback", which reaches only
   * the window on top and its frames, "pause", "resume", and "appintent" when another app opens this one.
   */
  on(event: string, handler: (value: unknown) => void): () => void
  /** Reaches every page, the sender's own too. */
  send(event: string, value?: unknown): void

  /** A page of its own over the app. */
  openWindow(window: ShellPage): void
  /** Without a name, the window that this page is in. */
  closeWindow(name?: string): void
  /** The names of the open windows, those on their way in included. */
  windows(): string[]
  /** A page over a part of the window that asks, or over all of it. The shell lets the user close an outside page that can't be loaded. */
  openFrame(frame: ShellPage): void
  closeFrame(name: string): void
  /** The names of the open frames. */
  frames(): string[]
  /** What the opener gave this window or frame along. */
  pageParams(): Record<string, unknown>

  /** Values that every window of the app sees. */
  getGlobal(key: string): unknown
  setGlobal(key: string, value: unknown): void
  removePreference(key: string): void

  /** Which of the permissions the user has granted already. One that his system doesn't have counts as granted. */
  grantedPermissions(kinds: PermissionKind[]): Promise<string[]>
  /** Asks the user; answers whether every one was granted. */
  requestPermissions(kinds: PermissionKind[]): Promise<boolean>

  /** The index of the chosen button, or undefined after a cancel. */
  actionSheet(title: string, buttons: string[]): Promise<number | undefined>
  /** Asks over everything, frames included; false after a cancel. */
  confirm(title: string, message: string): Promise<boolean>
  toast(text: string, durationMs: number, place?: 'bottom' | 'middle'): void
  /** Phones the number once the user has confirmed it. */
  call(phone: string): void
  /** Closes the app without asking; the id is the app's own. */
  closeApp(appId: string, returnData: Record<string, unknown>): void
  removeLaunchView(fadeMs: number): void
  setStatusBar(style: 'dark' | 'light'): void

  /** A JPEG picture as a data URL, or undefined when the user took none. */
  takePicture(source: 'camera' | 'album', quality: number): Promise<string | undefined>
  /** Saves the file under a path such as "fs://download/a.png" and answers it; rejects when the download fails. */
  download(url: string, path: string, onProgress?: (percent: number) => void): Promise<string>
  /** Whether the downloaded picture is now in the phone's album. */
  saveToAlbum(path: string, group: string): Promise<boolean>
  /** Hands a downloaded package, or on iOS the install address, to the system. */
  installPackage(path: string): void
  /** Makes the web views ask the network again. */
  clearCache(): void
  /** False where a browser has blocked the new page. */
  openInSystem(url: string): boolean | void
  /** The shell's own GET, free of the page's origin rules. */
  get(url: string): Promise<unknown>

  readFile(path: string): string | undefined
  writeFile(path: string, text: string): Promise<void>

  /** A native module by name; undefined where the shell has none. */
  module(name: ModuleName): NativeModule | undefined
}

export interface Insets {
  top: number
  right: number
  bottom: number
  left: number
}

export type PermissionKind =
  | 'camera'
  | 'photos'
  | 'photos-w'
  | 'image-r'
  | 'storage'
  | 'storage-r'
  | 'storage-w'
  | 'location'

export interface ShellPage {
  name: string
  /** Relative to the page that opens it. */
  url: string
  params?: Record<string, unknown>
  /** Place on the screen; the whole window when absent. */
  rect?: { x: number; y: number; width: number | 'auto'; height: number | 'auto' }
  options?: ShellPageOptions
}

/** What isn't given is off. */
export interface ShellPageOptions {
  background?: string
  slideFrom?: 'right' | 'bottom'
  scrolls?: boolean
  zooms?: boolean
  /** The menu that selects, copies and pastes text. */
  allowEdit?: boolean
  /** A swipe from the edge goes back. */
  swipeBack?: boolean
  /** Shown while the page loads. */
  progressText?: string
}

/** What each is asked, and what it answers, stands where it is called: mostly in `src/core/phone`. */
export type ModuleName =
  | 'map'
  | 'overlayButton'
  | 'scanner'
  | 'wxPlus'
  | 'wxPayPlus'
  | 'aliPayPlus'
  | 'pdfReader'
  | 'docReader'
  | 'clipBoard'
  | 'imageSaver'
  | 'APSocial' // on iOS
  | 'shareTool' // on Android

export interface NativeModule {
  /** Calls a method of the module. It may answer more than once, as a scanner does. */
  call(method: string, args?: Record<string, unknown>, onAnswer?: (result: unknown, error?: unknown) => void): void
}

declare global {
  interface Window {
    /** Injected by the phone shell into each of its pages. */
    phoneShell?: Shell
  }
}
