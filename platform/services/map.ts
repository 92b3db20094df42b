/*
 * Stands in for a map service: it serves a browser script that defines BMap and answers the
 * searches which that script sends back. The places are made up once from the known streets and a
 * fixed set of buildings. On the page the script draws squared paper with overlays and asks these
 * routes for positions, addresses and places. The phone's position is shared state that a POST can
 * move, and the here route reports it.
 */
import { holdsWord } from '../fields'
import { need, type Routes } from '../service'
import { addressAt, beside, home, phonePosition, streets, type MapPoint } from '../stores/map'

/** What stands in every street, so many metres east and north of its middle. */
const buildings = [
  ['社区卫生服务中心', 20, 10], ['国际大酒店', -60, 40], ['会议中心', 90, -50], ['大药房', -30, -110], ['地铁站', 160, 80],
  ['人民医院', -210, 120], ['商务酒店', 260, -180], ['文化广场', -320, -240],
] as const

/**
 * Every street gets every building, and the list is worked out once when the module loads.
 */
const spots = streets.flatMap(street =>
  buildings.map(([kind, east, north]) => {
    const point = beside(street, east, north)
    // The final 区 is dropped from the county before the kind is added, so 西湖区 and 地铁站 give 西湖地铁站.
    return { title: street.area.county.replace(/区$/, '') + kind, address: addressAt(point).address, point, city: street.area.city }
  }),
)

/**
 * Sorts a copy, since sort works in place and spots is shared by all requests. The distance is in
 * degrees and serves only to put the places in order. As many are kept as a street has buildings.
 */
function spotsAround({ lng, lat }: MapPoint) {
  const distanceTo = ({ point }: { point: MapPoint }) => Math.hypot(point.lng - lng, point.lat - lat)
  return [...spots].sort((one, other) => distanceTo(one) - distanceTo(other)).slice(0, buildings.length)
}

