import type { Shell } from './shell'

/** What the app asked of the phone: the function's name and what it was given. */
export type Asked = [name: string, ...given: unknown[]]

type ModuleMethod = (args: Record<string, unknown> | undefined, answer: (result: unknown, error?: unknown) => void) => void

export type RecordingShell = { -readonly [K in keyof Shell]: Shell[K] } & {
  /** Everything that was asked, in order. */
  readonly asked: Asked[]
  /** The native modules that the phone has, with what their methods do. A call is asked as "module.method". */
  readonly modules: Record<string, Record<string, ModuleMethod>>
  /** Lets the phone, or another page, send an event. */
  fire(event: string, value?: unknown): void
}

/**
 * A phone for tests. It agrees to nothing until its functions are replaced: `phone.takePicture = async () => picture`.
 * Walks hand this function to the browser as text, so it uses nothing from outside itself.
 */
export function recordingShell(): RecordingShell {
  const asked: Asked[] = []
  const modules: RecordingShell['modules'] = {}
  const listeners = new Map<string, Set<(value: unknown) => void>>()
  const globals = new Map<string, unknown>()
  const openWindows = new Set<string>()
  const openFrames = new Set<string>()
  const fire = (event: string, value?: unknown) => [...(listeners.get(event) ?? [])].forEach(listener => listener(value))

  const phone: Shell = {
    present: true,
    system: 'android',
    appVersion: '2.7.54',
    safeArea: { top: 24, right: 0, bottom: 16, left: 0 },
    launchParams: () => ({}),

    on(event, handler) {
      const handlers = listeners.get(event) ?? new Set()
      listeners.set(event, handlers.add(handler))
      return () => void handlers.delete(handler)
    },
    send: fire,

    openWindow: ({ name }) => void openWindows.add(name),
    closeWindow: name => void (name ? openWindows.delete(name) : openWindows.clear()),
    windows: () => [...openWindows],
    openFrame: ({ name }) => void openFrames.add(name),
    closeFrame: name => void openFrames.delete(name),
    frames: () => [...openFrames],
    pageParams: () => ({}),

    getGlobal: key => globals.get(key),
    setGlobal: (key, value) => void globals.set(key, value),
    removePreference() {},

    grantedPermissions: async () => [],
    requestPermissions: async () => false,

    actionSheet: async () => undefined,
    confirm: async () => false,
    toast() {},
    call() {},
    closeApp() {},
    removeLaunchView() {},
    setStatusBar() {},

    takePicture: async () => undefined,
    download: async (_, path) => path,
    saveToAlbum: async () => false,
    installPackage() {},
    clearCache() {},
    openInSystem() {},
    get: async () => undefined,

    readFile: () => undefined,
    writeFile: async () => {},
    module: name =>
      modules[name] && {
        call(method, args, onAnswer = () => {}) {
          asked.push([`${name}.${method}`, args])
          modules[name]?.[method]?.(args, onAnswer)
        },
      },
  }

  return new Proxy({ ...phone, asked, modules, fire } as RecordingShell, {
    get(target, name: keyof RecordingShell) {
      const member = target[name] as unknown
      if (typeof member !== 'function' || name === 'fire') return member
      return (...given: unknown[]) => {
        asked.push([name, ...given])
        return member(...given)
      }
    },
  })
}