/** The map service's script, with squared paper for a map. It reaches the page as text, so it uses nothing from outside itself. */
function script() {
  // The constants sit inside the function because only its own text is sent to the page, where
  // names from this module do not exist. Types may be used freely, as they are gone by then.
  const METRES_PER_DEGREE = 111_195
  const METRES_PER_PX = 2
  // The callback is called even if the request fails or the reply is an error, and then gets null,
  // so the page does not wait forever.
  const ask = (path: string, query: object | undefined, answer: (found: never) => void) =>
    void fetch(`/outside/map/${path}${query ? `?${new URLSearchParams({ ...query })}` : ''}`)
      .then(reply => (reply.ok ? reply.json() : null))
      .catch(() => null)
      .then(answer as never)
  // How many metres a degree of longitude spans at this latitude. It shrinks towards the poles: at
  // 60 degrees the cosine is 0.5, which leaves 55,597.5 metres.
  const widthAt = (lat: number) => Math.cos((lat * Math.PI) / 180) * METRES_PER_DEGREE
  /** Metres to the east and to the north. */
  const way = (from: MapPoint, to: MapPoint) => [(to.lng - from.lng) * widthAt(from.lat), (to.lat - from.lat) * METRES_PER_DEGREE] as const

  // A plain function that fills this, so the page must call it with new.
  function Point(this: object, lng: number, lat: number) {
    Object.assign(this, { lng, lat })
  }

  // The negative margin of half the size centres the shape on its point: 22 px wide means a margin
  // of -11 px. stays begins as false, and disableMassClear sets it so that clearOverlays passes
  // the overlay by.
  function overlay(kind: string, point: MapPoint, px: number, look: string) {
    const shape = document.createElement('i')
    shape.dataset.overlay = kind
    shape.style.cssText = `position:absolute;box-sizing:border-box;width:${px}px;height:${px}px;margin:${-px / 2}px;${look}`
    const made = { shape, point, stays: false, disableMassClear: () => (made.stays = true) }
    return made
  }

  function Marker(point: MapPoint) {
    // Three round corners and a sharp one at the lower right, turned by 45 degrees, make a pin
    // that points down. Half the diagonal of 22 px is about 15.6 px, so lifting it by 15 px puts
    // the tip on the point. The z-index keeps it above the circles.
    return overlay('marker', point, 22, 'z-index:1;border:7px solid #e02d24;border-radius:50% 50% 0;background:#fff;transform:translateY(-15px) rotate(45deg)')
  }

  function Circle(point: MapPoint, radius: number, { fillColor, fillOpacity }: Record<string, string>) {
    // The radius is in metres. At 2 metres to a pixel, 500 metres give a circle 500 px across.
    return overlay('circle', point, (2 * radius) / METRES_PER_PX, `border-radius:50%;background:${fillColor};opacity:${fillOpacity}`)
  }

  // The state of a map lives in these variables, and the methods put on this at the end close over
  // them. Whatever changes centre or overlays has to call draw afterwards.
  function Map(this: object, box: HTMLElement) {
    const events = new EventTarget()
    let centre = { lng: 0, lat: 0 }
    // Only remembered for getZoom. The drawing has one fixed scale, whatever the level.
    let zoom = 16
    let overlays: ReturnType<typeof overlay>[] = []
    let finger: PointerEvent | undefined
    const lines = (side: string) => `linear-gradient(to ${side}, #fff 6px, transparent 0) 0 0 / 72px 72px`
    Object.assign(box.style, { background: `${lines('right')}, ${lines('bottom')}, #e3ebe4`, touchAction: 'none', overflow: 'hidden' })

    function draw() {
      // Measured from a corner of whole degrees, so that the squares move with the ground and not
      // with the box. The pattern repeats every 72 px, the size set in lines, and so the remainder
      // is enough.
      const [east, north] = way(centre, { lng: Math.floor(centre.lng), lat: Math.floor(centre.lat) })
      box.style.backgroundPosition = `${(east / METRES_PER_PX) % 72}px ${(-north / METRES_PER_PX) % 72}px`
      for (const { shape, point } of overlays) {
        // A point 100 metres east of the centre lands 50 px to the right of the middle. North is
        // subtracted because top grows downwards.
        const [east, north] = way(centre, point)
        Object.assign(shape.style, { left: `calc(50% + ${east / METRES_PER_PX}px)`, top: `calc(50% - ${north / METRES_PER_PX}px)` })
      }
      // Replaces everything in the box, which is also how cleared overlays disappear.
      box.replaceChildren(...overlays.map(({ shape }) => shape))
    }

    box.onpointerdown = event => void (finger = event)
    box.onpointermove = event => {
      if (!finger) return
      const { lng, lat } = centre
      // The centre moves against the finger: 10 px to the right shifts it 20 metres west.
      // Downwards it moves north, as y grows down the screen.
      centre = { lng: lng - ((event.x - finger.x) * METRES_PER_PX) / widthAt(lat), lat: lat + ((event.y - finger.y) * METRES_PER_PX) / METRES_PER_DEGREE }
      // Each step is measured from the last event and not from the start of the drag, because
      // centre has already taken in the earlier steps.
      finger = event
      draw()
    }
    box.onpointerup = () => {
      finger = undefined
      // Sent on every release over the box, even when the finger did not move.
      events.dispatchEvent(new Event('dragend'))
    }
    Object.assign(this, {
      centerAndZoom(point: MapPoint, level: number) {
        centre = point
        zoom = level
        draw()
      },
      // Hands out the object itself. Dragging puts a new one in its place and does not alter the
      // old, so a centre read earlier keeps its values.
      getCenter: () => centre,
      getZoom: () => zoom,
      getDistance: (from: MapPoint, to: MapPoint) => Math.hypot(...way(from, to)),
      addOverlay(one: ReturnType<typeof overlay>) {
        // Lets the pointer through to the box, so that a drag can begin on top of a marker.
        one.shape.style.pointerEvents = 'none'
        overlays.push(one)
        draw()
      },
      clearOverlays() {
        overlays = overlays.filter(({ stays }) => stays)
        draw()
      },
      // Without this handler finger is never set, and the move handler then returns at once.
      disableDragging: () => (box.onpointerdown = null),
      // Does nothing, but lets pages call it without an error.
      enableScrollWheelZoom() {},
      addEventListener: events.addEventListener.bind(events),
    })
  }

  class Geolocation {
    getCurrentPosition(answer: (found: unknown) => void) {
      ask('here', undefined, answer)
    }
  }

  class Geocoder {
    getLocation({ lng, lat }: MapPoint, answer: (found: unknown) => void) {
      ask('address', { lng, lat }, answer)
    }

    /**
     * The city comes after the callback in the argument list, while the request sends it as a
     * named field.
     */
    getPoint(address: string, answer: (found: unknown) => void, city: string) {
      ask('point', { address, city }, answer)
    }
  }

  /** It finds in a city, and draws nothing on a map. */
  function LocalSearch(city: unknown, { onSearchComplete }: { onSearchComplete?: (found: unknown) => void }) {
    // A failed request hands on null. Otherwise the list is wrapped in the two methods through
    // which the page reads it, with places counted from 0.
    const handOver = (found: object[] | null) => onSearchComplete!(found && { getCurrentNumPois: () => found.length, getPoi: (place: number) => found[place] })
    // Without a callback no request is sent, which is what allows the exclamation mark in
    // handOver.
    return { search: (keyword: string) => onSearchComplete && ask('search', { city, keyword }, handOver) }
  }

  Object.assign(window, { BMap: { Point, Map, Marker, Circle, Geolocation, Geocoder, LocalSearch } })
}

/**
 * A place must match the city and also the words, which may stand in its title or its address.
 */
const spotsFor = (city: unknown, words: unknown) => spots.filter(spot => holdsWord(city, spot.city) && holdsWord(words, spot.title, spot.address))

export const routes: Routes = {
  'GET /outside/map/getscript': () => ({ type: 'text/javascript', body: Buffer.from(`(${script})()`) }),
  'GET /outside/map/here': () => ({ body: { point: phonePosition.current } }),
  'GET /outside/map/address': ({ query }) => {
    const { lng, lat } = need(query, 'lng', 'lat')
    // Query values are text, and the distances need numbers.
    const point = { lng: Number(lng), lat: Number(lat) }
    return { body: { ...addressAt(point), surroundingPois: spotsAround(point) } }
  },
  'GET /outside/map/point': ({ query }) => ({ body: spotsFor(query.city, query.address)[0]?.point ?? null }),
  'GET /outside/map/search': ({ query }) => ({ body: spotsFor(query.city, query.keyword) }),

  /** Moves the phone: to a point, or so many metres from where it stood at first. */
  'POST /__platform/position': ({ body }) => {
    // Any lng or lat in the body replaces that of home, and the metres are then added. With only
    // east 100 the phone stands 100 metres east of home, and sending it again changes nothing,
    // since the start is home and not the current position. An empty body brings it back home.
    const { east = 0, north = 0, ...point } = body as Partial<MapPoint> & { east?: number; north?: number }
    phonePosition.current = beside({ ...home, ...point }, east, north)
    return { body: { success: true } }
  },
}
